#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"
#include "base/Value.h"
#include "stage/Action.h"
#include "stage/Touch.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Renderer;
struct ActionRun;

// Anything in the tree of the running scene. Positions are in the parent's space, y up, turns clockwise.
class Node : public Ref {
public:
    Node(); // use `create`, which also runs `init`
    static RefPtr<Node> create();
    virtual bool init() { return true; }

    // --- Tree: ascending z, equal ones by arrival; negative z lies under the parent's own picture.
    void addChild(RefPtr<Node> child); // keeps the child's own z
    void addChild(RefPtr<Node> child, int z);
    void addChild(RefPtr<Node> child, int z, int tag);
    void removeChild(Node* child);
    void removeChildByTag(int tag);
    void removeAllChildren();
    void removeFromParent();
    Node* parent() const { return m_parent; }
    std::vector<RefPtr<Node>> children() const; // in drawing order
    int childCount() const;
    Node* child(int tag) const; // first direct child with that tag, or none
    template <class T> T* child(int tag) const { return dynamic_cast<T*>(child(tag)); }
    template <class T> T* firstChild() const // the first direct child of that class
    {
        for (const auto& node : children())
            if (auto* match = dynamic_cast<T*>(node.get()))
                return match;
        return nullptr;
    }
    bool isOnStage() const { return m_onStage; }
    bool isInside(const Node* ancestor) const; // true for itself too

    int z() const { return m_z; }
    void setZ(int z);
    int tag() const { return m_tag; }
    void setTag(int tag) { m_tag = tag; }
    const std::string& name() const; // its member name in the layout, else its handler's
    void setName(std::string name);
    const Value& data() const; // for the game's use
    void setData(Value data);

    // --- Place
    Vec2 position() const { return m_position; }
    virtual void setPosition(Vec2 position);
    void setPosition(float x, float y) { setPosition(Vec2{x, y}); }
    Vec2 anchor() const { return m_anchor; }
    virtual void setAnchor(Vec2 anchor);
    Size size() const { return m_size; }
    virtual void setSize(Size size);
    float scaleX() const { return m_scaleX; }
    float scaleY() const { return m_scaleY; }
    float scale() const { return m_scaleX; }
    void setScale(float scale) { setScale(scale, scale); }
    virtual void setScale(float x, float y);
    float rotation() const { return m_rotation; }
    virtual void setRotation(float degrees);
    // Placed by the lower left corner whatever the anchor, which stays the centre of scaling and turning.
    bool isPlacedByCorner() const { return m_byCorner; }
    void setPlacedByCorner(bool byCorner);

    // --- Look
    bool isVisible() const { return m_visible; }
    virtual void setVisible(bool visible);
    bool isShown() const; // visible with all its ancestors, on the stage
    int opacity() const { return m_opacity; }
    virtual void setOpacity(int opacity); // multiplies down the tree
    Color3 color() const { return m_color; }
    virtual void setColor(Color3 color); // the own picture only
    bool isGray() const { return m_gray; }
    virtual void setGray(bool gray); // the own picture only

    // --- Spaces
    virtual Rect boundingBox() const; // in the parent's space
    Vec2 toStage(Vec2 pointInNode) const;
    Vec2 fromStage(Vec2 pointOnStage) const;
    const Transform& transform() const; // from the node's space to the parent's
    Transform stageTransform() const;

    // --- Time. Actions and timers run while the node is on the stage and end with clean-up or death.
    void run(Action action, int tag = noTag);
    bool isRunning(int tag) const;
    bool hasActions() const;
    void stopAction(int tag);
    void stopAllActions();
    void every(std::string_view key, float interval, std::function<void(float)> handler, int times = -1,
        float delay = 0);
    void once(std::string_view key, float delay, std::function<void()> handler);
    void cancel(std::string_view key);

    // --- Fingers. A listener is silent while the node is off the stage, hidden, or cut off by a list.
    void listen(RefPtr<TouchListener> listener);
    void removeListeners();

    // --- Hooks; overrides call the base. Enter: children first, then own timers and actions. Exit: reversed.
    virtual void onEnter();
    virtual void onExit();

    // Draws the node's own picture; `stageTransform` maps its space to the stage.
    virtual void draw(Renderer&, const Transform& stageTransform, float opacity) { }
    // Draws the branch. Only nodes that clip or place their children in their own way override it.
    virtual void visit(Renderer&, const Transform& parentTransform, float opacity);
    // Whether a point of the stage can be touched in this node's children: lists cut theirs off.
    virtual bool letsTouchThrough(Vec2 pointOnStage) const { return true; }

    static constexpr int noTag = -1;

protected:
    ~Node() override;
    void changed(); // something that shows has changed: the next frame is drawn again

private:
    friend class Stage;
    friend class ActionRunner;
    friend class TimerList;
    friend class TouchBoard;
    struct Extras; // what few nodes have: name, data, listeners

    Extras& extras();
    const std::vector<RefPtr<TouchListener>>& listeners() const;
    void enter(Node& child);
    void sortChildren() const;
    void placeChanged();
    void cleanUp(); // actions and timers of the whole branch end
    void collectShown(std::vector<Node*>& nodes) const;

    // Counts the steps of the stage: what starts in a frame takes its first time in the next one.
    inline static std::uint32_t s_frame = 0;
    inline static std::uint32_t s_arrivals = 0;
    inline static bool s_changed = true; // something that shows has changed since the last picture

    // In the order in which drawing reads them.
    bool m_visible = true;
    bool m_gray = false;
    bool m_byCorner = false;
    bool m_onStage = false;
    bool m_leaving = false; // its exit hooks run
    bool m_hasTimers = false;
    std::uint8_t m_opacity = 255;
    mutable bool m_turnDirty = false; // rotation or scale
    mutable bool m_placeDirty = false;
    mutable bool m_childrenDirty = false;
    Color3 m_color;
    mutable Transform m_transform;
    mutable std::vector<RefPtr<Node>> m_children;
    Vec2 m_position;
    Vec2 m_anchor;
    Size m_size;
    float m_scaleX = 1;
    float m_scaleY = 1;
    float m_rotation = 0;
    int m_z = 0;
    std::uint32_t m_arrival = 0; // among siblings of the same z
    std::uint32_t m_enteredFrame = 0;
    int m_tag = noTag;
    Node* m_parent = nullptr;
    ActionRun* m_actions = nullptr; // the first of its list
    std::unique_ptr<Extras> m_extras;
};

} // namespace engine
