#include "GameUI/Gift/GiftListDialog.h"

#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "controls/ScrollView.h"

static constexpr int gifts = 32, columns = 4, rows = gifts / columns;

void GiftListDialog::bind(LayoutBinder& layout) { layout.member("giftDisplayNode", m_listNode); }

void GiftListDialog::onNodeLoaded()
{
    const Size view = m_listNode->size();
    const float side = view.width / columns;
    const auto list = ScrollView::create(view);
    list->setContentSize({view.width, side * rows});
    for (int gift = 0; gift < gifts; ++gift) {
        const auto button = createGift(gift + 1);
        button->setPosition(
            side * (float(gift % columns) + 0.5f), side * (float(rows - gift / columns) - 0.5f));
        list->addToContent(button);
    }
    list->scrollToTop();
    m_listNode->addChild(list);
    UIUtil::addScrollBar(list);
}

RefPtr<Node> GiftListDialog::createGift(int giftId)
{
    constexpr float gap = 12;
    const float side = m_listNode->size().width / columns - gap;
    const RefPtr<Button> button(dynamic_cast<Button*>(layout::build("card", {side, side}).get()));
    const auto picture = Sprite::create(StringUtil::getGString("IconEmoji_%d.png", giftId));
    picture->setPosition(side / 2, side / 2 + 4);
    button->addChild(picture);
    button->on(ControlEvent::TouchUpInside, [this, giftId](Ref* sender, ControlEvent event) {
        if (isTouchUpInside(sender, event, BNTStauts::Lock))
            sendGift(giftId);
    });
    return button;
}

void GiftListDialog::sendGift(int giftId)
{
    UserDao::getInstance()->sendGift(m_targetIndex, giftId);
    PlatformService::getInstance()->onEventOneByOne(6103, {"SendGift", "1"});
    removeMyFromParent(true);
}
