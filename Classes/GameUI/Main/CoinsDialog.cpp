#include "GameUI/Main/CoinsDialog.h"

#include "GameUI/Main/PrizeNumber.h"
#include "LibZelkor/Factory/LoadingResHelper.h"
#include "LibZelkor/Factory/SpriteFactory.h"
#include "Service/Game/SoundService.h"

void CoinsDialog::bind(LayoutBinder& layout)
{
    layout.member("coinNumNode", m_place);
    layout.member("coinsEffectDisplayNode", m_sky);
}

void CoinsDialog::onNodeLoaded() { m_amount = addPrizeNumber(m_place); }

void CoinsDialog::showCoins(int coins)
{
    m_coins = coins;
    m_amount->setText(std::to_string(coins));
    SoundService::getInstance()->playEffect("yx_Coins");
    LoadingResHelper::getInstance()->loadBonesAtlasData("armature/effect/jinbidl");
    m_sky->removeAllChildren();
    if (auto shower = SpriteFactory::getInstance()->getArmatureDisplay("jinbidl", "wait_1"))
        m_sky->addChild(shower);
}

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
    handOver();
}
