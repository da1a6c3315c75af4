#include "GameUI/Main/Activity/XmasTaskCell.h"

#include "Data/ActivityData.h"
#include "Data/ActivityInfo.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/UiService.h"

void XmasTaskCell::bind(LayoutBinder& layout)
{
    layout.member("taskRewardGingerNumLabel", m_gingerbread);
    layout.member("taskInfoLabel", m_text);
    layout.member("tasksProgressBarSprite", m_barPicture);
    layout.member("taskProgressCountLabel", m_count);
    layout.member("claimControl", m_claim);
    layout.member("goToControl", m_goTo);
    layout.member("taskFinishedIconSprite", m_check);
    layout.click("onClaim", &XmasTaskCell::onClaim);
    layout.click("onGoTo", &XmasTaskCell::onGoTo);
}

void XmasTaskCell::onNodeLoaded()
{
    m_bar = UiService::createProgressTimerWithLayoutSprite(
        m_barPicture, ProgressNode::Kind::Bar, {0, 0}, {1, 0}, 0)
                .get();
}

void XmasTaskCell::initWithData(ActivityData* task)
{
    m_task = task;
    const ActivityInfo& row = *task->getActivityInfo();
    const int target = row.getTargetValue(), done = std::min(task->getValue(), target);
    m_gingerbread->setText(std::to_string(row.getReward1()));
    m_text->setText(Texts::fillIn(row.getNewName(), target));
    m_count->setText(std::to_string(done) + "/" + std::to_string(target));
    if (m_bar)
        m_bar->setPercent(target < 1 ? 100 : 100.0f * float(done) / float(target));
    const bool isDone = task->getCanReceive(), isTaken = isDone && task->getReceived();
    m_goTo->setVisible(!isDone);
    m_claim->setVisible(isDone && !isTaken);
    m_check->setVisible(isTaken);
}

// Everything that counts begins on the home screen.
void XmasTaskCell::onGoTo() { SceneManager::getInstance()->removeCurrentView(nullptr, false); }
