#include "Service/Game/GuideService.h"

#include "Data/GuideInfo.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"

using settings::key;

// The progress that says that a tutorial is over.
static constexpr int classicFinished = 10, quickFinished = 5;

static constexpr const char* firstGameExplained = "guide_hande_show";
static constexpr const char* firstOnlineGameExplained = "guide_hande_show_onLine";

GuideService* GuideService::getInstance()
{
    static RefPtr<GuideService> service(new GuideService);
    return service;
}

// --- Steps

bool GuideService::checkGuide(int id, int step) { return settings::number(key("guide", id)) < step; }

void GuideService::showGuide(int id, int step, std::function<void()> onDone)
{
    settings::save(key("guide", id), step);
    if (id == QuickGuide) // has a page of its own in the help
        return settings::save("first_quick", 1);
    if (GuideInfo* row = getGuideInfo(id, step))
        screens::guide(row, std::move(onDone));
}

GuideInfo* GuideService::getGuideInfo(int id, int step)
{
    for (GuideInfo* row : FileDataManager::getInstance()->getInfoList<GuideInfo>())
        if (row->getActionIdx() == id && row->getStep() == step)
            return row;
    return nullptr;
}

void GuideService::setCurrentStep(int id, int step)
{
    m_actionIdx = id;
    m_step = step;
}

void GuideService::removeGuideUI()
{
    if (auto* dialog = screens::guide.shown())
        SceneManager::getInstance()->removeCurrentView(dialog, false);
}

// --- What the player has behind him

// The home screen says so with each account record that comes: only news is worth a file.
static void mark(const std::string& name, int value)
{
    if (settings::number(name) != value)
        settings::save(name, value);
}

bool GuideService::isGuide(int id) { return settings::number(key("guide", id)) == 0; }

bool GuideService::isGuide()
{
    return isGuide(ClassicGuide)
        || (isGuide(QuickGuide) && GameService::getInstance()->getPlayMode() != Classic);
}

bool GuideService::isGuideEnd(int id) { return settings::number(key("guideEnd", id)); }
void GuideService::guideEnd(int id) { mark(key("guideEnd", id), 1); }
bool GuideService::isOldGuideEnd() { return settings::number(firstGameExplained); }
void GuideService::oldGuideEnd() { mark(firstGameExplained, 1); }
bool GuideService::isNewGuideEnd() { return settings::number(firstOnlineGameExplained); }
void GuideService::newGuideEnd() { mark(firstOnlineGameExplained, 1); }

void GuideService::skipGuide()
{
    guideEnd(ClassicGuide);
    mark(key("guide", ClassicGuide), classicFinished);
    oldGuideEnd();
}

bool GuideService::quicOldUser()
{
    if (!settings::number("firstInQuick"))
        return false;
    mark(key("guide", QuickGuide), quickFinished);
    guideEnd(QuickGuide);
    return true;
}

bool GuideService::openGuide()
{
    if (!GMConfigData::getIntForKey("isDebugGuide"))
        return true;
    skipGuide();
    mark(key("guide", QuickGuide), quickFinished);
    guideEnd(QuickGuide);
    return false;
}
