/*
 * Puts three rule texts into their labels and shows a page by playing its timeline.
 */
#include "GameUI/BaseLayer/InGameRulesDialog.h"

#include "Data/Texts.h"
#include "LibZelkor/Util/StringUtil.h"
#include "text/Label.h"

static const Answers<InGameRulesDialog> door{screens::quickRules};

void InGameRulesDialog::bind(LayoutBinder& layout)
{
    layout.members("page1InfoText%dLabel", m_texts);
    layout.click("onNext", &InGameRulesDialog::onNext);
}

void InGameRulesDialog::onNodeLoaded()
{
    // The array counts from 0 and the text keys from 1: m_texts[0] gets RulesQuick1.
    for (std::size_t i = 0; i < m_texts.size(); ++i)
        m_texts[i]->setText(Texts::getNameByNode(StringUtil::getGString("RulesQuick%d", int(i) + 1)));
}

void InGameRulesDialog::playTimeLine(EM_QUICK_RULES page)
{
    // Any page other than WayHome and Basics ends at the no-entry timeline.
    playTimeline(page == WayHome ? "TlQuickInfo1In" : page == Basics ? "TlQuickInfo2In" : "TlNoEntryInfoIn");
}
