/*
 * Hands fingers and keys to the running scene. Both start from allShown, which lists nodes in
 * drawing order, so going through it backwards asks the topmost first. Touches go on to
 * TouchBoard, which remembers who claimed them; keys are offered afresh each time.
 */
#include "stage/Stage.h"

#include "stage/TouchBoard.h"

namespace engine {

namespace {
std::function<void(Vec2)>& beforeTouch()
{
    static std::function<void(Vec2)> handler;
    return handler;
}
} // namespace

// There is one place for this handler, so a later call replaces the earlier one.
void Stage::beforeTouches(std::function<void(Vec2 point)> handler) { beforeTouch() = std::move(handler); }

void Stage::touchBegan(int finger, Vec2 point)
{
    // Runs before the nodes are collected, so what it shows or hides already counts for this
    // touch.
    if (beforeTouch())
        beforeTouch()(point);
    TouchBoard::get().began(allShown(), finger, point);
}
void Stage::touchMoved(int finger, Vec2 point) { TouchBoard::get().moved(finger, point); }
void Stage::touchEnded(int finger, Vec2 point) { TouchBoard::get().ended(finger, point); }
void Stage::touchCancelled(int finger) { TouchBoard::get().cancelled(finger); }
void Stage::takeTouch(int finger, const Node* taker) { TouchBoard::get().takeTouch(finger, taker); }

Node* Stage::nodeAt(Vec2 point) const { return TouchBoard::topmost(allShown(), point); }

namespace {
void sendKey(const std::vector<Node*>& shown, Key key, bool (Layer::*handler)(Key))
{
    // Held by reference, since a handler may remove layers further down. Each is tested again
    // before its turn, and the first to return true keeps the key.
    std::vector<RefPtr<Layer>> layers;
    for (Node* node : shown)
        if (auto* layer = dynamic_cast<Layer*>(node); layer && layer->hearsKeys())
            layers.emplace_back(layer);
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer)
        if ((*layer)->hearsKeys() && (*layer)->isShown() && ((**layer).*handler)(key))
            return;
}
} // namespace

void Stage::keyPressed(Key key) { sendKey(allShown(), key, &Layer::onKeyPressed); }
void Stage::keyReleased(Key key) { sendKey(allShown(), key, &Layer::onKeyReleased); }

// --- What the player sees

std::vector<Node*> Stage::allShown() const
{
    std::vector<Node*> nodes;
    // A new scene is found here before its enter hooks have run; until then the list is empty and
    // input reaches no node.
    if (const Scene* running = scene(); running && running->isOnStage())
        running->collectShown(nodes);
    return nodes;
}

Node* Stage::findShown(std::string_view name) const
{
    auto nodes = allShown();
    std::ranges::reverse(nodes);
    // A match by name wins over one by data, even if it lies lower.
    auto found = std::ranges::find(nodes, name, &Node::name);
    if (found == nodes.end()) // a button with a name of its own also answers to its handler's
        found = std::ranges::find_if(nodes, [&](const Node* node) { return node->data().toText() == name; });
    return found == nodes.end() ? nullptr : *found;
}

} // namespace engine
