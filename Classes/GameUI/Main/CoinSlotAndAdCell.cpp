/*
 * Runs a home screen button for either the prize wheel or the free videos, with a countdown to the
 * next reward. initWithData() sets the kind; a refresh reads the account, shows what is left and
 * starts or stops the timer. When the count runs out, the timer asks for the user data, and a new
 * start time in it begins the next count. m_since tells a new wait from a repeated answer, while
 * m_end and m_remaining together bound the time left.
 */
#include "GameUI/Main/CoinSlotAndAdCell.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/Main/WatchVideo.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "base/Clock.h"
#include "stage/Timers.h"

#include <map>

static constexpr const char* tick = "tick";

void CoinSlotAndAdCell::bind(LayoutBinder& layout)
{
    layout.member("countdownTextNode", m_countdownNode);
    layout.member("refreshTimeCountdownLabel", m_countdown);
    layout.member("slotNoticeMarkNode", m_slotDot);
    layout.member("slotTimesLeftLabel", m_spins);
    layout.member("coinsRewardTextNode", m_videosNode);
    layout.member("videoTimesLeftLabel", m_videos);
    layout.click("onCoinSlot", &CoinSlotAndAdCell::onCoinSlot);
    layout.click("onWatchVideo", &CoinSlotAndAdCell::onWatchVideo, BNTStauts::Keep);
}

static void centreInParent(Node* node)
{
    const Size around = node->parent()->size();
    node->setPosition(around.width / 2 + 1, around.height / 2 - 1);
}

void CoinSlotAndAdCell::onNodeLoaded()
{
    m_slotDot->setVisible(false);
    centreInParent(m_spins);
    centreInParent(m_videos);
}

void CoinSlotAndAdCell::initWithData(EM_COINSLOTANDADCELL_TYPE kind, std::function<void()> onTap)
{
    m_kind = kind;
    m_onTap = std::move(onTap);
    if (kind == CoinSlot) {
        observe(this, messages::refreshPrizeVideoTimes, &CoinSlotAndAdCell::refreshSlot);
        refreshSlot();
    } else {
        refreshVideos();
    }
}

void CoinSlotAndAdCell::refreshSlot()
{
    const bool isFree = OwnAccount::getUserData()->getLottReward() == 0;
    // A free spin counts as one and hides the countdown; otherwise the number comes from UiService
    // and the countdown runs.
    const int spins = isFree ? 1 : UiService::getInstance()->getPrizeVideoTimes();
    const bool isWaiting = spins != 0 && OwnAccount::getLevel() > 1;
    playTimeline(isWaiting ? "TlSlotButtonAvailable" : "TlSlotButtonNormal");
    post(messages::updataRed, isWaiting ? "reward_1" : "reward_0");
    m_spins->setText(std::to_string(spins));
    // Set before startTimer(), which hides it again when less than two seconds are left.
    m_countdownNode->setVisible(!isFree);
    isFree ? stopTimer() : startTimer();
}

void CoinSlotAndAdCell::refreshVideos()
{
    const int videos = OwnAccount::getUserData()->getVideoReward();
    const bool isWaiting = videos != 0 && OwnAccount::getLevel() > 1;
    playTimeline(isWaiting ? "TlFreeCoinsAvailable" : "TlFreeCoinsNormal");
    m_videos->setText(std::to_string(videos));
    m_videosNode->setVisible(videos != 0);
    m_countdownNode->setVisible(videos == 0);
    isWaiting ? stopTimer() : startTimer();
}

// --- Countdown

static std::int64_t seconds() { return engine::clock::now() / 1000; }

void CoinSlotAndAdCell::startTimer()
{
    constexpr int spinWait = 10800, videoWait = 3600;
    const GDUserData* record = OwnAccount::getUserData();
    const bool isSlot = m_kind == CoinSlot;
    const std::int64_t since = isSlot ? record->getLottRewardTime() : record->getVideoRewardTime();
    // A start time of 0 equals the initial m_since: the time left is then below 2 and no countdown
    // starts.
    if (std::exchange(m_since, since) != since) {
        // The device's clock may lag behind the server's. The next home screen goes on with the same begin.
        static std::map<std::int64_t, std::int64_t> begins;
        m_remaining = isSlot ? spinWait : videoWait;
        // With a start of 1000 and a wait of 3600, a device at 990 begins at 990 and ends at 4590,
        // with all 3600 left; one at 1100 ends at 4600, with 3500 left. try_emplace keeps the
        // first begin for a cell that is built later.
        m_end = begins.try_emplace(since, std::min(since, seconds())).first->second + m_remaining;
    } else if (timers::isPending(this, tick)) {
        return; // the account has come again
    }
    m_remaining = std::min(m_remaining, m_end - seconds());
    // In the last second the server has been asked already: it would be asked again with each answer.
    if (m_remaining < 2) {
        // With 1 left, the call of timer() below would reach 0 and send the request at once.
        stopTimer();
        m_countdownNode->setVisible(false); // the cell's name shows, as for every newcomer
        return;
    }
    // For videos refreshVideos() has decided: at level 1 the timer runs even while videos are
    // left, and the countdown must stay hidden then.
    if (isSlot)
        m_countdownNode->setVisible(true);
    every(tick, 1, [this](float) { timer(); });
    // Fills the label at once and takes a second off: a fresh 3600 starts as 3599.
    timer();
}

void CoinSlotAndAdCell::stopTimer() { cancel(tick); }

void CoinSlotAndAdCell::timer()
{
    // A device that has slept had no ticks, and a clock may be set back.
    m_remaining = std::min(m_remaining - 1, m_end - seconds());
    m_countdown->setText(TimeUtil::GetHourAndMinAndSec(int(m_remaining)));
    if (m_remaining > 0)
        return;
    stopTimer();
    CommandHandler::getInstance()->updateUserData(); // brings the next reward
}

// --- Buttons

bool CoinSlotAndAdCell::isOnline()
{
    // Besides checking, this runs m_onTap, so it belongs once at the start of each press.
    const bool isOnline = Notices::checkInternet();
    if (isOnline && m_onTap)
        m_onTap();
    return isOnline;
}

void CoinSlotAndAdCell::onCoinSlot()
{
    if (!isOnline())
        return;
    if (UiService::getInstance()->getPrizeVideoTimes() != 0)
        PlatformService::getInstance()->onLoadAd("cp_005");
    screens::prizeWheel(FromHome);
}

void CoinSlotAndAdCell::onWatchVideo()
{
    if (isOnline())
        watchVideo(this);
}
