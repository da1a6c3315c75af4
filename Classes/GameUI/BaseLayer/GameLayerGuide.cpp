#include "GameUI/BaseLayer/GameLayer.h"

void GameLayer::throwEnd() { }

void GameLayer::showGuide() { }
