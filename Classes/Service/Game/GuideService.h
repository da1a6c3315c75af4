#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/Engine.h"
#include "Service/Game/Tutorials.h"
#include "base/Ref.h"

#include <functional>
#include <initializer_list>
#include <vector>

class GuideInfo;

namespace engine {
class Node;
}

// The tutorials: the step on the screen, and the games that teach.
class GuideService : public Ref, public Tutorials {
public:
    static GuideService* getInstance();

    // --- Steps. The screens ask `checkGuide`, then `showGuide`.
    void showGuide(int id, int step, std::function<void()> onDone = {});
    GuideInfo* getGuideInfo(int id, int step); // none when there is no such step
    // The step shown last.
    int getActionIdx() const { return m_actionIdx; }
    int getStep() const { return m_step; }
    void setCurrentStep(int id, int step);
    void removeGuideUI();

    // --- Games that teach (GuideServiceGames.cpp)
    void startGame();
    void guideAIStartGame(EM_PLAY_MODE rules);
    void guideOnlineStartGame(EM_GAME_TYPE gameType, EM_GAME_MODE gameMode);
    void showSelectRoom(); // after the lesson on quick rules: the game that the player asked for last

    // --- What the home screen keeps here
    EM_GAME_TYPE getGGameType() const { return m_gGameType; }
    void setGGameType(EM_GAME_TYPE type) { m_gGameType = type; }
    EM_GAME_MODE getGGameMode() const { return m_gGameMode; }
    void setGGameMode(EM_GAME_MODE mode) { m_gGameMode = mode; }
    int getEndGuideInMain() const { return m_endGuideInMain; } // 1: it has just closed an unfinished tutorial
    void setEndGuideInMain(int ended) { m_endGuideInMain = ended; }
    int getContinueGame() const { return m_continueGame; } // not 0: then the game that the player wanted
    void setContinueGame(int goOn) { m_continueGame = goOn; }
    bool endGuideCanShow() { return !m_endGuideInMain && !isGuide(); }

    // --- Squares that blink while a rule is explained (GameUI/BaseLayer/GuideServiceSquares.cpp)
    void showEvent(int kind); // 1 safe squares, 2 the goal, 3 the way home
    void stopAction(int id, int step); // the step that explained them is over

private:
    using Squares = std::vector<WeakPtr<Node>>;
    static void blink(Squares& squares, std::initializer_list<int> numbers, const char* light, int opacity);
    static void stopBlinking(Squares& squares);

    int m_actionIdx = 0;
    int m_step = 0;
    EM_GAME_TYPE m_gGameType = Ludo;
    EM_GAME_MODE m_gGameMode = AgainstComputer;
    int m_endGuideInMain = 0;
    int m_continueGame = 0;
    Squares m_safePlaceCells;
    Squares m_lockCells;
    Squares m_endPoint;
};
