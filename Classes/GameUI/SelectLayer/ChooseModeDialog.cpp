/*
 * Leads through two steps, team and then rules, and stores both choices in GameService before
 * calling m_onChosen. m_choosesRules records the step, and onBack uses it to return to the first
 * step or close. An online match starts at the second step.
 */
#include "GameUI/SelectLayer/ChooseModeDialog.h"

#include "Service/Game/GameService.h"
#include "Service/Game/UserDao.h"
#include "controls/Button.h"

// Strangers who meet online play without teams.
static bool isOnlineMatch() { return GameService::getInstance()->getGameMode() == OnlineMatch; }

void ChooseModeDialog::bind(LayoutBinder& layout)
{
    layout.member("quickModeControl", m_quickButton);
    layout.member("QuickLockCover4Sprite", m_quickLock);
    layout.member("unlockInfoQuickLabel", m_quickHint);
    layout.click("onSinglePlayer", &ChooseModeDialog::onSinglePlayer);
    layout.click("onTeamUp", &ChooseModeDialog::onTeamUp);
    layout.click("onClassicMode", &ChooseModeDialog::onClassicMode);
    layout.click("onQuickMode", &ChooseModeDialog::onQuickMode);
}

void ChooseModeDialog::onEnter()
{
    CountedDialog::onEnter();
    closeWith("onBack");
    constexpr int winsForQuickRules = 2;
    // With 1 win the quick button is disabled under its lock and hint; with 2 it opens.
    const bool isOpen = UserDao::getInstance()->getWinCount() >= winsForQuickRules;
    m_quickButton->setEnabled(isOpen);
    m_quickLock->setVisible(!isOpen);
    m_quickHint->setVisible(!isOpen);

    if (isOnlineMatch()) {
        chooseTeam(EveryoneAlone);
        // Played after chooseTeam, which has just started the timeline for the way from the first
        // step.
        playTimeline("TlOnlineIn"); // the second step at once
    }
}

void ChooseModeDialog::chooseTeam(EM_PLAY_TEAM team)
{
    GameService::getInstance()->setPlayTeam(team);
    m_choosesRules = true;
    playTimeline("TlModeButtonsIn");
    constexpr float untilTheyStand = 0.3f; // a finger that taps twice would choose the rules as well
    setClickEnableDelay(untilTheyStand);
}

void ChooseModeDialog::chooseRules(EM_PLAY_MODE rules)
{
    GameService::getInstance()->setPlayMode(rules);
    if (m_onChosen)
        m_onChosen();
}

void ChooseModeDialog::onBack()
{
    // An online match has no first step to return to, so going back closes the dialog there too.
    if (!m_choosesRules || isOnlineMatch())
        return removeMyFromParent(true);
    m_choosesRules = false;
    setIsBackKeyReleased(false); // the dialog stays, for another back key
    playTimeline("TlModeButtonsOut");
}

void ChooseModeDialog::onTimelineEnded(const std::string& name)
{
    // The team buttons come in only after the rules buttons have gone out.
    if (name == "TlModeButtonsOut")
        playTimeline("TlPlayerButtonsIn");
}
