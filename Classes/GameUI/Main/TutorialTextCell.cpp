/*
 * Ties the layout's label to the member that onCreated writes to.
 */
#include "GameUI/Main/TutorialTextCell.h"

void TutorialTextCell::bind(LayoutBinder& layout) { layout.member("tutorialTextLabel", m_text); }
