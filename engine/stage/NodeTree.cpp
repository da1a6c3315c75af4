/*
 * Keeps the tree: who holds whom, in which order, and what happens on entering and leaving the
 * stage. A parent owns its children, while a child has just a plain pointer back. Adding takes the
 * child from its old parent first and lets it enter if the new one is on the stage; removing runs
 * the exit hooks and then ends actions and timers. Sorting waits until the order is needed. Hooks
 * may change the tree while it is being walked, so the walks that call them use copies and check
 * again where each child stands.
 */
#include "stage/Node.h"

#include "base/Log.h"
#include "stage/Timers.h"
#include "stage/TouchBoard.h"

namespace engine {

void Node::addChild(RefPtr<Node> child)
{
    // Read before the call, where the move could empty `child` first.
    const int z = child ? child->m_z : 0;
    addChild(std::move(child), z);
}

void Node::addChild(RefPtr<Node> child, int z, int tag)
{
    if (child)
        child->m_tag = tag;
    addChild(std::move(child), z);
}

void Node::addChild(RefPtr<Node> child, int z)
{
    // Refuses an ancestor as well as the node itself: a ring would make every walk up the parents
    // endless.
    if (!child || isInside(child.get()))
        return logFault("a node can't hold nothing or itself");
    child->removeFromParent();
    child->m_parent = this;
    // If the child's exit hooks are still running, this tells `removeChild` that it has a new
    // home, so its actions and timers go on.
    child->m_leaving = false;
    child->m_z = z;
    child->m_arrival = ++s_arrivals;
    // A child added on top keeps the list in order. With z values 0 and 5, adding another 5 needs
    // no sort, adding 0 does.
    m_childrenDirty |= !m_children.empty() && m_children.back()->m_z > z;
    m_children.push_back(child);
    if (m_onStage)
        enter(*child);
}

void Node::removeChild(Node* child)
{
    // During its exit hooks a child still has its parent but is no longer in the list, so a second
    // removal must stop here.
    if (!child || child->m_parent != this || child->m_leaving)
        return;
    // From the end: that is where the whole tree is taken down, and where new nodes are.
    const auto place = std::find(m_children.rbegin(), m_children.rend(), child);
    // Erasing may drop the last reference, and the child is still used below.
    const RefPtr<Node> keep = *place;
    // The base of a reverse iterator lies one past its element; stepping on first gives the
    // element itself.
    m_children.erase(std::next(place).base());
    changed();
    child->m_leaving = true;
    if (child->m_onStage)
        child->onExit(); // may add it to another node
    // Still set means that no hook gave the child a new parent. Otherwise the new parent's pointer
    // must stay.
    if (std::exchange(child->m_leaving, false)) {
        child->m_parent = nullptr;
        child->cleanUp();
    }
}

void Node::removeChildByTag(int tag) { removeChild(child(tag)); }

void Node::removeAllChildren()
{
    // The copy keeps the children alive and the loop valid. One that a hook has already taken away
    // is passed over by `removeChild`.
    const auto all = children();
    for (auto child = all.rbegin(); child != all.rend(); ++child)
        removeChild(child->get());
}

void Node::removeFromParent()
{
    if (m_parent)
        m_parent->removeChild(this);
}

std::vector<RefPtr<Node>> Node::children() const
{
    sortChildren();
    return m_children;
}

int Node::childCount() const { return int(m_children.size()); }

Node* Node::child(int tag) const
{
    // Makes the first match the lowest in drawing order, not the oldest.
    sortChildren();
    for (const auto& child : m_children)
        if (child->m_tag == tag)
            return child;
    return nullptr;
}

bool Node::isInside(const Node* ancestor) const
{
    for (const Node* node = this; node; node = node->m_parent)
        if (node == ancestor)
            return true;
    return false;
}

void Node::setZ(int z)
{
    if (m_z == z)
        return;
    m_z = z;
    // A new z counts as a new arrival: the node goes above those already there.
    m_arrival = ++s_arrivals;
    if (m_parent)
        m_parent->m_childrenDirty = true;
    changed();
}

void Node::sortChildren() const
{
    if (!std::exchange(m_childrenDirty, false))
        return;
    std::sort(m_children.begin(), m_children.end(), [](const auto& a, const auto& b) {
        // No two siblings share both numbers in normal counting, so the order is definite without
        // a stable sort.
        return a->m_z != b->m_z ? a->m_z < b->m_z : a->m_arrival < b->m_arrival;
    });
}

void Node::collectShown(std::vector<Node*>& nodes) const
{
    if (!m_visible)
        return;
    sortChildren();
    auto child = m_children.begin();
    for (; child != m_children.end() && (*child)->m_z < 0; ++child)
        (*child)->collectShown(nodes);
    // The node comes between its lower and upper children, as in `visit`. Unlike there, opacity 0
    // doesn't leave it out.
    nodes.push_back(const_cast<Node*>(this));
    for (; child != m_children.end(); ++child)
        (*child)->collectShown(nodes);
}

void Node::cleanUp()
{
    stopAllActions();
    if (std::exchange(m_hasTimers, false))
        timers::cancelAll(this);
    for (const auto& child : m_children)
        child->cleanUp();
}

// --- Hooks

void Node::enter(Node& child)
{
    const RefPtr<Node> keep(&child);
    child.onEnter();
    if (child.m_onStage && (child.m_parent != this || !m_onStage)) // taken away while it entered
        child.onExit();
}

void Node::onEnter()
{
    if (m_onStage)
        return;
    m_onStage = true; // first, so that children added by these hooks enter, too
    m_enteredFrame = s_frame;
    changed();
    // A hook of one child may remove a sibling or have it enter already; both are skipped.
    for (const auto& child : std::vector(m_children))
        if (child->m_parent == this && !child->m_onStage)
            enter(*child);
}

void Node::onExit()
{
    if (!m_onStage)
        return;
    changed();
    // Cleared before the children exit, so that a child added by one of their hooks doesn't enter
    // a node that is leaving.
    m_onStage = false;
    if (!listeners().empty())
        TouchBoard::get().dropNode(*this);
    for (const auto& child : std::vector(m_children))
        if (child->m_onStage)
            child->onExit();
}

} // namespace engine
