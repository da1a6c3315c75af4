/*
 * Measures, shrinks, paints and draws text. A change that can alter the size goes through
 * remeasure, which lays the text out at once, while a new colour, outline or shadow only marks the
 * painted lines as outdated until the next draw paints them. Layouts count in parts of the
 * letters' size, so their numbers are multiplied by fontSize * shrunkBy to get units of the label.
 * DigitLabel keeps the handling of the text but measures and draws it as cells of one picture.
 */
#include "text/Label.h"

#include "draw/Frame.h"
#include "text/Fonts.h"
#include "text/TextPainter.h"

namespace engine {

static constexpr float hair = 0.99f; // a line may get a little wider than where it was broken

std::string Label::onOneLine(std::string text)
{
    // The pair comes first, so that "a\r\nb" gets one blank and not two.
    constexpr std::string_view breaks[] = {"\r\n", "\n", "\r", "\v", "\f", "\u0085", "\u2028", "\u2029"};
    for (const std::string_view sign : breaks)
        for (std::size_t at = 0; (at = text.find(sign, at)) != text.npos;)
            text.replace(at, sign.size(), " ");
    return text;
}

struct Label::Parts {
    std::string text;
    std::string font;
    float fontSize = 30;
    Color4 color;
    Align align = Align::Left;
    Size box;
    Size room;
    bool breaksAnywhere = false;
    bool evenLines = true;
    float letterSpacing = 0;
    float lineSpacing = 0;
    Outline outline;
    Shadow shadow;
    std::vector<TextRun> runs;

    std::shared_ptr<const TextLayout> layout;
    float shrunkBy = 1;

    // What was painted last, and the resolution that it was painted for.
    std::vector<PaintedLine> lines;
    bool painted = false;
    Vec2 resolution; // pixels for one unit of the label
    Vec2 lastResolution; // of the picture before
    Vec2 perUnit; // of the stage

    std::shared_ptr<const TextLayout> layOut(float wrapWidth, bool insideWords, bool isTrial = false) const
    {
        auto looks = runs;
        // Divided by the font size as set, so that the spacing shrinks along with the letters.
        if (letterSpacing != 0)
            looks.push_back({.end = unsigned(text.size()), .spacing = letterSpacing / fontSize});
        // With runs the breaks stay: a blank in place of several bytes would shift the text under
        // the byte offsets of the runs.
        const bool isOneLine = room.width > 0 && room.height <= 0 && box.width <= 0 && runs.empty();
        return TextLayout::of(isOneLine ? onOneLine(text) : text, fonts::family(font),
            {wrapWidth, insideWords, breaksAnywhere, evenLines && !breaksAnywhere && !isTrial}, looks);
    }
    // Line spacing is in units of the label and does not shrink with the letters. It lies only
    // between lines, so three lines count it twice.
    float heightOf(const TextLayout& layout, float size) const
    {
        return layout.height() * size + lineSpacing * float(layout.lines().size() - 1);
    }
    // Where each line begins and the lower edge of its letters, from the top.
    template <class Visit> void place(Size label, const Visit& visit) const
    {
        const float size = fontSize * shrunkBy;
        float bottom = label.height;
        for (const TextLayout::Line& line : layout->lines()) {
            // In a label 200 wide, a line of 120 leaves 80 free: centred it begins at 40, aligned
            // to the right at 80.
            const float free = label.width - line.width * size;
            bottom -= TextLayout::lineHeight * line.scale * size;
            visit(line, Vec2{align == Align::Left ? 0 : align == Align::Center ? free / 2 : free, bottom});
            bottom -= lineSpacing;
        }
    }
    float largestFitting(float wrapWidth, bool insideWords) const;
    bool fits(const TextLayout& layout, float size) const
    {
        // A room of 0 sets no limit in that direction; the small surplus allows for rounding.
        return (room.width <= 0 || layout.width() * size <= room.width + 0.01f)
            && (room.height <= 0 || heightOf(layout, size) <= room.height + 0.01f);
    }
    void shrink();
    void paint(Vec2 pixelsPerUnit, float labelWidth, float labelHeight);
};

Label::Label()
    : m_parts(std::make_unique<Parts>())
{
    setAnchor({0.5f, 0.5f});
}

Label::~Label() = default;

RefPtr<Label> Label::create(std::string_view text, float fontSize, std::string_view font)
{
    auto label = createObject<Label>();
    // Even an empty text is laid out here, so that the methods that read the layout find one.
    if (label)
        label->setText(text, font, fontSize);
    return label;
}

const std::string& Label::text() const { return m_parts->text; }
float Label::fontSize() const { return m_parts->fontSize; }
Color4 Label::textColor() const { return m_parts->color; }
Size Label::room() const { return m_parts->room; }
float Label::shrunkBy() const { return m_parts->shrunkBy; }

void Label::setText(std::string_view text) { setText(text, {}, 0); }

void Label::setText(std::string_view text, std::string_view font, float fontSize)
{
    Parts& parts = *m_parts;
    // Runs make the text count as changed, because setting a text also has to remove them.
    const bool same = text == parts.text && (font.empty() || font == parts.font)
        && (fontSize <= 0 || fontSize == parts.fontSize) && parts.runs.empty();
    if (same && parts.layout)
        return;
    parts.text = text;
    parts.runs.clear();
    if (!font.empty())
        parts.font = font;
    if (fontSize > 0)
        parts.fontSize = fontSize;
    remeasure();
}

// The room must be set beforehand: a room set later measures the text as it was cut here and
// brings nothing back.
void Label::setShortened(std::string_view text)
{
    constexpr float dots = 0.9f; // wide, in parts of the letters' size
    std::string line = onOneLine(std::string(text));
    setText(line);
    const Parts& parts = *m_parts;
    // At font size 30 the limit is 21.6. A room 216 wide holds 10 times that, which leaves 9.1 for
    // the text before the dots.
    const float smallest = std::max(21.0f, 0.72f * parts.fontSize);
    const float width = parts.room.width / smallest - dots;
    // In a line of both directions its end may lie within the room: then it takes some steps.
    while (parts.fontSize * parts.shrunkBy < smallest && parts.room.height <= 0) {
        const auto end = parts.layout->lines().front().endWithin(width);
        // Each round has to cut something off, or the loop would not end.
        if (!end || *end >= line.size())
            return;
        line.resize(*end);
        setText(line + "…");
    }
}

// The text is copied because setText takes a view and assigns to the very string that text()
// returns. Runs are dropped, as with any call that changes something there.
void Label::setFontSize(float size) { setText(std::string(text()), {}, size); }
void Label::setFont(std::string_view font) { setText(std::string(text()), font, 0); }

void Label::setRuns(std::vector<TextRun> runs)
{
    m_parts->runs = std::move(runs);
    remeasure();
}

void Label::setTextColor(Color4 color)
{
    if (color == m_parts->color)
        return;
    m_parts->color = color;
    m_parts->painted = false;
    changed();
}

void Label::setAlign(Align align)
{
    m_parts->align = align;
    remeasure();
}

void Label::setBox(Size box)
{
    m_parts->box = box;
    remeasure();
}

void Label::setBreaksAnywhere(bool breaks)
{
    m_parts->breaksAnywhere = breaks;
    remeasure();
}

void Label::setEvenLines(bool even)
{
    m_parts->evenLines = even;
    remeasure();
}

void Label::setLetterSpacing(float spacing)
{
    m_parts->letterSpacing = spacing;
    remeasure();
}

void Label::setLineSpacing(float spacing)
{
    m_parts->lineSpacing = spacing;
    remeasure();
}

void Label::setRoom(Size room)
{
    m_parts->room = room;
    remeasure();
}

void Label::setOutline(Outline outline)
{
    m_parts->outline = outline;
    m_parts->painted = false;
    changed();
}

void Label::setShadow(Shadow shadow)
{
    m_parts->shadow = shadow;
    m_parts->painted = false;
    changed();
}

void Label::remeasure()
{
    const Size size = measure();
    m_parts->painted = false;
    setSize(size);
    changed();
}

Size Label::measure()
{
    Parts& parts = *m_parts;
    // Must come first, since it renews the layout and shrunkBy that are read below.
    parts.shrink();
    const float size = parts.fontSize * parts.shrunkBy;
    return {parts.box.width > 0 ? parts.box.width : parts.layout->width() * size,
        parts.box.height > 0 ? parts.box.height : parts.heightOf(*parts.layout, size)};
}

void Label::Parts::shrink()
{
    shrunkBy = 1;
    // Without a box the text wraps only in a room that has a height; a room without one leaves the
    // lines as they are.
    const float wrapWidth = box.width > 0 ? box.width : room.height > 0 ? room.width : 0;
    if (wrapWidth <= 0) { // the lines are fixed: one look tells how much smaller they must be
        layout = layOut(0, true);
        const float width = layout->width() * fontSize, height = heightOf(*layout, fontSize);
        if (room.width > 0 && width > room.width)
            shrunkBy = room.width / width;
        if (room.height > 0 && height * shrunkBy > room.height)
            shrunkBy = room.height / height;
        return;
    }
    const bool mayShrink = room.width > 0 || room.height > 0;
    // Where the text may shrink, words stay whole at first; otherwise a word too long for the line
    // may be broken right away.
    layout = layOut(wrapWidth / fontSize, !mayShrink);
    if (!mayShrink || fits(*layout, fontSize))
        return;
    shrunkBy = largestFitting(wrapWidth, false);
    // Size 30 at 0.5 gives 15, which is below 16, so a second search lets words break and may
    // arrive at larger letters.
    const bool breaksWords = fontSize * shrunkBy < legible;
    if (breaksWords)
        shrunkBy = largestFitting(wrapWidth, true);
    // Takes the same slightly narrowed width as the trials, so that the lines break at the size
    // found as they did there.
    layout = layOut(hair * wrapWidth / (fontSize * shrunkBy), breaksWords);
}

// Smaller letters break into other lines: halves the way to the largest size that fits.
float Label::Parts::largestFitting(float wrapWidth, bool insideWords) const
{
    constexpr float smallest = 0.1f;
    // The answer is kept between these two. If sizes up to 0.7 fit, the steps try 0.55, 0.775,
    // 0.6625, 0.719, 0.691 and 0.705, and 0.691 is returned. When no trial fits, the result is
    // 0.1, which itself is not tried.
    float fitting = smallest, tooLarge = 1;
    for (int step = 0; step < 6; ++step) {
        const float middle = (fitting + tooLarge) / 2;
        const auto layout = layOut(hair * wrapWidth / (fontSize * middle), insideWords, true);
        (fits(*layout, fontSize * middle) ? fitting : tooLarge) = middle;
    }
    return fitting;
}

void Label::Parts::paint(Vec2 pixelsPerUnit, float labelWidth, float labelHeight)
{
    lines.clear(); // first, so that the new lines can take their places
    const TextPaint paint{fontSize * shrunkBy, color, outline, shadow, pixelsPerUnit};
    place({labelWidth, labelHeight}, [&](const TextLayout::Line& line, Vec2 start) {
        // The start given by place is the lower edge of the line, but painting begins at the
        // baseline.
        start.y += TextLayout::baseline * line.scale * paint.fontSize;
        if (auto painted = paintLine(line, paint, start))
            lines.push_back(std::move(*painted));
    });
    resolution = pixelsPerUnit;
    painted = true;
}

std::optional<unsigned> Label::letterAt(Vec2 point) const
{
    std::optional<unsigned> found;
    const float fontSize = m_parts->fontSize * m_parts->shrunkBy;
    m_parts->place(size(), [&](const TextLayout::Line& line, Vec2 start) {
        const float height = TextLayout::lineHeight * line.scale * fontSize;
        // A point in the gap that line spacing leaves between two lines belongs to neither and
        // finds nothing.
        if (point.y >= start.y && point.y < start.y + height)
            found = line.letterAt((point.x - start.x) / fontSize);
    });
    return found;
}

Vec2 Label::endOfText() const
{
    Vec2 end;
    const float fontSize = m_parts->fontSize * m_parts->shrunkBy;
    m_parts->place(size(), [&](const TextLayout::Line& line, Vec2 start) {
        // Each line overwrites the result of the one above, so the last one stays.
        end = start + Vec2{line.width, 0.1f * line.scale} * fontSize;
    });
    return end;
}

void Label::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    Parts& parts = *m_parts;
    if (parts.text.empty() || opacity <= 0)
        return;
    Transform t = stageTransform;
    const Vec2 perUnit = renderer.pixelsPerUnit();
    // The lengths of the two transformed axes give the scale even when the label is turned.
    const Vec2 resolution{std::hypot(t.a, t.b) * perUnit.x, std::hypot(t.c, t.d) * perUnit.y};
    const auto same = [](Vec2 a, Vec2 b) { return a.distance(b) < 0.001f * (a.x + a.y); };
    if (!parts.painted || perUnit != parts.perUnit) {
        // A label that is just growing from nothing is painted for its final size.
        const bool small = resolution.x < perUnit.x * 0.7f || resolution.y < perUnit.y * 0.7f;
        parts.paint(small ? perUnit : resolution, size().width, size().height);
    } else if (!same(resolution, parts.resolution)) {
        // While the scale keeps moving, the old picture is stretched and changed() is called,
        // because it takes a further draw with an equal resolution to see that the label has come
        // to rest.
        if (same(resolution, parts.lastResolution)) // it has come to rest at another size
            parts.paint(resolution, size().width, size().height);
        else
            changed();
    }
    parts.lastResolution = resolution;
    parts.perUnit = perUnit;

    if (t.b == 0 && t.c == 0) { // upright letters lie on whole pixels
        // With 2 pixels for a unit, 10.3 becomes 10.5.
        t.tx = std::round(t.tx * perUnit.x) / perUnit.x;
        t.ty = std::round(t.ty * perUnit.y) / perUnit.y;
    }
    const Color4 tint = premultiplied(color(), opacity);
    for (const PaintedLine& line : parts.lines)
        renderer.picture(
            line.picture.texture(), line.picture.area(), line.place, t, tint, Blend::Normal, isGray());
}

RefPtr<DigitLabel> DigitLabel::create(std::string_view pictureFile, Size cell, char first)
{
    auto picture = Frame::load(pictureFile);
    auto label = picture ? createObject<DigitLabel>() : RefPtr<DigitLabel>();
    if (label) {
        label->m_picture = picture;
        label->m_cell = cell;
        label->m_first = first;
        // Only now, as measuring needs the cell.
        label->remeasure();
    }
    return label;
}

// One cell for each byte of the text, in step with draw.
Size DigitLabel::measure() { return {m_cell.width * float(text().size()), m_cell.height}; }

void DigitLabel::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    // Rounded, so that a picture 302 wide with cells of 30 has 10 columns. With '0' as the first
    // sign, '3' then takes the part from 0.3 to 0.4 of the width.
    const float columns = std::max(1.0f, std::round(m_picture->size().width / m_cell.width));
    const float width = 1 / columns;
    const Color4 tint = premultiplied(color(), opacity);
    Rect place{{}, m_cell};
    for (const char letter : text()) {
        const int column = letter - m_first;
        if (column >= 0 && float(column) < columns)
            renderer.picture(*m_picture->texture(), {float(column) * width, 0, float(column + 1) * width, 1},
                place, stageTransform, tint, Blend::Normal, isGray());
        // A sign that has no column still moves on by a cell and so leaves a gap.
        place.origin.x += m_cell.width;
    }
}

} // namespace engine
