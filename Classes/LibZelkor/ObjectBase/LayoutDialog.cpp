/*
 * Carries a dialog's picture in and out while the node itself stays put: m_motion holds the state,
 * the "move" timer drives it, and visit draws from it. onEnter starts the way in and plans
 * onOpened; advance reports the first sight through onAppeared and tells the stack of views when a
 * waiting dialog arrives; onExit hands the last picture to the scene. DialogLayer supplies the
 * touches, which do not wait for the motion.
 */
#include "LibZelkor/ObjectBase/LayoutDialog.h"

#include "LibZelkor/Interface/SceneInterface.h"
#include "LibZelkor/ObjectBase/GameScene.h"
#include "LibZelkor/Util/UIUtil.h"
#include "controls/Button.h"
#include "draw/Sprite.h"
#include "stage/Stage.h"

bool DialogLayer::init()
{
    if (!LayoutLayer::init())
        return false;
    m_listener = TouchListener::create(TouchMode::Swallow);
    m_listener->began = [this](const Touch& touch) {
        // Settled when the finger goes down, because the end of the same touch must know it.
        m_isSecondTap = Button::isSecondTap(touch);
        return onTouchBegan(touch);
    };
    m_listener->moved = [this](const Touch& touch) { onTouchMoved(touch); };
    m_listener->ended = [this](const Touch& touch) {
        if (m_isSecondTap)
            Button::prolongPress(m_opened);
        else
            onTouchEnded(touch);
    };
    listen(m_listener);
    return true;
}

void DialogLayer::onEnter()
{
    LayoutLayer::onEnter();
    m_opened = Stage::get().time();
}

void DialogLayer::show()
{
    m_listener->enabled = true;
    setVisible(true);
}

void DialogLayer::hide()
{
    setVisible(false);
    m_listener->enabled = false;
}

void DialogLayer::setSwallow(bool swallow)
{
    m_listener->mode = swallow ? TouchMode::Swallow : TouchMode::Pass;
}

void DialogLayer::showAction(Vec2 pointOnStage)
{
    constexpr int above = 5999;
    constexpr float seconds = 0.45f;
    const auto light = Sprite::create("Chosen_white.png");
    auto* scene = Stage::get().scene();
    if (!light || !scene)
        return;
    light->setPosition(pointOnStage);
    light->setScale(0.3f);
    light->run(action::sequence(
        action::together(action::scaleTo(seconds, 1.4f).eased("sineOut"), action::fadeOut(seconds)),
        action::removeSelf()));
    // The light hangs on the scene, not on the dialog, so it fades out even if the touch closes
    // the dialog. It removes itself after 0.45 s.
    scene->addChild(light, above);
}

void DialogLayer::onTimelineEnded(const std::string& name)
{
    if (name.find("tlOut") != name.npos)
        removeMyFromParent(true);
}

bool LayoutDialog::clickCloseNode(const Node* node, Vec2 pointOnStage) const
{
    // Without a node on show no point counts as beside it, so nothing closes.
    if (!node || !node->parent())
        return false;
    const Vec2 point = node->fromStage(pointOnStage);
    // A title hangs over the edge. The ground does so, too, but with its shadow only.
    const auto isPartHit = [point](const auto& part) {
        return part->isVisible() && part->childCount() > 0 && part->boundingBox().contains(point);
    };
    // The point is in the node's own coordinates, as are the bounding boxes of its children, so
    // both can be tested alike.
    return !Rect{{}, node->size()}.contains(point) && !std::ranges::any_of(node->children(), isPartHit);
}

bool LayoutDialog::onTouchBegan(const Touch&)
{
    // Noted at the start of the touch: the motion may come to rest before the finger goes up, and
    // such a tap must not close the dialog.
    m_stoodAtTouch = m_motion.isAtRest();
    return true;
}

void LayoutDialog::closeIfTappedBeside(const Node* node, const Touch& touch)
{
    if (!m_stoodAtTouch || !clickCloseNode(node, touch.start) || !clickCloseNode(node, touch.point))
        return;
    // The press is counted first, because onBack may destroy this dialog.
    Button::countAsPress(touch);
    onBack();
}

Control::Handler LayoutDialog::findHandler(std::string_view name)
{
    auto handler = DialogLayer::findHandler(name);
    // A handler from the class's own table wins; the general one steps in only for "onBack".
    if (handler || name != "onBack")
        return handler;
    return [this](Ref* sender, ControlEvent event) {
        if (isTouchUpInside(sender, event))
            onBack();
    };
}

void LayoutDialog::onEnter()
{
    DialogLayer::onEnter();
    // Panel and air are fitted on the first entry only, unless setAdjust asks for it again.
    if (std::exchange(m_adjust, false)) {
        UIUtil::nodeScaleAdjust(child(panelTag), true);
        if (Node* air = child(airTag))
            UIUtil::nodeScaleToCover(air);
    }
    if (!std::exchange(m_isNew, false))
        return; // a screen that lay over the whole scene has gone
    m_isHidden = false;
    m_wayOut = DialogWay::None;
    m_hasAppeared = false;
    // The motion must start before openLater, which reads its way to know how long it takes.
    move(wayIn());
    openLater();
}

void LayoutDialog::comeAfter(float seconds)
{
    m_motion.wait(seconds);
    // Off the stage only the wait is noted; onEnter plans the opening later.
    if (!isOnStage())
        return;
    openLater();
    if (auto* stack = SceneInterface::getDelegate())
        stack->arrange();
}

void LayoutDialog::openLater()
{
    const float moving = m_motion.way() == DialogWay::None ? 0 : DialogMotion::secondsIn;
    // A plan made earlier is dropped, so onOpened runs once, at the newest time.
    cancel("opened");
    once("opened", m_motion.waitLeft() + moving, [this] { onOpened(); });
}

// Taken away, not left with the whole scene: its picture goes after it.
void LayoutDialog::onExit()
{
    DialogLayer::onExit();
    // When the whole scene leaves, m_isNew stays false, and the dialog does not come in anew on
    // its return.
    if (!parent() || !parent()->isOnStage())
        return;
    m_isNew = true;
    if (auto* stack = SceneInterface::getDelegate())
        stack->forget(this);
    const DialogWay usual = wayIn() == DialogWay::Pop ? DialogWay::Vanish : DialogWay::Drop;
    // A dialog pushed aside goes on to the left whatever leaveBy said; otherwise leaveBy beats the
    // usual way.
    const DialogWay way = m_isHidden ? DialogWay::ToLeft : m_wayOut != DialogWay::None ? m_wayOut : usual;
    auto* scene = dynamic_cast<GameScene*>(Stage::get().scene());
    // Only a picture that can still be seen is handed over: not one yet to come, nor one pushed
    // aside that has finished moving.
    if (scene && isVisible() && !isToCome() && (!m_isHidden || m_motion.isMoving()))
        scene->letGo(*this, way);
    m_motion.wait(0);
}

// --- Its picture

DialogWay LayoutDialog::wayIn() const
{
    const Node* panel = child(panelTag);
    const bool isDark = child(backdropTag);
    const bool isEverywhere = panel && panel->size().height >= size().height;
    // In a layer 720 high, a panel of 720 without a dark ground does not move, and one of 400
    // pops. With a dark ground both rise.
    if (!panel || (isEverywhere && !isDark))
        return DialogWay::None;
    return isDark && panel->size().height > 0 ? DialogWay::Rise : DialogWay::Pop;
}

void LayoutDialog::move(DialogWay way)
{
    m_motion.start(way);
    changed();
    // An interval of 0 means every frame; advance cancels the timer when the motion ends.
    every("move", 0, [this](float seconds) { advance(seconds); });
}

void LayoutDialog::advance(float seconds)
{
    // Read before the motion advances, to catch the one frame in which the waiting ends.
    const bool wasToCome = isToCome();
    m_motion.advance(seconds);
    changed();
    if (!m_motion.isMoving())
        cancel("move");
    if (isToCome())
        return;
    if (auto* stack = wasToCome ? SceneInterface::getDelegate() : nullptr)
        stack->arrange(); // only now it darkens and hides what lies below
    const bool isSeen = !m_isHidden && !m_motion.hasJustBegun();
    // The exchange lets onAppeared run once for each entry, though this is reached in many frames.
    if (isSeen && !std::exchange(m_hasAppeared, true))
        onAppeared();
}

void LayoutDialog::setHidden(bool hidden)
{
    if (std::exchange(m_isHidden, hidden) == hidden)
        return;
    // Must be asked before move, which starts a new motion.
    const bool wasSeen = !hasJustEntered();
    move(hidden ? DialogWay::ToLeft : DialogWay::FromLeft);
    if (hidden && !wasSeen) // it waits where the other one has come
        m_motion.advance(DialogMotion::secondsIn);
}

bool LayoutDialog::hides(const LayoutDialog& below) const
{
    constexpr float most = 0.7f;
    const Node* panel = child(panelTag);
    const Node* other = below.child(panelTag);
    if (!panel || !other || !child(backdropTag))
        return false;
    const Rect mine = panel->boundingBox(), its = other->boundingBox();
    const float width = std::min(mine.right(), its.right()) - std::max(mine.left(), its.left());
    const float height = std::min(mine.top(), its.top()) - std::max(mine.bottom(), its.bottom());
    // A panel of 400 by 300 is hidden by an overlap of 300 by 300, which is 75 percent, but not by
    // 250 by 300. Both sides are tested first, since two negative ones would give a positive area.
    return width > 0 && height > 0 && width * height > most * its.size.width * its.size.height;
}

void LayoutDialog::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    if (m_motion.isAtRest())
        DialogLayer::visit(renderer, parentTransform, opacity);
    else if (isVisible())
        m_motion.draw(children(), renderer, parentTransform * transform(), opacity);
}
