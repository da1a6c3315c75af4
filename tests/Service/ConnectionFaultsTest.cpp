// What a server can do wrong, through a real socket.
#include "Data/ArrayBaseNet.h"
#include "Data/InviteNet.h"
#include "Data/Messages.h"
#include "Data/NetData.h"
#include "LibZelkor/Net/MessageCodec.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PeerTest.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "net/WebSocket.h"

#include <chrono>

namespace {

// A client connected to the peer, with the log caught and a few messages counted. The base class
// has taken the call before this constructor runs, so the client's first commands may be waiting
// unread.
class ConnectionFaultsTest : public PeerTest {
protected:
    ConnectionFaultsTest()
    {
        setLogSink([this](std::string_view line) { log.append(line) += '\n'; });
        listen({messages::inGameConnectSuccess, messages::connect, messages::getPlayerCount,
            messages::playerTurn, messages::playerThrow});
    }
    // The sink holds this object's address and must not outlive it.
    ~ConnectionFaultsTest() override { setLogSink({}); }

    std::string log;

    // Sends one good turn and waits for it to be told. Replies are handled in order, so what was
    // sent before has been dealt with too, and a test can then check that something did not
    // happen. A successful call raises the count of playerTurn by one.
    bool stillWorks()
    {
        const int before = told(messages::playerTurn);
        answer(R"({"command":"2005","data":{"value":3}})");
        return until([&] { return told(messages::playerTurn) == before + 1; });
    }
};

TEST_F(ConnectionFaultsTest, LogsInAsTheServerExpectsIt)
{
    EXPECT_EQ(receive(), 1000);
    EXPECT_THAT(body, testing::StartsWith(R"({"cmd":"1000","timestamp":")"));
    EXPECT_EQ(receive(), 8000);
}

TEST_F(ConnectionFaultsTest, PutsAReplyTogetherFromItsPieces)
{
    const std::string text = messagecodec::encode(R"({"command":"2005","data":{"value":2}})");
    // The text goes out in pieces, and it must be told once, not once a piece.
    peer->send(text, 3);
    EXPECT_TRUE(until([&] { return told(messages::playerTurn) == 1; }));
    EXPECT_EQ(last(messages::playerTurn).toInt(), 2);
}

TEST_F(ConnectionFaultsTest, GoesOnAfterWhatIsNoReply)
{
    const std::string whole = messagecodec::encode(R"({"command":"2005","data":{"value":2}})");
    peer->send(whole.substr(0, whole.size() / 2));
    peer->send("");
    // The length is given because the text starts with a zero byte, where a plain C string would
    // end.
    peer->send(std::string("\0\xff~", 3));
    for (const char* text : {"[1,null,{}]", "7", "{\"command\":5}", "{\"command\":\"2006\",\"data\":[]}",
             "{\"command\":\"2006\",\"code\":1}", "{\"command\":\"1015\",\"data\":{}}", "{\"responseMsg\":"})
        answer(text);
    EXPECT_TRUE(stillWorks());
    EXPECT_EQ(told(messages::playerTurn), 1);
    EXPECT_EQ(told(messages::playerThrow), 0);
}

TEST_F(ConnectionFaultsTest, TheLogTellsWhatNoLineTakes)
{
    using testing::HasSubstr;
    GMConfigData::setDataForKey("isShowLog", "1");
    for (const int command : {1046, 1010}) { // the latter has a line for success
        CommandHandler::getInstance()->requestCommand(command);
        receive(command);
        reply("{}", 0);
    }
    answer(R"({"command":"2050","code":1})");
    answer(R"({"command":"2005","code":1})");
    answer(R"({"command":"2003","code":1})");
    // 2003 was sent last, so once its line is in the log the others are there as well.
    ASSERT_TRUE(until([&] { return log.find("< 2003, code 1\n") != log.npos; }));
    EXPECT_THAT(log, HasSubstr(":> 1046\n"));
    EXPECT_THAT(log, HasSubstr(":< 1046, code 0: no line takes it\n"));
    EXPECT_THAT(log, HasSubstr(":< 1010, code 0\n"));
    EXPECT_THAT(log, HasSubstr(":< 2005: its line needs the record NetIntValue\n"));
    EXPECT_THAT(log, HasSubstr(":< 2050: nobody waits for it, and no line takes it unasked\n"));
}

TEST_F(ConnectionFaultsTest, KeepsTheAccountWhenALoginFails)
{
    auto* account = UserDao::getInstance()->getUserData();
    account->setGold(77);
    answer(R"({"command":"1000","code":3,"data":{}})");
    answer(R"({"command":"1000","code":3})");
    // Failed logins are told too, one with an empty record and one with none; neither may write
    // its missing gold over the 77.
    ASSERT_TRUE(until([&] { return told(messages::inGameConnectSuccess) == 2; }));
    EXPECT_EQ(account->getGold(), 77);
}

TEST_F(ConnectionFaultsTest, TakesLongRepliesAndDropsEndlessOnes)
{
    // 15 << 20 is 15,728,640 characters and gets through; with 5 << 20 more it is 20,971,520 and
    // is dropped, while the line stays open for the next reply.
    const std::string filler(15 << 20, 'x');
    answer(R"({"command":"2005","data":{"value":4},"x":")" + filler + "\"}");
    EXPECT_TRUE(until([&] { return told(messages::playerTurn) == 1; }));
    answer(R"({"command":"2005","data":{"value":4},"x":")" + filler + filler.substr(0, 5 << 20) + "\"}");
    EXPECT_TRUE(stillWorks());
    EXPECT_EQ(told(messages::playerTurn), 2);
}

TEST_F(ConnectionFaultsTest, GivesARequestUpAfterFiveSeconds)
{
    PlayerService::getInstance()->sendOnlinePlayerCount(1, 3);
    receive(3003);
    // Half a second more than the request is waited for, so the answer finds nobody.
    wait(5.5f);
    reply(R"({"value":9})");
    EXPECT_TRUE(stillWorks());
    EXPECT_EQ(told(messages::getPlayerCount), 0);
}

// Answers to 8000, by which the client learns what the server can do. With the switch 37 on, it
// may send a request again under its old number; with an empty list it repeats nothing that
// concerns the account.
constexpr const char *numbersAreKnown = R"({"value":[{"id":37,"value":1}]})",
                     *olderServer = R"({"value":[]})";

TEST_F(ConnectionFaultsTest, RepeatsWhatConcernsTheAccountUntilItIsAnswered)
{
    listen({messages::loginReward});
    receive(8000);
    const std::string switches = number();
    wait(5.5f);
    receive(8000);
    EXPECT_EQ(number(), switches) << "first of all the game must know the server";
    reply(numbersAreKnown);

    UserDao::getInstance()->loginReward();
    receive(1001);
    const std::string first = number();
    wait(5.5f);
    receive(1001);
    // The old number marks the repeat, so a server can tell it from a second wish for the reward.
    EXPECT_EQ(number(), first);
    peer->hangUp();
    accept();
    // Far less than the five seconds: a new line brings the repeat without the usual wait.
    wait(0.1f);
    receive(1001);
    EXPECT_EQ(number(), first) << "at once: the answer has gone with the line";
    reply(R"({"value":200})");
    reply(R"({"value":200})");
    EXPECT_TRUE(stillWorks());
    EXPECT_EQ(told(messages::loginReward), 1);
    wait(6);
    PlayerService::getInstance()->sendReadyRequent();
    // 2002 serves as the end mark: a repeat that was due would have come before it.
    while (receive() != 2002)
        EXPECT_NE(number(), first) << "it has been answered";
}

TEST_F(ConnectionFaultsTest, RepeatsNoFasterWhenThePlayerSetsTheClockBack)
{
    receive(8000);
    reply(numbersAreKnown);
    peer->hangUp();
    accept();
    // The clock is read once, so from here on it stands still, an hour back. The repeat is
    // nevertheless due after five seconds, and not within the first one.
    engine::clock::setSource([earlier = engine::clock::now() - 3'600'000] { return earlier; });
    UserDao::getInstance()->loginReward();
    receive(1001);
    const std::string first = number();
    wait(1);
    PlayerService::getInstance()->sendReadyRequent();
    while (receive() != 2002)
        EXPECT_NE(number(), first);
    wait(5);
    receive(1001);
    EXPECT_EQ(number(), first);
}

TEST_F(ConnectionFaultsTest, ShowsAGiftOnceWhoseAnswerComesTwice)
{
    receive(8000);
    reply(numbersAreKnown);
    PlayerService::getInstance()->sendWakeReward(WakeUpGift);
    receive(1028);
    reply(R"({"type":1,"value":500})");
    EXPECT_TRUE(until([] { return screens::loginReward.shown(); }));
    screens::loginReward.shown()->removeMyFromParent(true);
    wait(1);
    reply(R"({"type":1,"value":500})");
    EXPECT_TRUE(stillWorks());
    EXPECT_FALSE(screens::loginReward.shown());
}

TEST_F(ConnectionFaultsTest, RepeatsNothingForAnOlderServer)
{
    // The first server knows numbers, the one after it does not: the client must go by the last
    // answer. stillWorks makes certain that the answer was taken in before the line is cut.
    for (const char* switches : {numbersAreKnown, olderServer}) {
        receive(8000);
        reply(switches);
        EXPECT_TRUE(stillWorks());
        peer->hangUp();
        accept();
    }
    UserDao::getInstance()->loginReward();
    receive(1001);
    wait(11);
    PlayerService::getInstance()->sendReadyRequent();
    while (receive() != 2002)
        EXPECT_THAT(body, testing::Not(testing::HasSubstr(R"("cmd":"1001")")));
}

TEST_F(ConnectionFaultsTest, LosesNothingWhenTheServerDiesAndComesBack)
{
    receive(8000);
    const int port = peer->port();
    // A text frame begins, its length is announced in two bytes, and after the first of them the
    // line breaks off.
    peer->sendBytes("\x81\x7eH"); // in the middle of an answer
    peer.reset();
    ASSERT_TRUE(until([] { return !isConnected(); }));
    EXPECT_EQ(last(messages::connect).toInt(1), 0);
    // Thrown without a line: they have to be kept, in this order, and sent when a server is there
    // again.
    for (int point = 1; point <= 6; ++point)
        PlayerService::getInstance()->sendThrowingDice(point);
    wait(1);
    peer = std::make_unique<SocketPeer>(port);
    accept();
    for (int point = 1; point <= 6; ++point) {
        EXPECT_EQ(receive(), 2006);
        EXPECT_THAT(body, testing::HasSubstr("\"value\":" + std::to_string(point)));
    }
    EXPECT_EQ(receive(), 1000) << "what waited comes first";
}

// It calls the matches off, then ends: the players hear why.
TEST_F(ConnectionFaultsTest, LetsTheLastWordsActBeforeTheEnd)
{
    // -1 means that the end was not told yet; the listener notes how many turns had been told by
    // then, which shows the order of the two.
    int turnsAtEnd = -1;
    const auto listener = Node::create();
    observe(listener.get(), messages::connect, [&](int) { turnsAtEnd = told(messages::playerTurn); });
    receive(8000); // a line that is closed before all is read drops its last words
    answer(R"({"command":"2005","data":{"value":2}})");
    peer->hangUp();
    ASSERT_TRUE(until([&] { return turnsAtEnd >= 0; }));
    EXPECT_EQ(turnsAtEnd, 1);
}

// It falls silent without closing, as in a tunnel.
TEST_F(ConnectionFaultsTest, TakesANewLineWhenTheOldOneIsDead)
{
    // The line is renewed so that the one under test starts with the short limit. The peer answers
    // no pings, so the client has to drop the line by itself.
    engine::WebSocket::longestSilence = 3;
    peer->hangUp();
    accept();
    const auto start = std::chrono::steady_clock::now();
    while (isConnected())
        passFrame();
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::seconds(2)) << "it had time to answer";
    accept();
}

TEST_F(ConnectionFaultsTest, TellsTheOldServerEverythingBeforeASwitch)
{
    for (int point = 1; point <= 3; ++point)
        PlayerService::getInstance()->sendThrowingDice(point);
    // Nobody listens on port 1. The throws must reach the old server before the switch cuts its
    // line.
    GMConfigData::setDataForKey("SocketURL_friend", "ws://127.0.0.1:1");
    EXPECT_TRUE(CommandHandler::getInstance()->changeUrl("-1", FriendsServer, RoomFromList));
    for (int point = 1; point <= 3; ++point) {
        receive(2006);
        EXPECT_THAT(body, testing::HasSubstr("\"value\":" + std::to_string(point)));
    }
}

TEST_F(ConnectionFaultsTest, AsksAnUnreachableServerOnlyNowAndThen)
{
    peer.reset();
    wait(3); // by now the pauses are long
    const int before = told(messages::connect);
    wait(5);
    EXPECT_LE(told(messages::connect) - before, 3);
}

TEST_F(ConnectionFaultsTest, SwitchesAgainWhenTheOtherServerIsGone)
{
    GMConfigData::setDataForKey("SocketURL_friend", "ws://127.0.0.1:1");
    auto* handler = CommandHandler::getInstance();
    EXPECT_FALSE(handler->changeUrl("12&x=1", FriendsServer, RoomFromList));
    EXPECT_TRUE(handler->changeUrl("1234", FriendsServer, RoomFromList));
    // The switch back is refused while the first one is under way, so it is tried until that call
    // has failed.
    EXPECT_TRUE(until([&] { return handler->changeUrl("", MainServer, EnterRoom); }));
    accept();
}

TEST_F(ConnectionFaultsTest, SwitchesAgainWhenTheOtherServerKeepsSilent)
{
    GMConfigData::setDataForKey("SocketURL_friend", peer->address());
    const auto goBack = [] { return CommandHandler::getInstance()->changeUrl("", MainServer, EnterRoom); };
    EXPECT_TRUE(CommandHandler::getInstance()->changeUrl("1234", FriendsServer, RoomFromList));
    // The friends' server takes the call and then answers nothing, so the switch stays unfinished:
    // going back is refused at first and has to work in time.
    accept();
    EXPECT_FALSE(goBack());
    EXPECT_TRUE(until(goBack));
}

TEST_F(ConnectionFaultsTest, SwitchesAgainWhenThePlayerSetsTheClockBack)
{
    GMConfigData::setDataForKey("SocketURL_friend", "ws://127.0.0.1:1");
    auto* handler = CommandHandler::getInstance();
    EXPECT_TRUE(handler->changeUrl("1234", FriendsServer, RoomFromList));
    // Measured by this clock the first switch lies an hour ahead. It must not hold up the next one
    // until then.
    engine::clock::setSource([earlier = engine::clock::now() - 3'600'000] { return earlier; });
    EXPECT_TRUE(handler->changeUrl("", MainServer, EnterRoom));
}

// The switch for it comes with every login, also with that of a friends' room.
TEST_F(ConnectionFaultsTest, GoesToTheTestServerOnce)
{
    for (const char* server : {"SocketURL_test", "SocketURL_friend_test"})
        GMConfigData::setDataForKey(server, peer->address());
    // The switch 29 carries the same number, 100, and that sends this version to the test server.
    GMConfigData::setDataForKey("VersionCode", "100");
    const auto switches = ArrayBaseNet<NetData>::createInstance();
    switches->deSerialize(R"({"value":[{"id":29,"value":100}]})");
    PlayerService::getInstance()->updataSwitchData(switches.get());
    accept();
    wait(6);
    auto* handler = CommandHandler::getInstance();
    EXPECT_TRUE(handler->changeUrl("1234", FriendsServer, RoomFromList));
    accept();
    wait(6);
    // The second time the switch must not act, or the player would be pulled out of the friends'
    // room.
    PlayerService::getInstance()->updataSwitchData(switches.get());
    EXPECT_EQ(handler->urlType(), FriendsServer);
}

TEST_F(ConnectionFaultsTest, EntersTheRoomOfAnInvitationOnce)
{
    const char* const confirmed = R"({"command":"1029","code":1})"; // the server says it after each login
    GMConfigData::setDataForKey("SocketURL_friend", peer->address());
    auto invitation = InviteNet::createInstance();
    invitation->setRoomCode("4711");
    UiService::getInstance()->acceptInvitation(invitation);
    // This second invitation arrives while the first is being followed; the room entered must
    // still be 4711.
    answer(R"({"command":"2020","code":1,"data":{"name":"a stranger","roomCode":"6666","gameType":1}})");
    accept();
    answer(confirmed);
    wait(0.2f);
    receive(2000);
    EXPECT_THAT(body, testing::HasSubstr("4711"));
    peer->hangUp();
    accept();
    // The confirmation comes again after the new login. The room was entered before, so it must
    // bring no second 2000, up to the 2002 that ends the search.
    answer(confirmed);
    wait(0.2f);
    PlayerService::getInstance()->sendReadyRequent();
    for (int command = receive(); command != 2002; command = receive())
        EXPECT_NE(command, 2000) << "that would leave the match under way";
}

} // namespace
