/*
 * Connects the game with what the platform does for it: purchases, sharing, advertisements, logins
 * and pushed data. A request with a callback stores it first and then calls `JniService`; if that
 * returns false, the request ends at once as a failure, otherwise a later report ends it. Open
 * purchases form a stack, while share and video have one place each. A callback is taken out of
 * its place before it runs, so a repeated report finds nobody waiting.
 */
#include "Service/Platform/PlatformService.h"

#include "Constants/Events.h"
#include "Data/CurrentGame.h"
#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/RoomLinks.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/Switches.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/Tutorials.h"
#include "Service/Game/UiService.h"
#include "base/Program.h"

#include <algorithm>
#include <atomic>
#include <utility>

namespace {

// Set by the constructor and atomic, so that another thread may read it.
std::atomic<PlatformService*> createdService;

// Out of its place first, so that it may start the next share or video itself.
void callOnce(PlatformService::Done& waiting, CallBackStatus status)
{
    // An empty place means that nobody waits or that the answer has been given; then nothing is
    // called.
    if (const auto done = std::exchange(waiting, {}))
        done(status);
}

} // namespace

PlatformService::PlatformService() { createdService = this; }
// Unlike `getInstance`, this does not create the service, and it gives null until somebody has.
PlatformService* PlatformService::listener() { return createdService; }

PlatformService* PlatformService::getInstance()
{
    static RefPtr<PlatformService> service(new PlatformService);
    return service;
}

void PlatformService::exitGame(int)
{
    // The program is ended from here only if the Java part has no way to do it.
    if (!JniService::exitGame())
        endProgram();
}

// --- Purchases and sharing

bool PlatformService::isPaymentOpen(int payId) const
{
    // Refused purchases do not count as open, though `payEnded` may still complete them.
    return std::ranges::find(m_payments, payId, &Payment::payId) != m_payments.end();
}

void PlatformService::toPay(int payId, int value) { JniService::toPay(payId, value); }

void PlatformService::toPay(int payId, Paid done)
{
    // Stored before the Java call, so that a result finds it however early it comes. If the call
    // fails, `payEnded` takes the last entry, which is this one.
    m_payments.push_back({payId, std::move(done)});
    if (!JniService::toPay(payId, 1))
        payEnded(CallBackStatus::Failure);
}

void PlatformService::toPay(int payId, const std::string& orderId, Paid done)
{
    m_payments.push_back({payId, std::move(done)});
    if (!JniService::toPay(payId, orderId))
        payEnded(CallBackStatus::Failure);
}

// An order number passes once, as `insert` reports a known one with false. 0 means that there is
// no number, and it passes each time.
bool PlatformService::takeOrder(int order) { return !order || m_orders.insert(order).second; }

// The store does not say which one: the last is the one that the player has just seen. What it says twice
// would end another one, so what is paid for when none is open is the one that was refused last.
void PlatformService::payEnded(CallBackStatus status, int order)
{
    auto& payments = m_payments.empty() && order ? m_refused : m_payments;
    // Emptiness is tested first, so an order is not used up when there is nothing to end. Example:
    // a purchase was refused and none is open; success with order 17 then calls its callback
    // again, now with `Success`, and a second report of 17 stops here.
    if (payments.empty() || !takeOrder(order))
        return;
    const Payment payment = std::move(payments.back());
    payments.pop_back(); // first, so that it may start the next purchase itself
    // Kept as a copy, callback included, in case the store reports it as paid later on.
    if (status != CallBackStatus::Success)
        m_refused.push_back(payment);
    if (payment.done)
        payment.done(status, order);
}

void PlatformService::toShare(
    int type, const std::string& title, const std::string& text, const std::string& url, Done done)
{
    // A new share replaces one that still waits, whose callback is then not called.
    m_shareCallback = std::move(done);
    if (!JniService::toShare(type, title, text, url))
        shareEnded(CallBackStatus::Failure);
}

void PlatformService::shareEnded(CallBackStatus status)
{
    callOnce(m_shareCallback, status);
    // The task counts by the status alone, even if no callback was waiting.
    if (status == CallBackStatus::Success)
        TaskService::getInstance()->onTask(ShareTask);
}

// --- Advertisements

void PlatformService::playAD(EM_AD_TYPE type, const std::string& placement, Done done, bool allowGuarded)
{
    // While one video waits, the callback of another is dropped and the first one gets the result.
    if (type == RewardedVideo && !m_videoCallback)
        m_videoCallback = std::move(done);
    m_adType = type;
    // A switched-off placement ends as a failure, so whoever waits for a video still gets an
    // answer.
    if (!Switches::isShowAd(placement)) {
        if (GMConfigData::getIntForKey("isDebugSwitch") == 1)
            Notices::showCommonDialog(placement + "  close", 2);
        adFailed(type);
    } else if (isAdAllowed(type, placement, allowGuarded) && !showAD(type, placement)
        && type == RewardedVideo)
        adFailed(type);
}

bool PlatformService::isAdAllowed(EM_AD_TYPE type, const std::string& placement, bool allowGuarded) const
{
    const bool isFree = !OwnAccount::getUserData()->getIsNoAds();
    // Players without advertisements still get the banner during a guide.
    if (type == Banner)
        return isFree || Tutorials::isGuide();
    // Rewarded videos are not held back here, not even for players who paid for no advertisements.
    if (type != Interstitial)
        return true;
    if (!isFree || UiService::getInstance()->getIsShareInvited())
        return false;
    const bool isGuarded = placement == "cp_002" || placement == "cp_007";
    // The two guarded placements need the caller's permission and a player who neither plays nor
    // searches; other placements pass at once.
    return !isGuarded || (allowGuarded && !currentGame.isGaming && !currentGame.isSearching);
}

void PlatformService::playAds(int kind)
{
    constexpr int switches[] = {27, 28}; // for the kinds 1 and 2
    // The kind is tested before it becomes an index: 2 reads switch 28, while 0 or 3 stops before
    // the array.
    if ((kind == 1 || kind == 2) && Switches::isOpenBySwitch(switches[kind - 1]))
        playAD(Interstitial, "cp_007", {}, true);
}

void PlatformService::onVideoAdReward(int status, int adType, const std::string& placement)
{
    constexpr int completed = 1;
    constexpr int closed = 4;
    const bool isInterstitial = adType == Interstitial;
    // The type arrives as a plain number, so unknown ones are turned away before the cast to the
    // enum.
    if (adType != RewardedVideo && adType != Banner && !isInterstitial)
        return;
    // Closing is handled first, for all three types. For a video, status 1 is success and anything
    // else but 4 a failure; for the others only status 1 is noted, and a full-screen one needs a
    // placement.
    if (status == closed)
        adClosed(EM_AD_TYPE(adType));
    else if (adType == RewardedVideo)
        status == completed ? videoSeen() : adFailed(RewardedVideo);
    else if (status == completed && !(isInterstitial && placement.empty()))
        onEventOneByOne(isInterstitial ? events::fullScreenAdSeen : events::bannerSeen, {"vedio", placement});
}

void PlatformService::videoGotoCallback(EM_AD_TYPE type, const std::string& placement)
{
    int event = type == Banner ? events::bannerFollowed
        : type == Interstitial ? events::fullScreenAdFollowed
                               : 0;
    // Counts down without stopping, so the lowest match wins: a placement with "sp_001" gives
    // `videoFollowed` + 1.
    for (int number = 3; type == RewardedVideo && number > 0; --number)
        if (placement.find("sp_00" + std::to_string(number)) != placement.npos)
            event = events::videoFollowed + number;
    onEventOneByOne(event, {"vedio", placement});
}

void PlatformService::videoSeen()
{
    // Task and achievement count only if somebody was waiting, so a repeated report does not count
    // twice. The sound resumes in either case.
    if (m_videoCallback) {
        callOnce(m_videoCallback, CallBackStatus::Success);
        TaskService::getInstance()->onTask(VideoTask);
        TaskService::getInstance()->onAchievement(VideoAchievement);
    }
    SoundService::getInstance()->resumeSound();
}

void PlatformService::adFailed(EM_AD_TYPE type)
{
    // Other types have no callback; for them only the sound comes back.
    if (type == RewardedVideo)
        callOnce(m_videoCallback, CallBackStatus::Failure);
    SoundService::getInstance()->resumeSound();
}

void PlatformService::adClosed(EM_AD_TYPE type)
{
    // After a completed video the place is already empty, so closing it then does not cancel the
    // reward.
    if (type == RewardedVideo)
        callOnce(m_videoCallback, CallBackStatus::Cancelled);
    SoundService::getInstance()->resumeSound();
    // `m_adType` is the type that was asked for last, not the one just closed. The reminder comes
    // only after something other than a video, to players who still get advertisements, and if the
    // configuration wants it.
    if (m_adType != RewardedVideo && !OwnAccount::getUserData()->getIsNoAds()
        && GMConfigData::getIntForKey("isShowAdsAndVideo"))
        screens::reminder(RemoveAds);
}

// --- Accounts and messages

void PlatformService::loginSuccess(int type)
{
    if (type == FacebookAccount) {
        auto* ui = UiService::getInstance();
        // The login type has to be read for the event before the next line sets it back to 0.
        onEventOneByOne(events::facebookLoggedIn, {"facebook", std::to_string(ui->getFbLoginType())});
        ui->setFbLoginType(0);
        post(messages::loginFaceBook);
    } else if (type == StoreAccount && !settings::flag(settings::storeRewarded)) {
        // Reached only while the reward flag is unset, so later store logins ask for no further
        // gift.
        onEventOneByOne(events::storeLogin, {"loginSuccess", "2"});
        AccountRequests::sendWakeReward(StoreLoginGift);
    }
}

void PlatformService::onReward(int type)
{
    constexpr int wakeUp = 2;
    if (type == wakeUp)
        Dialogs::showWakeReward();
}

void PlatformService::requestPermissionsResult(int code)
{
    constexpr int deviceFacts = 1000;
    // The code tells which request was answered, not whether the player agreed; the data is sent
    // either way, but only while online.
    if (code == deviceFacts && CommandHandler::isOnline())
        AccountRequests::sendUserInfoData(false);
}

void PlatformService::javaPushDataByType(int type, const std::string& data)
{
    constexpr int inviteLink = 1;
    GAME_LOG("data=%s", data.c_str());
    // Data of other types is logged and then dropped.
    if (type == inviteLink)
        RoomLinks::joinGameByUrl(data);
}
