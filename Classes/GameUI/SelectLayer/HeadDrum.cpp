/*
 * Rolls pictures through a square window using just two sprites, which trade places at each push.
 * The layout has to be loaded before the first push, since layoutLoaded creates them.
 */
#include "GameUI/SelectLayer/HeadDrum.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "draw/ClipNode.h"
#include "draw/ColorLayer.h"

static const LayoutLayerLoader<HeadDrum> loader{"HeadDrum"};

static constexpr float height = 100;

void HeadDrum::layoutLoaded()
{
    const auto window = ColorLayer::create(Color4(255, 255, 255, 255), {height, height});
    window->setPosition(-height / 2, -height / 2);
    const auto clip = ClipNode::create(window);
    for (auto& head : m_heads) {
        head = Sprite::create("AvatarHead_Default.png");
        clip->addChild(head);
    }
    clip->addChild(Sprite::create("Search_Drum.png"));
    addChild(clip);
}

void HeadDrum::push(const std::string& picture, float seconds)
{
    // The head in view becomes the outgoing one, and the sprite that had left is reused for the
    // newcomer.
    std::swap(m_heads[0], m_heads[1]);
    m_heads[0]->setFrame(picture);
    for (std::size_t i = 0; i < m_heads.size(); ++i) {
        // With a height of 100 the new head moves from 100 to 0 and the old one from 0 to -100.
        // Both are put at their start, so a push during a roll begins cleanly.
        const float from = height * (1 - float(i));
        m_heads[i]->stopAllActions();
        m_heads[i]->setPosition(0, from);
        m_heads[i]->run(action::moveTo(seconds, {0, from - height}));
    }
}
