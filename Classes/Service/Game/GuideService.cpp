#include "Service/Game/GuideService.h"

GuideService* GuideService::getInstance()
{
    static RefPtr<GuideService> service(new GuideService);
    return service;
}

void GuideService::showGuide(int, int, std::function<void()>) { }
bool GuideService::checkGuide(int, int) { return false; }
bool GuideService::isGuide(int) { return false; }
bool GuideService::isGuide() { return false; }
bool GuideService::isGuideEnd(int) { return true; }
void GuideService::guideEnd(int) { }
void GuideService::skipGuide() { }
void GuideService::newGuideEnd() { }
bool GuideService::openGuide() { return false; }
