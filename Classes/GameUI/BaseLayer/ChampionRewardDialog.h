#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// What the places of an online game win: a panel that slides in at its start, and whenever it is touched.
class ChampionRewardDialog : public LayoutDialog {
    SCREEN(ChampionRewardDialog)

public:
    void onEnter() override;
    void onTimelineEnded(const std::string& name) override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(const Node& neighbour); // of its button, in a row
    void slide(bool in);
    void onActiviate() { slide(!m_isIn); }

    std::array<Label*, 4> m_prizes{};
    Button* m_button = nullptr;
    const Node* m_neighbour = nullptr; // at the table, as this dialog
    bool m_isIn = false;
};
