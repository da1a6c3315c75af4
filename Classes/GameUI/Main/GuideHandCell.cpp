#include "GameUI/Main/GuideHandCell.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/StringUtil.h"

static const LayoutLayerLoader<GuideHandCell> loader{"GuideHandCell"};

RefPtr<GuideHandCell> GuideHandCell::createInstance(int fingerType)
{
    auto hand = SceneFactory::getLayer<GuideHandCell>("GuideHandCell");
    if (hand)
        hand->playTimeline(StringUtil::getGString("TlGuidePointer%d", fingerType));
    return hand;
}
