/*
 * Runs what the stores share: the offer without advertisements, the reward video, the price labels
 * and the answer on closing. A derived store binds its own labels, then its onCreated calls the
 * one here, which fills them. Account and video messages lead to updateView while the dialog is
 * entered. A paid purchase sets m_hasBought, which onBack reads to choose its answer.
 */
#include "GameUI/Shop/StoreDialog.h"

#include "Data/Messages.h"
#include "GameUI/Main/WatchVideo.h"
#include "GameUI/Shop/BuyItem.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Platform/Channel.h"

void StoreDialog::bind(LayoutBinder& layout)
{
    layout.member("adNode", m_video);
    layout.member("videoTimesLeftLabel", m_videosLeft);
    layout.member("noAdControl", m_noAd);
    layout.member("adsBannedIconSprite", m_adsBanned);
    layout.click("onNoAd", &StoreDialog::onNoAd);
    layout.click("onWatchVideo", &StoreDialog::onWatchVideo);
}

void StoreDialog::onCreated(Closed onClosed)
{
    m_onClosed = std::move(onClosed);
    // The two price labels must be bound by the derived store before this, as they start as null.
    if (const ShopInfo* noAd = Catalogue::getNoAdInfo())
        showPrice(m_noAdCurrency, m_noAdPrice, *noAd);
    m_video->setVisible(Channel::isShowRewardVideo());
    updateView();
}

void StoreDialog::onEnter()
{
    PageDialog::onEnter();
    observe(this, messages::flushGold, &StoreDialog::updateView); // the account has changed
    observe(this, messages::watchVedioSuccess, &StoreDialog::updateView);
    observe(this, messages::continueWatchVedioSuccess, &StoreDialog::updateView);
}

void StoreDialog::updateView()
{
    const GDUserData* user = OwnAccount::getUserData();
    m_videosLeft->setText(std::to_string(user->getVideoReward()));
    m_noAd->setVisible(!user->getIsNoAds());
    m_adsBanned->setVisible(user->getIsNoAds());
}

void StoreDialog::showPrice(Label* currency, Label* price, const ShopInfo& item)
{
    currency->setText(item.getMark() + " ");
    price->setText(StringUtil::formatFloat(item.getPrice()));
    UIUtil::calculateTheLocation({currency, price});
}

void StoreDialog::buy(const ShopInfo* item)
{
    // Capturing this works because buyItem calls back only while the dialog still exists.
    buyItem(this, item, [this] { m_hasBought = true; });
}

void StoreDialog::onNoAd() { buy(Catalogue::getNoAdInfo()); }

void StoreDialog::onWatchVideo()
{
    if (Notices::checkInternet())
        watchVideo(this);
}

void StoreDialog::onBack()
{
    constexpr int something = 1, nothing = 2;
    // The caller hears 1 after a purchase and 2 without one, but just while the account's video
    // number is not zero; at zero the dialog closes without a word.
    if (m_onClosed && OwnAccount::getUserData()->getVideoReward())
        m_onClosed(m_hasBought ? something : nothing);
    PageDialog::onBack();
}
