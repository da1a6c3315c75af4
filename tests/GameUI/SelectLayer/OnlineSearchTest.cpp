/*
 * Lets players enter an online search one by one and watches when it becomes a game or gives up.
 * The player always has seat 2, so the rivals take 1, 3 and 4. An arrival is shown for about two
 * seconds before the next, which is why the tests step on after each one.
 */
#include "Data/Messages.h"
#include "GameTest.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/Main/MainLayer.h"
#include "GameUI/SelectLayer/OnlineSearchLayer.h"
#include "Service/Game/GameService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"

namespace {

class OnlineSearchTest : public GameTest {
protected:
    OnlineSearchTest() { UserDao::getInstance()->getUserData()->setId("me"); }

    void search(int playerCount)
    {
        UiService::getInstance()->showOnlineSearchLayer(playerCount, 1, Ludo, OnlineMatch, 2);
        enter(2, "me");
        step(0.1f);
    }
    static void enter(int number, const std::string& id)
    {
        const auto player = makeRef<PlayerData>(0, id, "AvatarHead_3.png", 85, 1, 1, 3);
        player->setPlayerNum(number);
        player->setId(id);
        player->setIsActivity(true);
        post(messages::playerEnter, *player);
    }
    template <class T> bool isOpen() const { return scene().firstChild<T>(); }

    const GameService& game = *GameService::getInstance();
};

} // namespace

TEST_F(OnlineSearchTest, StartsWhenAllAreThere)
{
    for (int playerCount : {2, 3}) {
        search(playerCount);
        enter(4, "first");
        step(2.1f);
        if (playerCount == 3) {
            // The same seat again replaces the rival and doesn't count as a third player, so the
            // search has to go on.
            enter(4, "second"); // in the stead of the first
            step(2.1f);
            EXPECT_EQ(find<Label>("enemy1NameLabel")->text(), "second");
            EXPECT_TRUE(isOpen<OnlineSearchLayer>());
            enter(1, "third");
            step(4);
        }
        step(2);
        ASSERT_TRUE(isOpen<GameLayer>()) << playerCount;
        std::string table;
        for (const auto& [number, player] : game.getPlayerDataList())
            table += std::to_string(player->getColorIndex()) + player->getId() + " ";
        // The player's own colour is 2, and with seat 2 the others get number % 4: seat 4 has
        // colour 0. An empty seat shows its colour alone.
        EXPECT_EQ(table, playerCount == 2 ? "1 2me 3 0first " : "1third 2me 3 0second ");
        // Ends this game, so that the next round searches without one.
        GameService::getInstance()->gameDestroy(RestartInPlace);
    }
}

TEST_F(OnlineSearchTest, HeadsRollInTheNextFreePlaceAlone)
{
    const auto rolling = [] {
        std::string places;
        for (const char* place : {"enemy1HeadRollNode", "enemy2HeadRollNode", "enemy3HeadRollNode"})
            places += Stage::get().findShown(place) ? 'x' : '-';
        return places;
    };
    search(4);
    EXPECT_EQ(rolling(), "x--");
    enter(4, "first");
    step(2.1f);
    EXPECT_EQ(rolling(), "-x-");
    EXPECT_TRUE(Stage::get().findShown("enemy1HeadSprite"));
}

TEST_F(OnlineSearchTest, GivesUpAfterAWhile)
{
    search(4);
    step(44);
    // The count runs down from 45 s: after 44.1 s one second is left, and at 46.1 s the search is
    // over.
    EXPECT_EQ(find<Label>("matchCountDownLabel")->text(), "00:01");
    step(2);
    EXPECT_TRUE(isOpen<MainLayer>());

    search(4);
    step(43);
    for (int number : {1, 3, 4}) // they are shown one after the other
        enter(number, "late" + std::to_string(number));
    // Showing three rivals in turn takes longer than the two seconds left, but a full table must
    // not be given up.
    step(10);
    EXPECT_TRUE(isOpen<GameLayer>());
}
