/*
 * Starts games through the same messages as the program and looks at the table layer from outside,
 * by node names, touches and counts. start() chooses the game, posts messages::gameStart and lets
 * a moment pass so that the nodes are there to be found. The tests cover the head panels, the
 * number of draw calls, a turn played by touch and the flight of gifts. They share one GameService
 * instance, so those that start several games destroy each before the next.
 */
#include "GameUI/BaseLayer/GameLayer.h"

#include "Data/GiftValue.h"
#include "Data/Messages.h"
#include "GameTest.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "Service/Game/GameService.h"
#include "Service/Game/UserDao.h"
#include "controls/Button.h"
#include "draw/Renderer.h"

#include <set>

namespace {

struct Shown {
    EM_GAME_TYPE type;
    EM_GAME_MODE mode;
    int players;
    std::set<int> seats; // whose panels show; 5 and 6 are those of Snakes & Ladders for two
};

// It paints nothing. Standing in the scene gets it called with the renderer, which is how the test
// comes by the count.
class Counter : public Node {
public:
    void draw(Renderer& renderer, const Transform&, float) override { calls = renderer.drawCalls(); }
    int calls = 0; // for the picture before
};

class GameLayerTest : public GameTest {
protected:
    void start(EM_GAME_TYPE type, EM_GAME_MODE mode, int players, EM_PLAY_MODE rules = Classic)
    {
        game.choose(type, mode, rules);
        std::vector<int> seats{0, players == 2 ? 2 : 1, 1, 3};
        if (players > 4)
            seats = {0, 5, 2, 4, 1, 3};
        else if (mode == PassAndPlay)
            seats = {0, 1, 2, 3};
        post(messages::gameStart, {seats, {"Asha", "Bela", "Chandra", "Dev", "Esha", "Farid"}, players});
        step(0.1f);
    }

    static bool isShown(const std::string& name) { return Stage::get().findShown(name); }

    GameService& game = *GameService::getInstance();
};

} // namespace

TEST_F(GameLayerTest, ShowsThePanelsOfThoseWhoPlay)
{
    // The panels do not follow from the number of players alone: two at Ludo have 1 and 3, two at
    // Snakes & Ladders have 5 and 6, and six at one device have none.
    for (const Shown& table : {Shown{Ludo, AgainstComputer, 2, {1, 3}},
             Shown{Ludo, AgainstComputer, 4, {1, 2, 3, 4}}, Shown{Ludo, PassAndPlay, 3, {1, 2, 3}},
             Shown{Ludo, PassAndPlay, 6, {}}, Shown{SnakesAndLadders, AgainstComputer, 2, {5, 6}},
             Shown{SnakesAndLadders, PassAndPlay, 4, {1, 2, 3, 4}}}) {
        start(table.type, table.mode, table.players);
        std::set<int> shown;
        for (int panel = 1; panel <= 6; ++panel)
            if (isShown("playerHead" + std::to_string(panel) + "Sprite"))
                shown.insert(panel);
        EXPECT_EQ(shown, table.seats) << table.type << " " << table.mode << " " << table.players;
        game.gameDestroy(RestartInPlace);
    }
}

// A full table with shining and burning frames round the heads.
TEST_F(GameLayerTest, DrawsFast)
{
    UserDao::getInstance()->getUserData()->setLevel(5);
    const auto counter = makeRef<Counter>();
    for (const auto& trims :
        {std::array{10001, 10002, 10003, 10004}, std::array{20305, 30001, 30023, 40004}}) {
        start(Ludo, OnlineMatch, 4);
        for (const auto& [number, player] : game.getPlayerDataList()) {
            player->setIsActivity(true);
            // Player numbers start at 1 and the array at 0, so player 4 wears trims[3].
            player->setTrimsId(trims[std::size_t(number - 1)]);
        }
        post(messages::allPlayerEnter);
        step(0.1f);
        add(counter, 1);
        // Two pictures are needed, because the count read while drawing the second belongs to the
        // first.
        for (int picture = 0; picture < 2; ++picture) {
            step(0.5f);
            capture("table.png");
        }
        // Without this a counter that was never drawn would pass the limit below with its 0.
        EXPECT_GT(counter->calls, 0);
        EXPECT_LE(counter->calls, 80);
        game.gameDestroy(RestartInPlace);
    }
}

// A finger throws the dice, then chooses a pawn.
TEST_F(GameLayerTest, PlaysByTouch)
{
    start(Ludo, AgainstComputer, 2, Quick);
    ASSERT_TRUE(find<Button>("throwControl1")->isEnabled());
    game.getGameLayer()->testPoint(6);
    step(0.6f);
    // The 6 must offer all four pawns. The test stops here otherwise, since the tap below would
    // have nothing to choose.
    ASSERT_EQ(game.choice().pawns.size(), 4);
    EXPECT_FALSE(find<Button>("throwControl1")->isEnabled());
    ChessmanSprite* pawn = game.getPlayerData(1)->getPlayerCell(2);
    tap(pawn->toStage({ChessmanSprite::size.width / 2, ChessmanSprite::size.height / 2}));
    step(1);
    EXPECT_EQ(pawn->getCurIndex(), 1);
    // A 6 leaves the turn with the same player, so his button is tapped a second time, now for a
    // throw of chance.
    tap("throwControl1");
    EXPECT_GT(game.getCurPoint(), 0);
}

TEST_F(GameLayerTest, GiftsFlyOnlyBetweenPlayers)
{
    start(Ludo, AgainstComputer, 2);
    const auto gift = [](int from, int to, int id) {
        const auto record = GiftValue::createInstance();
        record->setFromPlayerNum(from);
        record->setToPlayerNum(to);
        record->setGiftId(id);
        post(messages::getGift, *record);
    };
    const Node* places = find("giftDisplay1Node")->parent();
    const int before = places->childCount();
    // A receiver 9, a sender 0 and a gift one past the last kind must add no node. The last kind
    // itself flies below, which pins the upper bound from both sides.
    for (const auto& [from, to, id] :
        {std::array{1, 9, 1}, std::array{0, 1, 1}, std::array{1, 3, GiftValue::kinds + 1}})
        gift(from, to, id);
    EXPECT_EQ(places->childCount(), before);
    gift(1, 3, GiftValue::kinds);
    EXPECT_EQ(places->childCount(), before + 1);
    // Three seconds outlast the flight, and the count back at its old value shows that the gift
    // has removed its node.
    step(3);
    EXPECT_EQ(places->childCount(), before);
}
