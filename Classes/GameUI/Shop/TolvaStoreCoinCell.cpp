/*
 * Shows packs and gifts in one row of slots and carries each purchase from press to thanks. onBuy
 * records an order, hands it to the platform, and finish settles the order whether or not the cell
 * still exists. If it does, the callback stores the item in m_paid, and checkForeground takes it
 * out to show the rewards. Which gifts are covered is worked out anew by updateShopCell from
 * orders and profile.
 */
#include "GameUI/Shop/TolvaStoreCoinCell.h"

#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Shop/BuyItem.h"
#include "GameUI/Shop/StoreDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/Notices.h"
#include "Service/Game/PayDao.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Purchases.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "stage/Stage.h"

static constexpr std::size_t packs = 6;
// The gifts are expected on consecutive rows, so the third is looked up as 109.
static constexpr int firstGift = 107; // its row

void TolvaStoreCoinCell::bind(LayoutBinder& layout)
{
    for (std::size_t i = 0; i < m_slots.size(); ++i) {
        const bool isGift = i >= packs;
        // Numbers start again at 1 for the gifts: slot 5 is number 6 and reads price6Label, slot 7
        // is number 2 and reads giftPrice2Label.
        const int number = int(isGift ? i - packs : i) + 1;
        const auto name = [&](const char* ofPack, const char* ofGift) {
            return StringUtil::wrapString(isGift ? ofGift : ofPack, "#", std::to_string(number));
        };
        layout.member(name("coinsNum0#Label", "giftCoinsNum0#Label"), m_slots[i].coins);
        layout.member(name("currencyUnitName#Label", "giftCurrencyUnitName#Label"), m_slots[i].currency);
        layout.member(name("price#Label", "giftPrice#Label"), m_slots[i].price);
    }
    layout.members("buyGift%dControl", m_giftButtons);
    layout.members("giftCover%dSprite", m_giftCovers);
    layout.members("giftTrim%dCellCCB", m_trims, 2);
    layout.members("playerHead%dSprite", m_heads, 2);
    layout.click("onBuyCoins", &TolvaStoreCoinCell::onBuy);
    layout.click("onBuyGift", &TolvaStoreCoinCell::onBuy);
}

void TolvaStoreCoinCell::onCreated()
{
    m_rows = Catalogue::getFarsendShopInfo();
    // A catalogue longer than the slots is cut; a shorter one leaves cards that are hidden below.
    m_rows.resize(std::min(m_rows.size(), m_slots.size()));
    for (std::size_t i = 0; i < m_rows.size(); ++i) {
        m_slots[i].coins->setText(StringUtil::formatIntComma(m_rows[i]->getGold()));
        StoreDialog::showPrice(m_slots[i].currency, m_slots[i].price, *m_rows[i]);
    }
    for (std::size_t i = m_rows.size(); i < m_slots.size(); ++i)
        m_slots[i].coins->parent()->setVisible(false); // the whole card
    showFrames();
    updateShopCell();
}

// As the player would look in them.
void TolvaStoreCoinCell::showFrames()
{
    // Starts at row 7, the second gift, since the first has no trim cell here. The check on m_rows
    // ends the loop early when the catalogue is short.
    for (std::size_t i = 0, row = packs + 1; i < m_trims.size() && row < m_rows.size(); ++i, ++row) {
        m_trims[i]->setTrimCell(std::atoi(m_rows[row]->getTrimId().c_str()));
        m_heads[i]->setFrame(HeadPictures::getMyHeadSpriteFrame().get());
    }
}

void TolvaStoreCoinCell::onEnter()
{
    LayoutCell::onEnter();
    observe(this, messages::checkForeground, &TolvaStoreCoinCell::checkForeground);
    observe(this, messages::shareShopUpdatecell, &TolvaStoreCoinCell::updateShopCell);
    PlayerService::getInstance()->sendOrderData(true);
}

void TolvaStoreCoinCell::onExit()
{
    LayoutCell::onExit();
    PlayerService::getInstance()->sendOrderData(true);
}

// A gift counts as bought if its order has been received or the profile remembers it; either one
// is enough. The cover, the price and the button change together, so a bought gift cannot be
// pressed again.
void TolvaStoreCoinCell::updateShopCell()
{
    for (int i = 0; i < int(m_giftCovers.size()); ++i) {
        const FarsendShop* order = PayDao::getInstance()->getShopById(firstGift + i);
        const bool isBought = (order && order->getRecived()) || Profile::getIsBuyShopGift(firstGift + i);
        m_giftCovers[std::size_t(i)]->setVisible(isBought);
        m_slots[packs + std::size_t(i)].price->parent()->setVisible(!isBought);
        m_giftButtons[std::size_t(i)]->setEnabled(!isBought);
    }
}

// --- Buying

static RefPtr<FarsendShop> newOrder(const ShopInfo& item)
{
    // The order is stored before the platform is asked, so it is already on record when the answer
    // comes. Its number is the present time in milliseconds, as text.
    auto order = FarsendShop::createInstance();
    order->setOrderId(std::to_string(TimeUtil::currentTimeMillis()));
    order->setShopId(item.getId());
    order->setShopType(item.getType());
    PayDao::getInstance()->addOrderId(order.get());
    return order;
}

// Also when the player has left the store meanwhile.
static void finish(const ShopInfo& item, FarsendShop& order, CallBackStatus status)
{
    // Success stores the order once more and marks a gift in the profile. A cancelled order is
    // removed if no payment is open; with any other status it stays. In every case the orders are
    // sent.
    if (status == CallBackStatus::Success) {
        PayDao::getInstance()->addOrderId(&order); // perhaps it was called cancelled before
        purchases::countPaid(item.getId());
        if (order.isGift())
            Profile::saveIsBuyShopGift(item.getId());
    } else if (status == CallBackStatus::Cancelled && !PlatformService::getInstance()->isPaymentOpen()) {
        PayDao::getInstance()->delOrderId(&order); // while another one is open it may mean that
    }
    PlayerService::getInstance()->sendOrderData(true);
}

void TolvaStoreCoinCell::onBuy(Ref* button)
{
    ShopInfo* item = m_rows.at(std::size_t(static_cast<Node*>(button)->parent()->tag() - 1)); // from 1
    // Asked before anything changes, so a refusal leaves neither an order nor a pause behind.
    if (!canBuy(*item))
        return;
    // Forgets an earlier purchase not yet thanked for, so that it is not mistaken for this one.
    m_paid = nullptr;
    pauseClicks(longestPayment);
    purchases::countChosen(*item);
    const auto order = newOrder(*item);
    PlatformService::getInstance()->toPay(item->getPayId(), order->getOrderId(),
        [self = WeakPtr<TolvaStoreCoinCell>(this), item, order](CallBackStatus status, int) {
            // Comes before the cell is looked up, because the order must be settled even if the
            // cell is gone. The callback shares ownership of the order but not of the cell.
            finish(*item, *order, status);
            const auto cell = self.lock();
            if (!cell)
                return;
            cell->endClickPause();
            cell->m_paid = status == CallBackStatus::Success ? item : nullptr;
            cell->updateShopCell();
            // While the stage is paused m_paid is kept, and the checkForeground message shows the
            // thanks later.
            if (!Stage::get().isPaused()) // the answer took its time
                cell->checkForeground();
        });
}

void TolvaStoreCoinCell::checkForeground()
{
    // Taking the item out at once means the thanks appear once, though both the payment's answer
    // and the message lead here.
    const ShopInfo* paid = std::exchange(m_paid, nullptr);
    if (!paid)
        return;
    once("coins", 0.1f, [paid] { screens::coinsReceived(paid->getGold()); });
    // A trim id that is empty or no number gives 0, and then no frame is shown. Otherwise the
    // frame follows the coins by 0.3 seconds and the notice comes 0.1 after that.
    if (const int frame = std::atoi(paid->getTrimId().c_str()))
        once("frame", 0.4f, [frame] { screens::frameReceived(frame); });
    once("notice", 0.5f, [] { Notices::showCommonDialog(Texts::getNameByNode("buyNotice"), 2); });
}
