/*
 * Shows the steps of the tutorials and saves how far each has come. A step is looked up by
 * tutorial and number among the loaded rows and then handed to the guide dialog.
 */
#include "Service/Game/GuideService.h"

#include "Data/GuideInfo.h"
#include "Data/UserSettings.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/Screens.h"

using settings::key;

GuideService* GuideService::getInstance()
{
    // Created at the first call; the static reference keeps it alive from then on.
    static RefPtr<GuideService> service(new GuideService);
    return service;
}

// --- Steps

void GuideService::showGuide(int id, int step, std::function<void()> onDone)
{
    // Saved before the lookup, so the progress stands even when no row exists for the step.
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
    // Without a dialog on the screen there is nothing to remove.
    if (auto* dialog = screens::guide.shown())
        SceneManager::getInstance()->removeCurrentView(dialog, false);
}
