/*
 * Builds a sprite around an armature and takes it through its life in a pool. init must succeed
 * first, since resetState and toDestroy put the armature on the clock and take it off again.
 */
#include "GameUI/BaseLayer/OwnerSpriteBase.h"

#include "LibZelkor/Factory/LoadingResHelper.h"
#include "LibZelkor/Factory/MyPoolManager.h"
#include "LibZelkor/Factory/SpriteFactory.h"

bool OwnerSpriteBase::init(const std::string& className, int id, const std::string& skeleton)
{
    m_className = className;
    m_id = id;
    if (!SpriteBase::init() || !LoadingResHelper::getInstance()->loadBonesAtlasData(skeleton))
        return false;
    // Keeps what follows the last slash: "a/b" gives "b". Without a slash, npos + 1 wraps to 0 and
    // the whole name is used.
    m_armature = SpriteFactory::getInstance()->buildArmature(skeleton.substr(skeleton.rfind('/') + 1));
    if (!m_armature)
        return false;
    addChild(m_armature, 100);
    return true;
}

void OwnerSpriteBase::resetState()
{
    setVisible(true);
    setOpacity(255);
    setScale(1);
    setRotation(0);
    setTag(noTag);
    SpriteFactory::getInstance()->addArmatureToClock(m_armature);
}

void OwnerSpriteBase::toDestroy()
{
    // Keeps the object alive through the method, whichever call lets go of it.
    const RefPtr<Node> alive(this);
    SpriteFactory::getInstance()->removeArmatureToClock(m_armature);
    MyPoolManager::getInstance()->pushObjcetToPool(m_className, this);
    removeFromParent();
}

void OwnerSpriteBase::playAnimation(const std::string& name) { m_armature->play(name); }
