/*
 * Fills the coin cards from the catalogue and turns a press on a card into a purchase. bind finds
 * the labels, onCreated matches packs to cards by index, and onBuyCoins goes back from the card's
 * tag to the same index. Payment and closing are left to StoreDialog.
 */
#include "GameUI/Shop/ShopLayer.h"

#include "Constants/Events.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

static const Answers<ShopLayer> door{screens::shop};

// As in India: 12,34,567.
static std::string grouped(int coins)
{
    std::string text = std::to_string(coins);
    // The first comma stands three digits from the end, later ones two apart: 1234567 gets one at
    // 4, then at 2, and becomes 12,34,567.
    for (int comma = int(text.size()) - 3; comma > 0; comma -= 2)
        text.insert(std::size_t(comma), ",");
    return text;
}

void ShopLayer::bind(LayoutBinder& layout)
{
    StoreDialog::bind(layout);
    layout.members("coinsNum0%dLabel", m_coins);
    layout.members("currencyUnitName%dLabel", m_currencies, 0);
    layout.members("price%dLabel", m_prices, 0);
    layout.member("currencyUnitName6Label", m_noAdCurrency);
    layout.member("price6Label", m_noAdPrice);
    layout.click("onBuyCoins", &ShopLayer::onBuyCoins);
}

void ShopLayer::onCreated(Closed onClosed)
{
    StoreDialog::onCreated(std::move(onClosed));
    PlatformService::getInstance()->onEventOneByOne(events::shopOpened, {screenName.view, "1"});
    m_packs = Catalogue::getShopGoldInfo();
    // Packs beyond the cards are dropped, so the index below fits both.
    m_packs.resize(std::min(m_packs.size(), m_coins.size()));
    for (std::size_t i = 0; i < m_packs.size(); ++i) {
        m_coins[i]->setText(grouped(m_packs[i]->getGold()));
        showPrice(m_currencies[i], m_prices[i], *m_packs[i]);
    }
    for (std::size_t i = m_packs.size(); i < m_coins.size(); ++i)
        m_coins[i]->parent()->setVisible(false); // the whole card
}

void ShopLayer::onBuyCoins(Ref* button)
{
    const int pack = static_cast<Node*>(button)->parent()->tag(); // from 1
    buy(m_packs.at(std::size_t(pack - 1)));
}
