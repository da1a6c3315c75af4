#pragma once

#include "draw/Sprite.h"

namespace engine {

// Shows a part of a sprite's picture, also when that sprite is hidden or has left its parent.
class ProgressNode : public Node {
public:
    enum class Kind { Radial, Bar };

    static RefPtr<ProgressNode> create(RefPtr<Sprite> sprite);

    Sprite* sprite() const { return m_sprite; }
    void setSprite(RefPtr<Sprite> sprite);
    float percent() const { return m_percent; }
    void setPercent(float percent); // kept in 0 to 100
    void setKind(Kind kind); // radial: a sector from the top, clockwise
    void setReversed(bool reversed);
    // On each axis the shown part is e = 1 - rate + rate x percent / 100 of the length, starting at midpoint
    // x (1 - e).
    void setMidpoint(Vec2 midpoint);
    void setChangeRate(Vec2 rate);

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    RefPtr<Sprite> m_sprite;
    Kind m_kind = Kind::Radial;
    float m_percent = 0;
    Vec2 m_midpoint{0.5f, 0.5f};
    Vec2 m_changeRate{1, 1};
    bool m_reversed = false;
};

} // namespace engine
