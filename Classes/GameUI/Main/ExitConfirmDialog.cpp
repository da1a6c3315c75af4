#include "GameUI/Main/ExitConfirmDialog.h"

#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "text/Label.h"

#include <array>

static const Answers<ExitConfirmDialog> door{screens::question};

// By kind.
static constexpr std::array questions{
    "exitConfirmExit1", // quit the app
    "exitConfirmExit2", // delete all mail
    "exitConfirmExit3", // delete a saved game
    "exitConfirmExit4", // kick a player out
    "exitConfirmExit5", // remove a buddy
    "exitConfirmExit6", // go on with the saved game
    "exitConfirmExit7",
    "exitConfirmExit7",
    "exitConfirmExit8",
    "returnToTheRoom",
};

void ExitConfirmDialog::onCreated(int kind, std::function<void()> onYes, std::function<void()> onNo)
{
    if (kind >= 0 && kind < int(questions.size()))
        m_question->setText(UiService::getInstance()->getNameByNode(questions[std::size_t(kind)]));
    m_onYes = std::move(onYes);
    m_onNo = std::move(onNo);
}

void ExitConfirmDialog::bind(LayoutBinder& layout)
{
    layout.member("exitTextLabel", m_question);
    layout.click("onOkay", &ExitConfirmDialog::onOkay);
}

void ExitConfirmDialog::onOkay()
{
    if (m_onYes)
        answer(m_onYes);
    else
        PlatformService::getInstance()->exitGame(0);
}

void ExitConfirmDialog::answer(const std::function<void()>& callback)
{
    if (callback)
        callback();
    SceneManager::getInstance()->removeCurrentView(this, false);
}
