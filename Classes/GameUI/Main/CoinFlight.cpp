#include "GameUI/Main/CoinFlight.h"

#include "Data/Messages.h"
#include "LibZelkor/ObjectBase/GoldCounter.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/UserDao.h"
#include "base/Random.h"
#include "draw/Sprite.h"
#include "stage/Stage.h"
#include "text/Label.h"

#include <algorithm>

namespace {

constexpr float flightTime = 0.55f, gap = 0.04f;

int s_holds = 0;
std::int64_t s_shown = 0; // what all counters show, or count up to
std::vector<WeakPtr<Node>> s_coins; // beside the counters of the screens

void count(std::int64_t coins)
{
    s_shown = coins;
    post(messages::updataGold);
}

void settle()
{
    const std::int64_t coins = UserDao::getInstance()->getUserGold();
    if (s_holds == 0 || coins < s_shown) // what is spent has gone at once
        count(coins);
}

void showIn(Label* counter, Node* coin)
{
    if (s_holds == 0)
        s_shown = UserDao::getInstance()->getUserGold();
    GoldCounter::follow(counter, coin, [] { return s_shown; });
    observe(counter, messages::flushGold, [counter] {
        // The account comes just before the answer that opens a dialog with the coins.
        constexpr float untilTheAnswer = 0.3f;
        if (UserDao::getInstance()->getUserGold() < s_shown)
            settle();
        else
            counter->once("settle", untilTheAnswer, settle);
    });
}

// By a dialog above it.
bool isCovered(const Node& node)
{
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
    constexpr int aboveDialogs = 70;
    auto* scene = Stage::get().scene();
    if (auto flight = coins > 0 && scene ? createInstance(fromOnStage, coins) : RefPtr<CoinFlight>())
        scene->addChild(flight, aboveDialogs);
}

void CoinFlight::bind(LayoutBinder& layout)
{
    layout.member("counterNode", m_counter);
    layout.member("coinSprite", m_coin);
    layout.member("coinCountLabel", m_count);
}

void CoinFlight::onCreated(Vec2 from, int coins)
{
    constexpr int most = 12;
    constexpr float countingUp = 1.3f;
    const int number = std::clamp(coins / 20, 5, most);
    const Vec2 to = middleOf(*findCounter());
    for (int i = 0; i < number; ++i)
        send(from, to, i);
    once("arrive", flightTime, [this, coins] { arrive(coins); });
    once("leave", flightTime + gap * float(number) + countingUp, [this] { removeFromParent(); });
}

// The uppermost one that can be seen; else it brings its own.
Node* CoinFlight::findCounter()
{
    for (auto coin = s_coins.rbegin(); coin != s_coins.rend(); ++coin)
        if (*coin && (*coin)->isShown() && !isCovered(*coin->get()))
            return coin->get();
    UIUtil::nodeScaleAdjustWithWidth(m_counter);
    m_counter->setVisible(true);
    showIn(m_count, m_coin);
    return m_coin;
}

// They burst apart a little, then all go the same way.
void CoinFlight::send(Vec2 from, Vec2 to, int number)
{
    constexpr int spread = 90;
    constexpr float apart = 0.2f;
    const auto coin = Sprite::create("Coin.png");
    const Vec2 aside{float(random::number(-spread, spread)), float(random::number(-spread, spread))};
    coin->setPosition(from);
    coin->setScale(m_counter->scaleX(), m_counter->scaleY());
    coin->run(action::sequence(action::moveTo(apart, from + aside).eased("quadOut"),
        action::wait(gap * float(number)), action::moveTo(flightTime - apart, to).eased("quadIn"),
        action::removeSelf()));
    addChild(coin);
}

void CoinFlight::arrive(int coins)
{
    const std::int64_t account = UserDao::getInstance()->getUserGold();
    m_hold.reset();
    count(s_holds == 0 ? account : std::min(account, s_shown + coins));
}
