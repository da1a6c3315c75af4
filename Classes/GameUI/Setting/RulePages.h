/*
 * Puts the translated rule texts into the labels of five page layouts. Each page is the same
 * template with another table: bind looks up the labels by name, and onNodeLoaded then writes the
 * text found under each key. A new text needs only a new table row, as long as the layout has a
 * label of that name.
 */
#pragma once

#include "Data/Texts.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"
#include "text/Label.h"

#include <array>

// The pages of the rules: pictures, and beside each its text, whose key differs from the label's name.
namespace rulepages {

struct Text {
    const char* label;
    const char* key;
};

// Keys follow the page number in the label's name: the second text of page 3 has the key
// Rule3Page2.
inline constexpr Text classic[] = {{"page2InfoTextLabel", "Rule2Page1"},
    {"page3InfoText1Label", "Rule3Page1"}, {"page3InfoText2Label", "Rule3Page2"},
    {"page4InfoText1Label", "Rule4Page1"}, {"page4InfoText2Label", "Rule4Page2"},
    {"page5InfoText1Label", "Rule5Page1"}, {"page5InfoText2Label", "Rule5Page2"},
    {"page6InfoTextLabel", "Rule6Page1"}};
// The following tables use the same label names again, which is possible because each page binds
// its own layout.
inline constexpr Text quick[] = {{"page1InfoText1Label", "RulesQuick1"},
    {"page1InfoText2Label", "RulesQuick2"}, {"page1InfoText3Label", "RulesQuick3"}};
inline constexpr Text local[] = {{"page1InfoText1Label", "RulesLocal1"},
    {"page1InfoText2Label", "RulesLocal2"}, {"page1InfoText3Label", "RulesLocal3"},
    {"page1InfoText4Label", "RulesLocal4"}};
inline constexpr Text autoPlay[] = {
    {"page1InfoText1Label", "RulesAuto1"}, {"page1InfoText2Label", "RulesAuto2"}};
inline constexpr Text buddies[] = {
    {"page1InfoText1Label", "RulesBuddies1"}, {"page1InfoText2Label", "RulesBuddies2"}};

} // namespace rulepages

// The table is a template argument by reference, so it must have static storage, as the constexpr
// arrays above do.
template <const auto& texts> class RulePage : public LayoutCell {
    void bind(LayoutBinder& layout) override
    {
        for (std::size_t i = 0; i < m_labels.size(); ++i)
            layout.member(texts[i].label, m_labels[i]);
    }
    void onNodeLoaded() override
    {
        for (std::size_t i = 0; i < m_labels.size(); ++i)
            m_labels[i]->setText(Texts::getNameByNode(texts[i].key));
    }

    // Sized by the table, 8 labels for `classic` and 2 for `buddies`, so the loops can index both
    // alike.
    std::array<Label*, std::size(texts)> m_labels{};
};

class RuleCell : public RulePage<rulepages::classic> {
    SCREEN(RuleCell, "RulesCell")
};
class RulesQuickCell : public RulePage<rulepages::quick> {
    SCREEN(RulesQuickCell)
};
class RulesLocalCell : public RulePage<rulepages::local> {
    SCREEN(RulesLocalCell)
};
class RulesAutoCell : public RulePage<rulepages::autoPlay> {
    SCREEN(RulesAutoCell)
};
class RulesBuddiesCell : public RulePage<rulepages::buddies> {
    SCREEN(RulesBuddiesCell)
};
