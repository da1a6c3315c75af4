/*
 * Dresses a head in the frame that a trim id names. setTrimCell splits the id into its parts, then
 * sets the picture, at most one badge and the light around it. A cell can be given another id at
 * any time, since badges and lights of the former one are cleared first.
 */
#include "GameUI/Main/Trim/TrimCell.h"

#include "Data/Texts.h"
#include "Data/TrimsInfo.h"
#include "GameUI/BaseLayer/EffectSprite.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/OwnAccount.h"
#include "draw/Particles.h"
#include "draw/Sprite.h"

static constexpr int effectTag = 100, shineTag = 101;

void TrimCell::bind(LayoutBinder& layout)
{
    layout.member("headNode", m_headNode);
    layout.member("profileTrimSprite", m_picture);
    layout.member("trimEffectDisplayNode", m_lightNode);
    layout.member("starSprite", m_stars);
    layout.member("achievNumSprite", m_achievement);
    layout.member("dateSprite", m_date);
    layout.member("zodiacSprite", m_zodiac);
}

// A picture that the sheet lacks leaves the old one.
static void setFrame(Sprite* sprite, const std::string& name)
{
    if (Frame* frame = frames::find(name))
        sprite->setFrame(frame);
}

void TrimCell::setTrimCell(int trimId)
{
    // An id of 0 stands for no choice and gets the plain frame.
    if (!trimId)
        trimId = TrimsInfo::plain;
    // The digits are kind, two for the group and two for the number: 21507 is kind 2, group 15,
    // number 7, and so gets the badge "Achiev_7.png".
    const int kind = trimId / 10000, group = trimId % 10000 / 100, number = trimId % 100;
    const std::string picture = StringUtil::getGString("HeadProt_%d.png", trimId);
    setFrame(m_picture, picture);
    showBadge(kind, group, number);
    showLight(kind, trimId, picture);
}

void TrimCell::showBadge(int kind, int group, int number)
{
    Sprite* badge = nullptr;
    const char* pictures = "";
    if (kind == 2 && group == 1)
        badge = m_date, pictures = "Date_%d.png";
    else if (kind == 2 && group >= 2 && group <= 14)
        badge = m_stars, pictures = "start_%d.png";
    else if (kind == 2 && group == 15)
        badge = m_achievement, pictures = "Achiev_%d.png";
    else if (kind == 4 && number >= 3 && number <= 14)
        badge = m_zodiac, pictures = "Zodiac_%d.png";
    // Hides the badge of an earlier trim as well. With no badge chosen, all four go.
    for (Sprite* other : {m_stars, m_achievement, m_date, m_zodiac})
        other->setVisible(other == badge);
    if (badge)
        setFrame(badge, Texts::fillIn(pictures, number));
}

void TrimCell::showLight(int kind, int trimId, const std::string& picture)
{
    // The effect is told to end before its node is taken from the parent, while it can still be
    // found by its tag.
    if (auto* effect = m_lightNode->child<EffectSprite>(effectTag))
        effect->toDestroy();
    m_lightNode->removeAllChildren();
    // The shine of a plain frame hangs on the head node, not on the light node, so emptying that
    // one does not remove it.
    m_headNode->removeChildByTag(shineTag);

    constexpr int firstOfChristmas = 30023, lastOfChristmas = 30026;
    if (kind == 1) { // the plain frames: they shine once the player has got somewhere
        // The shine effect is given the picture's name in place of this sprite. Below level 2
        // neither is there, and the head has no frame.
        m_picture->setVisible(false);
        if (OwnAccount::getLevel() >= 2)
            UIUtil::setFlashEffect(m_headNode, picture, "images/txk_1_1.png", shineTag,
                trimId == TrimsInfo::plain ? 40 : 140); // paper is nearly white already
    } else if (kind >= 2 && kind <= 4) {
        m_picture->setVisible(true);
        // These four ids of kind 3 get falling snow instead of the effect of their kind.
        if (trimId >= firstOfChristmas && trimId <= lastOfChristmas) {
            if (const auto snow = Particles::create("armature/activity/txk_shengdan.plist"))
                m_lightNode->addChild(snow, 0, shineTag);
        } else if (const auto effect = EffectSprite::create(1000 + kind)) {
            m_lightNode->addChild(effect, 1000, effectTag);
            effect->playAnimationByType(1);
        }
    }
}
