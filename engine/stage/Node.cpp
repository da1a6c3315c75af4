/*
 * Keeps a node's place and look, draws its branch, and passes actions and timers on to those who
 * run them. Setters store a value and mark what it makes stale; `transform` rebuilds the matrix
 * when it is next asked for. `visit` carries the matrix and the opacity down the tree, and
 * `stageTransform` gets the same matrix by climbing up. Name, data and listeners lie in a separate
 * block that is allocated at the first write, so reading them costs a node no memory.
 */
#include "stage/Node.h"

#include "stage/ActionStep.h"
#include "stage/Timers.h"

#include <numbers>

namespace engine {

struct Node::Extras {
    std::string name;
    Value data;
    std::vector<RefPtr<TouchListener>> listeners;
};

Node::Node() = default;

// Children may outlive the node if someone else holds them, so their plain pointer to it is
// cleared before it dangles.
Node::~Node()
{
    stopAllActions();
    for (const auto& child : m_children)
        child->m_parent = nullptr;
}

RefPtr<Node> Node::create() { return createObject<Node>(); }

// A node off the stage can't alter the picture and asks for no new one. The flag is shared by all
// nodes and is only ever raised here.
void Node::changed() { s_changed |= m_onStage; }

Node::Extras& Node::extras()
{
    if (!m_extras)
        m_extras = std::make_unique<Extras>();
    return *m_extras;
}

// --- What few nodes have

const std::string& Node::name() const
{
    // The getter returns a reference, so the empty answer must outlive the call.
    static const std::string none;
    return m_extras ? m_extras->name : none;
}

void Node::setName(std::string name) { extras().name = std::move(name); }

const Value& Node::data() const
{
    static const Value nothing;
    return m_extras ? m_extras->data : nothing;
}

void Node::setData(Value data) { extras().data = std::move(data); }

// --- Place

void Node::placeChanged()
{
    // Set off the stage too, or a node moved there would enter with its old matrix.
    m_placeDirty = true;
    changed();
}

void Node::setPosition(Vec2 position)
{
    if (m_position == position)
        return;
    m_position = position;
    placeChanged();
}

void Node::setAnchor(Vec2 anchor)
{
    if (m_anchor == anchor)
        return;
    m_anchor = anchor;
    placeChanged();
}

void Node::setSize(Size size)
{
    if (m_size == size)
        return;
    m_size = size;
    placeChanged();
}

void Node::setScale(float x, float y)
{
    if (m_scaleX == x && m_scaleY == y)
        return;
    m_scaleX = x;
    m_scaleY = y;
    // Kept apart from `m_placeDirty` so that a mere move doesn't compute sine and cosine again.
    // `transform` looks at this flag only when the place is dirty as well, so whoever sets it must
    // also call `placeChanged`.
    m_turnDirty = true;
    placeChanged();
}

void Node::setRotation(float degrees)
{
    if (m_rotation == degrees)
        return;
    m_rotation = degrees;
    m_turnDirty = true;
    placeChanged();
}

void Node::setPlacedByCorner(bool byCorner)
{
    m_byCorner = byCorner;
    placeChanged();
}

const Transform& Node::transform() const
{
    if (!m_placeDirty)
        return m_transform;
    m_placeDirty = false;
    Transform& t = m_transform;
    // Without a turn or a new scale, a to d are still right and only the shift below is computed.
    if (std::exchange(m_turnDirty, false)) {
        float sine = 0;
        float cosine = 1;
        if (m_rotation != 0) {
            const float angle = m_rotation * (std::numbers::pi_v<float> / 180);
            sine = std::sin(angle);
            cosine = std::cos(angle);
        }
        // The signs make the turn clockwise with y up: at 90 degrees and scale 1, a is 0 and b is
        // -1, so the node's x axis points down.
        t.a = cosine * m_scaleX;
        t.b = -sine * m_scaleX;
        t.c = sine * m_scaleY;
        t.d = cosine * m_scaleY;
    }
    // The anchor stays where it is while the node scales and turns about it.
    const Vec2 anchor{m_anchor.x * m_size.width, m_anchor.y * m_size.height};
    // By corner, `place` moves to where the anchor lies at scale 1, so the corner sits at the
    // position until the node scales or turns.
    const Vec2 place = m_byCorner ? m_position + anchor : m_position;
    // Puts the anchor point on `place`. Width 100, anchor 0.5, scale 2 and place 200 give tx = 200
    // - 2 * 50 = 100, and the anchor at 50 lands on 2 * 50 + 100 = 200.
    t.tx = place.x - t.a * anchor.x - t.c * anchor.y;
    t.ty = place.y - t.b * anchor.x - t.d * anchor.y;
    return t;
}

Transform Node::stageTransform() const
{
    Transform whole = transform();
    // Each ancestor goes on the left, as its matrix applies after those below it. Nothing is
    // cached here; the cost grows with the depth.
    for (const Node* node = m_parent; node; node = node->m_parent)
        whole = node->transform() * whole;
    return whole;
}

Vec2 Node::toStage(Vec2 pointInNode) const { return stageTransform().apply(pointInNode); }
Vec2 Node::fromStage(Vec2 pointOnStage) const { return stageTransform().inverse().apply(pointOnStage); }

Rect Node::boundingBox() const
{
    const Transform& t = transform();
    // All four corners are needed, since any of them can be outermost once the node is turned: 100
    // by 50 at 90 degrees becomes 50 by 100. Children that stick out don't count.
    const Vec2 corners[]{t.apply({0, 0}), t.apply({m_size.width, 0}), t.apply({0, m_size.height}),
        t.apply({m_size.width, m_size.height})};
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [bottom, top] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {{left, bottom}, {right - left, top - bottom}};
}

// --- Look

void Node::setVisible(bool visible)
{
    if (std::exchange(m_visible, visible) != visible)
        changed();
}

bool Node::isShown() const
{
    for (const Node* node = this; node; node = node->m_parent)
        if (!node->m_visible)
            return false;
    // Visible up to the root is not enough: a detached branch has a root, too.
    return m_onStage;
}

void Node::setOpacity(int opacity)
{
    // Clamped before it is narrowed to a byte, else 300 would wrap to 44.
    const auto byte = std::uint8_t(std::clamp(opacity, 0, 255));
    if (std::exchange(m_opacity, byte) != byte)
        changed();
}

void Node::setColor(Color3 color)
{
    if (std::exchange(m_color, color) != color)
        changed();
}

void Node::setGray(bool gray)
{
    if (std::exchange(m_gray, gray) != gray)
        changed();
}

namespace {
// Nodes lie all over the memory: fetches a later one while the next ones are drawn.
void fetchAhead(const std::vector<RefPtr<Node>>& nodes, std::size_t index)
{
    constexpr std::size_t ahead = 4;
    constexpr std::size_t cacheLine = 64;
    if (index + ahead >= nodes.size())
        return;
    const char* memory = reinterpret_cast<const char*>(nodes[index + ahead].get());
    // Covers the part that every node has; the fields a subclass adds are not fetched.
    for (std::size_t offset = 0; offset < sizeof(Node); offset += cacheLine)
        __builtin_prefetch(memory + offset);
}
} // namespace

void Node::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    // Ends the whole branch, as children can't show more than their parent does.
    if (!m_visible || m_opacity == 0)
        return;
    const Transform whole = parentTransform * transform();
    // Scales the byte to 0..1 and multiplies: 51 under a parent at 0.5 gives 0.2 * 0.5 = 0.1.
    opacity *= float(m_opacity) * (1.0f / 255);
    if (m_children.empty())
        return draw(renderer, whole, opacity);

    // The loops below split the list at the first z that isn't negative, which works only in
    // sorted order.
    sortChildren();
    std::size_t i = 0;
    for (; i < m_children.size() && m_children[i]->m_z < 0; ++i)
        m_children[i]->visit(renderer, whole, opacity);
    draw(renderer, whole, opacity);
    for (; i < m_children.size(); ++i) {
        fetchAhead(m_children, i);
        m_children[i]->visit(renderer, whole, opacity);
    }
}

// --- Time

void Node::run(Action action, int tag) { ActionRunner::get().run(*this, std::move(action), tag); }

bool Node::isRunning(int tag) const
{
    // The runs of a node form a linked list, with `m_actions` as its head.
    for (const ActionRun* run = m_actions; run; run = run->next)
        if (run->tag == tag)
            return true;
    return false;
}

bool Node::hasActions() const { return m_actions; }
void Node::stopAction(int tag) { ActionRunner::stop(*this, tag); }
void Node::stopAllActions() { ActionRunner::stopAll(*this); }

void Node::every(
    std::string_view key, float interval, std::function<void(float)> handler, int times, float delay)
{
    timers::every(this, key, interval, std::move(handler), times, delay);
}

void Node::once(std::string_view key, float delay, std::function<void()> handler)
{
    timers::once(this, key, delay, std::move(handler));
}

void Node::cancel(std::string_view key) { timers::cancel(this, key); }

// --- Fingers

void Node::listen(RefPtr<TouchListener> listener)
{
    auto& listeners = extras().listeners;
    // Nothing is added for null or for a listener that is already there, so none is listed twice.
    if (listener && std::find(listeners.begin(), listeners.end(), listener) == listeners.end())
        listeners.push_back(std::move(listener));
}

void Node::removeListeners()
{
    // The list is emptied before the listeners are let go, so code run by their end finds it empty
    // already.
    if (m_extras)
        const auto gone = std::exchange(m_extras->listeners, {});
}

const std::vector<RefPtr<TouchListener>>& Node::listeners() const
{
    static const std::vector<RefPtr<TouchListener>> none;
    return m_extras ? m_extras->listeners : none;
}

} // namespace engine
