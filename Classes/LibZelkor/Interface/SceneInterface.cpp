/*
 * Runs the stack of open views over whatever scene is running. A node that is shown joins the
 * scene and then the list, where `arrange` hides, moves and shades the dialogs; one held back
 * waits under its name until a message calls `showNext`. A view removed here passes through
 * `forget`, which drops it and arranges what is left. The list spans several scenes, so a view
 * counts as the top one only while its parent is the running scene.
 */
#include "LibZelkor/Interface/SceneInterface.h"

#include "LibZelkor/Messages.h"
#include "LibZelkor/ObjectBase/GameScene.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "draw/ColorLayer.h"
#include "stage/Timers.h"

#include <algorithm>
#include <set>

namespace {
constexpr float openingTime = 0.3f;

const std::map<std::string, int, std::less<>> layerZOrder = {
    {"ExitDialog", 20},
    {"ExitConfirmDialog", 20},
    {"TalkDialog", 80},
    {"LoadingLayer", 81},
    {"PauseDialog", 91},
};

// Notices that go by themselves: the back key passes over them.
const std::set<std::string> notInViewList = {"CommonDialog", "MillionPrizeGetPointsDialog"};

// Not below a pushed scene, and not taken away by other ways than the stack's.
bool isShown(const Node& view) { return view.parent() && view.parent() == Stage::get().scene(); }
} // namespace

SceneInterface::SceneInterface()
{
    observe(this, messages::playNextTip, &SceneInterface::showNext);
    observe(this, messages::showNextLayer, &SceneInterface::showNext);
}

int SceneInterface::getLayerZOrder(std::string_view name) const
{
    auto row = layerZOrder.find(name);
    return row == layerZOrder.end() ? 0 : row->second;
}

void SceneInterface::addNodeToScene(const std::string& name, RefPtr<LayoutLayer> node, int z, bool show)
{
    if (!show) {
        // The first node of a name keeps its place; a second one is dropped while the name is
        // still in the map.
        m_waitShowNodeMap.try_emplace(name, std::move(node));
        return;
    }
    auto* scene = Stage::get().scene();
    if (!scene)
        return;
    // The node needs its parent before it is listed: `arrange` skips views that are not on the
    // running scene, and `forget` sweeps out those without a parent.
    scene->addChild(node, z == 0 ? getLayerZOrder(name) : z);
    addNodeToViewList(name, node);
}

void SceneInterface::addNodeToViewList(const std::string& name, LayoutLayer* node)
{
    if (notInViewList.contains(name))
        return;
    node->setClassName(name);
    node->setIsBackKeyReleased(false); // a view may open again
    m_viewList.emplace_back(node);
    arrange();
    auto* dialog = dynamic_cast<LayoutDialog*>(node);
    auto* scene = dynamic_cast<GameScene*>(Stage::get().scene());
    if (dialog && dialog->hasJustEntered() && scene && scene->giveWay())
        dialog->move(DialogWay::FromRight);
    m_isViewReady = false;
    timers::once(this, "viewReady", openingTime, [this] { m_isViewReady = true; });
}

void SceneInterface::removeCurrentView(LayoutLayer* node, bool isPopScene)
{
    if (!node) {
        pressBackKey();
        return;
    }
    // Keeps the view alive: `forget` releases the list's reference and `removeFromParent` the
    // parent's, yet the view is used between and after them.
    RefPtr<LayoutLayer> view(node);
    m_removedClassName = view->getClassName();
    forget(view);
    view->removeFromParent();
    if (isPopScene)
        comeBackHome();
    statisticsPageView();
}

LayoutLayer* SceneInterface::topView() const
{
    for (auto view = m_viewList.rbegin(); view != m_viewList.rend(); ++view)
        if (isShown(**view))
            return view->get();
    return nullptr;
}

std::string SceneInterface::getCurClassName() const
{
    const LayoutLayer* view = topView();
    return view ? view->getClassName() : std::string();
}

void SceneInterface::pressBackKey()
{
    const RefPtr<LayoutLayer> view(topView());
    const auto* dialog = dynamic_cast<const LayoutDialog*>(view.get());
    // The key is ignored during the first 0.3 s of a new view, while it is switched off, and for a
    // dialog that is still to come.
    if (!m_isViewReady || !m_isExecuteReturnKey || !view || (dialog && dialog->isToCome()))
        return;
    m_removedClassName = view->getClassName();
    if (view->getIsBackKeyReleased())
        return;
    view->setIsBackKeyReleased(true); // one back key for each view; the click guard may take that back
    // A view with a close callback is closed as if its button had been released, and the callback
    // has the say over what follows. Only views without one are taken away below.
    if (auto close = view->getCloseCallback()) {
        close(nullptr, ControlEvent::TouchUpInside);
        return;
    }
    view->removeMyFromParent(false);
    view->removeFromParent();
    forget(view);
    statisticsPageView();
}

void SceneInterface::forget(LayoutLayer* node)
{
    // Also sweeps out other views that have lost their parent. When nothing is erased, as when the
    // same view is reported twice, the remaining dialogs are left alone.
    const bool isOpen =
        std::erase_if(m_viewList, [node](const auto& view) { return view == node || !view->parent(); }) > 0;
    if (!isOpen)
        return;
    auto* gone = dynamic_cast<LayoutDialog*>(node);
    // Looked up after the erasure, so this is the view that lay beneath.
    auto* next = dynamic_cast<LayoutDialog*>(topView());
    // `arrange` has to run even when the view is no dialog, so it stands first. If a covered
    // dialog comes back, the closing one leaves to the right; if a new dialog has just entered
    // instead, the old one leaves to the left and the new one follows from the right.
    if (arrange() && gone)
        gone->leaveBy(DialogWay::ToRight);
    else if (gone && next && next->hasJustEntered()) {
        gone->leaveBy(DialogWay::ToLeft);
        next->move(DialogWay::FromRight);
    }
}

void SceneInterface::cleanShowAddViewList()
{
    // Dialogs waiting for their turn are kept; only open views and the state of the darkness start
    // afresh.
    m_viewList.clear();
    m_night = makeRef<Night>();
}

// Each dialog, the topmost first, darkens what lies below. One that has only taken another's place changes
// the colour of the night that is there.
static std::vector<Night::Shade> shadesOf(const std::vector<LayoutDialog*>& dialogs, const Night& night)
{
    constexpr Color4 clear{0, 0, 0, 0};
    std::vector<Night::Shade> shades;
    for (const LayoutDialog* dialog : dialogs) {
        auto* ground = dialog->child<ColorLayer>(LayoutDialog::backdropTag);
        if (!ground)
            continue;
        // A hidden dialog takes over the colour of the one listed before it, which turns clear.
        // With A on top of hidden B and C, A's colour passes to B and then to C, so the three
        // darken the screen once and not three times.
        const bool takesPlace = dialog->isHidden() && !shades.empty();
        const Color4 color = takesPlace ? std::exchange(shades.back().color, clear) : night.colorOf(*ground);
        shades.push_back({ground, color});
    }
    return shades;
}

// What a panel covers makes room for it, and comes back when it goes.
bool SceneInterface::arrange()
{
    bool isBack = false;
    std::vector<LayoutDialog*> above;
    // Walks from the top down, so `above` holds just the dialogs over the current one. Hidden ones
    // are in it too and can hide others.
    for (auto view = m_viewList.rbegin(); view != m_viewList.rend(); ++view) {
        auto* dialog = dynamic_cast<LayoutDialog*>(view->get());
        if (!dialog || !isShown(*dialog) || dialog->isToCome())
            continue;
        const auto hiding = std::ranges::find_if(above, [&](auto* other) { return other->hides(*dialog); });
        const bool isHidden = hiding != above.end();
        const bool goes = isHidden && !dialog->isHidden() && !dialog->hasJustEntered();
        if (goes && (*hiding)->hasJustEntered())
            (*hiding)->move(DialogWay::FromRight);
        // Compares with the old state, so it must come before `setHidden` overwrites that.
        isBack = isBack || (dialog->isHidden() && !isHidden);
        dialog->setHidden(isHidden);
        above.push_back(dialog);
    }
    // Comes after the loop because `shadesOf` reads the hidden flags set there.
    m_night->change(shadesOf(above, *m_night));
    return isBack;
}

void SceneInterface::showNext()
{
    // The dialog shown last leaves the waiting list only now, so that a second one of its name stays out.
    m_waitShowNodeMap.erase(m_showingNodeName);
    if (m_waitShowNodeMap.empty())
        return;
    // The map is sorted by name, so "ADialog" opens before "BDialog" whichever was added first.
    // The pair is copied, and the entry stays until the next call.
    auto [name, node] = *m_waitShowNodeMap.begin();
    m_showingNodeName = name;
    addNodeToScene(name, node, 1, true);
}

std::string SceneInterface::viewedPage() const
{
    if (!m_hideClassName.empty())
        return m_hideClassName;
    const std::string view = getCurClassName();
    return view.empty() ? m_sceneClassName : view;
}
