/*
 * Places the packs and gifts, built as one TolvaStoreCoinCell, in a scroll view as large as the
 * display node. The cell handles its own purchases, while StoreDialog serves the offer without
 * advertisements.
 */
#include "GameUI/Shop/TolvaStoreLayer.h"

#include "GameUI/Shop/TolvaStoreCoinCell.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/Screens.h"
#include "controls/ScrollView.h"

static const Answers<TolvaStoreLayer> door{screens::channelStore};

void TolvaStoreLayer::bind(LayoutBinder& layout)
{
    StoreDialog::bind(layout);
    layout.member("storeDisplayNode", m_display);
    layout.member("currencyUnitName7Label", m_noAdCurrency);
    layout.member("price7Label", m_noAdPrice);
}

void TolvaStoreLayer::onCreated(Closed onClosed)
{
    StoreDialog::onCreated(std::move(onClosed));
    const auto goods = TolvaStoreCoinCell::createInstance();
    const auto list = ScrollView::create(m_display->size());
    list->setBounce(false);
    // The content takes the cell's full size, which sets how far the list scrolls; then it is
    // moved to the top.
    list->setContentSize(goods->size());
    list->addToContent(goods);
    list->scrollToTop();
    m_display->addChild(list);
    UIUtil::addScrollBar(list.get());
}
