/*
 * Runs the prize wheel from the wish for a spin to the prize. `ask` locks the buttons and sends
 * the request; the answer arrives as a message in `beginPrize`, which turns the wheel frame by
 * frame until `showPrize`. A refusal, an error, a late answer and the end of a turn lead to
 * `rest`, which undoes `occupy`. A spin earned by a video is kept in a static flag, so it outlives
 * the dialog and is asked for when the line allows.
 */
#include "GameUI/GoldPrize/PrizeDialog.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/GoldPrize/PrizeGetDialog.h"
#include "GameUI/Main/Sparks.h"
#include "GameUI/Main/WatchVideo.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/PrizeDao.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "base/Clock.h"

static const Answers<PrizeDialog> door{screens::prizeWheel};

void PrizeDialog::bind(LayoutBinder& layout)
{
    layout.registerAs("CoinSlotDialog");
    layout.member("slotSpinControl", m_spin);
    layout.member("fortuneWheelNode", m_wheel);
    layout.member("pointerSprite", m_pointer);
    layout.member("wonFieldNode", m_won);
    layout.member("prizeLeapNode", m_leap);
    layout.members("prizeCoins%dLabel", m_prize);
    layout.members("CoinsNum%dLabel", m_coins);
    layout.member("coinCountLabel", m_account);
    layout.member("coinSprite", m_coin);
    layout.member("refreshTimeLimitedNode", m_waiting);
    layout.member("refreshCountDownLabel", m_countdown);
    layout.member("videoTimesLeftLabel", m_videoSpins);
    layout.click("onSlotSpin", &PrizeDialog::onSlotSpin, BNTStauts::Keep);
    layout.click("onWatchCDVideo", &PrizeDialog::onWatchCDVideo, BNTStauts::Keep);
}

void PrizeDialog::onNodeLoaded()
{
    const auto fields = PrizeDao::getInstance()->getPrizeInfo();
    // Stops at the shorter of the two, so a list from the server with fewer or more fields than
    // the wheel does no harm.
    for (std::size_t i = 0; i < std::min(fields.size(), m_coins.size()); ++i)
        m_coins[i]->setText(std::to_string(fields[i]->getGold()));
    CoinFlight::follow(m_account, m_coin);
    checkTime();
}

const char* PrizeDialog::pageBelow() const
{
    return m_openedFrom == FromTasks       ? kTasksDialogName
        : m_openedFrom == FromAchievements ? kAchieveDialogName
                                           : "MainLayer";
}

void PrizeDialog::onEnter()
{
    PageDialog::onEnter();
    // Observed on entering and dropped in `onExit`, so answers reach the wheel only while it is on
    // the stage.
    observe(this, messages::showPrizeResult, &PrizeDialog::beginPrize);
    observe(this, messages::showPrizeError, &PrizeDialog::prizeError);
    observe(this, messages::checkPrize, &PrizeDialog::checkTime);
    observe(this, messages::checkForeground, &PrizeDialog::autoSpin);
    observe(this, messages::refreshPrizeVideoTimes, &PrizeDialog::showVideoSpins);
    CommandHandler::getInstance()->updateUserData(); // what the device last heard may be old
    showVideoSpins();
    once("guide6", 0.3f, [] {
        if (GuideService::getInstance()->checkGuide(WheelGuide, 1))
            GuideService::getInstance()->showGuide(WheelGuide, 1);
    });
}

void PrizeDialog::onExit()
{
    PageDialog::onExit();
    unobserveAll(this);
    UiService::getInstance()->setIsSpining(false);
    SceneManager::getInstance()->returnToMainLayer();
}

void PrizeDialog::removeMyFromParent(bool remove)
{
    PlatformService::getInstance()->playAD(Interstitial, "cp_002");
    PageDialog::removeMyFromParent(remove);
}

// --- When the next spin is free. The server says whether it is, the device's clock only how long it takes.

void PrizeDialog::checkTime()
{
    // Anything but 0 means that the free spin is not ready. `checkPrize` brings fresh data here,
    // which starts or stops the countdown.
    const bool isWaiting = OwnAccount::getUserData()->getLottReward() != 0;
    m_waiting->setVisible(isWaiting);
    showCountdown();
    if (isWaiting)
        every("countdown", 1, [this](float) { showCountdown(); });
    else
        cancel("countdown");
}

void PrizeDialog::showCountdown()
{
    constexpr std::int64_t pause = 3 * 60 * 60, lag = 10 * 60; // a device's clock may be somewhat late
    const std::int64_t last = OwnAccount::getUserData()->getLottRewardTime();
    const std::int64_t left = last + pause - engine::clock::now() / 1000;
    // Just after a spin, a clock 5 minutes late gives left = 10800 + 300 = 11100, which is below
    // 11400 and is shown as 10799 seconds. A clock 15 minutes late gives 11700, and dashes appear
    // instead. So they do when no time is known or the pause is over.
    const bool isSensible = last > 0 && left > 0 && left < pause + lag;
    m_countdown->setText(
        isSensible ? TimeUtil::GetHourAndMinAndSec(int(std::min(left, pause - 1))) : "--:--:--");
}

void PrizeDialog::showVideoSpins()
{
    m_videoSpins->setText(std::to_string(UiService::getInstance()->getPrizeVideoTimes()));
}

// --- The wish for a spin

void PrizeDialog::onSlotSpin()
{
    playTimeline("TlSpinAnime");
    if (!Notices::checkInternet())
        return;
    // Decided by the server's flag, not by the countdown, which may be wrong with the device's
    // clock.
    if (OwnAccount::getUserData()->getLottReward() != 0)
        return Notices::showCommonDialog(Texts::getNameByNode("placeWatchVideo"), 2);
    ask(FreeSpin);
    post(messages::updataRed, "reward_0");
}

void PrizeDialog::onWatchCDVideo()
{
    auto* ui = UiService::getInstance();
    // A spin is still owed for an earlier video, so no other video is asked for.
    if (s_hasSeenVideo)
        return autoSpin();
    if (ui->getPrizeVideoTimes() == 0)
        return Notices::showCommonDialog(Texts::getNameByNode("noTimes"), 2);
    // The wheel may be gone when the video ends. The flag and the count are kept outside it, so
    // they are updated in either case; only the display needs the dialog.
    watchVideo(this, videoForSpin, [ui, self = WeakPtr<PrizeDialog>(this)] {
        s_hasSeenVideo = true;
        ui->setPrizeVideoTimes(ui->getPrizeVideoTimes() - 1);
        constexpr int afterVideo = 2;
        AccountRequests::sendPrizeVedioTimes(afterVideo);
        if (self)
            self->videoSeen();
    });
}

void PrizeDialog::videoSeen()
{
    constexpr float untilTheGameIsBack = 1;
    setIsClick(false);
    showVideoSpins();
    // `checkForeground` may call `autoSpin` sooner. Then `m_hold` is set and this later call does
    // nothing while that spin is under way.
    once("autoSpin", untilTheGameIsBack, [this] { autoSpin(); });
}

// The spin for a video is kept until it can be asked for.
void PrizeDialog::autoSpin()
{
    // `m_hold` doubles as the sign that a spin is under way, so messages and timers may call this
    // repeatedly.
    if (!s_hasSeenVideo || m_hold)
        return;
    playTimeline("TlSpinAnime");
    if (Notices::checkInternet()) {
        // The flag falls only if the request went out; otherwise the spin stays owed.
        s_hasSeenVideo = !ask(VideoSpin);
    } else {
        setIsClick(true);
        spinWhenLineIsBack();
    }
}

void PrizeDialog::spinWhenLineIsBack()
{
    constexpr float pause = 0.5f;
    // Asks again every half second until the line is back. `autoSpin` then checks the connection
    // anew and may lead here once more.
    once("lineIsBack", pause, [this] {
        if (CommandHandler::getInstance()->isConnected())
            autoSpin();
        else
            spinWhenLineIsBack();
    });
}

bool PrizeDialog::ask(Kind kind)
{
    constexpr float patience = 5;
    // Kept for `prizeError`, which treats the two kinds differently.
    m_kind = kind;
    occupy();
    PlatformService::getInstance()->onEventOneByOne(events::wheelSpun, {"prize", "1"});
    // The buttons are locked before the request, so a request that cannot be sent has to release
    // them at once.
    if (!PrizeDao::getInstance()->prize(kind)) {
        rest();
        return false;
    }
    // After 5 seconds the buttons are freed, but the request is not taken back: a later answer
    // still starts the wheel.
    once("answer", patience, [this] { rest(); }); // the wheel turns whenever it comes
    return true;
}

void PrizeDialog::occupy()
{
    setIsClick(false);
    // If a hold exists already, the new one is made before the old one goes, so there is no gap
    // between them.
    m_hold = std::make_unique<CoinFlight::Hold>();
    UiService::getInstance()->setIsSpining(true);
}

// --- The server's answer

void PrizeDialog::beginPrize(int field)
{
    if (m_turn)
        return; // a second one: its coins are in the account
    // Fields count from 1 and index `m_coins` less one, so a number outside the wheel must not get
    // further.
    if (!PrizeDao::getInstance()->getPrizeById(field) || field < 1 || field > WheelTurn::fields)
        return prizeError();
    cancel("answer");
    // Needed again, because `rest` may have run if the answer took longer than the patience in
    // `ask`.
    occupy();
    m_field = field;
    watch();
    // The turn starts from where the wheel stands now, not from zero.
    m_turn.emplace(m_wheel->rotation(), field);
    every("turn", 0, [this](float seconds) { turn(seconds); });
    TaskService::getInstance()->onTask(WheelTask);
    TaskService::getInstance()->onAchievement(WheelAchievement);
}

void PrizeDialog::prizeError()
{
    // The error belongs to another request; calling `rest` here would stop the turn that is under
    // way.
    if (m_turn)
        return; // asked for twice
    rest();
    CommandHandler::getInstance()->updateUserData(); // perhaps the spin was not free
    constexpr int asHomeScreen = 1; // only this answer is kept
    if (m_kind == VideoSpin)
        AccountRequests::sendPrizeVedioTimes(asHomeScreen);
}

void PrizeDialog::turn(float seconds)
{
    m_turn->advance(seconds);
    // Read before the new rotation is set, so the two fields can be compared. A frame that crosses
    // several fields still gives one click.
    const int passed = WheelTurn::fieldAt(m_wheel->rotation());
    m_wheel->setRotation(m_turn->rotation());
    if (WheelTurn::fieldAt(m_turn->rotation()) != passed) {
        constexpr float aside = -22;
        SoundService::getInstance()->playEffect("yx_Laba");
        // Ends the swing back from the previous field, which would otherwise work against the new
        // one.
        m_pointer->stopAllActions();
        m_pointer->setRotation(aside);
        m_pointer->run(action::rotateTo(0.15f, 0));
    }
    // Has to stay last: `showPrize` ends in `rest`, which destroys `m_turn`.
    if (m_turn->isOver())
        showPrize();
}

// While it turns the buttons sleep, and all look up to it.
void PrizeDialog::watch()
{
    // Waits for a running timeline to end, as `onTimelineEnded` calls this again. The second
    // condition keeps "TlTurning" from starting over when it has just ended.
    if (timelines()->running().empty() && lastTimeline() != "TlTurning")
        playTimeline("TlTurning");
}

void PrizeDialog::onTimelineEnded(const std::string&)
{
    if (m_turn)
        watch();
}

void PrizeDialog::celebrate()
{
    constexpr float flash = 0.08f;
    // The angle of the field's middle on the wheel: field 1 gives -0.5 field widths, field 3 gives
    // 1.5.
    const float field = WheelTurn::fieldWidth * (float(m_field) - 1.5f);
    m_won->setRotation(field);
    // Adds the wheel's own rotation and brings the sum to between -180 and 180 degrees: 350
    // becomes -10.
    m_leap->setRotation(std::remainder(field + m_wheel->rotation(), 360.0f));
    for (Label* coins : m_prize)
        coins->setText(m_coins[std::size_t(m_field) - 1]->text());
    playTimeline("TlStands");
    once("flash", flash, [this] {
        constexpr Sparks round{
            .radius = 338, .color = Sparks::light, .count = 21, .first = 30, .gap = 15, .size = 1.2f};
        round.fly(m_wheel->parent(), m_wheel->position());
        SoundService::getInstance()->playEffect("yx_Safety");
    });
}

void PrizeDialog::showPrize()
{
    constexpr float untilNight = 0.5f;
    celebrate();
    // `open` may yield nothing; the wheel is released below all the same.
    if (auto* prize = SceneManager::open<PrizeGetDialog>(m_field, WheelPrize)) {
        prize->comeAfter(untilNight);
        // The prize dialog may outlast the wheel, hence the weak pointers in both callbacks.
        prize->initCallback([self = WeakPtr<PrizeDialog>(this)] {
            if (self)
                self->onWatchCDVideo();
        });
        prize->setLeaveCallback([self = WeakPtr<PrizeDialog>(this)] {
            if (self)
                self->playTimeline("TlRest");
        });
    }
    // Lets go of the coins and frees the buttons only after the prize dialog has been opened.
    rest();
    PlatformService::getInstance()->playAD(Interstitial, "cp_005");
}

void PrizeDialog::rest()
{
    cancel("answer");
    cancel("turn");
    // An empty `m_turn` lets `beginPrize` accept the next answer, and an empty `m_hold` lets
    // `autoSpin` ask again.
    m_turn.reset();
    m_hold.reset();
    UiService::getInstance()->setIsSpining(false);
    setIsClick(true);
}
