/*
 * Changes what a player owns and has done, and turns an account into records and back. `stored`
 * writes for the file and `restored` reads that again; `forOwner` and `forOthers` give smaller
 * parts. Tables of keys and member pointers drive both directions, so a field added to one of them
 * is written and read without further code, and in `texts` or `numbers` it also reaches the owner.
 */
#include "Account.h"

#include "Christmas.h"
#include "Tables.h"

#include <algorithm>
#include <span>

namespace {

struct TextField {
    const char* key;
    std::string Account::*member;
};

struct NumberField {
    const char* key;
    int Account::*member;
};

// Both the file and the owner get these.
constexpr TextField texts[] = {{"id", &Account::id}, {"fbName", &Account::name},
    {"headUrl", &Account::headUrl}, {"channelId", &Account::channelId}};
constexpr NumberField numbers[] = {{"level", &Account::level}, {"growth", &Account::growth},
    {"win", &Account::win}, {"lose", &Account::lose}, {"winS", &Account::winS}, {"loseS", &Account::loseS},
    {"matchFlyWin", &Account::matchFlyWin}, {"matchFlyLose", &Account::matchFlyLose},
    {"matchSnakeWin", &Account::matchSnakeWin}, {"matchSnakeLose", &Account::matchSnakeLose},
    {"ads", &Account::ads}};

// Only the file gets these.
constexpr TextField storedTexts[] = {{"device", &Account::device}, {"head", &Account::head},
    {"faceBookId", &Account::faceBookId}, {"playerName", &Account::playerName}};
constexpr NumberField storedNumbers[] = {{"nationId", &Account::nationId}, {"trimsId", &Account::trimsId},
    {"presentDay", &Account::presentDay}, {"toldFestival", &Account::toldFestival}};

struct IdsField {
    const char* key;
    Account::Ids Account::*member;
};
constexpr IdsField storedIds[] = {{"buddies", &Account::buddies}, {"asked", &Account::asked},
    {"met", &Account::met}, {"presented", &Account::presented}, {"purchases", &Account::purchases}};

void write(Record& record, const Account& account, const auto& fields)
{
    for (const auto& field : fields)
        record.set(field.key, account.*field.member);
}

Record shared(const Account& account)
{
    Record record;
    write(record, account, texts);
    write(record, account, numbers);
    std::vector<Record> frames;
    for (int frame : account.frames)
        frames.push_back(Record().set("id", frame));
    return record.set("gold", account.gold).set("lastGame", account.lastGame).set("headFrame", frames);
}

} // namespace

// A price above the gold leaves 0 and is not reported, so whoever wants to refuse must compare
// first.
void Account::spend(int64_t coins) { gold = std::max<int64_t>(0, gold - coins); }

void Account::take(const Reward& reward)
{
    gold += reward.coins;
    for (int frame : reward.frames)
        if (!owns(frame))
            frames.push_back(frame);
}

void Account::grow(int points)
{
    // At level 1 with growth 0, 45 points count 45 * 2 / 2 = 45. Level 1 needs 10 and leaves 35,
    // level 2 needs 30 and leaves 5, level 3 needs 60: the account stops at level 3 with growth 5.
    growth += points * (level + 1) / 2; // what a level needs grows with its square
    for (int needed; growth >= (needed = level * (level + 1) * 5); ++level)
        growth -= needed;
    constexpr std::pair<int, int> rewards[] = {{5, 10002}, {10, 10003}, {20, 10004}, {35, 10005}};
    // Each call goes through the whole list, so a jump over several levels misses no frame.
    for (auto [needed, frame] : rewards)
        if (level >= needed && !owns(frame))
            frames.push_back(frame);
}

// `presented` belongs to `presentDay`: the first present of another day empties it. The coins
// travel in a mail, and the giver's gold is not touched here.
void Account::present(Account& other, int coins)
{
    if (std::exchange(presentDay, today()) != today())
        presented.clear();
    presented.push_back(other.id);
    other.mails.receive(
        {.type = Mail::Present, .content = "mailCoins", .reward = {.coins = coins}, .from = id});
}

void Account::countMatch(GameType type, bool won)
{
    if (type == GameType::Ludo)
        ++(won ? matchFlyWin : matchFlyLose);
    else
        ++(won ? matchSnakeWin : matchSnakeLose);
}

void Account::meet(const Account& other)
{
    constexpr size_t remembered = 40;
    // Taken out first, so that a player who is met again moves to the front and is not listed
    // twice. Beyond 40, the one met longest ago falls off the end.
    std::erase(met, other.id);
    met.insert(met.begin(), other.id);
    met.resize(std::min(met.size(), remembered));
}

std::string Account::shownName() const
{
    return !name.empty() ? name : !playerName.empty() ? playerName : "Guest";
}

Record Account::forOthers() const
{
    // The key `faceBookId` carries the id here, not the member of that name.
    return Record().set("faceBookId", id).set("head", head).set("headUrl", headUrl);
}

// Some devices have two names, of which others may have seen one.
static bool holdsDevice(const std::string& text, const std::string& device)
{
    constexpr std::string_view between = "|##|";
    // A device "ab|##|cd" is searched for as "ab" and as "cd". Empty parts are skipped, because
    // every text contains the empty string; with an empty device nothing matches.
    for (size_t start = 0, end; start < device.size(); start = end + between.size()) {
        end = std::min(device.find(between, start), device.size());
        if (end > start && text.find(device.substr(start, end - start)) != text.npos)
            return true;
    }
    return false;
}

void Account::makePresentable(const Tables& tables)
{
    // `forOthers` sends head and headUrl as they stand, so a device name in them has to go here.
    if (!head.starts_with("AvatarHead_") || holdsDevice(head, device))
        head = "AvatarHead_Default.png";
    if (holdsDevice(faceBookId, device))
        faceBookId.clear();
    if (!tables.isPictureAddress(headUrl) || holdsDevice(headUrl, device))
        headUrl.clear();
}

Record Account::stored() const
{
    Record record = shared(*this);
    for (const auto& field : storedIds) {
        std::vector<Record> ids;
        // Each id gets a record of its own with the key `id`, the form in which `restored` reads
        // it.
        for (const std::string& id : this->*field.member)
            ids.push_back(Record().set("id", id));
        record.set(field.key, ids);
    }
    write(record, *this, storedTexts);
    write(record, *this, storedNumbers);
    statistics.write(record);
    prizes.write(record);
    lots.write(record);
    christmas.write(record);
    return record.set("talks", talks.stored())
        .set("mails", mails.stored())
        .set("progress", progress.stored());
}

Account Account::restored(const Fields& fields)
{
    Account account;
    account.isWorthKeeping = true;
    // The tables differ in length and so in type; as spans they fit into one list.
    for (const auto& list : {std::span<const TextField>(texts), std::span<const TextField>(storedTexts)})
        for (const auto& field : list)
            account.*field.member = fields.text(field.key);
    for (const auto& list :
        {std::span<const NumberField>(numbers), std::span<const NumberField>(storedNumbers)})
        for (const auto& field : list)
            account.*field.member = std::clamp(fields.number(field.key), -mostOfAll, mostOfAll);
    for (const auto& field : storedIds)
        for (const Fields& id : fields.list(field.key))
            (account.*field.member).push_back(id.text("id"));
    account.talks.restore(fields.list("talks"));
    account.mails.restore(fields.list("mails"));
    account.gold = std::clamp<int64_t>(fields.number64("gold"), 0, mostCoins);
    account.lastGame = fields.number64("lastGame", 0, highestGame);
    account.statistics.read(fields);
    account.prizes.read(fields);
    account.lots.read(fields);
    account.christmas.read(fields);
    account.progress.restore(fields.list("progress"));
    // Must follow the loop over the numbers, which limits the level only to mostOfAll either way.
    account.level = std::clamp(account.level, 1, highestLevel);
    // Frames that a new account may start with would otherwise stand beside those from the file.
    account.frames.clear();
    for (const Fields& frame : fields.list("headFrame"))
        account.frames.push_back(frame.number("id"));
    return account;
}

Record Account::forOwner() const
{
    Record record = shared(*this);
    prizes.tell(record);
    progress.tell(record);
    return record.set("activityNum", christmas.gingerbread());
}
