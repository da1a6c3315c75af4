/*
 * Shows an amount of coins under a shower and, on leaving, sends them flying to the counter.
 * showCoins() may come before the dialog is on the stage: it then stores the number, and
 * onAppeared() pours. An amount of 0, as handOver() leaves it, means there is nothing to send.
 */
#include "GameUI/Main/CoinsDialog.h"

#include "GameUI/Main/PrizeNumber.h"
#include "GameUI/Main/Sparks.h"
#include "LibZelkor/Factory/LoadingResHelper.h"
#include "LibZelkor/Factory/SpriteFactory.h"
#include "Service/Game/SoundService.h"

void CoinsDialog::bind(LayoutBinder& layout)
{
    layout.member("coinNumNode", m_place);
    layout.member("prizeSprite", m_bag);
    layout.member("coinsEffectDisplayNode", m_sky);
}

void CoinsDialog::onNodeLoaded()
{
    m_amount = addPrizeNumber(m_place);
    LoadingResHelper::getInstance()->loadBonesAtlasData("armature/effect/jinbidl");
}

void CoinsDialog::showCoins(int coins)
{
    m_coins = coins;
    m_amount->setText(std::to_string(coins));
    if (isOnStage() && !isToCome())
        pour();
}

void CoinsDialog::pour()
{
    playTimeline("TlCoinsIn");
    once("land", DialogMotion::secondsIn, [this] { land(); });
    SoundService::getInstance()->playEffect("yx_Coins");
    // A second showCoins() would otherwise stack one shower on the other.
    m_sky->removeAllChildren();
    if (auto shower = SpriteFactory::getInstance()->getArmatureDisplay("jinbidl", "wait_1"))
        m_sky->addChild(shower);
}

void CoinsDialog::land()
{
    constexpr Sparks besideAndAbove{.radius = 150, .count = 9, .first = -79, .gap = 22.5f};
    besideAndAbove.fly(m_bag->parent(), m_bag->position() + Vec2{0, 70});
}

// The flight starts from the scene's timer, when this dialog may be gone, so the closure carries
// the place, the amount and a Hold of its own. Without that Hold the counters could settle before
// the coins leave.
void CoinsDialog::onExit()
{
    OpeningDialog::onExit();
    auto* scene = Stage::get().scene();
    if (m_coins == 0 || !scene || !parent() || !parent()->isOnStage())
        return;
    // Not while the scene takes this dialog away.
    scene->once("coins", 0,
        [from = m_place->toStage({m_place->size().width / 2, m_place->size().height / 2}), coins = m_coins,
            hold = std::make_shared<CoinFlight::Hold>()] { CoinFlight::start(from, coins); });
    m_amount->setText("");
    handOver();
}
