/*
 * Plays the timeline of its finger type: 2 plays TlGuidePointer2.
 */
#include "GameUI/Main/GuideHandCell.h"

#include "LibZelkor/Util/StringUtil.h"

void GuideHandCell::onCreated(int fingerType)
{
    playTimeline(StringUtil::getGString("TlGuidePointer%d", fingerType));
}
