/*
 * Shows one of five rule pages in a single scroll list, chosen by tabs. onNodeLoaded builds the
 * pages and the list, which changeType needs, so loading must come before the first choice of a
 * tab. Tabs and pages are matched by index alone.
 */
#include "GameUI/Setting/RuleDialog.h"

#include "GameUI/Setting/RulePages.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/Screens.h"
#include "controls/ScrollView.h"

#include <algorithm>

static const Answers<RuleDialog> door{screens::rules};

void RuleDialog::bind(LayoutBinder& layout)
{
    static constexpr struct {
        const char* button;
        const char* handler;
    } tabs[] = {{"ludoClassicRulesControl", "onLudoClassicRules"},
        {"ludoQuickRulesControl", "onLudoQuickRules"}, {"ludoLocalRulesControl", "onLudoLocalRules"},
        {"ludoAutoRulesControl", "onLudoAutoRules"}, {"buddiesRulesControl", "onBuddiesRules"}};
    layout.member("rulesDisplayNode", m_display);
    for (std::size_t i = 0; i < m_tabs.size(); ++i) {
        layout.member(tabs[i].button, m_tabs[i]);
        layout.click(tabs[i].handler, &RuleDialog::onTab);
    }
}

void RuleDialog::onNodeLoaded()
{
    // Same order as the tabs in bind; otherwise a tab would open another's page.
    m_pages = {RuleCell::createInstance(), RulesQuickCell::createInstance(), RulesLocalCell::createInstance(),
        RulesAutoCell::createInstance(), RulesBuddiesCell::createInstance()};
    const auto list = ScrollView::create(m_display->size());
    // Only a plain pointer is kept, as m_display holds the list once it is added.
    m_list = list.get();
    m_list->setBounce(false);
    for (const auto& page : m_pages)
        m_list->addToContent(page);
    m_display->addChild(list);
    UIUtil::addScrollBar(m_list);
}

void RuleDialog::onTab(Ref* button)
{
    changeType(int(std::ranges::find(m_tabs, button) - m_tabs.begin()) + 1);
}

void RuleDialog::changeType(int tab)
{
    // Tab 3 shows index 2; 0 or 6 falls back to index 0.
    const std::size_t shown = tab >= 1 && tab <= int(m_tabs.size()) ? std::size_t(tab - 1) : 0;
    for (std::size_t i = 0; i < m_tabs.size(); ++i) {
        m_tabs[i]->setEnabled(i != shown);
        m_pages[i]->setVisible(i == shown);
    }
    // The pages differ in size, so the scroll range has to follow the visible one.
    m_list->setContentSize(m_pages[shown]->size());
    m_list->scrollToTop();
}
