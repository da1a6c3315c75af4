/*
 * Holds the server's last counters and tells the screens about them. A buddy is new when the
 * server counts more than the settings remember as seen. haveNewFriends does that comparison and
 * also refreshes the two numbers behind the plain getters, which therefore lag behind until it is
 * called.
 */
#include "Service/Game/RedDots.h"

#include "Data/Messages.h"
#include "Data/UserSettings.h"

static constexpr const char* seenBuddies = "buddyCount";

static RefPtr<RedTipData> dots;
static int buddies = 0, requests = 0; // as they stood when somebody last asked

RedTipData* RedDots::getRedTipData() { return dots; }

void RedDots::setNewRedTipData(RedTipData* reply)
{
    if (reply && !dots)
        dots = RedTipData::createInstance();
    if (reply) {
        // The reply is copied into one lasting object, so a pointer from getRedTipData stays valid
        // and shows the new counters.
        dots->copyWithOther(*reply);
        post(messages::updataRed, reply->getHaveMail() ? "mail_1" : "mail_0");
    }
    // Also sent without a reply, from the counters already held.
    post(messages::updataRed, hasBuddyNews() ? "buddy_1" : "buddy_0");
}

bool RedDots::hasBuddyNews()
{
    // haveNewFriends stands first so that it runs each time and refreshes `buddies` and
    // `requests`.
    return haveNewFriends()
        || (dots && (dots->getBuddyRequestCount() || dots->getBuddyChatCount() || dots->getFBChatCount()));
}

bool RedDots::haveNewFriends()
{
    if (!dots)
        return false;
    buddies = dots->getBuddyCount();
    requests = dots->getBuddyRequestCount();
    const int seen = settings::number(seenBuddies);
    // With 5 seen and 4 left, 4 is saved; when the count is 5 again, the dot returns.
    if (buddies < seen) // somebody has gone: the next one is new again
        settings::save(seenBuddies, buddies);
    return seen < buddies;
}

int RedDots::getCurBuddyCount() { return buddies; }
int RedDots::getRequestCount() { return requests; }

void RedDots::saveBuddyCount(int count)
{
    // Here 0 is a signal and not a count: what haveNewFriends last read becomes the number seen.
    if (count == 0)
        settings::save(seenBuddies, buddies);
    else if (dots)
        dots->setBuddyCount(count);
}

void RedDots::saveUserRequestNum(int count)
{
    requests = count;
    if (dots)
        dots->setBuddyRequestCount(count);
}
