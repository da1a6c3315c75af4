/*
 * Answers the commands for a player's mailbox and for feedback. Listing the mails also marks those
 * without a reward as seen, while rewards stay open until they are claimed and paid.
 */
#include "Commands.h"

#include <charconv>

namespace {

enum Wish { Claim = 1, ClaimAll, DeleteAll };

Record describe(Call& call, const Mail& mail)
{
    const Account* sender = call.server.accounts.find(mail.from);
    Record record = sender ? sender->forOthers() : Record();
    record.set("id", std::to_string(mail.id))
        .set("type", mail.type)
        .set("isReward", mail.isDone ? 1 : 0)
        .set("isAccept", 0)
        .set("daysAgo", std::max(0, today() - mail.day))
        .set("content", mail.content)
        .set("name", sender ? sender->shownName() : "")
        .set("headBoxId", sender ? sender->trimsId : 0);
    mail.reward.writeTo(record);
    return record;
}

void sendMails(Call& call)
{
    Mailbox& mails = call.account().mails;
    std::vector<Record> records;
    // Described before see(), so a mail with nothing to claim still shows as new the first time it
    // is listed.
    for (const Mail& mail : mails.current())
        records.push_back(describe(call, mail));
    const bool hadNews = mails.hasNews();
    mails.see();
    call.answer(1, listRecord(0, records));
    if (hadNews && !mails.hasNews())
        call.player.pushAccount(); // its device then asks for the red dots again
}

// What was claimed before brings nothing, and is no mistake: the first answer may have been lost.
void claim(Call& call)
{
    Account& account = call.account();
    const int wish = call.data.number("type");
    const std::string text = call.data.text("id");
    int id = 0;
    // Text that is no number leaves the id at 0, and receive() counts from 1.
    std::from_chars(text.data(), text.data() + text.size(), id);
    Reward reward;
    // An unknown id is refused, while one claimed before passes has() and gives an empty reward.
    if (wish == Claim && account.mails.has(id))
        reward = account.mails.claim(id);
    else if (wish == ClaimAll)
        reward = account.mails.claimAll();
    else if (wish == DeleteAll)
        account.mails.clear();
    else
        return call.refuse();
    Record answer = Record().set("type", wish);
    reward.writeTo(answer);
    call.pay(reward, answer);
}

void takeFeedback(Call& call)
{
    constexpr int mostADay = 20;
    const std::string text = call.data.text("value");
    // The order matters: empty talk uses up none of the day's 20, but a text that could not be
    // kept does.
    if (!isWorthSaying(text) || ++call.player.feedbackToday > mostADay
        || !call.server.accounts.keepFeedback(text, call.data.text("value2")))
        return call.refuse();
    call.confirm();
}

} // namespace

const CommandTable mailCommands = {
    {1026, sendMails},
    {1027, claim},
    {1038, takeFeedback},
};
