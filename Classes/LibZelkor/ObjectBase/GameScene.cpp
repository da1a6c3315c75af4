/*
 * Shows the change from one screen to the next and the dialogs that have gone. follow keeps the
 * last scene's parts and perhaps its dice; onEnter then runs a clock, m_time, from which the
 * drawing methods work out each picture. The old parts fall while the night covers them, then the
 * new ones drop in; if both screens share a sky, there is no night and the change ends sooner.
 * m_night marks a change under way. Dialogs handed to letGo are drawn above all this until their
 * motion ends.
 */
#include "LibZelkor/ObjectBase/GameScene.h"

#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "LibZelkor/Util/UIUtil.h"

namespace {
// Seconds since the change began, in rising order. The old screen is gone at 0.15, the new ground
// is full at 0.35, the dice lands at 0.45, and at 0.55 its travelling picture has faded.
constexpr float nightfall = 0.15f, daybreak = 0.35f, landed = 0.45f, arrived = 0.55f;

// How much wider than high the stage's units are on this screen.
float unitShape()
{
    const Vec2 unit = Stage::get().pixelsPerUnit();
    return unit.x / unit.y;
}

// As the eye sees it.
float scaleOf(const Transform& place) { return std::hypot(place.a * unitShape(), place.b); }

// From one place to another, turning upright on the way.
Transform between(const Transform& from, Vec2 to, float scale, float share)
{
    const auto mix = [share](float a, float b) { return a + (b - a) * share; };
    const float shape = unitShape();
    // The first number is brought to the units of the second before angle and size are taken.
    const float angle = mix(std::atan2(from.b, from.a * shape), 0), size = mix(scaleOf(from), scale);
    const float c = std::cos(angle) * size, s = std::sin(angle) * size;
    // Both axes come out equally long in pixels: with shape 2 and size 2, upright, the first
    // number is 1 and the last 2.
    return {c / shape, s, -s / shape, c, mix(from.tx, to.x), mix(from.ty, to.y)};
}

// Maps the dice's own picture, whatever its size, by its middle.
Transform middleOf(const Node& dice)
{
    const Transform place = dice.stageTransform();
    const Vec2 middle = place.apply({dice.size().width / 2, dice.size().height / 2});
    return {place.a, place.b, place.c, place.d, middle.x, middle.y};
}

// Null if the scene has no LayoutLayer. Other children are drawn as layers of their own, without
// the screen's drop.
LayoutLayer* screenOf(const Scene& scene) { return scene.firstChild<LayoutLayer>(); }

bool isSky(const RefPtr<Node>& part) { return part->tag() >= GameScene::skyTag; }
} // namespace

RefPtr<GameScene> GameScene::create(RefPtr<Node> screen)
{
    auto scene = createObject<GameScene>();
    scene->addChild(std::move(screen));
    return scene;
}

// Has to come before onEnter, which starts the change only if m_night is set, and while the last
// scene is still on the stage.
void GameScene::follow(const Scene* last)
{
    if (!last || !last->isOnStage())
        return;
    m_night = Sprite::create("ui/Main/GameBG_1.jpg");
    if (!m_night)
        return;
    m_night->setAnchor({0.5f, 0});
    m_night->setPosition(size().width / 2, 0);
    UIUtil::nodeScaleToCover(m_night);
    keep(*last);
    // Under the same sky no dice travels: m_dice stays empty, and the old one falls with its
    // screen.
    if (m_keepsSky)
        return;
    if (Node* dice = screenOf(*last) ? screenOf(*last)->travellingDice() : nullptr; dice && dice->isShown())
        m_dice = {RefPtr<Node>(dice), middleOf(*dice)};
    m_glow = m_dice.node ? Sprite::create("Dice_Halo.png") : nullptr;
}

// The screens themselves go as ever: only what they show is kept for a moment.
void GameScene::keep(const Scene& last)
{
    // One sky part whose tag both screens have is enough.
    const LayoutLayer *mine = screenOf(*this), *its = screenOf(last);
    m_keepsSky = mine && its && std::ranges::any_of(mine->children(), [its](const auto& part) {
        return isSky(part) && its->child(part->tag());
    });
    // The references keep the parts alive after their scene. They are drawn without their layer,
    // so its transform is stored with them. Backdrops and the screen's first child, its ground,
    // are marked to stay while the rest falls.
    for (const auto& layer : last.children())
        if (layer->isVisible())
            for (const auto& part : layer->children())
                if (!m_keepsSky || !isSky(part))
                    m_last.push_back({part, layer->transform(),
                        part->tag() == LayoutDialog::backdropTag
                            || (layer == its && part == layer->children().front())});
}

void GameScene::onEnter()
{
    Scene::onEnter();
    if (!m_night)
        return;
    // The one that is on its way is not yet there.
    const RefPtr<Node> target = m_dice.node && screenOf(*this) ? screenOf(*this)->travellingDice() : nullptr;
    // It is made transparent and not taken away, because drawTravel reads its place and size in
    // each frame.
    if (target)
        target->setOpacity(0);
    every("change", 0, [this, target](float seconds) {
        m_time += seconds;
        changed();
        // From here on drawArrival draws, which needs nothing of the old scene.
        if (m_time >= nightfall)
            m_last.clear();
        if (target && m_time >= landed)
            target->setOpacity(255); // under the one that fades
        if (m_time < (m_keepsSky ? nightfall : arrived))
            return;
        // Without m_night drawScreens goes back to the plain Scene::visit.
        m_night.reset();
        m_dice = {};
        cancel("change");
    });
}

// --- Dialogs that have gone

void GameScene::letGo(const Node& dialog, DialogWay way)
{
    // The list of children is copied, so the picture outlives the dialog. Its place on the stage
    // is taken now, so the dialog must still be there.
    DialogMotion motion;
    motion.start(way);
    m_leaving.push_back({dialog.children(), dialog.stageTransform(), motion});
    every("leaving", 0, [this](float seconds) {
        for (Leaving& gone : m_leaving)
            gone.motion.advance(seconds);
        std::erase_if(m_leaving, [](const Leaving& gone) { return !gone.motion.isMoving(); });
        changed();
        if (m_leaving.empty())
            cancel("leaving");
    });
}

// Turns the latest dialog's fall into a push to the left, but only before its first step in time:
// one already falling would jump.
bool GameScene::giveWay()
{
    if (m_leaving.empty())
        return false;
    DialogMotion& motion = m_leaving.back().motion;
    if (!motion.hasJustBegun() || motion.way() != DialogWay::Drop)
        return false;
    motion.start(DialogWay::ToLeft);
    return true;
}

void GameScene::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    drawScreens(renderer, parentTransform, opacity);
    for (const auto& [picture, place, motion] : m_leaving) {
        const bool isBack = !picture.empty() && picture.front()->isOnStage(); // the dialog has opened again
        if (!isBack)
            motion.draw(picture, renderer, parentTransform * place, opacity);
    }
}

// --- The change of screens

void GameScene::drawScreens(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    if (!m_night)
        return Scene::visit(renderer, parentTransform, opacity);
    if (m_keepsSky)
        return drawUnderSameSky(renderer, parentTransform, opacity);
    // The old parts are cleared at this same moment, so drawLast comes only before it.
    if (m_time >= nightfall)
        return drawArrival(renderer, parentTransform, opacity);
    drawLast(renderer, parentTransform, opacity);
    m_night->visit(renderer, parentTransform, opacity * m_time / nightfall);
    // Drawn after the night, so that the dice stays visible above it.
    drawTravel(renderer, parentTransform);
}

// All but its ground drops off.
void GameScene::drawLast(Renderer& renderer, const Transform& place, float opacity) const
{
    constexpr float depth = 1400, degrees = 8;
    // The fall grows with the cube: at half the time the parts are 175 units down and turned by 4
    // degrees.
    const float share = std::min(1.0f, m_time / nightfall);
    const Transform moved = place * swung({0, -depth * share * share * share}, degrees * share, 1);
    // With a shared sky no night covers the old ground, so it has to fade by itself.
    const float ground = opacity * (m_keepsSky ? 1 - share : 1);
    for (const auto& [part, where, stays] : m_last) {
        // The dice is still a node somewhere inside these parts and would show twice. It is made
        // visible again after each part, as drawDice visits the same node.
        if (m_dice.node)
            m_dice.node->setVisible(false); // has its own way
        part->visit(renderer, (stays ? place : moved) * where, stays ? ground : opacity);
        if (m_dice.node)
            m_dice.node->setVisible(true);
        // Right after the first part, normally the ground, so that all later ones pass over the
        // dice.
        if (&part == &m_last.front().node)
            drawDice(renderer, place * m_dice.place, opacity);
    }
}

// The new screen is there at once, and what it brings moves by itself.
void GameScene::drawUnderSameSky(Renderer& renderer, const Transform& place, float opacity) const
{
    // Not null here, since m_keepsSky is set only when both screens were found.
    const LayoutLayer* screen = screenOf(*this);
    for (const auto& part : screen->children())
        if (isSky(part))
            part->visit(renderer, place * screen->transform(), opacity);
    drawLast(renderer, place, opacity);
    // The new parts stay unseen for the first 0.1 seconds, are half there at 0.125 and full at
    // 0.15, when the old ones have gone.
    for (const auto& part : screen->children())
        if (!isSky(part))
            part->visit(renderer, place * screen->transform(),
                opacity * std::clamp(3 * m_time / nightfall - 2, 0.0f, 1.0f));
    for (const auto& layer : children())
        if (layer.get() != screen)
            layer->visit(renderer, place, opacity);
}

// The new screen's ground comes out of the night, all on it drops in. The dice passes below dialogs.
void GameScene::drawArrival(Renderer& renderer, const Transform& place, float opacity) const
{
    const float day = std::min(1.0f, (m_time - nightfall) / (daybreak - nightfall));
    const float rest = std::clamp((arrived - m_time) / (arrived - nightfall), 0.0f, 1.0f);
    constexpr float height = 900, degrees = -6, overshoot = 0.6f;
    // Runs from 1 to 0 but dips below on the way: at 0.45 seconds rest is 0.25 and away is
    // -0.0125, about 11 units too low, before the parts settle.
    const float away = rest * rest * ((1 + overshoot) * rest - overshoot);
    // The night lies beneath only as long as the ground lets it through.
    if (day < 1)
        m_night->visit(renderer, place, opacity);
    const Transform moved = place * swung({0, height * away}, degrees * away, 1);
    const LayoutLayer* screen = screenOf(*this);
    for (const auto& layer : children()) {
        if (layer.get() != screen) {
            layer->visit(renderer, place, opacity);
            continue;
        }
        for (const auto& part : layer->children())
            if (isSky(part) || part == layer->children().front())
                part->visit(renderer, place * layer->transform(), opacity * day);
            else
                part->visit(renderer, moved * layer->transform(), opacity);
        // Inside the loop, so that layers after the screen cover the dice.
        drawTravel(renderer, place);
    }
}

// It keeps its place while the night falls, then it falls, too: to where the new screen has it.
void GameScene::drawTravel(Renderer& renderer, const Transform& place) const
{
    if (!m_dice.node)
        return;
    LayoutLayer* screen = screenOf(*this);
    const Node* target = screen ? screen->travellingDice() : nullptr;
    // Squared below, it makes the dice speed up: at 0.3 seconds it is 0.5, and a quarter of the
    // distance is done.
    const float way = std::clamp((m_time - nightfall) / (landed - nightfall), 0.0f, 1.0f);
    // Stays 1 until the dice lands, then falls to 0 while the real one, already opaque, shows
    // beneath. With no target, the dice fades on the spot instead.
    const float left = std::clamp((arrived - m_time) / (arrived - landed), 0.0f, 1.0f);
    Transform now = m_dice.place;
    if (target) {
        const Transform there = middleOf(*target);
        // The two pictures may differ in size: a target 200 wide at scale 0.5 gives scale 1 for a
        // dice 100 wide.
        const float scale = scaleOf(there) * target->size().width / m_dice.node->size().width;
        now = between(m_dice.place, {there.tx, there.ty}, scale, way * way);
    }
    const Size size = m_dice.node->size();
    // Dialogs may have hidden it: it comes forth as the night falls.
    const float seen = std::min(1.0f, m_time / nightfall) * (target ? left : 1 - way);
    if (m_glow) {
        constexpr float wide = 2.6f, faint = 0.5f;
        const Size halo = m_glow->size();
        // For a dice 100 wide the halo becomes 260 wide; a picture of 130 is scaled by 2.
        const float scale = wide * size.width / halo.width;
        const Transform round{scale, 0, 0, scale, -scale * halo.width / 2, -scale * halo.height / 2};
        // visit applies the glow's own transform again, so its inverse cancels that and leaves the
        // halo centred on the dice.
        m_glow->visit(renderer, place * now * round * m_glow->transform().inverse(), seen * faint);
    }
    drawDice(renderer, place * now, seen);
}

void GameScene::drawDice(Renderer& renderer, const Transform& middle, float opacity) const
{
    // drawLast calls this without asking whether a dice travels.
    if (!m_dice.node)
        return;
    const Size size = m_dice.node->size();
    // The node's own place is undone: it is drawn by its middle.
    const Transform corner{1, 0, 0, 1, -size.width / 2, -size.height / 2};
    m_dice.node->visit(renderer, middle * corner * m_dice.node->transform().inverse(), opacity);
}
