/*
 * Plays one client of the game server: it packs requests, reads what comes back and keeps a board
 * of its own in step with the messages. They arrive through receive, which stores them in heard
 * and passes them to react; that updates the state and answers through ask and send. A match
 * begins with enter, because the board made at the start (2003) needs the game type set there.
 * Each throw (2006) leaves its point for the choice (2010) and the walk (2007) that follow. With
 * reacts off, the device neither throws nor chooses, but still keeps its board and reports.
 */
#include "Device.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

Message::Message(std::string_view packed)
{
    auto text = unpack(packed);
    if (!text || body.Parse(text->data(), text->size()).HasParseError())
        throw std::runtime_error("The server sent what nobody can read");
    command = std::stoi(Fields(body).text("command"));
    code = Fields(body).number("code");
}

Fields Message::data() const
{
    static const rapidjson::Value nothing;
    // A message without data reads as a null value. Both branches are const lvalues of one type,
    // so no Value is copied, which rapidjson does not allow.
    return Fields(body.HasMember("data") ? body["data"] : nothing);
}

static const Tables& tables()
{
    // Loaded at the first call and then shared by all devices of the process.
    static const Tables tables(TABLES_FOLDER);
    return tables;
}

void Device::ask(int command, const Record& data)
{
    std::string number = std::to_string(command);
    // The command stands twice in a request, in clear outside and again in the packed body. The
    // timestamp is no time but a counter, 1 for the device's first request.
    std::string body =
        Record().set("cmd", number).set("timestamp", std::to_string(++timestamp)).set("data", data).text();
    send(lastRequest = R"({"cmd":")" + number + R"(","data":)" + pack(body) + "}");
}

void Device::enter(int gameType, int mode, int roomId, const std::string& code, int flyType)
{
    // Set before the request goes out, so that they are in place when the answers arrive.
    type = static_cast<GameType>(gameType);
    quickRules = flyType == 2;
    awaitsStart = true;
    ask(2000,
        Record()
            .set("gameType", gameType)
            .set("gameMode", mode)
            .set("roomId", roomId)
            .set("code", code)
            .set("name", id)
            .set("flyType", flyType));
}

int Device::count(int command) const
{
    return static_cast<int>(std::ranges::count(heard, command, &Message::command));
}

const Message& Device::last(int command) const
{
    // Searches from the newest message back. The reference stays good while more messages arrive,
    // since appending to a deque does not move its elements.
    auto found = std::find_if(
        heard.rbegin(), heard.rend(), [&](const Message& message) { return message.command == command; });
    if (found == heard.rend())
        throw std::runtime_error(id + " never heard " + std::to_string(command));
    return *found;
}

void Device::receive(std::string_view packed)
{
    // Stored before the reaction, so count and last already include the message being handled.
    heard.emplace_back(packed);
    react(heard.back());
}

void Device::react(const Message& message)
{
    if (message.code == 0)
        return; // the account plays on another device
    Fields data = message.data();
    switch (message.command) {
    case 1000:
        accountId = data.text("id");
        break;
    case 2001:
        if (data.text("id") == accountId)
            number = data.number("playerNum");
        snakeMap = data.number("snakeMapIndex");
        break;
    case 2026:
        quickRules = data.number("flyType") == 2;
        // Both carry the list of players; 2026 also names the rules for the next board.
        [[fallthrough]];
    case 2022:
        awaitsStart = true;
        for (const Fields& player : data.list("value")) {
            if (player.text("id") == accountId)
                number = player.number("playerNum");
            snakeMap = player.number("snakeMapIndex");
        }
        break;
    case 2003:
        // The flag is used up here, so a repeated 2003 keeps the board and the counts of sixes.
        // Entering a room, 2022 or 2026 sets it again.
        if (!std::exchange(awaitsStart, false))
            break; // only a new table takes it
        board = Board::create(type, quickRules, tables().snakeMaps.at(snakeMap));
        sixes.clear();
        finished.clear();
        sendBoard();
        break;
    case 2023:
        takeBoard(data);
        break;
    case 2005:
        turn = data.number("value");
        sendBoard();
        // The device names the value of its own throw: 1 to 6 from its generator once a pawn is
        // outside, before that the board's entry point. Under autoPlay it stays silent.
        if (reacts && turn == number && !autoPlay)
            ask(2006,
                Record().set(
                    "value", board->hasPawnOutside(number) ? 1 + int(dice() % 6) : board->entryPoint()));
        break;
    case 2006:
        showDice(data);
        break;
    case 2010:
        if (reacts)
            ask(2007, Record().set("value", board->choose(number, point)));
        break;
    case 2007:
        showWalk(data.number("playerNum"), data.number("cellNum"));
        break;
    case 2014:
        // There is no board before the first 2003.
        if (board)
            board->clear(data.number("value"));
        break;
    case 2018:
        if (data.number("playerNum") == number)
            autoPlay = data.number("autoStates") == 1;
        break;
    }
}

void Device::sendBoard()
{
    if (type != GameType::Ludo)
        return;
    Record cells;
    for (int player = 1; player <= 4; ++player) {
        std::vector<Record> pawns;
        for (int pawn = 1; pawn <= 4; ++pawn)
            pawns.push_back(Record()
                                .set("playerNum", player)
                                .set("cellNum", pawn)
                                .set("grideNum", board->at(player, pawn)));
        cells.set("player" + std::to_string(player), pawns);
    }
    ask(2023, cells);
}

void Device::takeBoard(const Fields& cells)
{
    for (int player = 1; player <= 4; ++player) {
        for (const Fields& cell : cells.list(("player" + std::to_string(player)).c_str()))
            board->put(player, cell.number("cellNum"), cell.number("grideNum"));
        // The first row tells whether the player has captured, the second whether he has finished.
        // Shorter lists are accepted, and a zero leaves the state as it was.
        auto state = cells.list(("playerData" + std::to_string(player)).c_str());
        if (!state.empty() && state[0].number("value"))
            board->setCaptured(player);
        if (state.size() > 1 && state[1].number("value"))
            finished.insert(player);
    }
}

void Device::showDice(const Fields& thrown)
{
    point = thrown.number("point");
    int& inARow = sixes[thrown.number("playerNum")];
    // Counts 1, 2, 0 over three sixes in a row. Any other throw gives 0 as well, so the third six
    // is known only by point and count together.
    inARow = point == 6 ? (inARow + 1) % 3 : 0;
    const bool thirdSix = type == GameType::Ludo && point == 6 && inARow == 0;
    // A third six in Ludo, or a throw with no pawn to move, is reported at once as an empty
    // result. Otherwise 2009 goes out and the walk follows later. This happens for every player's
    // throw, not just the device's own.
    if (!thirdSix && board->choose(thrown.number("playerNum"), point))
        ask(2009);
    else
        report("", 0, 0);
}

void Device::showWalk(int mover, int pawn)
{
    const Board::Outcome outcome = board->move(mover, pawn, point);
    if (board->finished(mover))
        finished.insert(mover);
    // Sent after the move, so it gives the cell where the pawn has arrived. One result follows,
    // and a capture goes before reaching home.
    ask(2012, Record().set("playerNum", mover).set("cellNum", pawn).set("grideNum", board->at(mover, pawn)));
    if (outcome.captured)
        report("beat", outcome.captured.seat, outcome.captured.number);
    else if (outcome.reachedHome)
        report("endPoint", mover, pawn);
    else
        report("", 0, 0);
}

void Device::report(const char* result, int player, int pawn)
{
    ask(2008, Record().set("value", result).set("playerNum", player).set("cellNum", pawn));
}
