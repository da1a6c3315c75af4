#pragma once

#include "LibZelkor/Engine.h"
#include "Service/Game/GameTypes.h"
#include "base/Ref.h"

#include <functional>

// Which tutorials the player has seen, and the steps of the running one.
class GuideService : public Ref {
public:
    static GuideService* getInstance();

    void showGuide(int id, int step, std::function<void()> onDone = {});
    bool checkGuide(int id, int step); // the step has not been shown yet
    bool isGuide(int id); // the tutorial has not started
    bool isGuide(); // a tutorial is still pending
    bool isGuideEnd(int id);
    void guideEnd(int id);
    void skipGuide(); // ends the first tutorial
    void newGuideEnd(); // ends the online one
    int getContinueGame() { return 0; } // not 0: the next game is the tutorial's, in its own mode
    EM_GAME_MODE getGGameMode() { return AgainstComputer; }
    bool openGuide(); // false when the configuration switches tutorials off
};
