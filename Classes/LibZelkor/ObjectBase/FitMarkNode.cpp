/*
 * Scales the node on loading: a frame 1500 high over a design of 750 gives 2.
 */
#include "LibZelkor/ObjectBase/FitMarkNode.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "stage/Stage.h"

static const LayoutLayerLoader<FitMarkNode> loader{"FitMarkNode"};

void FitMarkNode::onNodeLoaded()
{
    setScale(Stage::get().frameSize().height / Stage::get().designSize().height);
}
