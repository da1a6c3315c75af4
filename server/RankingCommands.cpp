/*
 * Answers requests for rankings, for a gift of coins and for somebody's statistics. Both rankings
 * gather pointers to accounts and hand them to sendRanking, which scores, sorts and cuts them and
 * describes each row as the asking player sees it. The player's own row is found by address, so
 * the lists must point to the accounts themselves, not to copies.
 */
#include "Commands.h"

#include <algorithm>

namespace {

// The order counts: score compares with LudoOnline to tell the games apart, and sendRanking clamps
// to the first and the last value.
enum Board { LudoComputer = 1, LudoOnline, SnakesComputer, SnakesOnline, Coins };

// Board 3 lies above LudoOnline and is no online board, so it gives the Snakes wins against the
// computer; board 4 gives those online.
int64_t score(const Account& account, int board)
{
    if (board == Coins)
        return account.gold;
    const GameType type = board <= LudoOnline ? GameType::Ludo : GameType::Snakes;
    return account.statistics.wins(type, board == LudoOnline || board == SnakesOnline);
}

Record describe(Call& call, const Account& account, int board, int order)
{
    // Somebody can have a Player but no client; only with a client does he count as online. A
    // challenge also needs him to be in no room.
    const Player* player = call.server.findPlayer(account.id);
    const bool isOnline = player && player->client, isSelf = &account == &call.account();
    return account.forOthers()
        .set("order", order)
        .set("userId", account.id)
        .set("name", account.shownName())
        .set("headBoxId", account.trimsId)
        .set("wins", board == Coins ? 0 : score(account, board))
        .set("coins", account.gold)
        .set("isSelf", isSelf ? 1 : 0)
        .set("isOnline", isOnline ? 1 : 0)
        .set("canChallenge", isOnline && !isSelf && !player->room ? 1 : 0)
        .set("isSend", call.account().hasPresented(account) ? 1 : 0);
}

// The best hundred, and the player once more, whatever the place.
void sendRanking(Call& call, const std::vector<const Account*>& players)
{
    constexpr size_t shown = 100;
    constexpr int unranked = -1;
    // A type out of range goes to the nearest board: 0 becomes 1, and 9 becomes 5.
    const int board = std::clamp(call.data.number("type"), int(LudoComputer), int(Coins));
    struct Ranked {
        const Account* account;
        int64_t score; // looked up once: sorting compares each one many times
    };
    std::vector<Ranked> ranked;
    // Who has no points gets no place, and so may be missing when the own place is looked up.
    for (const Account* account : players)
        if (const int64_t points = score(*account, board); points > 0)
            ranked.push_back({account, points});
    // Stable, so that equal scores keep the order in which the caller listed the accounts.
    std::ranges::stable_sort(ranked, std::greater(), &Ranked::score);
    std::vector<Record> rows;
    for (size_t i = 0; i < std::min(ranked.size(), shown); ++i)
        rows.push_back(describe(call, *ranked[i].account, board, int(i) + 1));
    // Searched in the whole list, not in the hundred rows: who stands at index 149 gets place 150.
    // The own row always comes last, so a player among the best appears twice.
    const auto own = std::ranges::find(ranked, &call.account(), &Ranked::account);
    const int place = own == ranked.end() ? unranked : int(own - ranked.begin()) + 1;
    rows.push_back(describe(call, call.account(), board, place));
    call.answer(1, listRecord(board, rows));
}

void rankAll(Call& call)
{
    std::vector<const Account*> players;
    for (const Account& account : call.server.accounts.all())
        players.push_back(&account);
    // Robots are added after the people, who therefore stand before them when points are equal.
    for (const auto& robot : call.server.world.robots.all())
        players.push_back(&robot.account);
    sendRanking(call, players);
}

void rankFriends(Call& call)
{
    Accounts& accounts = call.server.accounts;
    std::vector<const Account*> players{&call.account()};
    // Drops unknown ids and duplicates: a buddy who is also a Facebook friend gets one row. The
    // player is in the list from the start.
    const auto add = [&](const Account* account) {
        if (account && std::ranges::find(players, account) == players.end())
            players.push_back(account);
    };
    for (const std::string& id : call.account().buddies)
        add(accounts.find(id));
    for (const Account* account : accounts.findFacebook(call.data.texts("friendIds")))
        add(account);
    sendRanking(call, players);
}

// Coins for a friend, once a day from each player, who pays nothing.
void presentCoins(Call& call)
{
    constexpr int present = 100;
    const std::string id = call.data.text("faceBookId");
    Account* other = call.server.accounts.find(id);
    const Record answer = Record().set("value", id);
    // An unknown id, oneself and a second gift all end here with code 0, before anything is paid.
    if (!other || other == &call.account() || call.account().hasPresented(*other))
        return call.answer(0, answer);
    call.account().present(*other, present);
    if (Player* player = call.server.findPlayer(other->id))
        player->pushAccount();
    call.confirm(answer);
}

void sendStatistics(Call& call)
{
    const std::string id = call.data.text("id");
    // Robots stand in the rankings too, so an id that belongs to no account is looked up among
    // them before the request is refused.
    const Account* account = call.server.accounts.find(id);
    account = account ? account : call.server.world.robots.find(id);
    if (!account)
        return call.refuse();
    Record record;
    account->statistics.write(record);
    call.answer(1,
        record.set("id", account->id)
            .set("nationId", account->nationId)
            .set("gold", account->gold)
            .set("level", account->level)
            .set("growth", account->growth));
}

} // namespace

const CommandTable rankingCommands = {
    {1023, rankAll},
    {1024, rankFriends},
    {1025, presentCoins},
    {1037, sendStatistics},
};
