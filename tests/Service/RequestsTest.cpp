// What leaves for the server when the game asks for something.
#include "GameUI/LoginLayer/StartLayer.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PeerTest.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"
#include "base/Log.h"

namespace {

// A call to the service, the command number it must send, and a piece of the JSON that has to be
// in the body.
struct Request {
    int command;
    std::function<void(PlayerService&)> send;
    std::string data;
};

// A text that starts with a brace must follow "data": directly; one that does not may stand
// anywhere in the body. An ending comma leaves open which fields come next, while a closing brace
// fixes the whole object. The values differ within most calls, so that swapped arguments would
// show: 5, 1, 2 must arrive as id, type and value.
const Request requests[] = {
    {1003, [](auto& player) { player.sendPrize(7); }, R"({"type":0,"value":7})"},
    {1017, [](auto& player) { player.sendTaskReward(5, 1, 2); }, R"({"id":5,"value":2,"type":1,)"},
    {1018, [](auto& player) { player.sendQuestActiveReward(3, 12); }, R"({"id":12,"value":0,"type":3,)"},
    {1024,
        [](auto& player) {
            player.sendFriendRnakList(2, {"a", "b"});
        },
        R"("friendIds":["a","b"])"},
    {1027, [](auto& player) { player.sendReadMail(2, "m7"); }, R"({"id":"m7","type":2})"},
    {1038, [](auto& player) { player.sendPlayerOpinion("good \"game\"", "me@home"); },
        R"({"value":"good \"game\"","value2":"me@home"})"},
    {2002, [](auto& player) { player.sendReadyRequent(); }, "{}"},
    {2008, [](auto& player) { player.sendEndOfTurnData("beat", 2, 4); },
        R"({"value":"beat","playerNum":2,"cellNum":4,)"},
    {2020, [](auto&) { UiService::getInstance()->inviteFriend(1, "", "p9"); },
        R"({"gameType":1,"id":"p9","flyType":1})"},
    {3005, [](auto& player) { player.sendChatMessage("p9", "hello", GMChatType::Line); },
        R"({"type":1,"playerId":"p9","message":"hello"})"},
    {4006, [](auto& player) { player.sendLudoFestivalData(false, "account"); }, R"({"value":"account"})"},
};

TEST_F(PeerTest, RequestsSayWhatWasAsked)
{
    // The play mode lives in a shared service, so it is set here and does not depend on what ran
    // before.
    GameService::getInstance()->setPlayMode(Classic);
    for (const Request& request : requests) {
        request.send(*PlayerService::getInstance());
        // Waits for the command and leaves its text in body, which the next two checks read.
        EXPECT_EQ(receive(request.command), request.command);
        EXPECT_THAT(body, testing::HasSubstr("\"data\":" + (request.data[0] == '{' ? request.data : "")));
        EXPECT_THAT(body, testing::HasSubstr(request.data));
    }
}

TEST_F(PeerTest, RoomsAreAskedForByTheirStake)
{
    auto* player = PlayerService::getInstance();
    player->enterNetRoom(4, 0, Ludo, FriendsRoom, "4711", 0);
    receive(2000);
    for (const char* part : {R"("roomId":4,)", R"("code":"4711")", R"("abTestRoll":2)"})
        EXPECT_THAT(body, testing::HasSubstr(part));
    // The refusal below is expected, so its log line is swallowed; the empty sink afterwards ends
    // that.
    setLogSink([](std::string_view) {});
    EXPECT_FALSE(player->enterNetRoom(2, 99, Ludo, OnlineMatch, "", 0));
    setLogSink({});
    // Serves as a marker: if the refused call had sent anything, that would arrive first, and the
    // next command would not be 2002.
    player->sendReadyRequent();
    EXPECT_EQ(receive(), 2002) << "there is no such stake";
}

TEST_F(PeerTest, ALinkLeadsIntoItsRoom)
{
    StartLayer::start(0);
    wait(1); // the home screen stands, and has asked for the link
    // Has to be set before the link is opened: the friends' room is reached through this address,
    // which leads the game to the test's own peer.
    GMConfigData::setDataForKey("SocketURL_friend", peer->address());
    PlayerService::getInstance()->joinGameByUrl(
        "https://rollmarch.example/?gameType=1&roomCode=4711&flyType=1");
    // The link opens a new connection first. Only after the server's 1029 does the game ask for
    // the room with 2000, so the answers must be given in this order.
    accept();
    answer(R"({"command":"1029","code":1})");
    wait(0.2f);
    receive(2000);
    EXPECT_THAT(body, testing::HasSubstr(R"("code":"4711")"));
    // Asking is not arriving: the invitation stays on until the room's answer has been handled,
    // and the last check waits for that.
    EXPECT_TRUE(UiService::getInstance()->getIsShareInvited());
    answer(R"({"command":"2000","code":1,"data":{"roomCode":"4711","roomIndex":1}})");
    EXPECT_TRUE(until([] { return !UiService::getInstance()->getIsShareInvited(); }, 2));
}

} // namespace
