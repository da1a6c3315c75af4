// What the server's messages tell the screens.
#include "ConnectionTest.h"
#include "Data/ChatMessageValue.h"
#include "Data/NetStringValue.h"
#include "LibZelkor/Net/CommandService.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UserDao.h"

namespace {

// Plays the server: it puts replies into the command queue and runs the frames that work it off,
// so no connection is needed to see which message a reply causes.
class RepliesTest : public ConnectionTest {
protected:
    // The replies are handed to the command service alone, so the handler has to exist before the
    // first one arrives.
    RepliesTest() { CommandHandler::getInstance(); }

    void arrive(const std::string& reply)
    {
        CommandService::getInstance()->addexecuteCommand(R"({"responseMsg":)" + reply + "}");
        frames();
    }
    // The answer to a request that was just made.
    void answer(int command, RefPtr<ModelBase> request, const std::string& rest)
    {
        // Made only to learn the running index. The request that follows takes the next one, and
        // its reply is matched by that number: after index 41 the timestamp must be "42". Nothing
        // may create another HttpData between these two lines.
        const auto next = makeRef<HttpData>("", nullptr, nullptr);
        CommandHandler::getInstance()->requestCommand(command, std::move(request));
        arrive(R"({"command":")" + std::to_string(command) + R"(","timestamp":")"
            + std::to_string(next->getIndex() + 1) + "\"," + rest + "}");
    }
};

// One reply, the message it must cause, and what that message carries.
struct Case {
    std::string reply;
    std::string_view message;
    Value payload; // a number or nothing
};

TEST_F(RepliesTest, TellTheScreens)
{
    // A reply may name its command as "command" or "cmd", and may come alone or in a list, where
    // empty and unknown entries are passed over without stopping the rest. For 2000 the code
    // chooses the message: 1 enters the room, 2 and 3 both say that there is none, but only 2 adds
    // a payload.
    const Case cases[] = {
        {R"({"command":"2005","data":{"value":3}})", messages::playerTurn, 3},
        {R"({"cmd":"2014","code":0,"data":{"value":2}})", messages::playerOutLine, 2},
        {R"([{},{"command":"2003"}])", messages::onlineGameStart, {}},
        {R"([{"cmd":"2010"},{"command":"9999"}])", messages::playerActionEnable, {}},
        {R"({"command":"2021","code":6})", messages::selfExitRoom, 6},
        {R"({"command":"2021","code":0})", messages::selfExitRoom, 0},
        {R"({"command":"1029","code":1})", messages::changeUrlSuccess, 1},
        {R"({"command":"2000","code":3})", messages::roomNotExist, {}},
        {R"({"command":"2000","code":2})", messages::roomNotExist, 1},
        {R"({"command":"2000","code":1})", messages::enterRoom, {}},
        {R"({"command":"4002","code":5})", messages::mystuffSubmitSuccess, 5},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.reply);
        listen({test.message});
        // Some messages occur in two cases, so the count is compared with the one before and not
        // with a fixed number.
        const int before = told(test.message);
        arrive(test.reply);
        EXPECT_EQ(told(test.message), before + 1);
        EXPECT_EQ(last(test.message).toInt(), test.payload.toInt());
    }
}

TEST_F(RepliesTest, AreDroppedWhenNobodyAskedOrTheRecordIsMissing)
{
    const std::initializer_list<std::string_view> silent{
        messages::playerTurn, messages::receiveStatus, messages::changeUrlSuccess, messages::mystuffUpdate};
    listen(silent);
    // In turn: no data, data that is a number and not a record, a reply without a waiting request,
    // a code other than success, and success without the record it should bring. Each must end
    // quietly, without a message.
    for (const char* reply :
        {R"({"command":"2005"})", R"({"command":"2005","data":7})", R"({"command":"1020","code":1})",
            R"({"command":"1029","code":2})", R"({"command":"4001","code":1})"})
        arrive(reply);
    for (const std::string_view message : silent)
        EXPECT_EQ(told(message), 0) << message;
}

TEST_F(RepliesTest, FindTheirRequest)
{
    // Two of these names are built from numbers that the replies below do not contain: type 1 and
    // id 5 of the task, and rank mode 4. They can only come from the request that was kept.
    listen({messages::receiveStatus, messages::taskCellUpdate(1, 5), messages::localFriendsRankUpdate(2, 4),
        messages::chatData});
    answer(1020, {}, R"("code":4)");
    EXPECT_EQ(last(messages::receiveStatus).toInt(), 4);

    auto task = NetData::createInstance();
    task->setId(5);
    task->setType(1);
    answer(1017, task, R"("code":2)");
    // Code 2 is a refusal, so the cell hears nothing; the same request with code 1 then reports
    // its id, 5.
    EXPECT_EQ(told(messages::taskCellUpdate(1, 5)), 0);
    answer(1017, task, R"("code":1)");
    EXPECT_EQ(last(messages::taskCellUpdate(1, 5)).toInt(), 5);

    auto coins = NetData::createInstance();
    coins->setRankMode(4);
    answer(1025, coins, R"("code":1,"data":{"value":"friend"})");
    ASSERT_TRUE(last(messages::localFriendsRankUpdate(2, 4)).object<NetStringValue>());
    // The code of the reply is copied into the record, so the screen gets both in one object.
    EXPECT_EQ(last(messages::localFriendsRankUpdate(2, 4)).object<NetStringValue>()->getErrorCode(), 1);

    auto history = ChatMessageValue::createInstance();
    history->setType(2);
    answer(3005, history, R"("code":1,"data":{"value":[{"message":"hi"}]})");
    auto* lines = last(messages::chatData).object<ArrayBaseNet<ChatMessageValue>>();
    ASSERT_TRUE(lines);
    EXPECT_EQ(lines->getValue().at(0)->getMessage(), "hi");
}

TEST_F(RepliesTest, AMatchOfNobodyIsNoneToGoBackTo)
{
    listen({messages::mainlayerCanntReconnection});
    // Success with an empty player list: the code alone does not decide. The match counts as gone,
    // and the flag for a successful return stays off.
    answer(2026, {}, R"("code":1,"data":{"gameMode":3,"roomId":1,"value":[]})");
    EXPECT_EQ(told(messages::mainlayerCanntReconnection), 1);
    EXPECT_FALSE(PlayerService::getInstance()->getIsReConnSucc());
}

TEST_F(RepliesTest, AnAccountIsStored)
{
    // The gold is more than 32 bits can hold (at most 4294967295), so it must stay a 64-bit number
    // all the way from the text to the store.
    arrive(R"({"command":"1000","code":1,"data":{"id":"p1","gold":5000000000,"level":3}})");
    EXPECT_EQ(UserDao::getInstance()->getUserGold(), 5'000'000'000);
    // A field that is absent leaves the stored value alone; it must not be read as zero.
    arrive(R"({"command":"1000","code":1,"data":{}})");
    EXPECT_EQ(UserDao::getInstance()->getUserGold(), 5'000'000'000);
}

} // namespace
