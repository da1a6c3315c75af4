/*
 * Fills a goal's row and hands its clicks to TaskService. The header's showGoal copies what it
 * needs from the record and its table row into m_goal; showProgress then writes text, count and
 * bar, ends leftover motion and picks the buttons. Clicks and the repeated look for an answer work
 * from m_goal. Binding and onNodeLoaded must come before the first goal, since the bar and the
 * tick's size are made there.
 */
#include "GameUI/Task/GoalCell.h"

#include "Data/Texts.h"
#include "GameUI/Main/Sparks.h"
#include "Service/Game/NodeEffects.h"
#include "Service/Game/Notices.h"

void GoalCell::bind(LayoutBinder& layout)
{
    layout.member("claimControl", m_claim);
    layout.member("goToControl", m_goTo);
    layout.click("onClaim", &GoalCell::onClaim);
    layout.click("onGoTo", &GoalCell::onGoTo);
}

void GoalCell::bindTask(LayoutBinder& layout)
{
    GoalCell::bind(layout);
    layout.member("taskInfoLabel", m_text);
    layout.member("tasksProgressBarSprite", m_barPicture);
    layout.member("taskProgressCountLabel", m_count);
    layout.member("taskFinishedIconSprite", m_finished);
}

void GoalCell::onNodeLoaded()
{
    m_bar = NodeEffects::createProgressTimerWithLayoutSprite(m_barPicture);
    // Read before anything scales the tick: settle and stamp both bring it back to this size from
    // the layout.
    m_tickSize = m_finished->scale();
}

void GoalCell::showIcon(Sprite* sprite, const std::string& icon)
{
    if (Frame* frame = frames::find(icon + ".png"))
        sprite->setFrame(frame);
}

void GoalCell::showProgress(const std::string& name)
{
    // What was claimed is done, whatever this device has counted: the game may have been installed anew.
    const int shown = m_goal.isReceived ? m_goal.target : std::min(m_goal.value, m_goal.target);
    const char* of = m_goal.list == ChristmasTask ? "/" : " / ";
    m_text->setText(Texts::fillIn(name, m_goal.target));
    m_count->setText(std::to_string(shown) + of + std::to_string(m_goal.target));
    // A target below 1 counts as reached, which also avoids dividing by zero. Otherwise 3 of 4
    // gives 75, while a value of 7 for a target of 4 was cut to 4 above and gives 100.
    m_bar->setPercent(m_goal.target < 1 ? 100 : 100 * float(shown) / float(m_goal.target));
    settle();
    showButtons();
}

// The row may have been another's, in the middle of its move.
void GoalCell::settle()
{
    Sparks::clear(this);
    stopAllActions();
    setScale(1);
    m_claim->stopAllActions();
    m_claim->setScale(1);
    m_finished->stopAllActions();
    m_finished->setScale(m_tickSize);
    m_finished->setRotation(0);
}

// A goal that is not ready and has a place to be done shows the way there. Without such a place
// the claim button stands instead, disabled until the goal is ready, and goes once the reward is
// received.
void GoalCell::showButtons()
{
    constexpr float untilNextLook = 0.5f;
    const bool isClaiming = TaskService::getInstance()->isClaiming(m_goal.list, m_goal.id);
    const bool hasWay = !m_goal.canReceive && TaskService::hasWay(m_goal.list, m_goal.deed);
    m_finished->setVisible(m_goal.isReceived);
    m_goTo->setVisible(hasWay);
    m_claim->setVisible(!hasWay && !m_goal.isReceived);
    m_claim->setEnabled(m_goal.canReceive && !isClaiming);
    // It stays down until the answer comes.
    m_claim->setFrame(ButtonState::Disabled, isClaiming ? "Button_go_pressed.png" : "Button_off.png");
    m_claim->setTitleOffset({0, isClaiming ? -4.0f : 4.0f});
    // Dropping the old timer first keeps a reused row from looking on behalf of its former goal.
    // While the claim is under way this method calls itself again every half second, and stops
    // when the service no longer reports it.
    cancel("answer");
    if (isClaiming)
        once("answer", untilNextLook, [this] { showButtons(); });
}

void GoalCell::onClaim()
{
    if (!Notices::checkOnline())
        return;
    TaskService::getInstance()->getRewards(m_goal.list, m_goal.id, m_goal.value);
    showButtons();
}

// --- After a claim

void GoalCell::stamp()
{
    constexpr float seconds = 0.15f;
    m_finished->setScale(m_tickSize * 1.6f);
    m_finished->setRotation(-12);
    m_finished->run(action::together(
        action::scaleTo(seconds, m_tickSize).eased("quadIn"), action::rotateTo(seconds, 0).eased("quadIn")));
    setScale(1, 0.9f); // the row gives way under it
    run(action::scaleTo(seconds, 1).eased("backOut"));
    Sparks{.radius = 52, .color = Sparks::green, .size = 0.8f}.fly(this, m_finished->position());
}

void GoalCell::invite()
{
    constexpr float up = 0.1f, down = 0.15f;
    if (!m_claim->isVisible() || !m_claim->isEnabled())
        return;
    m_claim->run(action::sequence(
        action::scaleTo(up, 1.15f).eased("quadOut"), action::scaleTo(down, 1).eased("backOut")));
    Sparks{.radius = 72, .color = Sparks::green, .count = 7, .first = -75, .gap = 25, .size = 0.8f}.fly(
        this, m_claim->position());
}

void GoalCell::onGoTo() { TaskService::getInstance()->goToTaskAndActive(m_goal.list, m_goal.deed, this); }
