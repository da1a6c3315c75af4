/*
 * Turns the server's messages from 3000 on, among them chat, gifts and the festival, into calls on
 * services and messages to the screens. The table in others() names the record and the function
 * for a command and status; most lines only pass the record on, while the functions above it first
 * decide whether the player should see it.
 */
#include "Service/Game/CommandReplies.h"

#include "Constants/Events.h"
#include "Data/ArrayBaseNet.h"
#include "Data/ChatMessageValue.h"
#include "Data/GiftValue.h"
#include "Data/LudoFestivalNet.h"
#include "Data/MessageValue.h"
#include "Data/NetData.h"
#include "Data/PlayerCountValue.h"
#include "Data/RedTipData.h"
#include "Data/StuffData.h"
#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/FinishedGames.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/RedDots.h"
#include "Service/Platform/PlatformService.h"

namespace commandreplies {

namespace {

// With the chat setting at 0 the gift is neither shown nor counted as seen.
void giftFlies(const Reply& reply)
{
    constexpr int cost = 10;
    if (!settings::number(settings::chat, 1))
        return;
    post(messages::getGift, *reply.record<GiftValue>());
    PlatformService::getInstance()->onEventDiamondByCost(events::giftSeen, cost);
}

// The sender's number is checked first: a line from somebody who is not heard reaches neither the
// chat record nor the screen.
void lineSaid(const Reply& reply)
{
    auto* message = reply.record<MessageValue>();
    if (!GameHelper::getInstance()->isHeard(message->getFromPlayerNum()))
        return;
    Buddies::addChatRecord(message);
    post(messages::showChat, *message);
}

// The record can be of two classes, so the line for 3005 names none and the casts find out. A list
// is posted as it came.
void buddyWrote(const Reply& reply)
{
    auto* record = reply.exchange.getResponseData(); // depends on the request
    RefPtr<ArrayBaseNet<ChatMessageValue>> lines(dynamic_cast<ArrayBaseNet<ChatMessageValue>*>(record));
    // A single line is wrapped in a new list of type Line with one entry, so that listeners handle
    // lists only. If the record is of neither class, the message carries a null pointer.
    if (auto* own = dynamic_cast<ChatMessageValue*>(record)) { // a line of the player has arrived
        lines = ArrayBaseNet<ChatMessageValue>::createInstance();
        lines->setType(int(GMChatType::Line));
        lines->getValue().emplace_back(own);
    }
    post(messages::chatData, lines.get());
}

} // namespace

const Table& others()
{
    // The meaning of a status depends on its command: 2 is tooFewCoins for 3000 but drawing for
    // 4006, hence two names for one number.
    constexpr int tooFewCoins = 2, drawing = 2, over = 0;
    constexpr const char* none = nullptr;
    static const Table table{
        {unasked(3000), success, GiftValue::CLAZZ, giftFlies},
        {unasked(3000), tooFewCoins, none,
            [](const Reply&) { Notices::showCommonDialog(Texts::getNameByNode(Texts::tooFewCoins), 1); }},
        {unasked(3001), anyStatus, MessageValue::CLAZZ, lineSaid},
        {3003, anyStatus, tellNumber(messages::getPlayerCount)},
        {3004, anyStatus, tell(messages::getPlayerCountUi)},
        {unasked(3005), success, none, buddyWrote},
        {3006, success, RedTipData::CLAZZ,
            [](const Reply& reply) { RedDots::setNewRedTipData(reply.record<RedTipData>()); }},
        {unasked(4001), anyStatus, tell(messages::mystuffUpdate)},
        {unasked(4002), anyStatus, tellStatus(messages::mystuffSubmitSuccess)},
        {4006, success, tell(messages::initLudoFestivalData)},
        {4006, drawing, tell(messages::openingPrize)},
        {4006, over, none, [](const Reply&) { GameRequests::sendQuestSwitch(); }}, // it hides the way there
        {4006, anyStatus, none, [](const Reply&) { Notices::showLoading(false, "", FestivalLoading); }},
        {8000, anyStatus, ArrayBaseNet<NetData>::CLAZZ,
            [](const Reply& reply) {
                // The switches are handed over before the next finished game is sent. loggedIn
                // also calls sendNext, as soon as the account is there.
                PlayerService::getInstance()->updataSwitchData(reply.record<ArrayBaseNet<NetData>>());
                FinishedGames::sendNext(); // the login is complete
            }},
    };
    return table;
}

} // namespace commandreplies
