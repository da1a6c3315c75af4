/*
 * Sends a ring of short lines outwards from a point; each fades and removes itself after 0.3
 * seconds.
 */
#include "GameUI/Main/Sparks.h"

#include "draw/Sprite.h"

#include <numbers>

static constexpr int sparkTag = 4711;

void Sparks::fly(Node* place, Vec2 from) const
{
    constexpr int above = 10;
    constexpr float out = 0.2f, fading = 0.1f, way = 26;
    for (int i = 0; i < count; ++i) {
        const auto line = Sprite::create("Spark.png");
        if (!line)
            return;
        const float degrees = first + gap * float(i), angle = degrees * std::numbers::pi_v<float> / 180;
        // Degrees run clockwise from the top, so sine gives x and cosine y: 90 points right. The
        // default 12 lines go from 15 to 345 degrees.
        const Vec2 outwards{std::sin(angle), std::cos(angle)};
        line->setColor(color);
        line->setScale(size);
        line->setRotation(degrees);
        line->setPosition(from + outwards * radius);
        // The way shrinks with the size: 26 at full size, 13 at half.
        line->run(action::sequence(action::moveBy(out, outwards * (way * size)).eased("quadOut"),
            action::fadeOut(fading), action::removeSelf()));
        place->addChild(line, above, sparkTag);
    }
}

void Sparks::clear(Node* place)
{
    // All sparks share one tag and child finds one at a time, hence the loop.
    while (Node* line = place->child(sparkTag))
        line->removeFromParent();
}
