/*
 * Keeps the festival dialog in step with the server's record and moves between its three pages.
 * Each record comes in through initDataByNet or openingPrize, which set the phase and the waiting
 * state before show fills the pages. A timer counts down each second and asks for the next record
 * when the time is up, and the answer returns as a message to the same two methods. Page changes
 * run through changeType and the ends of the timelines.
 */
#include "GameUI/Main/Activity/LudoFestivalDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/Main/Activity/LudoFestivalWinnerRankCell.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/Festival.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"

static constexpr int betweenQuestions = 10; // seconds

static int now() { return int(TimeUtil::currentTimeMillis() / 1000); }

void LudoFestivalDialog::bind(LayoutBinder& layout)
{
    layout.member("luckyDrawControl", m_tabs[0]);
    layout.member("myPrizeControl", m_tabs[1]);
    layout.member("eventRulesControl", m_tabs[2]);
    layout.member("lotteryTimeTextNode", m_countdownNode);
    layout.member("waitTextNode", m_waitText);
    layout.member("lotteryCountdownText1Label", m_untilDraw);
    layout.member("bonusPoolCountdownTextLabel", m_untilNextDay);
    layout.members("totalAmountText%dLabel", m_pool);
    layout.members("attendeesText%dLabel", m_attendees);
    layout.member("firstPrizeNumText1Label", m_firstPrize[0]);
    layout.member("firstPlayerPrizeTextLabel", m_firstPrize[1]);
    layout.member("ticketNumTextLabel", m_tickets);
    layout.member("eventDateTextLabel", m_dates);
    layout.member("firstPlayerNameLabel", m_firstName);
    layout.member("firstPlayerHeadSprite", m_firstHead);
    layout.member("firstPlayerTrimCCB", m_firstTrim);
    // Numbered from 2, because the first winner has labels of its own: m_winners[0] is the second
    // winner.
    layout.members("PlayerInfo%dCCB", m_winners, 2);
    layout.member("myPrizeText2Label", m_lastWon);
    layout.member("myTotalPrizeTextLabel", m_wonSoFar);
    layout.member("recordDisplayNode", m_prizesPlace);
    layout.member("noRecordNode", m_noPrizes);
    layout.member("accountNotSubmittedNode", m_accountMissing);
    layout.member("accountSubmittedNode", m_accountKnown);
    layout.member("accountNameTextLabel", m_accountName);
    layout.member("accountInputDisplayNode", m_accountPlace);
    layout.member("rulesTextDisplayNode", m_rulesPlace);
    layout.click("onLuckyDraw", &LudoFestivalDialog::onLuckyDraw);
    layout.click("onMyPrize", &LudoFestivalDialog::onMyPrize);
    // The claim button leads to the same page as the tab.
    layout.click("onClaimPrize", &LudoFestivalDialog::onMyPrize);
    layout.click("onEventRules", &LudoFestivalDialog::onEventRules);
    layout.click("onSubmit", &LudoFestivalDialog::onSubmit);
    layout.click("onRegisterPaytm", &LudoFestivalDialog::onRegisterPaytm);
    layout.click("onGoTo", &LudoFestivalDialog::onGoTo);
}

void LudoFestivalDialog::onNodeLoaded()
{
    createEditBox();
    observe(this, messages::initLudoFestivalData, &LudoFestivalDialog::initDataByNet);
    observe(this, messages::openingPrize, &LudoFestivalDialog::openingPrize);
    // Closes the dialog if the festival has been switched off while it is open.
    observe(this, messages::initActivityUiBySwitch, [this] {
        if (!UiService::getInstance()->isStartFestival())
            removeMyFromParent(true);
    });
    // Posted by the confirm dialog after a yes; m_account still holds what onSubmit read.
    observe(this, messages::submitPaytmSuccess, [this] { initPaytmSubmit(m_account); });
    every("updateTimeFestival", 1, [this](float) { updateTime(); });
}

void LudoFestivalDialog::onCreated(LudoFestivalNet& record, bool isDrawing)
{
    if (isDrawing)
        openingPrize(record);
    else
        initDataByNet(record);
}

// --- The server's record, and when to ask for the next one

void LudoFestivalDialog::initDataByNet(LudoFestivalNet& record)
{
    const bool isTime = now() >= record.getTodayStart();
    // The draw's time has come by this clock but the record names no winner yet, so it is treated
    // as a draw under way and asked for again.
    const bool isWaiting = isTime && record.getWinnerslist().empty(); // this device's clock is ahead
    if (isWaiting)
        return openingPrize(record);
    m_phase = isTime ? Phase::AfterDraw : Phase::BeforeDraw;
    showWaiting(false);
    show(record);
}

void LudoFestivalDialog::openingPrize(LudoFestivalNet& record)
{
    // The visible text doubles as the mark that the wait is already shown. Returning here keeps
    // the pause that updateTime has just set and does not replay the page.
    if (m_waitText->isVisible())
        return; // asked once more, too early
    m_phase = Phase::BeforeDraw;
    // The tick that brings this from 10 to 0 asks again, so the first question comes about ten
    // seconds later.
    m_pause = betweenQuestions;
    showWaiting(true);
    show(record);
}

void LudoFestivalDialog::showWaiting(bool isWaiting)
{
    // The flag alone can also be raised by updateTime when a countdown ends. Passing false here
    // lowers it again and brings the countdown back.
    m_isDrawing = isWaiting;
    m_waitText->setVisible(isWaiting);
    m_countdownNode->setVisible(!isWaiting);
}

void LudoFestivalDialog::show(LudoFestivalNet& record)
{
    // Has to come first, as the methods below and showTime read m_record.
    m_record = &record;
    initUiLabel();
    initWinners();
    initMyWinList();
    initRules();
    initPaytmSubmit(record.getPaytmAccount());
    // If this page already stands, changeType replays its In timeline. That is how the lucky draw
    // page turns from the awaited draw to the winners.
    changeType(Festival::getIsAtutoOpenFestival() ? MyPrizes : LuckyDraw);
}

int LudoFestivalDialog::showTime()
{
    const bool isBefore = m_phase == Phase::BeforeDraw;
    // At the very second of the draw this gives 0, which updateTime takes as time up, just as
    // initDataByNet takes now() equal to the start as drawn.
    const int left = (isBefore ? m_record->getTodayStart() : m_record->getTodayStop()) - now();
    (isBefore ? m_untilDraw : m_untilNextDay)->setText(TimeUtil::GetHourAndMinAndSec(left));
    return left;
}

// When a time is up, the server knows what comes next. Nothing covers the screen: the player goes on.
void LudoFestivalDialog::updateTime()
{
    --m_pause;
    // Once the flag is up, showTime is no longer called, so the countdown stops at its last text
    // until a new record comes.
    m_isDrawing = m_isDrawing || showTime() < 1;
    if (!m_isDrawing || m_pause > 0)
        return;
    // After an ordinary countdown m_pause is already far below 0, so the first question goes out
    // in the same tick. From then on they are ten seconds apart until a record lowers the flag.
    m_pause = betweenQuestions;
    Festival::sendLudoFestivalData(false, "", false);
}

// --- Pages

std::string LudoFestivalDialog::page(Tab tab) const
{
    // The lucky draw has two looks, so its name depends on the phase at the moment of the call.
    if (tab == LuckyDraw)
        return m_phase == Phase::BeforeDraw ? "TlLuckyDrawSame" : "TlLotteryDrawnSame";
    return tab == MyPrizes ? "TlMyPrizeSame" : "TlRulesSame";
}

// The old page goes before the new one comes.
void LudoFestivalDialog::changeType(Tab tab)
{
    const Tab left = std::exchange(m_tab, tab);
    if (left != tab) {
        // Tabs count from 1 because NoTab is 0, so m_tabs[0] belongs to LuckyDraw. The button of
        // the open page is disabled.
        for (std::size_t i = 0; i < m_tabs.size(); ++i)
            m_tabs[i]->setEnabled(int(i) + 1 != tab);
        const int event = tab == MyPrizes  ? events::festivalPrizes
            : tab == Rules                 ? events::festivalRules
            : m_phase == Phase::BeforeDraw ? events::festivalDrawAwaited
                                           : events::festivalDrawn;
        PlatformService::getInstance()->onEventOneByOne(event, {"1", "1"});
    }
    // On opening, or when the page stays, there is nothing to take away and In plays at once. From
    // MyPrizes to Rules, TlMyPrizeSameOut plays first, and its end starts TlRulesSameIn.
    playTimeline(left == NoTab || left == tab ? page(tab) + "In" : page(left) + "Out");
}

void LudoFestivalDialog::onTimelineEnded(const std::string& name)
{
    PageDialog::onTimelineEnded(name);
    // Reads m_tab only now, so the page chosen last is the one that comes in.
    if (name.ends_with("SameOut"))
        playTimeline(page(m_tab) + "In");
}
