/*
 * Turns JSON layout files and named styles into trees of Blueprint nodes. Tables map a property's
 * name to a small function that reads its Field into the target struct. NodeReader goes through an
 * object's members twice, first for the styles it builds on and then for its own properties, and
 * calls itself for styles and children. A file's root fields are read before its nodes; a label's
 * default look and a button's icon are added once the node's own properties are known. An unknown
 * name is reported as a problem, and reading goes on.
 */
#include "layout/BlueprintReader.h"

#include "layout/Field.h"
#include "layout/Styles.h"
#include "layout/TimelineReader.h"

namespace engine {

using Json = rapidjson::Value;
using Kind = Blueprint::Kind;

namespace {

constexpr float iconHeight = 100; // of a button; on a higher one its icon grows
constexpr int deepestStyle = 8; // styles build on each other; in a circle they would never end

// The readers are plain function pointers, so an entry can't capture anything; what it needs comes
// with the target and the field. The keys view string literals, which live as long as the program.
template <class Target> using Keys = std::unordered_map<std::string_view, void (*)(Target&, const Field&)>;

const Keys<TextLook> textKeys{
    {"font", [](TextLook& look, const Field& field) { look.font = field.text(); }},
    {"fontSize", [](TextLook& look, const Field& field) { look.fontSize = field.number(); }},
    {"color", [](TextLook& look, const Field& field) { look.color = field.color(); }},
    {"align", [](TextLook& look, const Field& field) { look.align = field.align(); }},
    {"room", [](TextLook& look, const Field& field) { look.room = field.lengths(); }},
    {"box", [](TextLook& look, const Field& field) { look.box = field.lengths(); }},
    {"outline", [](TextLook& look, const Field& field) { look.outline = field.outline(); }},
    {"shadow", [](TextLook& look, const Field& field) { look.shadow = field.shadow(); }},
};

void readTextStyle(TextLook& look, const Field& field)
{
    const TextLook* style = Styles::get().text(field.text());
    if (!style)
        return field.problem("names no text style: " + field.text());
    // Starts from the style and takes from the earlier look only what the style lacks. If a part
    // gave size 20 and a room, and the style has size 30, the result is size 30 with the part's
    // room. The node's own properties are read later and replace both.
    TextLook merged = *style;
    merged.fillFrom(look); // such as the room that a part gives its label
    look = std::move(merged);
}

// The state is a template parameter so that each state gets a plain function that fits into the
// table.
template <ButtonState state> void readFrame(ButtonLook& look, const Field& field)
{
    look.frames[std::size_t(state)] = field.text();
}

template <ButtonState state> void readTitleColor(ButtonLook& look, const Field& field)
{
    look.titleColors[std::size_t(state)] = field.color().rgb();
}

// What a button's "title" may hold beside the properties of a text.
const Keys<ButtonLook> titleKeys{
    {"text", [](ButtonLook& look, const Field& field) { look.titleText = field.text(); }},
    {"member", [](ButtonLook& look, const Field& field) { look.titleMember = field.text(); }},
    {"at", [](ButtonLook& look, const Field& field) { look.titleOffset = field.point(); }},
    {"color", readTitleColor<ButtonState::Normal>},
    {"pressedColor", readTitleColor<ButtonState::Pressed>},
    {"chosenColor", readTitleColor<ButtonState::Selected>},
    {"disabledColor", readTitleColor<ButtonState::Disabled>},
};

void readTitle(ButtonLook& look, const Field& title)
{
    // The short form: a plain string is just the title's text.
    if (title.value.IsString()) {
        look.titleText = title.text();
        return;
    }
    // The style goes first, wherever it stands, because it would replace the title's own
    // properties if it were read after them.
    title.members([&](const Field& field) {
        if (field.name() == "style")
            readTextStyle(look.title, field);
    });
    // The order of the two look-ups matters, since both tables know "color". In a title it sets
    // the colour of the normal state and leaves look.title.color to the style.
    title.members([&](const Field& field) {
        if (const auto key = titleKeys.find(field.name()); key != titleKeys.end())
            key->second(look, field);
        else if (const auto key = textKeys.find(field.name()); key != textKeys.end())
            key->second(look.title, field);
        else if (field.name() != "style")
            field.problem("is no property of a title");
    });
}

const Keys<ButtonLook> buttonKeys{
    {"on", [](ButtonLook& look, const Field& field) { look.handler = field.text(); }},
    {"enabled", [](ButtonLook& look, const Field& field) { look.enabled = field.flag(); }},
    {"selected", [](ButtonLook& look, const Field& field) { look.selected = field.flag(); }},
    {"zoom", [](ButtonLook& look, const Field& field) { look.zoom = field.flag(); }},
    {"sink", [](ButtonLook& look, const Field& field) { look.sink = field.number(); }},
    {"sound",
        [](ButtonLook& look, const Field& field) {
            // The value false gives an empty text that is set, which differs from a button without
            // "sound", where the optional stays unset.
            look.sound = field.value.IsFalse() ? std::string() : field.text();
        }},
    {"normal", readFrame<ButtonState::Normal>},
    {"pressed", readFrame<ButtonState::Pressed>},
    {"chosen", readFrame<ButtonState::Selected>},
    {"disabled", readFrame<ButtonState::Disabled>},
    {"title", readTitle},
    {"icon", [](ButtonLook& look, const Field& field) { look.icon = field.text(); }},
};

// The key that names the kind also carries its main value: a colour for a fill, a source for most
// others. For a layer the key alone decides, and the flag isn't kept. If a part and the node both
// name a kind, the node's is read last and stays.
template <Kind kind> void readKind(Blueprint& node, const Field& field)
{
    node.kind = kind;
    if constexpr (kind == Kind::Fill)
        node.color = field.color();
    else if constexpr (kind == Kind::Layer)
        field.flag();
    else if constexpr (kind != Kind::Button) // its style is applied before
        node.source = field.text();
}

const Keys<Blueprint> nodeKeys{
    {"layer", readKind<Kind::Layer>},
    {"fill", readKind<Kind::Fill>},
    {"sprite", readKind<Kind::Sprite>},
    {"slice", readKind<Kind::Slice>},
    {"label", readKind<Kind::Label>},
    {"button", readKind<Kind::Button>},
    {"particles", readKind<Kind::Particles>},
    {"cell", readKind<Kind::Cell>},
    {"member", [](Blueprint& node, const Field& field) { node.member = field.text(); }},
    {"name", [](Blueprint& node, const Field& field) { node.name = field.text(); }},
    {"class", [](Blueprint& node, const Field& field) { node.className = field.text(); }},
    {"tag", [](Blueprint& node, const Field& field) { node.tag = field.whole(); }},
    {"at", [](Blueprint& node, const Field& field) { node.at = field.lengths(); }},
    {"size", [](Blueprint& node, const Field& field) { node.size = field.lengths(); }},
    {"anchor", [](Blueprint& node, const Field& field) { node.anchor = field.point(); }},
    {"corner", [](Blueprint& node, const Field& field) { node.corner = field.flag(); }},
    {"scale", [](Blueprint& node, const Field& field) { node.scale = field.scale(); }},
    {"rotation", [](Blueprint& node, const Field& field) { node.rotation = field.number(); }},
    {"z", [](Blueprint& node, const Field& field) { node.z = field.whole(); }},
    {"visible", [](Blueprint& node, const Field& field) { node.visible = field.flag(); }},
    {"opacity", [](Blueprint& node, const Field& field) { node.opacity = field.whole(); }},
    {"color", [](Blueprint& node, const Field& field) { node.color = field.color(); }},
    {"gray", [](Blueprint& node, const Field& field) { node.gray = field.flag(); }},
    {"add", [](Blueprint& node, const Field& field) { node.add = field.flag(); }},
    {"insets", [](Blueprint& node, const Field& field) { node.insets = field.insets(); }},
    {"hollow", [](Blueprint& node, const Field& field) { node.hollow = field.flag(); }},
    {"playing", [](Blueprint& node, const Field& field) { node.playing = field.flag(); }},
};

// These are read by readRootField() before the nodes. The root node is read from the same JSON
// object and meets them again, so they are let through there, and only there.
bool isRootKey(std::string_view key) { return key == "sheets" || key == "timelines" || key == "autoplay"; }

// Creates the part on first use, so a node without text or button properties keeps a null pointer.
template <class T> T& made(std::unique_ptr<T>& holder)
{
    if (!holder)
        holder = std::make_unique<T>();
    return *holder;
}

// Reads the nodes of one file.
class NodeReader {
public:
    explicit NodeReader(LayoutFile& file)
        : m_file(file)
    {
    }

    void read(Blueprint& node, const Json& object, const JsonSource& source)
    {
        node.line = source.lineOfObject(object);
        readProperties(node, object, source);
        // Waits until the properties are read, as the kind may come from any of them or from a
        // style. It only fills gaps, so "body" never replaces what the node or its styles gave.
        if (node.kind == Kind::Label)
            if (const TextLook* body = Styles::get().text("body"))
                made(node.text).fillFrom(*body);
        // Needs the finished size, title offset and colours, so it comes after the properties.
        if (node.button && !node.button->icon.empty())
            addIcon(node);
    }

private:
    // Also runs for a style, with the same node as its target. If a node uses part A and A uses
    // part B, then B's properties are written first, A's over them and the node's own last.
    void readProperties(Blueprint& node, const Json& object, const JsonSource& source)
    {
        // What the node is built on comes first, wherever it stands: the node's own properties win.
        for (const auto& member : object.GetObject())
            readStyle(node, Field{source, member.name, member.value});
        for (const auto& member : object.GetObject())
            readProperty(node, Field{source, member.name, member.value});
    }

    void readStyle(Blueprint& node, const Field& field)
    {
        if (field.name() == "style")
            return readTextStyle(made(node.text), field);
        const bool isButton = field.name() == "button";
        // Only a text that isn't empty names a style here. A button given as true or "" passes by,
        // and readProperty() just sets its kind.
        if ((!isButton && field.name() != "use") || !field.value.IsString()
            || field.value.GetStringLength() == 0)
            return;
        const Styles& styles = Styles::get();
        const Json* style = styles.find(isButton ? "buttons" : "parts", field.text());
        if (!style)
            return field.problem("names no style: " + field.text());
        // Eight styles may be open inside each other; the ninth is reported and left out. Children
        // read from within a style count on from its depth, so a part that holds itself as a child
        // comes to an end too.
        if (m_depth == deepestStyle)
            return field.problem("builds on itself");
        ++m_depth;
        // The style's members belong to the styles' document, so its source goes along in place of
        // the layout's.
        readProperties(node, *style, styles.source());
        --m_depth;
    }

    void readProperty(Blueprint& node, const Field& field)
    {
        // The first table that knows the name wins. "color" is in nodeKeys and textKeys, so on a
        // node it sets the node's colour, even for a label; the text colour comes from a text
        // style.
        const std::string_view name = field.name();
        if (const auto key = nodeKeys.find(name); key != nodeKeys.end())
            key->second(node, field);
        else if (const auto key = textKeys.find(name); key != textKeys.end())
            key->second(made(node.text), field);
        else if (const auto key = buttonKeys.find(name); key != buttonKeys.end())
            key->second(made(node.button), field);
        else if (name == "children")
            readChildren(node, field);
        else if (name == "animate")
            readAnimation(m_file, node, field);
        else if (name != "use" && name != "style" && !(isRootKey(name) && &node == &m_file.root))
            field.problem("is no property of a node");
    }

    void readChildren(Blueprint& node, const Field& field)
    {
        if (!field.value.IsArray())
            return field.problem("needs a list of nodes");
        // A part may have brought children already. The node's own are added behind them, not put
        // in their place.
        node.children.reserve(node.children.size() + field.value.Size());
        for (const Json& child : field.value.GetArray())
            if (child.IsObject())
                read(node.children.emplace_back(), child, field.source);
            else
                field.problem("needs a list of nodes");
    }

    // A picture in the middle of the button's face, in the colour of its title.
    void addIcon(Blueprint& node)
    {
        const ButtonLook& look = *node.button;
        Blueprint icon;
        icon.kind = Kind::Sprite;
        icon.line = node.line;
        // The icon "Star" takes the frame "Icon_Star.png".
        icon.source = "Icon_" + look.icon + ".png";
        // Half of the button's size plus the title's offset: on a button of 200 by 80 with the
        // offset 0, 10 the icon sits at 100, 50.
        icon.at = LengthPair{{look.titleOffset.x, 0.5f}, {look.titleOffset.y, 0.5f}};
        // Only the fixed units of the height count, since the parent's size isn't known yet. A
        // height of 150 scales by 1.5; 100 or less, or a button without a size, leaves the icon as
        // it is.
        if (const float height = node.size ? node.size->y.units : 0; height > iconHeight)
            icon.scale = Vec2{height / iconHeight, height / iconHeight};
        // The colour from the title's style is the fallback; the title's own normal colour
        // replaces it below.
        icon.color = look.title.color;
        if (const auto& color = look.titleColors[std::size_t(ButtonState::Normal)])
            icon.color = *color;
        // Goes in front of the children that the button already has.
        node.children.insert(node.children.begin(), std::move(icon));
    }

    LayoutFile& m_file;
    // Counts the styles open at the moment, not those read so far.
    int m_depth = 0;
};

} // namespace

// Reads a look that stands by itself, outside a node. The value has to be an object. As with
// nodes, the style goes first so that the properties beside it win in the second pass.
void readTextLook(TextLook& look, const Json& object, const JsonSource& source)
{
    for (const auto& member : object.GetObject())
        if (const Field field{source, member.name, member.value}; field.name() == "style")
            readTextStyle(look, field);
    for (const auto& member : object.GetObject()) {
        const Field field{source, member.name, member.value};
        if (const auto key = textKeys.find(field.name()); key != textKeys.end())
            key->second(look, field);
        else if (field.name() != "style")
            field.problem("is no property of a text");
    }
}

std::unique_ptr<LayoutFile> readLayoutFile(const std::string& fileName)
{
    JsonSource source;
    // Only a file that can't be loaded gives null. Problems within its properties are reported,
    // and the layout is still returned.
    if (!source.load(fileName))
        return {};
    auto file = std::make_unique<LayoutFile>();
    file->name = fileName;
    for (const auto& member : source.root().GetObject())
        readRootField(*file, Field{source, member.name, member.value});
    // Checked after the loop, because "autoplay" may stand before the timelines in the file. A
    // wrong name is reported but kept.
    if (!file->autoplay.empty() && !file->timeline(file->autoplay))
        reportLayoutProblem(fileName, 0, "\"autoplay\" is no timeline of this file: " + file->autoplay);
    // The top object is the root node as well, so it is read a second time, now for its node
    // properties.
    NodeReader(*file).read(file->root, source.root(), source);
    return file;
}

std::unique_ptr<LayoutFile> readPartStyle(std::string_view name)
{
    const Styles& styles = Styles::get();
    auto file = std::make_unique<LayoutFile>();
    file->name = styles.source().fileName();
    const Json* style = styles.find("parts", name);
    if (!style) {
        style = styles.find("buttons", name);
        // A style from "buttons" is named through the "button" key and needn't state its kind, so
        // the kind is set beforehand. A part brings its kind among its own properties, or stays a
        // plain node.
        file->root.kind = Kind::Button;
    }
    if (!style)
        return {};
    // The style is read as the node itself, so it doesn't count towards the depth.
    NodeReader(*file).read(file->root, *style, styles.source());
    return file;
}

} // namespace engine
