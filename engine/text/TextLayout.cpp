/*
 * Shapes texts with Pango at a font size of 64, breaks them into lines and stores the measures
 * divided down to a font size of 1. `TextLayout::of` is the way in: a plain text is looked up
 * among the known layouts and shaped only if it is not there, while a text with runs is shaped
 * each time. The constructor does the work, with one Pango context that the layouts share.
 * `forgetFonts` empties the known layouts, so that later requests are shaped anew.
 */
#include "text/TextLayout.h"

#include "text/EvenLines.h"
#include "text/Fonts.h"

#include <pango/pangofc-fontmap.h>
#include <unordered_map>

namespace engine {

namespace {
// Texts that are shown, and some that were: screens come back.
class Known {
public:
    // Gives a place that may still be empty, for the caller to fill. When the limit is reached,
    // layouts that nobody outside holds are dropped and the limit is set to twice what stayed, so
    // that many texts in use do not cause a search at every call: 700 left make it 1400, 300 left
    // make it 1000.
    std::shared_ptr<const TextLayout>& operator[](std::string key)
    {
        if (m_layouts.size() >= m_most) {
            std::erase_if(m_layouts, [](const auto& item) { return item.second.use_count() == 1; });
            m_most = std::max(least, m_layouts.size() * 2);
        }
        return m_layouts[std::move(key)];
    }
    void clear() { m_layouts.clear(); }

private:
    static constexpr std::size_t least = 1000;
    std::unordered_map<std::string, std::shared_ptr<const TextLayout>> m_layouts;
    std::size_t m_most = least;
};

Known& known()
{
    static Known known;
    return known;
}

PangoContext* context()
{
    static PangoContext* context = [] {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        // Without hints a text is as wide at every size, so that it can be scaled.
        cairo_font_options_t* options = cairo_font_options_create();
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        pango_cairo_context_set_font_options(made, options);
        cairo_font_options_destroy(options);
        pango_context_set_round_glyph_positions(made, FALSE);

        PangoFontDescription* font = pango_font_description_new();
        pango_font_description_set_absolute_size(font, TextLayout::unit * PANGO_SCALE);
        pango_font_description_set_weight(font, PANGO_WEIGHT_ULTRABOLD);
        pango_context_set_font_description(made, font);
        pango_font_description_free(font);
        return made;
    }();
    return context;
}

// Pango counts bytes too, with the end excluded. The list owns the attribute from here on.
void add(PangoAttrList* list, const TextRun& run, PangoAttribute* attribute)
{
    attribute->start_index = run.begin;
    attribute->end_index = run.end;
    pango_attr_list_insert(list, attribute);
}

PangoAttrList* attributesOf(const std::vector<TextRun>& runs)
{
    PangoAttrList* list = pango_attr_list_new();
    for (const TextRun& run : runs) {
        // Eight bits become sixteen: 255 * 257 = 65535.
        if (run.color)
            add(list, run,
                pango_attr_foreground_new(
                    guint16(run.color->r * 257), guint16(run.color->g * 257), guint16(run.color->b * 257)));
        if (run.scale != 1)
            add(list, run, pango_attr_scale_new(run.scale));
        if (run.spacing != 0)
            add(list, run, pango_attr_letter_spacing_new(int(run.spacing * TextLayout::unit * PANGO_SCALE)));
        if (!run.family.empty())
            add(list, run, pango_attr_family_new(run.family.c_str()));
        // Normal text is ultrabold already, so bold has to be heavier still.
        if (run.bold)
            add(list, run, pango_attr_weight_new(PANGO_WEIGHT_HEAVY));
        if (run.italic)
            add(list, run, pango_attr_style_new(PANGO_STYLE_ITALIC));
        if (run.underlined)
            add(list, run, pango_attr_underline_new(PANGO_UNDERLINE_SINGLE));
    }
    return list;
}
} // namespace

std::shared_ptr<const TextLayout> TextLayout::of(
    const std::string& text, const std::string& family, Wrap wrap, const std::vector<TextRun>& runs)
{
    fonts::finishReading();
    if (!runs.empty())
        return std::make_shared<TextLayout>(text, family, wrap, runs);
    // What shapes a plain text is in the key. Family "Sans", width 12.5 and the default wrapping
    // give "Sans", a line break, "12.500000+ " and then the text.
    std::string key = family + '\n' + std::to_string(wrap.width)
        + (wrap.anywhere           ? "*"
                : wrap.insideWords ? "+"
                                   : "-")
        + (wrap.even ? "=" : " ") + text;
    auto& layout = known()[std::move(key)];
    if (!layout)
        layout = std::make_shared<TextLayout>(text, family, wrap, runs);
    return layout;
}

void TextLayout::forgetFonts()
{
    known().clear();
    pango_fc_font_map_config_changed(PANGO_FC_FONT_MAP(pango_cairo_font_map_get_default()));
}

TextLayout::TextLayout(
    const std::string& text, const std::string& family, Wrap wrap, const std::vector<TextRun>& runs)
    : m_layout(pango_layout_new(context()))
{
    PangoFontDescription* font = pango_font_description_copy(pango_context_get_font_description(context()));
    pango_font_description_set_family(font, family.c_str());
    pango_layout_set_font_description(m_layout, font);
    pango_font_description_free(font);

    // What comes from outside may be broken; Pango wants it whole.
    char* valid = g_utf8_make_valid(text.data(), gssize(text.size()));
    pango_layout_set_text(m_layout, valid, -1);
    g_free(valid);
    PangoAttrList* attributes = attributesOf(runs);
    pango_attr_list_insert(attributes, pango_attr_insert_hyphens_new(FALSE)); // only what was written
    pango_layout_set_attributes(m_layout, attributes);
    pango_attr_list_unref(attributes);
    if (wrap.width > 0) {
        // Rounded up, as a lost fraction could push the last word of a line that just fits into
        // the next.
        pango_layout_set_width(m_layout, int(std::ceil(wrap.width * unit * PANGO_SCALE)));
        pango_layout_set_wrap(m_layout,
            wrap.anywhere          ? PANGO_WRAP_CHAR
                : wrap.insideWords ? PANGO_WRAP_WORD_CHAR
                                   : PANGO_WRAP_WORD);
        if (wrap.even)
            evenLines(m_layout);
    }

    // Runs and lines are compared by their bytes; a line that no run touches counts as scale 1.
    const auto largest = [&](const PangoLayoutLine& line) {
        float scale = 0;
        const auto end = unsigned(line.start_index + line.length);
        for (const TextRun& run : runs)
            if (run.begin < end && run.end > unsigned(line.start_index))
                scale = std::max(scale, run.scale);
        return scale > 0 ? scale : 1;
    };
    const float scale = 1 / (unit * PANGO_SCALE);
    // The lines belong to m_layout and m_lines keeps pointers to them, so the layout must not be
    // changed after this.
    for (GSList* item = pango_layout_get_lines_readonly(m_layout); item; item = item->next) {
        auto* line = static_cast<PangoLayoutLine*>(item->data);
        PangoRectangle ink, logical;
        pango_layout_line_get_extents(line, &ink, &logical);
        // Marks can be piled up without end: they stop before they reach other lines.
        const float size = largest(*line), beyond = 0.2f;
        // Pango counts y downwards, so the signs turn. At size 1 the ink is cut at 0.59 below and
        // 1.21 above the baseline; ink wholly outside gets a height of 0, which `paintLine` skips.
        const float bottom = std::max(-float(ink.y + ink.height) * scale, -(baseline + beyond) * size);
        const float top = std::min(-float(ink.y) * scale, (lineHeight - baseline + beyond) * size);
        m_lines.push_back({line, float(logical.width) * scale, size,
            {{float(ink.x) * scale, bottom}, {float(ink.width) * scale, std::max(0.0f, top - bottom)}}});
        m_width = std::max(m_width, m_lines.back().width);
        m_height += m_lines.back().scale * lineHeight;
    }
}

std::optional<unsigned> TextLayout::Line::letterAt(float x) const
{
    int index = 0, trailing = 0;
    if (!pango_layout_line_x_to_index(glyphs, int(x * unit * PANGO_SCALE), &index, &trailing))
        return {};
    return unsigned(index);
}

// In a line from right to left the room starts at the right edge: with a width of 10 and room for
// 7, the letter at 3 marks the end. Where the room reaches beyond the line, `letterAt` finds
// nothing, which means that the whole line fits.
std::optional<unsigned> TextLayout::Line::endWithin(float room) const
{
    return letterAt(glyphs->resolved_dir == PANGO_DIRECTION_RTL ? width - room : room);
}

TextLayout::~TextLayout() { g_object_unref(m_layout); }

} // namespace engine
