/*
 * Runs one dialog with three faces. The kind given at creation picks the timeline and later
 * decides whether the OK button leads to the store page, a purchase or a video. Rating closes the
 * dialog at once, a purchase through its callback and a video through its success message.
 */
#include "GameUI/Main/ReminderDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "GameUI/Main/WatchVideo.h"
#include "GameUI/Shop/BuyItem.h"
#include "GameUI/Shop/StoreDialog.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Notices.h"
#include "Service/Platform/PlatformService.h"

static const Answers<ReminderDialog> door{screens::reminder};

void ReminderDialog::bind(LayoutBinder& layout)
{
    layout.member("currencyNoAdLabel", m_currency);
    layout.member("NoAdPriceLabel", m_price);
    layout.click("onOk", &ReminderDialog::onOk);
    layout.click("onClose", &ReminderDialog::onBack);
}

void ReminderDialog::onCreated(EM_REMINDERDIALOG_TYPE kind)
{
    // Indexed by the kind, so the order must follow the enum's values and a new kind needs an
    // entry here.
    static constexpr const char* faces[] = {"TlRateDialogIn", "TlFreeCoinsDialogIn", "TlNoAdDialogIn"};
    m_kind = kind;
    playTimeline(faces[kind]);
    // Done for each kind, not just for the advertisements. Without the catalogue entry the labels
    // keep what the layout gave them.
    if (const ShopInfo* noAd = Catalogue::getNoAdInfo())
        StoreDialog::showPrice(m_currency, m_price, *noAd);
}

void ReminderDialog::onEnter()
{
    OpeningDialog::onEnter();
    observe(this, messages::watchVedioSuccess, [this] { removeMyFromParent(true); });
}

void ReminderDialog::onOk()
{
    if (m_kind == RateUs)
        rate();
    else if (m_kind == RemoveAds)
        buyItem(this, Catalogue::getNoAdInfo(), [this] { removeMyFromParent(true); });
    else if (Notices::checkInternet())
        watchVideo(this);
}

void ReminderDialog::rate()
{
    // Notes that the store page was opened, not that stars were given, which the game does not
    // learn here.
    settings::save(settings::storeOpened, 1);
    PlatformService::getInstance()->onEventOneByOne(events::storePageOpened, {"google", "1"});
    PlatformService::getInstance()->launchMarket();
    removeMyFromParent(true);
}
