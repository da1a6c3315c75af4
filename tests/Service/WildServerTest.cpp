// Whatever the server says, and whenever: the game goes on. --gtest_random_seed=N says something else.
#include "GameTest.h"
#include "GameUI/LoginLayer/StartLayer.h"
#include "LibZelkor/Net/CommandService.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/CommandReplies.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"
#include "base/Log.h"
#include "base/Random.h"

namespace {

using random::number;

// Declared ahead because `value` and `object` call each other.
std::string object(bool isInner);

bool isOneOf(std::string_view key, std::initializer_list<std::string_view> keys)
{
    return std::ranges::find(keys, key) != keys.end();
}

// Mostly of the right kind, and mostly small: nonsense alone would not come far.
std::string value(std::string_view key, bool isInner)
{
    // "player1" and "playerData4" end in a digit and hold lists; "playerNum" does not and holds a
    // number. "value" may be either.
    const bool isList = key == "value" ? number(0, 1) : key.starts_with("player") && std::isdigit(key.back());
    // Objects within a list get no lists of their own, which ends the recursion at the second
    // level; such a key then falls through to a plain number.
    if (isList && !isInner) {
        std::string list;
        for (int i = number(0, 5); i > 0; --i)
            list += (list.empty() ? "" : ",") + object(true);
        return "[" + list + "]";
    }
    if (isOneOf(key, {"id", "name", "message", "head", "headUrl", "roomCode"}))
        return number(0, 5) ? "\"" + std::to_string(number(1, 4)) + "\"" : "\"\"";
    // Three reaches: about the size of a choice, about the size of a board, and nearly all of an
    // int. One of them is taken only when the draw below is 0.
    const int far[] = {number(0, 6), number(-2, 110), number(-2000000000, 2000000000)};
    return std::to_string(number(0, 3) ? number(1, 4) : far[number(0, 2)]);
}

std::string object(bool isInner)
{
    std::string members;
    for (const char* key :
        {"value", "type", "playerNum", "point", "cellNum", "grideNum", "id", "player1", "player2", "player3",
            "player4", "playerData1", "playerData2", "playerData3", "playerData4", "autoStates",
            "fromPlayerNum", "toPlayerNum", "giftId", "message", "gameType", "gameMode", "flyType", "roomId",
            "roomIndex", "roomCode", "name", "head", "headUrl", "nationId", "trimsId", "level", "gold",
            "snakeMapIndex", "timeOutLeftCount", "isFriend", "colorIndex", "headBoxId", "canReceive"})
        if (number(0, 3))
            members += (members.empty() ? "\"" : ",\"") + std::string(key) + "\":" + value(key, isInner);
    return "{" + members + "}";
}

// An answer where the game may ask for it, else a message that nobody asked for.
std::string message()
{
    // A throwaway HttpData shows how far the counting of requests has come. The number after it is
    // meant for the request made below, and goes back as the timestamp of the answer.
    const int next = makeRef<HttpData>("", nullptr, nullptr)->getIndex() + 1;
    const commandreplies::Table* tables[] = {
        &commandreplies::account(), &commandreplies::rooms(), &commandreplies::others()};
    // Every draw from 2 upwards means the third table, so the other two come up less often.
    const auto& table = *tables[std::min(number(0, 5), 2)];
    const int command = table[std::size_t(number(0, int(table.size()) - 1))].command.number;
    std::string text = R"({"command":")" + std::to_string(command) + "\"";
    // A command that is no push is always requested first, so that its answer finds somebody
    // waiting. A push is now and then treated the same way.
    if (!commandreplies::isPush(command) || number(0, 3) == 0) {
        CommandHandler::getInstance()->requestCommand(command);
        text += R"(,"timestamp":")" + std::to_string(next) + "\"";
    }
    // Code 1 prevails; the rest is drawn from 0 to 7. The data is sometimes left out altogether,
    // which the game has to bear as well.
    text += ",\"code\":" + std::to_string(number(0, 3) ? 1 : number(0, 7));
    return text + (number(0, 9) ? ",\"data\":" + object(false) : "") + "}";
}

using WildServerTest = GameTest;

} // namespace

// Expects nothing in particular: it passes when a thousand messages go by without a crash or a
// failure noted elsewhere. The seed is that of the test run, so a failing run can be repeated with
// the same number.
TEST_F(WildServerTest, HarmsNobody)
{
    setLogSink([](std::string_view) {});
    random::seed(std::uint64_t(testing::UnitTest::GetInstance()->random_seed()));
    StartLayer::start(0);
    for (int i = 0; i < 1000; ++i) {
        if (!number(0, 40) && !GameService::getInstance()->getIsGaming())
            UiService::getInstance()->showOnlineSearchLayer(
                number(2, 4), 1, number(Ludo, SnakesAndLadders), OnlineMatch, 2);
        CommandService::getInstance()->addexecuteCommand(R"({"responseMsg":)" + message() + "}");
        // Mostly a few frames, so that messages fall into running animations; sometimes 300, so
        // that what they started can finish.
        frames(number(0, 3) ? number(1, 30) : 300);
    }
    setLogSink({});
}
