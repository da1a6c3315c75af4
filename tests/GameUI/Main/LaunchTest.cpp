/*
 * Starts the game as a new player and as one with older data, and looks at what is there
 * afterwards: name, coins, languages, lists and settings. StartLayer::start() leads to the main
 * layer, while GameApp::checkUpdata() brings stored data up to the present version. The results
 * are read through UserDao and FileDataManager, the same objects that the game writes to.
 */
#include "GameTest.h"

#include "Data/RankData.h"
#include "Data/SwitchData.h"
#include "GameUI/LoginLayer/GameApp.h"
#include "GameUI/LoginLayer/StartLayer.h"
#include "GameUI/Main/MainLayer.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/ModelBase/StoreRecords.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "files/Files.h"
#include "text/Label.h"

#include <filesystem>

namespace {

class LaunchTest : public GameTest {
protected:
    // What a version of the game has left behind, carried over with the settings of the old store.
    void update(int version, const Value::Map& oldSettings = {})
    {
        // Set back before each call, so that a test can run the same update twice. Wherever it
        // begins, it has to end at version 4.
        store.getData<DataBase>()->setVersion(version);
        GameApp::checkUpdata(oldSettings);
        EXPECT_EQ(store.getData<DataBase>()->getVersion(), 4);
    }

    UserDao& user = *UserDao::getInstance();
    FileDataManager& store = *FileDataManager::getInstance();
};

} // namespace

TEST_F(LaunchTest, ANewPlayerGetsANameAndCoinsOnce)
{
    // The second start finds the name and the coins of the first: there must still be 1000, not
    // 2000.
    for (int start = 0; start < 2; ++start) {
        StartLayer::start(0);
        frames(2);
        EXPECT_TRUE(SceneManager::isNodeAlreadyAdded<MainLayer>());
        EXPECT_EQ(user.getPlayerName(), "Guest");
        EXPECT_EQ(user.getUserGold(), 1000);
    }
}

TEST_F(LaunchTest, OffersTheLanguagesUntilOneIsChosen)
{
    store.setIntegerForKey("newUser", 0, false);
    StartLayer::start(0);
    frames(2);
    // Set after the start but before the two seconds in which the question would come.
    UiService::getInstance()->setIsShareInvited(true); // by a friend's link
    step(2);
    EXPECT_FALSE(screens::language.shown());
    // Visits 0 and 1 show the question, as nobody has answered it. The tap during visit 1 does, so
    // visit 2 shows none.
    for (int visit = 0; visit < 3; ++visit) {
        screens::home(); // from the friend's room, and while it still asks
        step(2);
        EXPECT_EQ(screens::language.shown() != nullptr, visit < 2);
        if (visit == 1)
            tap("okayControl");
    }
}

TEST_F(LaunchTest, SaysWhenSomethingStoredCannotBeRead)
{
    const std::string file = writableFolder() + "data/lost.json";
    std::filesystem::create_symlink("/proc/self/mem", file); // whoever reads its start gets an error
    // The text doesn't matter here. It is this failed reading that the start has to report.
    files::readText(file);
    StartLayer::start(1);
    step(1);
    EXPECT_THAT(find<Label>("dialogTextLabel")->text(), testing::HasSubstr("can't be read"));
}

TEST_F(LaunchTest, TheOldestVersionsListsArriveWholeAndOnce)
{
    // The lines end with \r alone, and the last one with nothing. Both players have to arrive all
    // the same.
    files::write(files::writableFolder() + "PlayerRank.csv", "id;name;score\r1;Asha;5\r2;Ravi;4");
    files::write(files::writableFolder() + "SwitchData.csv", "id;type;value\r999;1;1");
    const std::size_t switches = store.getDataList<SwitchData>().size();
    const std::size_t ranks = store.getDataList<RankData>().size();
    // The second round starts from version 1 again, as if the first had been cut short. The list
    // may grow by 2, not by 4.
    for (int interrupted = 0; interrupted < 2; ++interrupted)
        update(1);
    EXPECT_EQ(store.getDataList<RankData>().size(), ranks + 2);
    EXPECT_EQ(store.getDataList<SwitchData>().size(), switches) << "the package's switches count";
}

TEST_F(LaunchTest, OldSettingsComeOverAndMissingOnesLeaveThePresentAlone)
{
    user.savePlayerName("Meera");
    user.saveCreateGuestStatus(true);
    // Only the level and the head come from the old store; name and guest status are not in it and
    // have to stay.
    update(2, {{"user_level", 4}, {"head", "AvatarHead_3.png"}});
    EXPECT_EQ(store.getIntegerForKey("user_level", 1), 4);
    EXPECT_EQ(user.getHead(), "AvatarHead_3.png");
    // The 0 given here, like the 1 for the level, differs from the number expected, so a missing
    // record can't pass for a stored one.
    EXPECT_EQ(store.getIntegerForKey("headFrameId", 0), 10001);
    EXPECT_EQ(user.getPlayerName(), "Meera");
    EXPECT_TRUE(user.getCreateGuestStatus());
}
