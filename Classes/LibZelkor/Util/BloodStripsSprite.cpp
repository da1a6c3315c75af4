/*
 * Stacks two stretched pictures on a frame and shows a share by their widths. Each change of size
 * fills both again, so the progress has to be set after the size.
 */
#include "LibZelkor/Util/BloodStripsSprite.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "stage/ActionStep.h"

RefPtr<BloodStripsSprite> BloodStripsSprite::create()
{
    auto bar = createObject<BloodStripsSprite>();
    const auto pictureOf = [](const char* key) { return GMConfigData::getLanguageByKey(key); };
    if (!bar->setFrame(pictureOf("bloodStrips1")))
        return {};
    bar->m_trailing = NineSlice::create(pictureOf("bloodStrips2"));
    bar->m_front = NineSlice::create(pictureOf("bloodStrips3"));
    for (const auto& part : {bar->m_trailing, bar->m_front})
        if (part) {
            // Anchored at the corner, a part keeps its left edge while its width changes.
            part->setAnchor({0, 0});
            bar->addChild(part);
        }
    bar->resetScale();
    return bar;
}

void BloodStripsSprite::setSize(Size size)
{
    NineSlice::setSize(size);
    resetScale();
}

void BloodStripsSprite::setProgressTimer(float total, float current)
{
    // Of 200 wide, 30 out of 120 gives 50. A negative rest or a total of 0 gives an empty bar.
    const float width = total > 0 ? size().width * std::max(current, 0.0f) / total : 0;
    if (m_front)
        m_front->setSize({width, size().height});
    if (!m_trailing)
        return;
    // The new run starts from the width the bar has just then, so quick changes follow on without
    // a jump.
    m_trailing->stopAllActions();
    m_trailing->run(action::tween(
        0.5f, [](Node& bar) { return bar.size().width; },
        [width](Node& bar, float from, float fraction) {
            bar.setSize({action::between(from, width, fraction), bar.size().height});
        }));
}

void BloodStripsSprite::resetScale()
{
    for (const auto& part : {m_trailing, m_front})
        if (part) {
            part->stopAllActions();
            part->setSize(size());
        }
}
