#include "GameUI/Main/MainLayer.h"

#include "Data/UserSettings.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/OwnAccount.h"

// Who has reached level 2 knows the game.
void MainLayer::initGuideHand()
{
    GuideService::getInstance()->newGuideEnd();
    if (OwnAccount::getLevel() >= 2)
        GuideService::getInstance()->skipGuide();
}

// A tutorial that was begun and not finished ends here: the next game goes on without it.
void MainLayer::checkGuides()
{
    auto* guide = GuideService::getInstance();
    if (guide->checkGuide(ClassicGuide, 1)) {
        if (OwnAccount::getLevel() > 1) {
            constexpr int allSteps = 7;
            settings::save(settings::key("guide", ClassicGuide), allSteps);
            guide->guideEnd(ClassicGuide);
        }
        return;
    }
    if (!guide->isGuideEnd(ClassicGuide)) {
        guide->guideEnd(ClassicGuide);
        guide->setEndGuideInMain(1);
    } else if (!guide->isGuide(QuickGuide) && !guide->isGuideEnd(QuickGuide)) {
        guide->guideEnd(QuickGuide);
        guide->setEndGuideInMain(1);
        if (guide->getContinueGame())
            guide->showSelectRoom();
    }
}
