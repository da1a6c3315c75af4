/*
 * Shows three reminders as lights and keeps each one's state in the settings, read on opening and
 * saved at every switch.
 */
#include "GameUI/Setting/RemindersDialog.h"

#include "Data/UserSettings.h"
#include "text/Label.h"

void RemindersDialog::bind(LayoutBinder& layout)
{
    layout.member("playerLabel", m_player);
    layout.members("reminder%dSprite", m_lights); // 1 to 3
    layout.click("onSwitch", &RemindersDialog::onSwitch);
}

void RemindersDialog::onCreated(const std::string& player) // what `open` is told
{
    m_player->setText(player);
    for (int i = 0; i < 3; ++i)
        m_lights[i]->setVisible(settings::flag(settings::key("reminder", i)));
}

void RemindersDialog::onSwitch(Ref* button)
{
    // The button's tag is the index, 0 to 2, of both light and setting; "reminder1Sprite" is index
    // 0.
    const int number = static_cast<Node*>(button)->tag();
    m_lights[number]->setVisible(!m_lights[number]->isVisible());
    settings::saveFlag(settings::key("reminder", number), m_lights[number]->isVisible());
}
