/*
 * Brings devices into rooms and out again, passes on invitations and counts who plays. enterRoom
 * turns the request into rules, findRoom finds or creates the room for them, and every refusal
 * comes before the player is seated. The other room requests reach the room through the player's
 * own link, which join sets and leaving or closing clears.
 */
#include "Commands.h"

namespace {

enum Refusal { TooFewCoins = 2, NoSuchRoom = 3, FriendInGame = 5 };

// The device goes back to the main server; one that is there already waits for this.
void refuseRoom(Call& call, Refusal reason)
{
    call.answer(reason);
    call.client.send(messages::serverChange, 0);
}

// Drawn rules accept only codes of four characters. Otherwise the room must exist, be open and be
// of the same game; its stake may differ from the request, since the room's own rules count.
Room* findByCode(Rooms& rooms, const GameRules& rules, const std::string& code)
{
    if (rules.drawnFor)
        return code.size() == 4 ? rooms.findDrawn(rules, code) : nullptr;
    Room* room = rooms.find(code);
    return room && room->isOpen() && room->rules.type == rules.type ? room : nullptr;
}

// Who tries one code after the other learns of no room.
Room* findByCode(Call& call, const GameRules& rules, const std::string& code)
{
    constexpr int mostWrong = 20;
    constexpr double pause = 60;
    Player& player = call.player;
    const double now = call.server.world.timers.now();
    // The count starts anew 60 seconds after the last wrong code. Tries during the block return
    // below without moving that time, so they do not prolong it.
    if (now >= player.lastWrongCode + pause)
        player.wrongCodes = 0;
    // After twenty wrong codes even a right one finds nothing until the pause is over.
    if (player.wrongCodes == mostWrong)
        return nullptr;
    Room* room = findByCode(call.server.rooms, rules, code);
    // An empty room counts as a wrong guess and is still returned, so the caller can be the first
    // in it.
    if (!room || room->seats.empty()) { // nobody waits there
        ++player.wrongCodes;
        player.lastWrongCode = now;
    }
    return room;
}

// The room that the device asks for; none when there is no such thing.
Room* findRoom(Call& call, const GameRules& rules)
{
    // A quick match needs a known stake; friends may also play without one.
    if (!rules.withFriends)
        return rules.stake.id ? &call.server.rooms.findQuick(rules) : nullptr;
    const std::string code = call.data.text("code");
    // The code -1 asks for a new room. If that is for a stake, the stake must be meant for as many
    // players as the game seats.
    if (code != "-1")
        return findByCode(call, rules, code);
    const bool isStakeOfTheGame = !rules.forStake() || rules.stake.playerCount == rules.seatCount();
    return isStakeOfTheGame ? &call.server.rooms.create(rules) : nullptr;
}

void enterRoom(Call& call)
{
    constexpr int withFriends = 4;
    Player& player = call.player;
    // The old room is left first, so a player who is refused below sits in no room at all.
    if (player.room)
        player.room->leave(player);
    player.account->playerName = call.data.text("name");
    GameRules rules;
    // Unknown values fall back to Ludo, to a quick match and to flyType 1.
    rules.type = call.data.number("gameType") == 2 ? GameType::Snakes : GameType::Ludo;
    rules.withFriends = call.data.number("gameMode") == withFriends;
    rules.flyType = call.data.number("flyType") == 2 ? 2 : 1;
    const int roomId = call.data.number("roomId");
    // With a friends' code, roomId 2 to 4 names no stake: 3 gives 3 in Ludo but 2 in Snakes. In
    // all other cases it is looked up among the stakes.
    if (rules.withFriends && call.data.text("code") != "-1" && roomId >= 2 && roomId <= 4)
        rules.drawnFor = rules.type == GameType::Ludo ? roomId : 2;
    else if (const Stake* stake = call.server.world.tables.stake(roomId))
        rules.stake = *stake;
    Room* room = findRoom(call, rules);
    // The extra check is made only for a friends' room where somebody already sits.
    if (!room || (rules.withFriends && !room->seats.empty() && !mayBeHeard(call, Act)))
        return refuseRoom(call, NoSuchRoom);
    // The price comes from the room that was found, because a code can lead to another stake than
    // the one requested.
    if (player.account->gold < room->rules.price()) {
        // A room nobody has entered would otherwise stay open with no one in it.
        if (room->seats.empty())
            room->close();
        return refuseRoom(call, TooFewCoins);
    }
    // The answer must go out before join, which can fill a quick room and push its members at
    // once.
    call.answer(1, Record().set("roomCode", room->code).set("roomIndex", room->rules.stake.index));
    call.client.hasTakenSeat = true;
    room->join(player);
}

// Allows one invitation to the same guest in 10 seconds. Expired entries go first, then emplace
// fails if one is left: after an invitation at second 0, one at 6 is refused without renewing the
// time, and one at 10 passes.
bool mayChallenge(Call& call, const Account& guest)
{
    constexpr double pause = 10;
    const double now = call.server.world.timers.now();
    std::erase_if(call.player.challenges, [&](const auto& last) { return now >= last.second + pause; });
    return call.player.challenges.emplace(guest.id, now).second;
}

void invite(Call& call)
{
    Accounts& accounts = call.server.accounts;
    const Account* invited = accounts.find(call.data.text("id"));
    if (!invited)
        invited = accounts.find(call.data.text("faceBookId"));
    Player* guest = invited ? call.server.findPlayer(invited->id) : nullptr;
    Room* room = call.player.room;
    if (!guest || !guest->client || !room || guest == &call.player)
        return call.refuse();
    if (guest->room)
        return call.answer(FriendInGame);
    // Asked last, so that an invitation that fails for another reason does not use up the pause.
    if (!mayChallenge(call, *invited))
        return call.refuse();
    // Only a friends' room notes whom it has invited; from any other room the guest just gets the
    // message.
    if (auto* friends = dynamic_cast<FriendsRoom*>(room)) {
        friends->invite(call.player, *guest);
        guest->account->isWorthKeeping = true; // the room may write to him
    }
    const Account& host = call.account();
    guest->push(messages::invitation,
        host.forOthers()
            .set("name", host.shownName())
            .set("gameType", int(room->rules.type))
            .set("roomCode", room->code)
            .set("initiator", 0)
            .set("headBoxId", host.trimsId)
            .set("roomId", room->rules.stake.index)
            .set("cost", room->rules.price())
            .set("flyType", room->rules.flyType));
    call.refuse(); // success would show the invitation to the host
}

void leaveLobby(Call& call)
{
    if (call.player.room)
        call.player.room->leave(call.player);
    call.answer(FriendsRoom::youHaveLeft);
}

void startFriendsGame(Call& call)
{
    // The cast gives null both without a room and for one of another kind, so one test refuses
    // both.
    auto* room = dynamic_cast<FriendsRoom*>(call.player.room);
    if (!room || !room->startBy(call.player))
        call.refuse();
}

void leaveRoom(Call& call)
{
    if (call.player.room)
        call.player.room->leave(call.player);
    call.player.lastMatch = {}; // its device has left that, too
}

void sendOnlineCount(Call& call)
{
    call.answer(1, numberRecord(call.server.countOnline(), call.data.number("type")));
}

void sendGameCounts(Call& call)
{
    const Rooms& rooms = call.server.rooms;
    // Only games in rooms are counted, quick ones with false and friends' ones with true; the
    // other four keys stay 0.
    call.answer(1,
        Record()
            .set("vsFly", 0)
            .set("localFly", 0)
            .set("matchFly", rooms.countPlayers(GameType::Ludo, false))
            .set("friendFly", rooms.countPlayers(GameType::Ludo, true))
            .set("vsSnake", 0)
            .set("localSnake", 0)
            .set("matchSnake", rooms.countPlayers(GameType::Snakes, false))
            .set("friendSnake", rooms.countPlayers(GameType::Snakes, true)));
}

} // namespace

const CommandTable roomCommands = {
    {2000, enterRoom},
    {2020, invite},
    {2021, leaveLobby},
    {2022, startFriendsGame},
    {3002, leaveRoom},
    {3003, sendOnlineCount},
    {3004, sendGameCounts},
};
