/*
 * Turns a parsed layout into a tree of nodes. `build` makes and dresses the root, then walks the
 * blueprint depth first: a child is created, dressed, added, bound by name and only then given its
 * own children. A root that is a `LayoutOwner` supplies the button handlers and takes the members;
 * it gets the timelines, and its `layoutLoaded`, at the very end. Nodes that timelines move are
 * gathered in `m_animated` on the way.
 */
#include "layout/NodeBuilder.h"

#include "draw/ColorLayer.h"
#include "draw/Particles.h"
#include "layout/JsonSource.h"
#include "layout/NodeClasses.h"
#include "layout/TimelineParts.h"

namespace engine {

using Kind = Blueprint::Kind;

namespace {
// Pictures that stand in no sheet are files, mostly below "ui/".
RefPtr<Frame> findPicture(const std::string& name)
{
    if (Frame* frame = frames::find(name))
        return frame;
    return Frame::load(name.starts_with("images/") ? name : "ui/" + name);
}
} // namespace

void NodeBuilder::problem(const Blueprint& print, const std::string& message) const
{
    reportLayoutProblem(m_file->name, print.line, message);
}

RefPtr<Node> NodeBuilder::build(Size parent, RefPtr<Node> root, Size size)
{
    // Sheets come first, since `findPicture` looks in them while nodes are dressed. A missing one
    // is reported and the build goes on.
    for (const std::string& sheet : m_file->sheets)
        if (!frames::addSheet("ui/Main/" + sheet + ".plist"))
            problem(m_file->root, "there is no sheet \"" + sheet + "\"");
    if (!root)
        root = create(m_file->root, parent);
    if (!root)
        return {};
    // Null for a root of another class; `bind` then sets names but connects no handlers or
    // members.
    m_owner = dynamic_cast<LayoutOwner*>(root.get());
    // Needs its full size before the first `dress`, which writes to it by index.
    m_animated.resize(std::size_t(m_file->animatedNodes));
    dress(*root, m_file->root, parent);
    // Set before the children are read, since their relative sizes and positions are taken from
    // the root's size.
    if (size != Size{})
        root->setSize(size);
    bind(*root, m_file->root);
    addChildren(*root, m_file->root);
    finish(*root);
    return root;
}

void NodeBuilder::addChildren(Node& node, const Blueprint& print)
{
    const Size size = node.size();
    for (const Blueprint& childPrint : print.children) {
        const RefPtr<Node> child = create(childPrint, size);
        // Already reported by `create`; the child is left out with everything below it.
        if (!child)
            continue;
        dress(*child, childPrint, size);
        node.addChild(child);
        bind(*child, childPrint);
        addChildren(*child, childPrint);
        // Called once the child's own children are bound. The root of an embedded layout is served
        // by the `finish` of its own builder instead.
        if (!childPrint.className.empty())
            if (auto* listener = dynamic_cast<LoadedListener*>(child.get()))
                listener->layoutLoaded();
    }
}

void NodeBuilder::finish(Node& root)
{
    if (!m_owner && m_file->timelines.empty())
        return;
    auto timelines = makeRef<Timelines>();
    auto& parts = timelines->parts();
    // Held weakly: the root keeps the timelines, and a strong reference back would be a cycle that
    // frees neither.
    parts.root = &root;
    if (!m_file->timelines.empty()) {
        parts.file = m_file;
        parts.targets = std::move(m_animated);
    }
    if (m_owner)
        m_owner->keepTimelines(timelines);
    else
        root.setData(timelines); // a root without a class of its own has no other use for its data
    if (!m_file->autoplay.empty())
        timelines->play(m_file->autoplay);
    if (m_owner)
        m_owner->layoutLoaded();
}

// --- One node

RefPtr<Node> NodeBuilder::create(const Blueprint& print, Size parent)
{
    // A class goes before the kind, but `dress` still follows the kind and checks with
    // `dynamic_cast`: a class under kind Label gets its text only if it derives from `Label`.
    if (print.className.empty())
        return createKind(print, parent);
    const layout::Create* create = findNodeClass(print.className);
    if (!create) {
        problem(print, "there is no class \"" + print.className + "\"");
        return {};
    }
    return (*create)();
}

RefPtr<Node> NodeBuilder::createKind(const Blueprint& print, Size parent)
{
    switch (print.kind) {
    case Kind::Node:
        return Node::create();
    case Kind::Layer:
        return Layer::create();
    case Kind::Fill:
        return ColorLayer::create(Color4(), parent);
    case Kind::Sprite:
        return Sprite::create();
    case Kind::Slice:
        return createObject<NineSlice>();
    case Kind::Label:
        return Label::create();
    case Kind::Button:
        return Button::create();
    case Kind::Particles:
        if (auto particles = Particles::create(print.source))
            return particles;
        problem(print, "there are no particles \"" + print.source + "\"");
        return {};
    case Kind::Cell:
        // Uses a `NodeBuilder` of its own, so members and handlers inside go to the embedded root;
        // this file's owner is offered only that root.
        if (auto cell = layout::read(print.source, parent))
            return cell;
        problem(print, "the layout \"" + print.source + "\" can't be read");
        return {};
    }
    return {};
}

// Optional values that are absent leave what the node's class has chosen, which matters for a root
// passed in by the caller.
void NodeBuilder::dress(Node& node, const Blueprint& print, Size parent)
{
    // The frame goes in before the size, so a size from the blueprint has the last word.
    if (print.kind == Kind::Sprite || print.kind == Kind::Slice)
        dressPicture(node, print);
    if (print.size)
        node.setSize(print.size->sizeOf(parent));
    if (print.at)
        node.setPosition(print.at->of(parent));
    if (print.anchor)
        node.setAnchor(*print.anchor);
    if (print.corner)
        node.setPlacedByCorner(*print.corner);
    if (print.scale)
        node.setScale(print.scale->x, print.scale->y);
    if (print.rotation)
        node.setRotation(*print.rotation);
    if (print.z)
        node.setZ(*print.z);
    if (print.tag)
        node.setTag(*print.tag);
    if (!print.visible)
        node.setVisible(false);
    if (print.opacity)
        node.setOpacity(*print.opacity);
    if (print.gray)
        node.setGray(true);

    // The kind decides what the colour is: a fill takes it with its alpha, a label as text colour,
    // other nodes as a tint without alpha. A class that fails the cast here is treated like those
    // other nodes.
    auto* layer = print.kind == Kind::Fill ? dynamic_cast<ColorLayer*>(&node) : nullptr;
    auto* label = print.kind == Kind::Label ? dynamic_cast<Label*>(&node) : nullptr;
    if (layer)
        layer->setFill(print.color.value_or(Color4()));
    else if (label)
        dressLabel(*label, print, parent);
    else if (print.color)
        node.setColor(print.color->rgb());

    if (print.kind == Kind::Button)
        if (auto* button = dynamic_cast<Button*>(&node))
            dressButton(*button, print);
    if (print.kind == Kind::Particles && !print.playing)
        if (auto* particles = dynamic_cast<Particles*>(&node))
            particles->stop();
    // `readAnimation` handed out this number, and the tracks name their target by it.
    if (print.animated >= 0)
        m_animated[std::size_t(print.animated)] = &node;
}

void NodeBuilder::dressPicture(Node& node, const Blueprint& print)
{
    if (print.source.empty())
        return;
    const RefPtr<Frame> frame = findPicture(print.source);
    if (!frame)
        return problem(print, "there is no picture \"" + print.source + "\"");
    if (auto* sprite = dynamic_cast<Sprite*>(&node)) {
        sprite->setFrame(frame.get());
        if (print.add)
            sprite->setBlend(Blend::Add);
    } else if (auto* slice = dynamic_cast<NineSlice*>(&node)) {
        slice->setFrame(frame.get());
        if (print.insets)
            slice->setInsets(*print.insets);
        slice->setHollow(print.hollow);
    }
}

void NodeBuilder::dressLabel(Label& label, const Blueprint& print, Size parent)
{
    if (print.text)
        print.text->applyTo(label, parent);
    // Half the enum's value is the anchor's x: 0 gives 0, 1 gives 0.5 and 2 gives 1. An anchor
    // from the blueprint has been set in `dress` and is kept.
    if (print.text && print.text->align && !print.anchor) // the text begins, or ends, where it is placed
        label.setAnchor({float(*print.text->align) / 2, 0.5f});
    if (print.color)
        label.setTextColor(*print.color);
    label.setText(print.source); // last: every change of a text that shows lays it out again
}

void NodeBuilder::dressButton(Button& button, const Blueprint& print)
{
    if (!print.button)
        return;
    const ButtonLook& look = *print.button;
    if (look.title.color)
        button.setTitleColor(ButtonState::Normal, look.title.color->rgb());
    // The index is cast to `ButtonState`, so `frames` and `titleColors` must follow the enum's
    // order. A state's own colour is set after the general one and replaces it; a state without a
    // frame name keeps its background.
    for (std::size_t state = 0; state < look.frames.size(); ++state) {
        if (const auto& color = look.titleColors[state])
            button.setTitleColor(ButtonState(state), *color);
        if (look.frames[state].empty())
            continue;
        if (const auto frame = findPicture(look.frames[state]))
            button.setBackground(ButtonState(state), NineSlice::create(frame.get()));
        else
            problem(print, "there is no picture \"" + look.frames[state] + "\"");
    }
    button.setTitleOffset(look.titleOffset);
    if (!look.titleText.empty() || !look.titleMember.empty()) {
        // An empty text first, so that `title()` has a label to dress; the real text follows the
        // look. A title with only a member name is made too, for the owner to bind.
        button.setTitleText("");
        look.title.applyTo(*button.title());
        button.setTitleText(look.titleText);
    }
    button.setZoomWhenPressed(look.zoom);
    button.setEnabled(look.enabled);
    button.setSelected(look.selected);
    if (look.sink)
        button.setSink(*look.sink);
    if (look.sound)
        button.setSound(*look.sound);
}

void NodeBuilder::bind(Node& node, const Blueprint& print)
{
    const ButtonLook* look = print.kind == Kind::Button ? print.button.get() : nullptr;
    // The member's name wins, then the plain name, then a button's handler: with only the handler
    // "onBuy" given, the node is called "onBuy".
    const std::string& name = !print.member.empty() ? print.member
        : !print.name.empty() || !look              ? print.name
                                                    : look->handler;
    if (!name.empty())
        node.setName(name);
    auto* button = look ? dynamic_cast<Button*>(&node) : nullptr;
    if (button && !look->handler.empty())
        button->setData(look->handler); // answers to it, too
    if (button && button->title() && !look->titleMember.empty())
        button->title()->setName(look->titleMember);
    if (!m_owner)
        return;
    if (button && !look->handler.empty()) {
        auto handler = m_owner->findHandler(look->handler);
        if (!handler)
            problem(print, "the screen has no handler \"" + look->handler + "\"");
        button->on(ControlEvent::TouchUpInside, std::move(handler));
    }
    auto offer = [&](const std::string& member, Node* part) {
        if (!member.empty() && part && !m_owner->bindMember(member, part))
            problem(print, "the screen does not take the member \"" + member + "\"");
    };
    offer(print.member, &node);
    if (button)
        offer(look->titleMember, button->title());
}

} // namespace engine
