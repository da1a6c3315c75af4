#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The players of the running game on one device, by the points of this game.
class LocalCurrentRankingDialog : public LayoutDialog {
public:
    static RefPtr<LocalCurrentRankingDialog> createInstance();

    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    void onOkay() { removeMyFromParent(true); }
    void onLocalScoreInfo();

    template <class T> using Rows = std::array<T*, 6>;
    Rows<Node> m_rows{};
    Rows<Sprite> m_medals{};
    Rows<Label> m_places{};
    Rows<Sprite> m_pawns{};
    Rows<Label> m_names{};
    Rows<Label> m_scores{};
    Node* m_ground = nullptr;
    Node* m_footer = nullptr;
};
