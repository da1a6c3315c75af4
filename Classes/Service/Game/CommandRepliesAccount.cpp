/*
 * Turns the server's answers about the account into calls on the game's services and messages to
 * its screens. account() holds the table: a line pairs a command number and a status with the
 * record class that the effect reads and the function that acts on it. The functions take new data
 * from the record of the reply, and what the answer is about, such as an order, a finished game or
 * a row of tasks, from the request that is still in the exchange. No state is kept here but the
 * table itself.
 */
#include "Service/Game/CommandReplies.h"

#include "Constants/Events.h"
#include "Data/ArrayBaseNet.h"
#include "Data/FarsendShop.h"
#include "Data/FriendsNet.h"
#include "Data/MailNet.h"
#include "Data/MailRewardNet.h"
#include "Data/NetData.h"
#include "Data/NetData2.h"
#include "Data/NetStringValue.h"
#include "Data/PlayerStatsNet.h"
#include "Data/RankData.h"
#include "Data/RewardInfo.h"
#include "Data/TaskNet.h"
#include "Data/Texts.h"
#include "Data/UserFinishData.h"
#include "Data/UserSettings.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/FinishedGames.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/PayDao.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

namespace commandreplies {

namespace {

using Friends = ArrayBaseNet<FriendsNet>;
using Ranking = ArrayBaseNet<RankData>;
using Tasks = ArrayBaseNet<TaskNet>;

UiService& ui() { return *UiService::getInstance(); }

// The status is posted before the account is looked at, so the screens hear of a failed login too.
// The line for 1000 acts without a record, hence the null check: with no account nothing is
// updated and no finished game is sent.
void loggedIn(const Reply& reply)
{
    post(messages::inGameConnectSuccess, reply.status);
    auto* account = reply.record<GDUserData>();
    if (!account)
        return;
    UserDao::getInstance()->updateUserData(account);
    FinishedGames::sendNext(); // the last one may have been refused while another device had the account
}

// number() reads the record without a null check, so the line for 1001 has to name NetIntValue and
// must not act without it.
void dailyCoins(const Reply& reply)
{
    PlatformService::getInstance()->onEventOneByOne(events::dailyCoins, {"login_reward", "1"});
    post(messages::loginReward, reply.number());
}

// The answer brings no record that is read here: which order it settles is known from the request
// alone. A request of another class, or none, makes the cast null, and the orders stay as they
// are.
void purchaseReported(const Reply& reply)
{
    const auto* request = dynamic_cast<NetData*>(reply.exchange.getRequestData());
    if (!request)
        return;
    // Status 1 closes the order, any other status postpones it. Both methods must keep the same
    // signature, because one member pointer stands for either of them.
    const auto answer = reply.status == success ? &PayDao::closeBuyOrder : &PayDao::postponeBuyOrder;
    (PayDao::getInstance()->*answer)(request->getValue(), request->getId());
}

// Shared by 1007, 1008 and 1036. The game is the one in the request; FinishedGames gets true for
// status 1 and false for any other, so a refusal is passed on as well.
void gameReported(const Reply& reply)
{
    if (const auto* game = dynamic_cast<UserFinishData*>(reply.exchange.getRequestData()))
        FinishedGames::answered(*game, reply.status == success);
}

void videoWatched(const Reply& reply)
{
    post(messages::watchVedioSuccess, reply.number());
    PlatformService::getInstance()->onEventOneByOne(events::videoRewarded, {"vedio", "1"});
}

// The list and the row are those of the request: by now the player may have pressed another one.
void taskRewarded(const Reply& reply)
{
    // With no NetData in the request there is no row to name, and neither list is touched.
    const auto* request = dynamic_cast<NetData*>(reply.exchange.getRequestData());
    if (!request)
        return;
    // The line takes any status: 1 goes to rewarded, the rest to refused, so that the row also
    // hears when its claim failed. The type of the request picks the list, its id the row.
    const auto answer = reply.status == success ? &TaskService::rewarded : &TaskService::refused;
    (TaskService::getInstance()->*answer)(EM_TASK_OR_ACHIEVEMENT(request->getType()), request->getId());
}

// Unlike taskRewarded this has no branch for a refusal: the line for 1018 asks for success.
void pointsRewarded(const Reply& reply)
{
    if (const auto* request = dynamic_cast<NetData*>(reply.exchange.getRequestData()))
        TaskService::getInstance()->pointsRewarded(EM_ACTIVITY_TYPE(request->getType()), request->getId());
}

// Makes the effect for one kind of ranking, so that 1023 and 1024 can share the code. The message
// depends on two values: the kind given here and the type that the list itself carries.
std::function<void(const Reply&)> ranking(int rankType)
{
    // rankType is captured by value, since the function lives on in the table long after this call
    // has returned.
    return [rankType](const Reply& reply) {
        auto* list = reply.record<Ranking>();
        post(messages::localRankUpdate(rankType, list->getType()), *list);
    };
}

// Runs for any status and also without a record. The request tells which ranking of the friends is
// waiting for the answer; without it nobody can be told.
void coinsSent(const Reply& reply)
{
    const auto* request = dynamic_cast<NetData*>(reply.exchange.getRequestData());
    if (!request)
        return;
    // The message hands out a reference, so there must be an object even when the server sent
    // none: an empty one then takes its place.
    RefPtr<NetStringValue> answer(reply.record<NetStringValue>());
    if (!answer)
        answer = NetStringValue::createInstance();
    // The listeners get no status of their own. They find it as the error code of the record, for
    // example 2 for an answer with status 2.
    answer->setErrorCode(reply.status);
    post(messages::localFriendsRankUpdate(FriendsRanks, request->getRankMode()), *answer);
}

// The mail's id is copied from the request into the rewards before they are posted, so that
// listeners can tell which mail was claimed. If the request has another class, the rewards are
// still posted, with the id they came with.
void mailClaimed(const Reply& reply)
{
    auto* rewards = reply.record<MailRewardNet>();
    if (const auto* request = dynamic_cast<NetData2*>(reply.exchange.getRequestData()))
        rewards->setId(request->getId());
    post(messages::mailRewardSuccess, *rewards);
}

// One command serves two gifts, told apart by the type of the record. All but the store gift go to
// Dialogs::wakeSuccess, which also keeps showWakeReward from asking again in this run. For the
// store gift the flag is saved before the screens are told.
void gift(const Reply& reply)
{
    if (reply.record<NetIntValue>()->getType() != StoreLoginGift)
        return Dialogs::wakeSuccess(reply.number());
    settings::saveFlag(settings::storeRewarded, true);
    screens::coinsReceived(reply.number());
    post(messages::onLoginVarnelS);
}

// The type of the list says what happened and its first entry says to whom; further entries are
// not read. With an empty list a null pointer is passed on.
void buddyChanged(const Reply& reply)
{
    auto* list = reply.record<Friends>();
    const auto& players = list->getValue();
    Buddies::addOrDelSuccess(list->getType(), players.empty() ? nullptr : players.front().get());
}

// The number is kept in UiService for type 1 only, but is posted for every type.
void videoSpins(const Reply& reply)
{
    if (reply.record<NetIntValue>()->getType() == 1)
        ui().setPrizeVideoTimes(reply.number());
    post(messages::refreshPrizeVideoTimes, reply.number());
}

// During a game the notice is dropped, not put off until later.
void gameNotice(const Reply& reply)
{
    if (!GameService::getInstance()->getIsGaming())
        Dialogs::showGameNotice(reply.record<NetStringValue>()->getValue());
}

// Facebook is logged out before the player reads why; the notice stays for 2 seconds.
void openedElsewhere(const Reply&)
{
    Profile::saveFacebookLogin(false);
    PlatformService::getInstance()->faceBookLogout();
    Notices::showCommonDialog(Texts::getNameByNode("remoteLoginNotice"), 2);
}

} // namespace

// The table is built at the first call and the same one is returned ever after. A line ends either
// in a ready Effect, from tell() and its like, or in the parts of one: record class, function and,
// if it can do without the record, true.
const Table& account()
{
    constexpr const char* none = nullptr;
    constexpr const char* number = NetIntValue::CLAZZ;
    constexpr const char* text = NetStringValue::CLAZZ;
    static const Table table{
        {unasked(1000), anyStatus, GDUserData::CLAZZ, loggedIn, true},
        {1001, anyStatus, number, dailyCoins},
        {1002, anyStatus, none, purchaseReported},
        {1003, success, tellNumber(messages::showPrizeResult)},
        {1003, noSuccess, tell(messages::showPrizeError)},
        {1007, anyStatus, none, gameReported},
        {1008, anyStatus, none, gameReported},
        {1009, success, number, videoWatched},
        {1010, success, tellNumber(messages::continueWatchVedioSuccess)},
        {1011, success, tellNumber(messages::shareWatchVedioSuccess)},
        {1014, anyStatus, nothing},
        {1016, anyStatus, tell(messages::getTaskAchievementNetInfo)},
        {1017, anyStatus, none, taskRewarded},
        {1018, success, none, pointsRewarded},
        {1019, anyStatus, ArrayBaseNet<RewardInfo>::CLAZZ,
            [](const Reply& reply) {
                CheckInDays::receivedRewardData(reply.record<ArrayBaseNet<RewardInfo>>());
            }},
        {1020, anyStatus, none, [](const Reply& reply) { CheckInDays::claimAnswered(reply.status); }},
        {1021, anyStatus, nothing}, // the account brings the frame
        {1022, anyStatus, Tasks::CLAZZ,
            [](const Reply& reply) { TaskService::getInstance()->updataActiveValue(reply.record<Tasks>()); }},
        {1023, success, Ranking::CLAZZ, ranking(TotalRanks)},
        {1024, success, Ranking::CLAZZ, ranking(FriendsRanks)},
        {1025, anyStatus, text, coinsSent, true},
        {1026, success, tell(messages::initMailnetData)},
        {1027, success, MailRewardNet::CLAZZ, mailClaimed},
        {unasked(1028), success, number, gift},
        {unasked(1029), anyStatus, none,
            [](const Reply& reply) { CommandHandler::getInstance()->confirmUrl(reply.status); }},
        {1030, success, text,
            [](const Reply& reply) {
                // The text may be a key of the text table: Dialogs looks it up and shows it as it
                // stands when nothing is found.
                Dialogs::showUpdateDialog(reply.record<NetStringValue>()->getValue());
            }},
        {1031, success, tell(messages::getFriendsList)},
        {1032, success, Friends::CLAZZ, buddyChanged},
        {unasked(1033), success, FriendsNet::CLAZZ,
            [](const Reply& reply) { Buddies::beAddFriend(reply.record<FriendsNet>()); }},
        {unasked(1034), success, FriendsNet::CLAZZ,
            [](const Reply& reply) { Buddies::friendAccept(reply.record<FriendsNet>()); }},
        {unasked(1035), anyStatus, FriendsNet::CLAZZ,
            [](const Reply& reply) { Buddies::friendDelMe(reply.record<FriendsNet>()); }},
        {1036, anyStatus, none, gameReported},
        {1037, success, tell(messages::initPlayerStats)},
        {1038, success, none, [](const Reply&) { screens::feedbackSent(); }},
        {1039, anyStatus, nothing},
        {1040, success, number, videoSpins},
        {1041, anyStatus, nothing},
        {1042, anyStatus, nothing},
        {1043, success, text, gameNotice},
        {1044, success, ArrayBaseNet<FarsendShop>::CLAZZ,
            [](const Reply& reply) {
                PayDao::getInstance()->updateShopData(reply.record<ArrayBaseNet<FarsendShop>>()->getValue());
            }},
        {unasked(1045), success, none, openedElsewhere},
    };
    return table;
}

} // namespace commandreplies
