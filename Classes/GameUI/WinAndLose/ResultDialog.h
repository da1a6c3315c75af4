#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

namespace engine {
class Particles;
}

class PlayerData;

// What the results of two and of more players share: fireworks for a win, and the ways on from here.
class ResultDialog : public LayoutDialog {
public:
    void onNodeLoaded() override;
    void onTimelineEnded(const std::string& name) override;

    // A moment later, whatever the player does with the result meanwhile.
    static void showAdvertisement();

protected:
    void bind(LayoutBinder&) override;
    DialogWay wayIn() const override { return DialogWay::None; } // its timelines tell a story
    void onTouchEnded(const Touch&) override; // ends the celebration
    void celebrate(const std::string& title);
    void regret(const std::string& title);
    static std::string winsText(const std::string& name);
    void showCoins(int coins, std::initializer_list<Node*> below);
    // Something in the panel is not needed: it gets lower by that.
    void closeGap(Node* unused, std::initializer_list<Node*> below);
    void showWaysOn(bool goesOn);
    static bool canBecomeBuddy(const PlayerData& player); // also who was asked before
    // Asks a player to become a buddy, once.
    void addBuddy(Button* button, const std::string& playerId);

    Node* m_panel = nullptr;
    Node* m_ground = nullptr;
    Node* m_body = nullptr;
    Node* m_footer = nullptr;

private:
    void countCoins();
    void showWinParticle();
    void onBackToMenu();
    void onContinue();
    void onShare();
    void searchNewRivals();
    void enterRoom();

    Label* m_title = nullptr;
    Label* m_othersTitle = nullptr;
    Node* m_coinsNode = nullptr;
    Label* m_coins = nullptr;
    int m_coinsWon = 0;
    Node* m_fireworksNode = nullptr;
    std::array<Particles*, 4> m_confetti{};
    Button* m_homeButton = nullptr;
    Button* m_continueButton = nullptr;
    Button* m_onlyHomeButton = nullptr; // in place of both, where nothing can be repeated
};
