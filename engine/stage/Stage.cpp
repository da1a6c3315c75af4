/*
 * Drives one frame of the stage: it changes scenes, runs tasks from other threads, advances timers
 * and then actions, and draws on demand. Scene calls only rearrange the stack and put what they
 * remove into `dropped`; the next step compares the top with `entered` and runs the hooks. Drawing
 * shows `entered`, while look-ups see the top of the stack. Node::s_changed joins stepping and
 * drawing: changes set it, draw clears it. A close asked for during a step is finished when that
 * step ends. Only the queue of posted tasks is locked, so the rest has to stay on one thread.
 */
#include "stage/Stage.h"

#include "base/Log.h"
#include "stage/ActionStep.h"
#include "stage/Surface.h"
#include "stage/TimerList.h"
#include "stage/TouchBoard.h"
#include "text/Label.h"

#include <chrono>
#include <cstdio>
#include <mutex>

namespace engine {

namespace {
constexpr Size design{720, 1280};

// Built at first use, so that static initialisers in other places can register before this one's
// own statics exist.
std::vector<std::function<void()>>& closeHandlers()
{
    static std::vector<std::function<void()>> handlers;
    return handlers;
}
} // namespace

struct Stage::Parts {
    View view;
    Rect picture; // pixels of the surface, from its lower left
    std::unique_ptr<Surface> surface; // off screen: made when the first picture is asked for
    std::vector<RefPtr<Scene>> scenes; // the last one is the running one for look-ups
    std::vector<RefPtr<Scene>> dropped; // live until the calling handler has returned
    RefPtr<Label> statistics; // in the corner, over everything; none while they are off
    RefPtr<Scene> entered; // the one whose enter hooks have run
    std::chrono::steady_clock::time_point lastDrawn;
    std::mutex postedLock;
    std::vector<std::function<void()>> posted;
    double time = 0;
    bool open = false;
    bool paused = false;
    bool resumed = false;
    bool stepping = false;
    bool closing = false; // as soon as this step is over

    bool openSurface();
    void fitPicture();
    void showStatistics();
    bool drawScene(); // false: it looks as before
    void changeScene();
    void runPosted();
};

Stage::Stage()
    : m_parts(std::make_unique<Parts>())
{
}
Stage::~Stage() = default;

Stage& Stage::get()
{
    // Not destroyed at exit, so late destructors can still reach it.
    static auto* stage = new Stage;
    return *stage;
}

bool Stage::open(const View& view)
{
    Parts& parts = *m_parts;
    if (parts.open)
        return true;
    parts.view = view;
    parts.picture = {{}, view.frame};
    // A hidden view counts as open without a surface; draw and capture make one when they first
    // need it.
    parts.open = !view.visible || parts.openSurface();
    return parts.open;
}

bool Stage::Parts::openSurface()
{
    if (surface)
        return true;
    surface = Surface::open(view);
    if (surface)
        fitPicture();
    return bool(surface);
}

// Fits the frame's shape into the window and centres it in whole pixels. A frame of 720 x 1280 in
// a window of 1920 x 1080 gets the scale 0.84375, so the picture is 608 x 1080 with its corner at
// 656, 0.
void Stage::Parts::fitPicture()
{
    const Size window = surface->pixels(), shape = view.frame;
    const float scale = std::min(window.width / shape.width, window.height / shape.height);
    picture.size = {
        std::max(1.0f, std::round(shape.width * scale)), std::max(1.0f, std::round(shape.height * scale))};
    picture.origin = {std::floor((window.width - picture.size.width) / 2),
        std::floor((window.height - picture.size.height) / 2)};
    surface->renderer().forgetPicture();
}

bool Stage::isOpen() const { return m_parts->open; }

void Stage::onClose(std::function<void()> handler) { closeHandlers().push_back(std::move(handler)); }

// May run twice: during a step it takes the scene off the stage and returns, and `step` calls it
// again at its end. The test of isOnStage spares a scene that has already left a second exit hook.
void Stage::close()
{
    Parts& parts = *m_parts;
    parts.scenes.clear();
    if (parts.entered && parts.entered->isOnStage())
        parts.entered->onExit();
    parts.closing = parts.stepping;
    if (parts.closing)
        return; // the rest when the handler that asked for it has returned
    if (const RefPtr<Scene> last = std::exchange(parts.entered, {}))
        last->cleanUp();
    parts.scenes.clear(); // what exit hooks have asked for
    parts.dropped.clear();
    parts.statistics.reset();
    TouchBoard::get().clear();
    ActionRunner::get().clear();
    TimerList::get().clear();
    {
        const std::lock_guard lock(parts.postedLock);
        parts.posted.clear();
    }
    // The surface is still there, so what these handlers let go of can be freed while its context
    // exists.
    for (const auto& handler : closeHandlers())
        handler();
    parts.surface.reset();
    parts.open = parts.paused = false;
    parts.time = 0;
    Node::s_changed = true;
}

Size Stage::designSize() const { return design; }
Size Stage::frameSize() const { return m_parts->picture.size; }

void Stage::setFrameSize(Size pixels)
{
    // The new shape has to be stored first, because windowChanged fits the picture by it. If the
    // surface could not be resized, that fitting also brings the picture's size back to what the
    // surface holds.
    m_parts->view.frame = m_parts->picture.size = pixels;
    if (m_parts->surface)
        m_parts->surface->resize(pixels);
    windowChanged();
}

void Stage::windowChanged()
{
    if (m_parts->surface)
        m_parts->fitPicture();
    Node::s_changed = true;
}

Rect Stage::pictureInWindow() const
{
    // The picture is measured from the lower left, the result from the upper left, hence the flip
    // of y. A picture of 608 x 1080 at 656, 0 in a window of 1920 x 1080 gives about 0.342, 0 and
    // 0.317, 1.
    const auto& [corner, size] = m_parts->picture;
    const Size window = m_parts->surface ? m_parts->surface->pixels() : size;
    return {{corner.x / window.width, 1 - (corner.y + size.height) / window.height},
        {size.width / window.width, size.height / window.height}};
}

Vec2 Stage::pixelsPerUnit() const
{
    // A frame of 1440 x 1280 gives 2 across and 1 down.
    return {frameSize().width / design.width, frameSize().height / design.height};
}

void Stage::setShowStatistics(bool show)
{
    m_parts->statistics = show ? Label::create("", 20) : nullptr;
    Node::s_changed = true;
}

// --- Time

double Stage::time() const { return m_parts->time; }

void Stage::step(float seconds)
{
    Parts& parts = *m_parts;
    // A handler that calls `step` gets nothing, so frames do not nest. A pause from within a
    // handler lets the current step finish.
    if (parts.paused || parts.stepping)
        return;
    if (std::exchange(parts.resumed, false))
        seconds = frame; // not the time away
    parts.stepping = true;
    parts.time += seconds;
    // Raised before anything runs: timers started and nodes entered from here on carry this
    // number, by which TimerList leaves them for the next frame.
    ++Node::s_frame;
    parts.changeScene();
    parts.runPosted();
    TimerList::get().step(seconds);
    ActionRunner::get().step(seconds);
    parts.stepping = false;
    if (parts.closing)
        close();
}

// Going from A to B runs A's exit hook, A's clean-up, then B's enter hook. A scene that B merely
// covers stays in the stack and is not cleaned up.
void Stage::Parts::changeScene()
{
    // Taken out first, so that scenes dropped by the hooks below wait for the next step.
    const auto gone = std::exchange(dropped, {});
    const RefPtr<Scene> old = entered;
    entered = scenes.empty() ? nullptr : scenes.back();
    if (old && old != entered)
        old->onExit();
    // A scene replaced before its first frame gets here without having entered; one that was put
    // back is spared.
    for (const auto& scene : gone)
        if (std::find(scenes.begin(), scenes.end(), scene) == scenes.end())
            scene->cleanUp();
    if (entered && old != entered)
        entered->onEnter();
}

void Stage::Parts::runPosted()
{
    // The tasks run outside the lock, so they may post again without blocking themselves; what
    // they post waits for the next step.
    std::vector<std::function<void()>> tasks;
    {
        const std::lock_guard lock(postedLock);
        tasks.swap(posted);
    }
    for (const auto& task : tasks)
        task();
}

void Stage::post(std::function<void()> task)
{
    const std::lock_guard lock(m_parts->postedLock);
    m_parts->posted.push_back(std::move(task));
}

void Stage::pause() { m_parts->paused = true; }

void Stage::resume()
{
    // Without a pause before it this does nothing, so an ordinary step keeps its own length.
    if (std::exchange(m_parts->paused, false))
        m_parts->resumed = true;
}

bool Stage::isPaused() const { return m_parts->paused; }

// --- Scenes

Scene* Stage::scene() const { return m_parts->scenes.empty() ? nullptr : m_parts->scenes.back().get(); }

void Stage::replace(RefPtr<Scene> scene)
{
    auto& scenes = m_parts->scenes;
    if (!scene || this->scene() == scene)
        return;
    if (!scenes.empty()) {
        // The caller may be a handler of this very scene, so a reference is kept until a later
        // step.
        m_parts->dropped.push_back(scenes.back());
        scenes.pop_back();
    }
    scenes.push_back(std::move(scene));
}

void Stage::push(RefPtr<Scene> scene)
{
    if (scene && this->scene() != scene)
        m_parts->scenes.push_back(std::move(scene));
}

void Stage::pop()
{
    auto& scenes = m_parts->scenes;
    if (scenes.size() < 2)
        return logFault("the last scene stays");
    m_parts->dropped.push_back(scenes.back());
    scenes.pop_back();
}

void Stage::popToRoot()
{
    // The scenes between top and root were covered, so they are cleaned up without another exit
    // hook.
    while (m_parts->scenes.size() > 1)
        pop();
}

// --- Drawing

bool Stage::needsDrawing() const { return Node::s_changed; }

bool Stage::Parts::drawScene()
{
    Renderer& renderer = surface->renderer();
    if (statistics)
        showStatistics();
    renderer.begin(design, picture.size, picture.origin);
    // Between a scene call and the next step this is still the old scene, since the new one has
    // not entered yet.
    if (entered)
        entered->visit(renderer, {}, 1);
    if (statistics)
        statistics->visit(renderer, {}, 1);
    return renderer.end();
}

void Stage::Parts::showStatistics()
{
    using Clock = std::chrono::steady_clock;
    const auto now = Clock::now();
    // Measures from one drawing to the next, not between steps: 0.02 seconds give 50 a second. The
    // counts are read before this picture begins, so they cannot include it.
    const std::chrono::duration<double> between = now - std::exchange(lastDrawn, now);
    char text[80];
    std::snprintf(text, sizeof text, "%.0f a second, %d calls, %d pictures", 1 / between.count(),
        surface->renderer().drawCalls(), surface->renderer().quadCount());
    statistics->setText(text);
    statistics->setPosition(Vec2{statistics->size().width, statistics->size().height} * 0.5f);
}

bool Stage::draw()
{
    // The order matters: the surface is made only if the stage is open and something has changed.
    // A failure leaves s_changed set, so the next call tries again.
    if (!m_parts->open || !needsDrawing() || !m_parts->openSurface())
        return false;
    Node::s_changed = false; // before: what moves while it draws asks for the next picture
    if (m_parts->drawScene())
        m_parts->surface->show();
    return true;
}

bool Stage::capture(const std::string& pngFile)
{
    if (!m_parts->open || !m_parts->openSurface())
        return false;
    const bool isNew = m_parts->drawScene();
    // Read before it is shown, because swapping buffers may leave the drawn one undefined.
    const Image picture = m_parts->surface->picture(m_parts->picture);
    if (isNew)
        m_parts->surface->show();
    return picture.savePng(pngFile);
}

bool Stage::capture(Node& node, Size size, const std::string& pngFile)
{
    return m_parts->open && m_parts->openSurface()
        && m_parts->surface->pictureOf(node, size).savePng(pngFile);
}

} // namespace engine
