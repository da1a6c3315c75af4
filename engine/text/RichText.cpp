/*
 * Builds a node from labels and other nodes that stand in rows. Markup becomes a single wrapping
 * label: MarkupReader walks the parsed tree and gathers the plain text with a run for each
 * stretch, and the label takes both. Texts, nodes and breaks that are added one by one are only
 * collected, so layOut has to be called after the last of them; fromMarkup does this itself.
 */
#include "text/RichText.h"

#include "text/Fonts.h"
#include "text/Label.h"
#include "text/TextLayout.h"

#include <pugixml.hpp>

namespace engine {

namespace {
// Collects the text of a document and how each stretch of it looks.
class MarkupReader : public pugi::xml_tree_walker {
public:
    explicit MarkupReader(float fontSize)
        : m_fontSize(fontSize)
    {
    }

    std::string text;
    std::vector<TextRun> runs;

private:
    bool for_each(pugi::xml_node& node) override
    {
        if (std::string_view(node.name()) == "br")
            text += '\n';
        if (node.type() != pugi::node_pcdata && node.type() != pugi::node_cdata)
            return true;
        TextRun run;
        // Runs are byte ranges of the gathered text, so their bounds are read right before and
        // after appending.
        run.begin = unsigned(text.size());
        text += node.value();
        run.end = unsigned(text.size());
        bool sized = false;
        for (auto tag = node.parent(); tag; tag = tag.parent()) { // the innermost tag counts
            const std::string_view name = tag.name();
            // These three add up over all tags around the text, while colour, size and face are
            // settled by the first usable value.
            run.bold |= name == "b";
            run.italic |= name == "i";
            run.underlined |= name == "u";
            if (name != "font")
                continue;
            if (!run.color)
                if (const auto color = colorFromText(tag.attribute("color").value()))
                    run.color = color->rgb();
            // The size becomes a factor: 45 in a label of 30 gives 1.5. Only a size above 0 sets
            // the flag, so a missing one leaves the choice to a tag further out.
            if (const float size = tag.attribute("size").as_float(); size > 0 && !std::exchange(sized, true))
                run.scale = std::clamp(size / m_fontSize, 0.1f, 10.0f);
            if (run.family.empty() && tag.attribute("face"))
                run.family = fonts::family(tag.attribute("face").value());
        }
        runs.push_back(std::move(run));
        return true;
    }

    float m_fontSize;
};
} // namespace

RefPtr<RichText> RichText::create()
{
    auto text = createObject<RichText>();
    if (text)
        text->setAnchor({0.5f, 0.5f});
    return text;
}

RefPtr<RichText> RichText::fromMarkup(
    std::string_view markup, float width, float fontSize, Color4 color, Align align)
{
    auto text = create();
    if (!text)
        return {};
    pugi::xml_document document;
    // The parser wants a root element, and bare text outside of it would be lost.
    const std::string whole = "<p>" + std::string(markup) + "</p>";
    auto label = Label::create({}, fontSize);
    label->setTextColor(color);
    label->setAlign(align);
    label->setBox({width, 0});
    // The added option keeps a lone blank between two tags, which the default drops.
    if (document.load_buffer(whole.data(), whole.size(), pugi::parse_default | pugi::parse_ws_pcdata)) {
        MarkupReader reader(fontSize);
        document.traverse(reader);
        label->setText(reader.text);
        // Comes after setText, which clears the runs.
        label->setRuns(std::move(reader.runs));
    } else {
        // Markup that cannot be parsed is shown as it was written.
        label->setText(markup);
    }
    text->addNode(label);
    text->layOut();
    return text;
}

void RichText::addText(
    std::string_view text, std::string_view font, float fontSize, Color3 color, int opacity, int tag)
{
    auto label = Label::create(text, fontSize, font);
    label->setTextColor(color);
    label->setOpacity(opacity);
    label->setTag(tag);
    addNode(label);
}

void RichText::addNode(RefPtr<Node> node)
{
    addChild(node);
    m_elements.push_back({std::move(node)});
}

// An element without a node makes layOut begin a new row. Two breaks in succession enclose an
// empty row of height 0, so they add no space.
void RichText::addBreak() { m_elements.emplace_back(); }

void RichText::layOut()
{
    struct Row {
        std::vector<Node*> nodes;
        Size size;
    };
    std::vector<Row> rows(1);
    for (const Element& element : m_elements) {
        if (!element.node) {
            rows.emplace_back();
            continue;
        }
        const Size size = element.node->boundingBox().size;
        Row& row = rows.back();
        row.nodes.push_back(element.node);
        row.size = {row.size.width + size.width, std::max(row.size.height, size.height)};
    }
    // The rows need their full height first, because they are placed from the top down while y
    // points up.
    Size whole;
    for (const Row& row : rows)
        whole = {std::max(whole.width, row.size.width), whole.height + row.size.height};
    setSize(whole);
    float top = whole.height;
    for (const Row& row : rows) {
        float left = 0;
        for (Node* node : row.nodes) { // side by side, on the middle of the row
            const Rect box = node->boundingBox();
            // With the top at 100, a row 40 high and a node 20 high, y is 70: the node covers 70
            // to 90 in a row from 60 to 100.
            const Vec2 corner{left, top - (row.size.height + box.size.height) / 2};
            // Shifts the node by the distance from its present box, so its anchor does not matter
            // and layOut can run again after more was added.
            node->setPosition(node->position() + corner - box.origin);
            left += box.size.width;
        }
        top -= row.size.height;
    }
}

} // namespace engine
