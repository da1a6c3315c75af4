#include "GameUI/BaseLayer/GameLayer.h"

#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Screens.h"

// The first lesson: the player touches what the hand points at, and the dice falls as the lesson needs it.
// Its steps 3 and 5 follow a throw, 4 and 6 a move.
static GuideService& guide() { return *GuideService::getInstance(); }

void GameLayer::initGuide()
{
    observe(this, messages::guideEnd, &GameLayer::endGuide);
    observe(this, messages::onlineGameStart, [this] {
        if (m_gameType == Ludo && isOnline())
            once("guide4", 0.5f, [this] {
                constexpr int opposite = 3; // there it points
                if (!GameService::getInstance()->getIsEnd() && at(m_infoButtons, opposite)->isShown()
                    && guide().checkGuide(OnlineGuide, 1))
                    guide().showGuide(OnlineGuide, 1);
            });
    });
    if (m_gameType == Ludo && m_gameMode == AgainstComputer)
        once("initGuide", 0.2f, [this] { startGuide(); });
}

void GameLayer::startGuide()
{
    if (!GameService::getInstance()->isQuick())
        return teachFirstThrow();
    if (!guide().checkGuide(QuickGuide, 1))
        return;
    guide().showGuide(QuickGuide, 1);
    screens::quickRules(Basics);
}

// Whoever has thrown before the lesson could say so goes on with the first six.
void GameLayer::teachFirstThrow()
{
    constexpr int firstThrow = 2;
    if (GameService::getInstance()->awaitsThrow())
        return teach(firstThrow, 6);
    if (!guide().checkGuide(ClassicGuide, firstThrow))
        return;
    settings::save(settings::key("guide", ClassicGuide), firstThrow);
    guide().setCurrentStep(ClassicGuide, firstThrow);
}

// Shows that step unless the player knows it; its end throws the dice.
void GameLayer::teach(int step, int point)
{
    if (!guide().checkGuide(ClassicGuide, step))
        return;
    guide().showGuide(ClassicGuide, step, [this, point] {
        if (point)
            testPoint(point);
    });
}

// Where the lesson has not thrown itself, it waits for luck to give the player a six.
void GameLayer::throwEnd()
{
    const auto* game = GameService::getInstance();
    if (guide().getActionIdx() != ClassicGuide || game->getCurPoint() != 6
        || game->isComputer(game->getCurPlayerIndex()))
        return;
    if (guide().getStep() == 2)
        teach(3);
    else if (guide().getStep() == 4)
        teach(5);
}

void GameLayer::showGuide()
{
    if (guide().getActionIdx() != ClassicGuide)
        return;
    if (guide().getStep() == 3)
        teach(4, 6);
    else if (guide().getStep() == 5)
        teach(6, 5);
}

// On the scene: this screen goes meanwhile.
void GameLayer::endGuide(int what)
{
    constexpr int playAgain = 2;
    Stage::get().scene()->once("GuideEnd", 0.2f, [what] {
        guide().skipGuide();
        if (what == playAgain)
            guide().startGame();
        else
            screens::home();
    });
}
