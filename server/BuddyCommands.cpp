/*
 * Answers a device's questions about buddies and carries out its wishes. A request is one-sided,
 * an id in the asker's asked, while a friendship stands in the buddies of both accounts.
 * changeBuddy() finds the other account and lets fulfil() change the lists; those changes that
 * concern the other player go through notify() to that device, if there is one.
 */
#include "Commands.h"

#include <algorithm>

namespace {

constexpr size_t mostBuddies = 10, mostMet = 20;

enum List { FacebookFriends = 1, Buddies, Requests, LatelyMet };
enum Wish { Add = 1, Delete, Accept, Refuse };

// Seen with the eyes of reader: isFriend and chatCount come from that account's lists, the rest
// from the one described.
Record describe(Call& call, const Account& account, const Account& reader)
{
    const Player* player = call.server.findPlayer(account.id);
    // A player may be there without a client, and then counts as offline.
    const bool isOnline = player && player->client;
    return account.forOthers()
        .set("id", account.id)
        .set("name", account.shownName())
        .set("headBoxId", account.trimsId)
        .set("isOnline", isOnline ? 1 : 0)
        .set("canChallenge", isOnline && !player->room ? 1 : 0)
        .set("isFriend", reader.isBuddyOf(account) ? 1 : 0)
        .set("chatCount", reader.unreadFrom(account));
}

// Keeps the order of the ids and skips those that no account has.
std::vector<Account*> findAll(Accounts& accounts, const Account::Ids& ids)
{
    std::vector<Account*> found;
    for (const std::string& id : ids)
        if (Account* account = accounts.find(id))
            found.push_back(account);
    return found;
}

std::vector<Account*> friendsOf(Call& call, int list)
{
    Accounts& accounts = call.server.accounts;
    const Account& reader = call.account();
    std::vector<Account*> found;
    if (list == FacebookFriends) {
        found = accounts.findFacebook(call.data.texts("friendIds"));
        // The device may have named its own player's Facebook id among the friends.
        std::erase(found, &reader);
    } else if (list == Buddies) {
        found = findAll(accounts, reader.buddies);
        // Open requests follow the buddies; describe() gives them isFriend 0.
        std::ranges::copy(findAll(accounts, reader.asked), std::back_inserter(found));
    } else if (list == Requests) {
        found = accounts.whoAsked(reader);
    } else if (list == LatelyMet) {
        found = findAll(accounts, reader.met);
        std::erase_if(
            found, [&](const Account* other) { return reader.isBuddyOf(*other) || reader.hasAsked(*other); });
        // Cut after the filter: of 25 met with 6 buddies among the first 20, 19 remain instead of
        // 14. The minimum keeps resize() from adding null pointers to a shorter list.
        found.resize(std::min(found.size(), mostMet));
    }
    return found;
}

void sendFriends(Call& call)
{
    const int list = call.data.number("type");
    std::vector<Record> records;
    int unread = 0; // whose lines are new, in this list
    for (const Account* account : friendsOf(call, list)) {
        records.push_back(describe(call, *account, call.account()));
        // Counts buddies, not lines: three new lines from one and one from another make 2.
        unread += call.account().unreadFrom(*account) > 0;
    }
    call.answer(1, Record().set("type", list).set("count", unread).set("value", records));
}

// Tells the other one, and lets that device ask for its red dots again.
void notify(Call& call, const Account& other, int command)
{
    if (Player* player = call.server.findPlayer(other.id)) {
        // The roles are swapped here: the other player reads about the one who calls.
        player->push(command, describe(call, call.account(), other));
        player->pushAccount();
    }
}

bool haveRoom(const Account& one, const Account& two)
{
    // A friendship takes a place on both sides, so the fuller list decides: 9 and 4 have room, 10
    // and 0 have none.
    return std::max(one.buddies.size(), two.buddies.size()) < mostBuddies;
}

bool befriend(Call& call, Account& other)
{
    // Only an open request can be accepted. It is erased below, so accepting twice fails and no
    // buddy is listed twice.
    Account& account = call.account();
    if (!other.hasAsked(account) || !haveRoom(account, other))
        return false;
    // Erases the requests in both directions, in case each has asked the other.
    for (auto [one, two] : {std::pair(&account, &other), std::pair(&other, &account)}) {
        std::erase(one->asked, two->id);
        one->buddies.push_back(two->id);
    }
    // Comes after the change, so that describe() already reports isFriend 1.
    notify(call, other, messages::buddyAccepts);
    return true;
}

bool ask(Call& call, Account& other)
{
    Account& account = call.account();
    if (account.isBuddyOf(other) || !haveRoom(account, other))
        return false;
    if (!account.hasAsked(other))
        account.asked.push_back(other.id);
    // Asking again succeeds, but the other player is told only the first time, even if the request
    // was withdrawn in between.
    if (call.player.askedToday.insert(other.id).second)
        notify(call, other, messages::buddyAsks);
    return true;
}

// Serves to end a friendship and to withdraw a request; it fails when there was neither.
bool part(Call& call, Account& other)
{
    Account& account = call.account();
    const bool wereBuddies = std::erase(account.buddies, other.id) > 0;
    std::erase(other.buddies, account.id);
    if (wereBuddies)
        notify(call, other, messages::buddyParts);
    // The erasing stands first, since || would skip it for those who were buddies.
    return std::erase(account.asked, other.id) > 0 || wereBuddies;
}

bool fulfil(Call& call, Account& other, int wish)
{
    switch (wish) {
    case Add:
        return ask(call, other);
    case Delete:
        return part(call, other);
    case Accept:
        return befriend(call, other);
    case Refuse:
        return std::erase(other.asked, call.account().id) > 0;
    default:
        return false;
    }
}

void changeBuddy(Call& call)
{
    Account& account = call.account();
    const std::string id = call.data.text("id");
    int wish = call.data.number("type");
    // A robot gets no entry in any list: the device is merely answered as if the request were
    // open.
    if (const Account* robot = call.server.world.robots.find(id);
        robot && wish == Add) // it just never accepts
        return call.answer(1, listRecord(wish, {describe(call, *robot, account)}));
    Account* other = call.server.accounts.find(id);
    if (!other || other == &account)
        return call.refuse();
    // Both want it, so no further answer is needed.
    if (wish == Add && other->hasAsked(account))
        wish = Accept;
    if (!fulfil(call, *other, wish))
        return call.refuse();
    call.pay({}, listRecord(wish, {describe(call, *other, account)}));
}

void sendRedDots(Call& call)
{
    Accounts& accounts = call.server.accounts;
    const Account& account = call.account();
    const auto unread = std::ranges::count_if(findAll(accounts, account.buddies),
        [&](const Account* buddy) { return account.unreadFrom(*buddy) > 0; });
    call.answer(1,
        Record()
            .set("haveMail", account.mails.hasNews() ? 1 : 0)
            .set("buddyCount", account.buddies.size())
            .set("buddyRequestCount", accounts.whoAsked(account).size())
            .set("buddyChatCount", unread)
            .set("fbChatCount", 0));
}

} // namespace

const CommandTable buddyCommands = {
    {1031, sendFriends},
    {1032, changeBuddy},
    {3006, sendRedDots},
};
