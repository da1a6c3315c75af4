/*
 * Folds a menu of four buttons in and out and keeps their red dots. Presses of the menu button and
 * touches elsewhere both end in playTimeline, which alone changes m_isOpen and keeps the
 * statistics and the scene manager in step with it. Messages about news set m_isRed while the cell
 * is on stage, and the dot on the menu button sums up the four. The buttons open their screens
 * only when the server can be reached.
 */
#include "GameUI/Main/StuffButtonCell.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "Data/Messages.h"
#include "GameUI/Main/EventLight.h"
#include "GameUI/Main/RedDot.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

#include <algorithm>

void StuffButtonCell::bind(LayoutBinder& layout)
{
    layout.member("middleNode", m_panel);
    layout.member("stuffButtonControl", m_button);
    layout.member("stuffNoticeMarkSprite", m_summaryDot);
    // The indices must match the areas in updataRed: check-in, mail, tasks, achievements.
    layout.member("checkInNoticeMarkSprite", m_dots[0]);
    layout.member("mailNoticeMarkSprite", m_dots[1]);
    layout.member("taskNoticeMarkSprite", m_dots[2]);
    layout.member("achivNoticeMarkSprite", m_dots[3]);
    layout.click("onCheckIn", &StuffButtonCell::onCheckIn);
    layout.click("onMail", &StuffButtonCell::onMail);
    layout.click("onDailyTasks", &StuffButtonCell::onDailyTasks);
    layout.click("onAchiv", &StuffButtonCell::onAchiv);
    layout.click("onStuffButton", &StuffButtonCell::onStuffButton);
}

void StuffButtonCell::onEnter()
{
    LayoutCell::onEnter();
    observe(this, messages::updataRed, &StuffButtonCell::updataRed);
    if (!Channel::isFarsend() && !UiService::getInstance()->isStartFestival())
        eventLight::show(m_button, eventLight::Turn::Menu);
}

void StuffButtonCell::onExit()
{
    LayoutCell::onExit();
    unobserve(this, messages::updataRed);
    // The cell may leave while unfolded, and its name must not stay with the scene manager after
    // that.
    SceneManager::getInstance()->setHideClassName("");
}

void StuffButtonCell::playTimeline(bool open)
{
    // Folding what is folded already would play the timeline again and count a page view twice.
    if (open == m_isOpen)
        return;
    m_isOpen = open;
    StatisticsService::getInstance()->statisticsUI(
        "StuffButtonCell", open ? PageType::Shown : PageType::Hidden);
    SceneManager::getInstance()->setHideClassName(open ? "StuffButtonCell" : "");
    LayoutCell::playTimeline(open ? "TlStuffButtonOpen" : "TlStuffButtonClose");
}

void StuffButtonCell::foldUnlessTouched(Vec2 pointOnStage)
{
    const auto isTouched = [pointOnStage](const Node* node) {
        // The point is turned into the node's own coordinates, so the rectangle starts at zero
        // wherever the node stands.
        return Rect{{}, node->size()}.contains(node->fromStage(pointOnStage));
    };
    // A touch on the menu button is left to its own handler. If it folded the menu here, the press
    // would then unfold it again.
    if (m_isOpen && !isTouched(m_panel) && !isTouched(m_button))
        playTimeline(false);
}

void StuffButtonCell::updataRed(const std::string& dot)
{
    constexpr std::array areas{"checkIn_", "mail_", "task_", "achieve_"};
    const bool mayShine = OwnAccount::getLevel() > 1; // a newcomer has enough to look at
    for (std::size_t i = 0; i < areas.size(); ++i) {
        const int number = redDot::read(dot, areas[i]);
        // Another area reads as -1 and is passed over, so "mail_1" changes just the second dot. At
        // level 1 a 1 is dropped and not remembered: the dot needs a new message once the player
        // has risen. A 0 is taken at any level.
        if (number == 0 || (number == 1 && mayShine)) {
            m_isRed[i] = number == 1;
            redDot::show(m_dots[i], m_isRed[i]);
        }
    }
    // Worked out afresh from all four, so "mail_0" leaves it shining while a task is still red.
    redDot::show(m_summaryDot, mayShine && std::ranges::find(m_isRed, true) != m_isRed.end());
}

// --- Buttons. Without the server they have nothing to show.

void StuffButtonCell::onCheckIn()
{
    if (!Notices::checkOnline())
        return;
    UiService::getInstance()->setIsClickCheck(true);
    screens::checkIn(!CheckInDays::isShowRewardByData());
}

void StuffButtonCell::onMail()
{
    if (Notices::checkOnline())
        screens::mail(Mails);
}

// The home screen's page view ends, the dialog's begins.
static void countPage(const char* dialog)
{
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    StatisticsService::getInstance()->statisticsUI(dialog, PageType::Shown);
}

void StuffButtonCell::onDailyTasks()
{
    if (!Notices::checkOnline())
        return;
    countPage(kTasksDialogName);
    screens::dailyTasks(!TaskService::getInstance()->isShowTask());
}

void StuffButtonCell::onAchiv()
{
    if (!Notices::checkOnline())
        return;
    countPage(kAchieveDialogName);
    screens::achievements(!TaskService::getInstance()->isShowAchievement());
}

void StuffButtonCell::onStuffButton()
{
    constexpr double doubleTap = 0.4; // from press to press
    const double now = Stage::get().time();
    // The time is stored even for a refused press, so quick presses in a row count as one: of
    // presses at 1.0, 1.3 and 1.6 only the first turns the menu. The initial -1 lets the very
    // first press through.
    if (now - std::exchange(m_pressed, now) < doubleTap)
        return;
    // Sent before the menu turns, so "2" stands for a press that folds it and "1" for one that
    // unfolds it.
    PlatformService::getInstance()->onEventOneByOne(
        events::homeDrawerFolded, {"stuffButton", m_isOpen ? "2" : "1"});
    playTimeline(!m_isOpen);
}
