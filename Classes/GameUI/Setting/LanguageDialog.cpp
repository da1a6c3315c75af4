/*
 * Offers six languages and applies the choice only on confirmation. onEnter marks the current
 * language, a tap moves the mark through changeType, and onOkay compares the marked one with the
 * current one. Languages are numbered from 1, in the order of the buttons.
 */
#include "GameUI/Setting/LanguageDialog.h"

#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "Service/Game/Languages.h"
#include "Service/Game/Screens.h"

#include <algorithm>

static const Answers<LanguageDialog> door{screens::language};

void LanguageDialog::bind(LayoutBinder& layout)
{
    // The order gives the numbers: EN is 1 and TAM is 6. Moving an entry would make its button
    // choose another language.
    static constexpr const char* languages[] = {"EN", "IND", "MAR", "HIN", "GUJ", "TAM"};
    for (std::size_t i = 0; i < m_buttons.size(); ++i) {
        const std::string language = languages[i];
        layout.member("language" + language + "Control", m_buttons[i]);
        layout.member("languageChosenIcon" + language, m_marks[i]);
        layout.click("onLanguage" + language, &LanguageDialog::onLanguage);
    }
    layout.click("onOkay", &LanguageDialog::onOkay);
}

void LanguageDialog::onEnter()
{
    PageDialog::onEnter();
    changeType(Texts::getLanguage());
}

void LanguageDialog::onLanguage(Ref* button)
{
    changeType(int(std::ranges::find(m_buttons, button) - m_buttons.begin()) + 1);
}

void LanguageDialog::changeType(int language)
{
    m_language = language;
    for (std::size_t i = 0; i < m_buttons.size(); ++i) {
        const bool isChosen = int(i) + 1 == language;
        // The chosen button can't be tapped again.
        m_buttons[i]->setEnabled(!isChosen);
        m_marks[i]->setVisible(isChosen);
    }
}

void LanguageDialog::onOkay()
{
    if (m_language == Texts::getLanguage())
        return removeMyFromParent(true);
    // Saved here too, since this way doesn't pass through removeMyFromParent below.
    settings::save(isAnswered, 1);
    Languages::changeLanguage(m_language, false); // the home screen opens anew in it
}

void LanguageDialog::removeMyFromParent(bool remove) // by the player, not with its scene
{
    settings::save(isAnswered, 1);
    PageDialog::removeMyFromParent(remove);
}
