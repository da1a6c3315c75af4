/*
 * Lays out the gifts as a scrolling grid of buttons and sends the one that is tapped. The grid is
 * built once the layout is loaded, as its column width comes from the bound node. The receiver is
 * read only at the tap, so the grid does not depend on it.
 */
#include "GameUI/Gift/GiftListDialog.h"

#include "Constants/Events.h"
#include "Data/GiftValue.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "controls/ScrollView.h"

// Rounds up, so that a last row that is not full still counts: 10 kinds would give (10 + 3) / 4 =
// 3 rows.
static constexpr int columns = 4, rows = (GiftValue::kinds + columns - 1) / columns;
static constexpr float rowHeight = 172;

void GiftListDialog::bind(LayoutBinder& layout) { layout.member("giftDisplayNode", m_listNode); }

void GiftListDialog::onNodeLoaded()
{
    const Size view = m_listNode->size();
    const float side = view.width / columns;
    const auto list = ScrollView::create(view);
    list->setContentSize({view.width, rowHeight * rows});
    for (int gift = 0; gift < GiftValue::kinds; ++gift) {
        // Gift ids start at 1, the loop at 0.
        const auto button = createGift(gift + 1);
        // Places the middle of each button, with y growing upwards, so the first row gets the
        // greatest y. With 3 rows, gift 5 is in column 1 and row 1: x is 1.5 columns, y is 172 *
        // 1.5 = 258.
        button->setPosition(
            side * (float(gift % columns) + 0.5f), rowHeight * (float(rows - gift / columns) - 0.5f));
        list->addToContent(button);
    }
    list->scrollToTop();
    m_listNode->addChild(list);
    UIUtil::addScrollBar(list);
}

RefPtr<Node> GiftListDialog::createGift(int giftId)
{
    constexpr float gap = 12;
    const float width = m_listNode->size().width / columns - gap, height = rowHeight - gap;
    // The pointer takes its own reference before the temporary from `build` ends. The layout
    // "card" has to be a Button, as the touch handler needs one.
    const RefPtr<Button> button(dynamic_cast<Button*>(layout::build("card", {width, height}).get()));
    const auto picture = Sprite::create(StringUtil::getGString("IconEmoji_%d.png", giftId));
    picture->setPosition(width / 2, height - 64);
    button->addChild(picture);
    const auto price = layout::build("giftPrice");
    price->setPosition(width / 2, 30);
    button->addChild(price);
    button->on(ControlEvent::TouchUpInside, [this, giftId](Ref* sender, ControlEvent event) {
        if (isTouchUpInside(sender, event, BNTStauts::Lock))
            sendGift(giftId);
    });
    return button;
}

void GiftListDialog::sendGift(int giftId)
{
    // Closing right after sending is what limits one opening to one gift.
    UserDao::getInstance()->sendGift(m_targetIndex, giftId);
    PlatformService::getInstance()->onEventOneByOne(events::giftSent, {"SendGift", "1"});
    removeMyFromParent(true);
}
