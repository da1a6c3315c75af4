#pragma once

#include "text/Label.h"
#include "text/TextAtlas.h"
#include "text/TextLayout.h"

namespace engine {

// How the letters of a label are painted.
struct TextPaint {
    float fontSize;
    Color4 color;
    Label::Outline outline;
    Label::Shadow shadow;
    Vec2 pixelsPerUnit;
};

// One painted line: a picture, and where it lies from the start of the line's baseline.
struct PaintedLine {
    TextPicture picture;
    Rect place;
};

// Empty when there is nothing to see in the line.
std::optional<PaintedLine> paintLine(
    const TextLayout::Line& line, const TextPaint& paint, Vec2 baselineStart);

} // namespace engine
