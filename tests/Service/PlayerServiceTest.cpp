/*
 * Feeds the player service with records read from JSON, with links and with files in the writable
 * folder, then checks what it answers and what it has stored. The service, the user record and the
 * key-value settings are shared, so each test first sets the ids, keys or files it depends on.
 * Where storage itself matters, the test reads it back through a second data manager or the file
 * functions and does not rely on the service's own answer.
 */
#include "Service/Game/PlayerService.h"

#include "ConnectionTest.h"
#include "Data/SwitchData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "draw/Texture.h"
#include "files/Files.h"

namespace {

class PlayerServiceTest : public ConnectionTest {
protected:
    // Fetched at each call and not kept as a member, so that a test can lay out keys and files
    // before the service is first used.
    PlayerService& player() const { return *PlayerService::getInstance(); }

    // Builds a record the way a reply would fill it. The returned pointer owns the record; callers
    // that pass .get() rely on the temporary living until the end of the whole statement.
    template <class T> static RefPtr<T> read(std::string_view text)
    {
        auto record = T::createInstance();
        record->deSerialize(text);
        return record;
    }
    // Writes an opaque white picture: four bytes for a pixel, all 255, so 100 by 100 takes 40000
    // bytes. The name is relative to the writable folder and may lead into a subfolder.
    static void picture(const std::string& name, int width = 100, int height = 100)
    {
        Image{width, height, Image::Pixels(std::size_t(width * height * 4), 255)}.savePng(
            files::writableFolder() + name);
    }
};

TEST_F(PlayerServiceTest, RemembersTheServersSwitches)
{
    player().updataSwitchData(read<ArrayBaseNet<NetData>>(
        R"({"value":[{"id":17,"value":1},{"id":36,"value":1},{"id":40,"value":5}]})")
                                  .get());
    // The second message names only switch 36. It must change that one and leave 17 at 1 and 40 at
    // 5, so updates are merged by id and do not replace the whole list.
    player().updataSwitchData(read<ArrayBaseNet<NetData>>(R"({"value":[{"id":36,"value":0}]})").get());
    EXPECT_TRUE(player().isShowAd("cp_002"));
    EXPECT_FALSE(player().isShowAd("nowhere"));
    EXPECT_FALSE(player().isOpenBySwitch(36));
    // Switch 40 is stored as 5 and still does not count as open: a value other than zero is not
    // enough.
    EXPECT_FALSE(player().isOpenBySwitch(40));

    // A fresh manager has to load its data, so this looks at what was stored and not at what the
    // service holds in memory.
    FileDataManager stored;
    stored.initAllData();
    std::map<int, int> values;
    for (const auto* data : stored.getDataList<SwitchData>())
        values[data->getId()] = data->getValue();
    EXPECT_EQ(values[17], 1);
    EXPECT_EQ(values[36], 0);
    EXPECT_EQ(values[40], 5);
}

TEST_F(PlayerServiceTest, ShowsTheRewardOfTheNextDay)
{
    // The two answers differ only in the received flag of id 3: with 1 there is nothing to show,
    // with 0 the reward appears. The first answer is cleared in between so that the second is
    // judged alone.
    const char* days = R"({"type":2,"canReceive":1,"value":[{"id":2,"received":0},{"id":3,"received":%d}]})";
    player().receivedRewardData(read<ArrayBaseNet<RewardInfo>>(StringUtil::getGString(days, 1)).get());
    EXPECT_FALSE(player().isShowReward());
    player().clearRewardData();
    player().receivedRewardData(read<ArrayBaseNet<RewardInfo>>(StringUtil::getGString(days, 0)).get());
    EXPECT_TRUE(player().isShowReward());
}

TEST_F(PlayerServiceTest, KnowsTheDevice)
{
    struct Case {
        const char *first, *second, *id, *stored;
    };
    // The order counts, because the stored id outlives a case. Equal keys, or an empty first one,
    // store nothing. "a" and "b" give "a" and store it, and the last case still finds that "a".
    // There the second key is already a list, so "c" is put in front of it.
    for (const Case& test : {Case{"", "b", "b", ""}, Case{"a", "a", "a", ""}, Case{"a", "b", "a", "a"},
             Case{"c", "d|##|e", "c|##|d|##|e", "a"}}) {
        GMConfigData::setDataForKey("UUID1", test.first);
        GMConfigData::setDataForKey("UUID2", test.second);
        EXPECT_EQ(player().getUUID(true), test.id);
        EXPECT_EQ(UserDao::getInstance()->getDiveceId(), test.stored);
    }
}

TEST_F(PlayerServiceTest, OpensOnlyLinksToARoom)
{
    auto* ui = UiService::getInstance();
    // None of these has a usable room code: it is absent, empty, or holds an encoded "&" that
    // would smuggle another field into the code.
    for (const char* link : {"https://x?gameType=1", "roomCode=", "roomCode=12%26id&gameType=1", "&&=&"}) {
        player().joinGameByUrl(link);
        EXPECT_FALSE(ui->getIsShareInvited()) << link;
    }
    player().joinGameByUrl("https://x?flyType=1&roomCode=4821&gameType=2");
    EXPECT_TRUE(ui->getIsShareInvited());
    // An invitation that leads to no room has to lapse by itself, or the flag would stay on.
    step(11);
    EXPECT_FALSE(ui->getIsShareInvited()) << "it did not come to a room";
}

TEST_F(PlayerServiceTest, GoesBackIntoAMatch)
{
    // The id must match one entry of the list below, as that is how the player's own seat, number
    // 2, is found.
    UserDao::getInstance()->getUserData()->setId("me");
    UserDao::getInstance()->savePlayerColorAndCount(3, 1, 3);
    player().canReconnect(); // there is nothing to go back to
    player().reConnection(read<ArrayBaseNet<PlayerData>>(
        R"({"gameMode":5,"flyType":2,"roomId":1,"value":[{"id":"a","playerNum":1},{"id":"me","playerNum":2},
            {"id":"b","playerNum":3}]})")
                              .get());
    auto* game = GameService::getInstance();
    EXPECT_TRUE(player().getIsReConnSucc());
    EXPECT_EQ(game->getGameMode(), OnlineMatch);
    EXPECT_EQ(game->getPlayMode(), Quick);
    std::map<int, int> colors;
    for (const auto& [number, seat] : game->getPlayerDataList())
        colors[number] = seat->getColorIndex();
    // Seat 2 gets colour 1, with 0 and 2 for its neighbours. Only these three seats are compared;
    // the list may hold more.
    EXPECT_THAT(colors, testing::IsSupersetOf({std::pair(1, 0), std::pair(2, 1), std::pair(3, 2)}));
}

TEST_F(PlayerServiceTest, FindsHeadPictures)
{
    EXPECT_EQ(player().getHeadName("AvatarHead_0.png"), "AvatarHead_0.png");
    EXPECT_EQ(player().getHeadName("head12_notencrypted.png"), "12");
    // The first four characters are cut off whatever they are, along with the ending: "my h" goes
    // and "ead" stays.
    EXPECT_EQ(player().getHeadName("my head_notencrypted.png"), "ead");

    files::createFolder(writableFolder() + "cache");
    // Taller than wide, to show the cropping: the largest square is 60 by 60 and starts at (160 -
    // 60) / 2 = 50.
    picture("cache/friend", 60, 160);
    picture("secret", 60);
    files::write(writableFolder() + "cache/broken", "no picture");
    const auto head = [&](const char* key) {
        return player().getPlayerHead("AvatarHead_0.png", key, "", 0, 0, 1);
    };
    ASSERT_TRUE(head("friend"));
    EXPECT_EQ(head("friend")->size(), Size(100, 100));
    EXPECT_EQ(head("friend")->pixels(), (Rect{0, 50, 60, 60})) << "the middle";
    // The file exists one folder above the cache, so a key that climbed out would find it. It must
    // give the same frame as an unknown key.
    EXPECT_EQ(head("../secret"), head("nobody"));
    EXPECT_EQ(head("broken"), head("nobody"));
    frames::addSheet("ui/Main/Common.plist");
    // A frame that is no head picture is not handed out, even with its sheet loaded; the default
    // head comes instead.
    EXPECT_EQ(
        player().getPlayerHead("BottomBar.png", "", "", 0, 0, 1), frames::named("AvatarHead_Default.png"));
}

// Whose name the server tells everybody: it must not be that of the device, as it was in older versions.
TEST_F(PlayerServiceTest, KeepsThePlayersPictureOfOlderVersionsAndClearsTheOthersAway)
{
    // With both keys equal the device id is "dev", which makes headdev.png the player's own
    // picture and headold.png somebody else's.
    GMConfigData::setDataForKey("UUID1", "dev");
    GMConfigData::setDataForKey("UUID2", "dev");
    for (const char* name : {"headold.png", "photo.png", "cache/x"})
        files::write(writableFolder() + name, "picture");
    picture("headdev.png", 60, 160);
    player(); // the start
    EXPECT_THAT(UserDao::getInstance()->getHead(), testing::Not(testing::HasSubstr("dev")));
    // The picture is still shown, cropped to its middle, although the file named after the device
    // is gone.
    EXPECT_EQ(player().getMyHeadSpriteFrame()->pixels(), (Rect{0, 50, 60, 60}));
    EXPECT_TRUE(files::fileExists(writableFolder() + "photo.png"));
    EXPECT_FALSE(files::fileExists(writableFolder() + "headdev.png"));
    EXPECT_FALSE(files::fileExists(writableFolder() + "headold.png"));
    EXPECT_FALSE(files::folderExists(writableFolder() + "cache"));
}

} // namespace
