#pragma once

#include "Data/PlayerData.h"
#include "GameUI/Main/PageDialog.h"
#include "draw/ProgressNode.h"

#include <functional>

class FriendsNet;
class PlayerData;
class PlayerStatsNet;
class RankData;
class TrimCell;

// The card of one player: name, head, level, and how the games went, which the server knows.
class PlayerStatsDialog : public PageDialog {
    SCREEN(PlayerStatsDialog)

public:
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    // Whose card it is.
    void onCreated(); // the player's own
    void onCreated(PlayerData* seat, std::function<void()> onClosed); // somebody at the table
    void onCreated(FriendsNet* buddy);
    void onCreated(RankData* row);

    void showPlayer(const std::string& name, int trimId);
    void askFor(const std::string& playerId);
    void initPlayerStats(PlayerStatsNet& stats);
    void showProgress(int level, int growth);
    void showBuddyButtons();
    void showChatButton();
    void explainButtons();

    void onBack() override;
    void onEditProfile();
    void onAddAsBuddy();
    void onRemoveBuddy();
    void onShareStatus();
    void onChatBlock();

    static constexpr std::size_t statistics = 20;

    Sprite* m_head = nullptr;
    Sprite* m_flag = nullptr;
    Label* m_name = nullptr;
    Label* m_coins = nullptr;
    Label* m_level = nullptr;
    Label* m_progressText = nullptr;
    Sprite* m_progressPicture = nullptr;
    RefPtr<ProgressNode> m_progress;
    TrimCell* m_trim = nullptr;
    Button* m_addBuddy = nullptr;
    Button* m_removeBuddy = nullptr;
    Node* m_buddyAsked = nullptr;
    Button* m_chat = nullptr;
    std::array<Label*, statistics> m_statistics{};

    RefPtr<PlayerData> m_seat; // of somebody at the table
    std::function<void()> m_onClosed;
    std::string m_playerId;
    bool m_isOwn = false;
    bool m_isExplaining = false; // the tutorial points at a button
};
