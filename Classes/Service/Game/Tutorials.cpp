/*
 * Keeps the player's tutorial progress in the settings, as numbers under names. Each tutorial has
 * two independent entries, the step reached under "guide" and an end flag under "guideEnd", so
 * ending one for good means writing both. Two further flags cover the first game and the first
 * online game.
 */
#include "Service/Game/Tutorials.h"

#include "Data/CurrentGame.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Util/GMConfigData.h"

using settings::key;

// The progress that says that a tutorial is over.
static constexpr int classicFinished = 10, quickFinished = 5;

static constexpr const char* firstGameExplained = "guide_hande_show";
static constexpr const char* firstOnlineGameExplained = "guide_hande_show_onLine";

// With 4 stored, step 5 is still to come and step 4 is not.
bool Tutorials::checkGuide(int id, int step) { return settings::number(key("guide", id)) < step; }

// The home screen says so with each account record that comes: only news is worth a file.
static void mark(const std::string& name, int value)
{
    if (settings::number(name) != value)
        settings::save(name, value);
}

bool Tutorials::isGuide(int id) { return settings::number(key("guide", id)) == 0; }

// The classic tutorial counts under any rules, the quick one just when the current game is not
// played by the classic rules.
bool Tutorials::isGuide()
{
    return isGuide(ClassicGuide) || (isGuide(QuickGuide) && currentGame.rules != Classic);
}

bool Tutorials::isGuideEnd(int id) { return settings::number(key("guideEnd", id)); }
void Tutorials::guideEnd(int id) { mark(key("guideEnd", id), 1); }
bool Tutorials::isOldGuideEnd() { return settings::number(firstGameExplained); }
void Tutorials::oldGuideEnd() { mark(firstGameExplained, 1); }
bool Tutorials::isNewGuideEnd() { return settings::number(firstOnlineGameExplained); }
void Tutorials::newGuideEnd() { mark(firstOnlineGameExplained, 1); }

void Tutorials::skipGuide()
{
    guideEnd(ClassicGuide);
    // The end flag alone would not do: isGuide looks at the step and would still call the tutorial
    // pending.
    mark(key("guide", ClassicGuide), classicFinished);
    oldGuideEnd();
}

bool Tutorials::quicOldUser()
{
    if (!settings::number("firstInQuick"))
        return false;
    mark(key("guide", QuickGuide), quickFinished);
    guideEnd(QuickGuide);
    return true;
}

// The marks are saved, so the tutorials stay finished even if the configuration is switched back
// later.
bool Tutorials::openGuide()
{
    if (!GMConfigData::getIntForKey("isDebugGuide"))
        return true;
    skipGuide();
    mark(key("guide", QuickGuide), quickFinished);
    guideEnd(QuickGuide);
    return false;
}
