#include "LibZelkor/ObjectBase/LayoutDialog.h"

#include "LibZelkor/Util/UIUtil.h"
#include "draw/ColorLayer.h"
#include "draw/Sprite.h"
#include "stage/Stage.h"

bool DialogLayer::init()
{
    if (!LayoutLayer::init())
        return false;
    m_listener = TouchListener::create(TouchMode::Swallow);
    m_listener->began = [this](const Touch& touch) { return onTouchBegan(touch); };
    m_listener->moved = [this](const Touch& touch) { onTouchMoved(touch); };
    m_listener->ended = [this](const Touch& touch) { onTouchEnded(touch); };
    listen(m_listener);
    return true;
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
    std::vector<std::string> pictures;
    for (int i = 1; i <= 9; ++i)
        pictures.push_back("ui/yindao/yindao_dianjiguangxiao_" + std::to_string(i) + ".png");
    auto light = Sprite::create(pictures.front());
    auto* scene = Stage::get().scene();
    if (!light || !scene)
        return;
    light->setPosition(pointOnStage);
    light->run(action::sequence(action::frames(pictures, 0.05f, true), action::removeSelf()));
    scene->addChild(light, above);
}

void DialogLayer::onTimelineEnded(const std::string& name)
{
    if (name.find("tlOut") != name.npos)
        removeMyFromParent(true);
}

bool LayoutDialog::clickCloseNode(const Node* node, Vec2 pointOnStage) const
{
    if (!node || !node->parent())
        return false;
    Rect box = node->boundingBox();
    box.origin = node->parent()->toStage(box.origin);
    Vec2 scale = UIUtil::getSmallScreenScale();
    box.size = {box.size.width * scale.x, box.size.height * scale.y};
    return !box.contains(pointOnStage);
}

Control::Handler LayoutDialog::findHandler(std::string_view name)
{
    auto handler = DialogLayer::findHandler(name);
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
    if (!std::exchange(m_adjust, false))
        return;
    UIUtil::nodeScaleAdjust(child(panelTag), true);
    UIUtil::nodeScaleAdjust(child<ColorLayer>(backdropTag), false);
}
