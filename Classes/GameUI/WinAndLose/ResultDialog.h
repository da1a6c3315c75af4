#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

namespace engine {
class Particles;
}

// What the results of two and of more players share: fireworks for a win, and the ways on from here.
class ResultDialog : public LayoutDialog {
public:
    void onNodeLoaded() override;
    void onTimelineEnded(const std::string& name) override;

    // A moment later, whatever the player does with the result meanwhile.
    static void showAdvertisement();

protected:
    void bind(LayoutBinder&) override;
    void celebrate(const char* title);
    void showCoins(int coins);
    void showWaysOn(bool goesOn);
    // Asks a player to become a buddy, once.
    void addBuddy(Button* button, const std::string& playerId);

private:
    void showWinParticle();
    void onBackToMenu();
    void onContinue();
    void onShare();
    void searchNewRivals();
    void enterRoom();

    Label* m_title = nullptr;
    Node* m_coinsNode = nullptr;
    Node* m_noCoinsNode = nullptr;
    Label* m_coins = nullptr;
    Node* m_fireworksNode = nullptr;
    std::array<Particles*, 4> m_confetti{};
    Button* m_homeButton = nullptr;
    Button* m_continueButton = nullptr;
    Button* m_onlyHomeButton = nullptr; // in place of both, where nothing can be repeated
};
