#include "GameUI/Main/LevelUpDialog.h"

#include "Service/Game/Screens.h"
#include "text/Label.h"

static const Answers<LevelUpDialog> door{screens::levelUp};

void LevelUpDialog::bind(LayoutBinder& layout) { layout.member("levelNumLabel", m_level); }

void LevelUpDialog::onCreated(int level, int) { m_level->setText(std::to_string(level)); }
