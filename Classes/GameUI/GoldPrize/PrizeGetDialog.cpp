/*
 * Shows how many coins the wheel, a video or sharing brought, and offers a further video while
 * some are left. initWithData fills the labels from the kind and the table row, then showOffer
 * decides between the offer buttons and the claim button. Once a message reports a watched video,
 * showResult either fills this same dialog again or shows the final sum and closes. m_kind and
 * m_nextVideo carry the state between these steps.
 */
#include "GameUI/GoldPrize/PrizeGetDialog.h"

#include "Data/Messages.h"
#include "GameUI/Main/WatchVideo.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/PrizeDao.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "text/Label.h"

static const Answers<PrizeGetDialog> door{screens::coinsWon};

static constexpr int forSharing = 100;

void PrizeGetDialog::bind(LayoutBinder& layout)
{
    CoinsDialog::bind(layout);
    layout.member("videoCoinsNumLabel", m_offer);
    layout.member("videoTimesLeftLabel", m_videosLeft);
    layout.member("spinTimesLeftLabel", m_spinsLeft);
    layout.member("watchVideoControl", m_watch);
    layout.member("watchSpinAgainControl", m_watchAndSpin);
    layout.member("backControl", m_back);
    layout.member("claimControl", m_claim);
    layout.click("onWatchControl", &PrizeGetDialog::onWatchControl, BNTStauts::Keep);
    layout.click("onWatchSpinAgain", &PrizeGetDialog::onWatchSpinAgain);
}

void PrizeGetDialog::onNodeLoaded()
{
    CoinsDialog::onNodeLoaded();
    observe(this, messages::watchVedioSuccess, &PrizeGetDialog::showResult);
    observe(this, messages::continueWatchVedioSuccess, &PrizeGetDialog::showResult);
    observe(this, messages::shareWatchVedioSuccess, &PrizeGetDialog::showResult);
}

void PrizeGetDialog::initWithData(int value, EM_PRIZEGETDIALOG_TYPE kind)
{
    enum Source { FromVideos = 2, FromWheel = 3, FromSharing = 5 };
    m_kind = kind;
    auto* prizes = PrizeDao::getInstance();
    auto* platform = PlatformService::getInstance();
    const GDUserData* account = OwnAccount::getUserData();
    // Sharing has no table row, so value goes unused and the method returns before the lookups.
    if (kind == SharePrize) {
        showCoins(forSharing);
        m_offer->setText("x2");
        platform->onEventDiamondByOther(FromSharing, forSharing);
        return showOffer(account->getShareReward(), true);
    }
    // At most one of the two pointers is set, so below field alone tells the wheel from a video.
    const PrizeInfo* field = kind == WheelPrize ? prizes->getPrizeById(value) : nullptr;
    const VedioRewardInfo* video = kind == VideoPrize ? prizes->getVedioRewardInfoById(value) : nullptr;
    // Without a row there is nothing to show. The closing goes through once and not straight from
    // here, because onCreated may still be running.
    if (!field && !video)
        return once("unknown", 0, [this] { removeMyFromParent(true); });
    const int coins = field ? field->getGold() : video->getGold();
    showCoins(coins);
    platform->onEventDiamondByOther(field ? FromWheel : FromVideos, coins);
    // After the wheel the offer begins with video 1; after video 3 it is video 4.
    m_nextVideo = field ? 1 : value + 1;
    // Null after the last video: the label stays empty, and for a video prize showOffer then gets
    // false and leaves only the claim button.
    const VedioRewardInfo* next = prizes->getVedioRewardInfoById(m_nextVideo);
    m_offer->setText(next ? std::to_string(next->getGold()) : "");
    if (field)
        showOffer(UiService::getInstance()->getPrizeVideoTimes(), true);
    else
        showOffer(account->getVideoReward(), next);
}

void PrizeGetDialog::showOffer(int left, bool hasMore)
{
    const bool isOffered = left > 0 && hasMore;
    for (Label* count : {m_videosLeft, m_spinsLeft})
        count->setText(std::to_string(left));
    m_watch->setVisible(isOffered && m_kind != WheelPrize);
    m_watchAndSpin->setVisible(isOffered && m_kind == WheelPrize);
    m_back->setVisible(isOffered);
    m_claim->setVisible(!isOffered);
}

// --- More coins for a video

void PrizeGetDialog::onWatchControl()
{
    constexpr int doubled = 1;
    const GDUserData* account = OwnAccount::getUserData();
    // The number goes into the callback as a copy, so the request names the video offered at the
    // click, whatever m_nextVideo becomes later.
    if (m_kind == VideoPrize && account->getVideoReward() != 0)
        watchVideo(this, videoForCoins, [next = m_nextVideo] { AccountRequests::sendWatchVedio(next); });
    else if (m_kind == SharePrize && account->getShareReward() != 0)
        watchVideo(this, videoForShare, [] { AccountRequests::sendShareWatchVedio(doubled); });
}

void PrizeGetDialog::showResult(int value)
{
    // A dialog that began at the wheel turns into one for videos here, since initWithData sets
    // m_kind anew.
    if (m_kind != SharePrize && OwnAccount::getUserData()->getVideoReward() != 0)
        return initWithData(value, VideoPrize);
    const VedioRewardInfo* video = PrizeDao::getInstance()->getVedioRewardInfoById(value);
    // Sharing pays the double sum, 2 * 100 = 200. An unknown video gives 0, and then no screen for
    // coins follows.
    const int coins = m_kind == SharePrize ? 2 * forSharing : video ? video->getGold() : 0;
    handOver();
    if (coins)
        screens::coinsReceived(coins);
    removeMyFromParent(true);
}

void PrizeGetDialog::onWatchSpinAgain()
{
    // Copied first, because the removal may destroy the dialog and m_spinAgain with it.
    const auto spinAgain = m_spinAgain;
    removeMyFromParent(true);
    if (spinAgain)
        spinAgain();
}
