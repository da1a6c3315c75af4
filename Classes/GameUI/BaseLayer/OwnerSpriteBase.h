#pragma once

#include "LibZelkor/ObjectBase/SpriteBase.h"
#include "skeleton/Armature.h"

#include <string>

// What pawns and effects share: a skeletal animation that comes from a pool and goes back to it.
class OwnerSpriteBase : public SpriteBase {
public:
    // The pool's name for it: class and table row.
    const std::string& getClassName() const { return m_className; }
    int getId() const { return m_id; } // the table row
    Armature* getArmatureDisplay() const { return m_armature; }

    virtual void resetState(); // handed out again
    virtual void toDestroy(); // back to the pool, off the stage

protected:
    // `skeleton` names the pair of files; their armature bears the same name. False when it is missing.
    bool init(const std::string& className, int id, const std::string& skeleton);
    void playAnimation(const std::string& name); // always restarts

private:
    std::string m_className;
    int m_id = 0;
    RefPtr<Armature> m_armature;
};
