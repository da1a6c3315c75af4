#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Screens.h"

enum class PageType;

// Base of the dialogs in which a game is set up. They name the chosen rules and explain them, and give way to
// the page that opened them.
class GameSetupDialog : public LayoutDialog {
public:
    void setCreateType(int type) { m_createType = type; }
    void removeMyFromParent(bool remove) override;

    // The request that the rules engine waits for: colours and names by seat.
    static void startGame(const std::vector<int>& colors, const std::vector<std::string>& names, int count);

protected:
    static constexpr int notOffered = 110; // opacity of a choice that this kind of game lacks

    void bindRules(LayoutBinder&);
    void showRules(EM_GAME_TYPE type); // only Ludo has more than one kind
    int createType() const { return m_createType; }
    virtual void countPage(PageType type); // the statistics know these dialogs by the mode of their game
    void setGameMode(EM_GAME_MODE mode) { m_gameMode = mode; }
    EM_GAME_MODE gameMode() const { return m_gameMode; }

private:
    virtual bool showsAdvertisement() const { return true; }
    void onModeInfo();

    Label* m_modeName = nullptr;
    Button* m_modeInfo = nullptr;
    EM_GAME_MODE m_gameMode = AgainstComputer;
    int m_createType = FromHome;
};
