/*
 * Asks one of several questions in a single dialog. The kind picks a row of the table, which gives
 * the texts, the icon and which of two faces is shown; the callbacks given at creation are kept
 * until the user answers. Both ways of answering end in answer(), except a yes that has no
 * callback, which quits the app.
 */
#include "GameUI/Main/ExitConfirmDialog.h"

#include "Data/Texts.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "text/Label.h"

#include <array>

static const Answers<ExitConfirmDialog> door{screens::question};

namespace {
struct Question {
    const char* text;
    const char* icon;
    const char* yes;
    const char* no;
    bool destroys; // then yes is red, and no leads on
};

constexpr Question sure{"exitConfirmExit7", "help", "Text_yes", "Text_no", false};
constexpr Question unknown{"", "help", "Text_yes", "Text_no", false};
// The kind is used as the index, so the rows must stay in the order of the enum; that is why the
// same question stands here twice.
constexpr std::array questions{
    // by `EM_QUESTION`
    Question{"exitConfirmExit1", "leave", "Text_quit", "Text_keepPlaying", true}, // the app
    Question{"exitConfirmExit2", "delete", "Text_delete", "Text_keep", true}, // all mail
    Question{"exitConfirmExit3", "delete", "Text_delete", "Text_keep", true}, // a saved game
    Question{"exitConfirmExit4", "leave", "Text_kick", "Text_no", true}, // a player
    Question{"exitConfirmExit5", "buddies", "Text_remove", "Text_keep", true}, // a buddy
    Question{"exitConfirmExit6", "play", "Text_goOn", "Text_newGame", false}, // no deletes the saved game
    sure,
    sure,
    Question{"exitConfirmExit8", "help", "Text_yes", "Text_no", false},
    Question{"returnToTheRoom", "play", "Text_goBack", "Text_notNow", false},
};
} // namespace

void ExitConfirmDialog::onCreated(int kind, std::function<void()> onYes, std::function<void()> onNo)
{
    // A kind below 0 or past the last row takes the fallback question, so the index stays inside
    // the table.
    const bool isKnown = kind >= 0 && kind < int(questions.size());
    const Question& question = isKnown ? questions[std::size_t(kind)] : unknown;
    const auto text = [](const char* key) { return Texts::getNameByNode(key); };
    // Face 0 is the one that destroys, face 1 the one that leads on. With 0 shown, 1 - 0 hides
    // face 1, and the other way round.
    const std::size_t shown = question.destroys ? 0 : 1;
    m_question->setText(text(question.text));
    m_faces[shown]->setVisible(true);
    m_faces[1 - shown]->setVisible(false);
    m_icons[shown]->setFrame("Icon_" + std::string(question.icon) + ".png");
    m_yes[shown]->setText(text(question.yes));
    m_no[shown]->setText(text(question.no));
    m_onYes = std::move(onYes);
    m_onNo = std::move(onNo);
    if (kind == GoOnWithSavedGame)
        guardAnswers();
}

void ExitConfirmDialog::bind(LayoutBinder& layout)
{
    layout.member("exitTextLabel", m_question);
    // The indexes must match the choice in onCreated: 0 to destroy, 1 to lead on.
    layout.member("destroyNode", m_faces[0]);
    layout.member("destroyIconSprite", m_icons[0]);
    layout.member("destroyLabel", m_yes[0]);
    layout.member("keepLabel", m_no[0]);
    layout.member("goOnNode", m_faces[1]);
    layout.member("goOnIconSprite", m_icons[1]);
    layout.member("goOnLabel", m_yes[1]);
    layout.member("declineLabel", m_no[1]);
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
    // Without a callback, as on the back key when no onNo was given, the dialog just closes.
    if (callback)
        callback();
    SceneManager::getInstance()->removeCurrentView(this, false);
}
