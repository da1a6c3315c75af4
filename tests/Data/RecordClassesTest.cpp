/*
 * Makes a record of each listed class by its name, fills it, and sends it through JSON into a
 * second record of that class. Both must then serialize to the same text. The fields are found by
 * reflection, so a new field is covered without a change here, while a new class has to be added
 * to names.
 */
#include "LibZelkor/ModelBase/ModelBase.h"

#include <gtest/gtest.h>

namespace {

// Files, tables and messages name these classes. One whose header no source includes would be unknown.
constexpr const char* names[] = {"ModelBase", "ArrayBase", "DataBase", "MyFileInfo", "DizivadDictionary",
    "DizivadDictionaryInfo", "SynchronousData", "UserBaseData", "GDUserData", "PlayerData", "FarsendShop",
    "UserNetData", "UserRoomData", "UserFinishData", "PlayerChessData", "RedTipData", "AchievementData",
    "ActivityData", "TaskData", "SaveData", "SavePlayerData", "SaveComputer", "RankData", "SwitchData",
    "AchievementInfo", "ActivityInfo", "TaskInfo", "ActiveInfo", "ChessmanInfo", "EffectInfo", "CountryInfo",
    "HeadNameInfo", "LanguageInfo", "PrizeInfo", "RewardInfo", "RoomInfo", "VedioRewardInfo",
    "WatchVedioInfo", "ShopInfo", "TrimsInfo", "TrimsDataInfo", "GuideInfo", "ArrayBaseNet_TaskNet",
    "ArrayBaseNet_RewardInfo", "ArrayBaseNet_NetData", "ArrayBaseNet_RankData", "ArrayBaseNet_MailNet",
    "ArrayBaseNet_FriendsNet", "ArrayBaseNet_PlayerData", "ArrayBaseNet_PlayerChessData",
    "ArrayBaseNet_FarsendShop", "ArrayBaseNet_ChatMessageValue", "AutoGameNet", "CellArrayNet", "FriendsNet",
    "GiftValue", "InviteNet", "InviteFriendInfo", "LudoFestivalNet", "MailNet", "MailRewardNet",
    "MessageValue", "ChatMessageValue", "NetIntValue", "NetStringValue", "NetValue", "NetData", "NetData2",
    "VersionData", "OnlinePlayerData", "PageDeepData", "PlayerCountValue", "PlayerStatsNet",
    "PlayerWinnersNet", "RollPointNet", "RoomNet", "StuffData", "SubmitScoreNet", "TaskNet", "ThrowValue",
    "WinNetData", "WinnersNet", "IntBaseNet", "StringBaseNet", "UpdateSQL"};

// Every field holds something of its own.
void fill(ModelBase& record)
{
    // Counted up for each field, so that two fields which changed places on the way would show.
    int number = 1;
    for (const Condition* field : record.getReflect().getReflectMap()) {
        const std::string_view name = field->getName();
        // Each field is offered a text, a number and a list, so the loop need not know its kind.
        record.setPropertyText(name, std::to_string(++number));
        // Too large for 32 bits: a 64-bit field read back through an int would return as another
        // number.
        record.setPropertyValue(name, std::int64_t(5'000'000'000 + number));
        // The empty last element checks that a list keeps its length.
        record.setPropertyValue(name, std::vector<std::string>{std::to_string(number), ""});
    }
}

} // namespace

TEST(RecordClasses, AreKnownByNameAndComeBackAsTheyWereWritten)
{
    for (const char* name : names) {
        SCOPED_TRACE(name);
        auto written = ClassFactory::getInstance()->getClassByName<ModelBase>(name);
        auto read = ClassFactory::getInstance()->getClassByName<ModelBase>(name);
        if (!written) {
            ADD_FAILURE() << "unknown";
            // Goes on with the next name, so one run reports each unknown class; filling a null
            // record would end the test.
            continue;
        }
        // A list's class name has no element part: "ArrayBaseNet_TaskNet" must answer
        // "ArrayBaseNet". Without an underscore find() gives npos, and substr() keeps the whole
        // name.
        EXPECT_EQ(
            written->getClassName(), std::string_view(name).substr(0, std::string_view(name).find('_')));
        fill(*written);
        read->deSerialize(written->serialize());
        EXPECT_EQ(read->serialize(), written->serialize());
    }
}
