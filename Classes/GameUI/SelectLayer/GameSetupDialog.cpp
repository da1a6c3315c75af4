/*
 * Holds what the setup dialogs share: the line that names the rules, the page statistics, the
 * message that starts a game and the way they close. A subclass calls bindRules while binding its
 * layout and showRules once the game type is known. The game mode has to be set before a page is
 * counted, because it is part of the page's name.
 */
#include "GameUI/SelectLayer/GameSetupDialog.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

void GameSetupDialog::bindRules(LayoutBinder& layout)
{
    layout.member("modeNameLabel", m_modeName);
    layout.member("modeInfoControl", m_modeInfo);
    layout.click("onModeInfo", &GameSetupDialog::onModeInfo);
}

void GameSetupDialog::showRules(EM_GAME_TYPE type)
{
    const bool isQuick = GameService::getInstance()->isQuick();
    m_modeName->setText(Texts::getNameByNode(isQuick ? "QUICKMODE" : "CLASSICMODE"));
    m_modeName->setVisible(type == Ludo);
    m_modeInfo->setVisible(type == Ludo);
    // Run after the name is set, as its width depends on the text.
    UIUtil::calculateTheLocation({m_modeName, m_modeInfo});
}

void GameSetupDialog::onModeInfo()
{
    PlatformService::getInstance()->onEventOneByOne(events::rulesOpened, {"other", "2"});
    screens::rules(GameService::getInstance()->getPlayMode());
}

void GameSetupDialog::countPage(PageType type)
{
    StatisticsService::getInstance()->statisticsUI(
        StringUtil::getGString(kSelectPlayerDialogNameFormat, m_gameMode), type);
}

void GameSetupDialog::startGame(
    const std::vector<int>& colors, const std::vector<std::string>& names, int count)
{
    // Only posts the message, so the dialog knows nothing of who sets the game up.
    post(messages::gameStart, {colors, names, count});
}

void GameSetupDialog::removeMyFromParent(bool remove)
{
    // Tasks and achievements open these dialogs too; going back to them shows no advertisement.
    const bool isForTask = m_createType == FromTasks || m_createType == FromAchievements;
    if (!isForTask && showsAdvertisement())
        PlatformService::getInstance()->playAD(Interstitial, "cp_002");
    // A virtual call: a subclass that counts its pages differently is also counted its own way
    // when it closes.
    countPage(PageType::Hidden);
    auto* statistics = StatisticsService::getInstance();
    // The page underneath becomes visible again and is counted as shown. Other origins than home,
    // tasks and achievements count nothing here.
    if (m_createType == FromHome)
        statistics->statisticsMainLayer(PageType::Shown);
    else if (isForTask)
        statistics->statisticsUI(
            m_createType == FromTasks ? kTasksDialogName : kAchieveDialogName, PageType::Shown);
    // Kept last, because the steps above still read members and removal may release the dialog.
    LayoutDialog::removeMyFromParent(remove);
}
