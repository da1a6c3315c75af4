#pragma once

#include "Data/PlayerData.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Takes a player out of a game on one device, or leads back to the menu.
class KickPlayerDialog : public LayoutDialog {
    SCREEN(KickPlayerDialog, "LocalKickOutDialog")

public:
    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    void onKickOut(Ref* button);
    void onBackToMenu();

    std::array<Node*, 6> m_rows{};
    std::array<Label*, 6> m_names{};
    std::array<Sprite*, 6> m_colors{};
    Node* m_ground = nullptr;
    Node* m_footer = nullptr;
    std::vector<RefPtr<PlayerData>> m_players; // by row
};
