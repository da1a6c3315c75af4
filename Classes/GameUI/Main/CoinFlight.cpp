/*
 * Lets coins fly to a gold counter and keeps the counters at their old number until the coins
 * land. Counters registered here read s_shown, which follows the account while no Hold lives;
 * s_holds counts the Holds. A flight takes a Hold when it is created, picks the uppermost counter
 * in sight or shows its own, and bursts the coins into an arc. As the first one lands, it releases
 * the Hold and raises the number.
 */
#include "GameUI/Main/CoinFlight.h"

#include "Data/Messages.h"
#include "GameUI/Main/Arc.h"
#include "GameUI/Main/Sparks.h"
#include "LibZelkor/ObjectBase/GoldCounter.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/SoundService.h"
#include "draw/ShapeNode.h"
#include "draw/Sprite.h"
#include "stage/Stage.h"
#include "text/Label.h"

#include <algorithm>

namespace {

constexpr int aboveDialogs = 70, most = 12;
constexpr float flightTime = 0.55f, gap = 0.04f;

int s_holds = 0;
std::int64_t s_shown = 0; // what all counters show, or count up to
std::vector<WeakPtr<Node>> s_coins; // beside the counters of the screens

void count(std::int64_t coins)
{
    s_shown = coins;
    post(messages::updataGold);
}

// With 500 shown and a Hold alive, an account of 700 leaves 500 standing, while one of 450 is
// taken at once.
void settle()
{
    const std::int64_t coins = OwnAccount::getUserGold();
    if (s_holds == 0 || coins < s_shown) // what is spent has gone at once
        count(coins);
}

void showIn(Label* counter, Node* coin)
{
    // A counter that opens during a Hold must show the old number like the others.
    if (s_holds == 0)
        s_shown = OwnAccount::getUserGold();
    GoldCounter::follow(counter, coin, [] { return s_shown; });
    observe(counter, messages::flushGold, [counter] {
        // The account comes just before the answer that opens a dialog with the coins.
        constexpr float untilTheAnswer = 0.3f;
        // If a dialog takes a Hold within that time, the delayed settle() finds s_holds above 0
        // and leaves the number alone.
        if (OwnAccount::getUserGold() < s_shown)
            settle();
        else
            counter->once("settle", untilTheAnswer, settle);
    });
}

// By a dialog above it.
bool isCovered(const Node& node)
{
    // Relies on the scene's children standing from back to front: a backdrop counts when it comes
    // after the screen that holds the node.
    bool isBelow = false;
    for (const auto& screen : Stage::get().scene()->children()) {
        if (node.isInside(screen))
            isBelow = true;
        else if (isBelow && dynamic_cast<LayoutDialog*>(screen.get())
            && screen->child(LayoutDialog::backdropTag))
            return true;
    }
    return false;
}

Vec2 middleOf(const Node& node) { return node.toStage({node.size().width / 2, node.size().height / 2}); }

} // namespace

CoinFlight::Hold::Hold() { ++s_holds; }

CoinFlight::Hold::~Hold()
{
    // Holds may overlap; the last one to go lets the counters settle.
    if (--s_holds == 0)
        post(messages::flushGold);
}

void CoinFlight::follow(Label* counter, Node* coin)
{
    std::erase_if(s_coins, [](const auto& other) { return !other; });
    s_coins.emplace_back(coin);
    showIn(counter, coin);
}

void CoinFlight::start(Vec2 fromOnStage, int coins)
{
    auto* scene = Stage::get().scene();
    if (auto flight = coins > 0 && scene ? createInstance(fromOnStage, coins) : RefPtr<CoinFlight>())
        scene->addChild(flight, aboveDialogs);
}

void CoinFlight::hop(Vec2 fromOnStage)
{
    constexpr Vec2 bag{360, 730};
    constexpr float untilTheStamp = 0.1f, apart = 0.03f, seconds = 0.5f;
    constexpr std::array<Vec2, 5> highest{{{-90, 110}, {20, 150}, {110, 120}, {-30, 90}, {180, 160}}};
    for (std::size_t i = 0; i < highest.size(); ++i) {
        const auto coin = Sprite::create("Coin.png");
        UIUtil::nodeScaleAdjustWithWidth(coin);
        coin->setVisible(false);
        coin->setPosition(fromOnStage);
        // The first coin leaves after 0.1 seconds, the fifth after 0.22, and that one is gone at
        // 0.72.
        coin->run(action::sequence(action::wait(untilTheStamp + apart * float(i)), action::show(),
            action::spline(seconds, {fromOnStage, fromOnStage + highest[i], bag}), action::removeSelf()));
        Stage::get().scene()->addChild(coin, aboveDialogs);
    }
}

void CoinFlight::bind(LayoutBinder& layout)
{
    layout.member("airNode", m_air);
    layout.member("counterNode", m_counter);
    layout.member("coinSprite", m_coin);
    layout.member("coinCountLabel", m_count);
}

void CoinFlight::onCreated(Vec2 from, int coins)
{
    constexpr float shown = 2.1f;
    // 100 coins give 5, raised to 8; 200 give 10; 1000 give 50, cut to 12, which is the number of
    // places that pour() has.
    const int number = std::clamp(coins / 20, 8, most);
    burst(from, *findCounter(), number);
    if (m_counter->isVisible())
        playTimeline(takePlaceOfLastPurse() ? "TlPurseStays" : "TlPurse");
    // The first coin needs 0.1 + 0.08 + 0.37 = 0.55 seconds, so the number changes as it lands.
    // The others follow 0.04 apart, a twelfth at 0.99, well before the flight is removed.
    once("arrive", flightTime, [this, coins] { arrive(coins); });
    once("leave", shown, [this] { removeFromParent(); });
}

// The uppermost one that can be seen; else it brings its own.
Node* CoinFlight::findCounter()
{
    UIUtil::nodeScaleAdjustWithWidth(m_counter);
    for (auto coin = s_coins.rbegin(); coin != s_coins.rend(); ++coin)
        if (*coin && (*coin)->isShown() && !isCovered(*coin->get()))
            return coin->get();
    m_counter->setVisible(true);
    showIn(m_count, m_coin);
    return m_coin;
}

// Coins that are claimed soon after others find their purse still there.
bool CoinFlight::takePlaceOfLastPurse() const
{
    static WeakPtr<Node> s_last;
    // This purse becomes the last one in any case. The former is hidden if it stands at least as
    // high, so that the two are not seen together.
    const RefPtr<Node> last = std::exchange(s_last, WeakPtr<Node>(m_counter)).lock();
    const bool stands = last && last->isShown() && last->position().y >= m_counter->position().y;
    if (stands)
        last->setVisible(false);
    return stands;
}

// They burst apart a little, then pour into the counter, one after the other.
void CoinFlight::burst(Vec2 fromOnStage, const Node& counter, int number)
{
    constexpr int steps = 10, asOne = 3; // so many steps on, they have found together
    UIUtil::nodeScaleAdjustWithWidth(m_air);
    const Vec2 from = m_air->fromStage(fromOnStage), to = m_air->fromStage(middleOf(counter));
    const bool isAbove = to.y > from.y;
    const Vec2 middle = from + Vec2{0, isAbove ? 100.0f : 10.0f};
    // The way to the counter turned by a right angle, at 0.35 of its length: for a counter 400
    // straight above, the arc's middle point moves 140 to the right.
    const Vec2 aside = Vec2{to.y - middle.y, middle.x - to.x} * 0.35f;
    const std::vector<Vec2> way = arc(middle, (middle + to) * 0.5f + aside, to, steps);
    const std::vector<Vec2> stream(way.begin() + asOne, way.end());
    // With 8 coins the light is out at 0.79 seconds, when the last but one lands. The fixed steps
    // in shine() take 0.65, so fewer than 5 coins would make its middle wait negative.
    shine(stream, flightTime + gap * float(number - 2));
    Sparks{.radius = 128, .color = isAbove ? Sparks::light : Sparks::gold}.fly(m_air, middle);
    // The coins are children of m_air, so its own scale has to be divided out for them to land at
    // the counter's size.
    const float size = counter.stageTransform().a / m_air->stageTransform().a;
    for (int i = 0; i < number; ++i)
        pour(from, middle, stream, size, i);
}

void CoinFlight::pour(Vec2 from, Vec2 middle, const std::vector<Vec2>& stream, float lastSize, int number)
{
    constexpr float apart = 0.1f, hanging = 0.08f, flight = flightTime - apart - hanging;
    constexpr std::array<Vec2, most> places{{{38, 86}, {-34, 88}, {82, 34}, {0, 12}, {-86, 20}, {100, -30},
        {-44, -58}, {40, -62}, {-4, 150}, {130, 90}, {-120, 80}, {-100, -80}}};
    const auto coin = Sprite::create("Coin.png");
    std::vector<Vec2> path{middle + places[std::size_t(number)]};
    path.insert(path.end(), stream.begin(), stream.end());
    coin->setPosition(from);
    coin->setRotation(float(number) * 25);
    coin->run(action::sequence(action::moveTo(apart, path.front()).eased("quadOut"),
        action::wait(hanging + gap * float(number)),
        action::together(
            action::spline(flight, path), action::scaleTo(flight, lastSize), action::rotateBy(flight, 120)),
        action::removeSelf()));
    m_air->addChild(coin);
}

// The light that the stream leaves behind.
void CoinFlight::shine(const std::vector<Vec2>& stream, float end)
{
    constexpr float start = 0.45f, coming = 0.1f, half = 22;
    constexpr Color4 color{255, 243, 196, 80};
    const auto light = ShapeNode::create();
    std::array<Vec2, 2> last{};
    for (std::size_t i = 0; i < stream.size(); ++i) {
        // The direction at a point is taken from its neighbours on both sides; the first and the
        // last point have one neighbour and use themselves instead.
        const Vec2 along = stream[std::min(i + 1, stream.size() - 1)] - stream[i > 0 ? i - 1 : 0];
        const Vec2 side = Vec2{along.y, -along.x} * (half / along.length());
        const std::array<Vec2, 2> edge{stream[i] - side, stream[i] + side};
        // The corners must go round the piece: with edge[0] before edge[1] the outline would cross
        // itself.
        if (i > 0)
            light->polygon({last[0], last[1], edge[1], edge[0]}, color);
        last = edge;
    }
    light->setOpacity(0);
    light->run(action::sequence(action::wait(start), action::fadeIn(coming),
        action::wait(end - start - 2 * coming), action::fadeOut(coming), action::removeSelf()));
    m_air->addChild(light);
}

void CoinFlight::arrive(int coins)
{
    const std::int64_t account = OwnAccount::getUserGold();
    SoundService::getInstance()->playEffect("yx_Safety");
    if (m_counter->isVisible())
        Sparks{.radius = 56, .count = 7, .first = 210, .size = 0.8f}.fly(m_counter, m_coin->position());
    // The own Hold must go before s_holds is read. With 500 shown, 800 on the account and 100
    // landing, the counters go to 600 if another Hold lives, otherwise to 800.
    m_hold.reset();
    count(s_holds == 0 ? account : std::min(account, s_shown + coins));
}
