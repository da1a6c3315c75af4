#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The result of a Ludo game on one device: the points of this game and of the whole series.
class WinLoseLocalDialog : public LayoutDialog {
public:
    static RefPtr<WinLoseLocalDialog> createInstance();

    void onNodeLoaded() override { closeWith("onBackToMenu"); }
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void showPlayers();
    void onBackToMenu();
    void onContinue();

    template <class T> using Rows = std::array<T*, 6>;
    Rows<Node> m_rows{};
    Rows<Sprite> m_medals{};
    Rows<Label> m_places{};
    Rows<Sprite> m_pawns{};
    Rows<Label> m_names{};
    Rows<Label> m_scores{};
    Rows<Label> m_totals{};
    Node* m_ground = nullptr;
    Node* m_footer = nullptr;
};
