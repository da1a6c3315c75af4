/*
 * Keeps a player's mails, newest first, within a limit of number and age. One flag, isDone, stands
 * for both claimed and seen: it decides what counts as news, what may expire and what gives way
 * when the box is full. Claiming sets it as the reward is added up, so nothing is paid twice.
 */
#include "Mailbox.h"

#include <algorithm>

namespace {
constexpr size_t mostMails = 300;
constexpr int daysKept = 30;

void add(Reward& sum, Mail& mail)
{
    // Marks the mail and learns its former state in one step, for claim() and claimAll() alike.
    if (std::exchange(mail.isDone, true))
        return;
    sum.coins += mail.reward.coins;
    sum.frames.insert(sum.frames.end(), mail.reward.frames.begin(), mail.reward.frames.end());
}
} // namespace

void Mailbox::receive(Mail mail)
{
    mail.id = ++lastId;
    // A notice is done from the start, so it never counts as news.
    mail.isDone = mail.type == Mail::Notice;
    mails.insert(mails.begin(), std::move(mail));
    if (mails.size() <= mostMails)
        return;
    // Many strangers' challenges push out no reward.
    const auto last = std::find_if(
        mails.rbegin(), mails.rend(), [](const Mail& old) { return old.isDone || old.reward.isNothing(); });
    // The search runs from the oldest, and base() points one behind what it found, hence the - 1.
    // When all the others hold open rewards, a new challenge is itself the one to go; when every
    // mail does, the oldest goes.
    mails.erase(last == mails.rend() ? mails.end() - 1 : last.base() - 1);
}

void Mailbox::missChallenge(const std::string& from)
{
    // The list itself is the memory: once it is cleared, the same challenge can be told again that
    // day.
    const bool isTold = std::ranges::any_of(mails, [&](const Mail& mail) {
        return mail.type == Mail::Challenge && mail.from == from && mail.day == today();
    });
    if (!isTold)
        receive({.type = Mail::Challenge, .content = "mailChallenge", .from = from});
}

bool Mailbox::hasNews() const { return !std::ranges::all_of(mails, &Mail::isDone); }

const std::vector<Mail>& Mailbox::current()
{
    // A done mail of day 100 stays through day 130 and goes on day 131; one with an open reward
    // stays however old it is.
    std::erase_if(mails, [](const Mail& mail) { return mail.isDone && mail.day + daysKept < today(); });
    return mails;
}

void Mailbox::see()
{
    for (Mail& mail : mails)
        mail.isDone = mail.isDone || mail.reward.isNothing();
}

bool Mailbox::has(int id) const { return std::ranges::find(mails, id, &Mail::id) != mails.end(); }

Reward Mailbox::claim(int id)
{
    Reward reward;
    if (const auto mail = std::ranges::find(mails, id, &Mail::id); mail != mails.end())
        add(reward, *mail);
    return reward;
}

Reward Mailbox::claimAll()
{
    Reward reward;
    for (Mail& mail : mails)
        add(reward, mail);
    return reward;
}

std::vector<Record> Mailbox::stored() const
{
    std::vector<Record> records;
    for (const Mail& mail : mails) {
        std::vector<Record> frames;
        for (int frame : mail.reward.frames)
            frames.push_back(Record().set("id", frame));
        records.push_back(Record()
                              .set("id", mail.id)
                              .set("type", mail.type)
                              .set("from", mail.from)
                              .set("content", mail.content)
                              .set("coins", mail.reward.coins)
                              .set("frames", frames)
                              .set("day", mail.day)
                              .set("isDone", mail.isDone ? 1 : 0));
    }
    return records;
}

void Mailbox::restore(const std::vector<Fields>& records)
{
    // Each mail is held to 3,333,333 coins, so claimAll() over 300 of them still fits an int. The
    // same limit leaves room for day + daysKept and for counting ids on.
    constexpr int mostOfAll = 1'000'000'000; // there is room to count on
    for (const Fields& record : records) {
        Mail mail{.type = record.number("type"),
            .content = record.text("content"),
            .reward = {.coins = std::clamp(record.number("coins"), 0, mostOfAll / int(mostMails))},
            .from = record.text("from"),
            .day = std::clamp(record.number("day"), 0, mostOfAll),
            .id = std::clamp(record.number("id"), 0, mostOfAll),
            .isDone = record.number("isDone") != 0};
        for (const Fields& frame : record.list("frames"))
            mail.reward.frames.push_back(frame.number("id"));
        // New ids go on after the highest one restored, so they don't repeat one in the box.
        lastId = std::max(lastId, mail.id);
        mails.push_back(std::move(mail));
    }
    // The newest come first, so the cut takes the oldest.
    mails.resize(std::min(mails.size(), mostMails));
}
