// The share sheet, the store and the videos are other apps: they answer when they can, or never.
#include "Data/ShopInfo.h"
#include "GameUI/Main/ShareGame.h"
#include "GameUI/Main/WatchVideo.h"
#include "GameUI/Shop/BuyItem.h"
#include "JavaPart.h"
#include "PeerTest.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/PayDao.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "java/JavaBridge.h"

using enum CallBackStatus;

// Holds a platform whose answers the tests give themselves, so that they come late, twice or not
// at all. The reply to request 8000 is needed first, as it is what offers the videos.
class OtherAppsTest : public PeerTest {
protected:
    OtherAppsTest()
    {
        startPhoneJava();
        receive(8000);
        reply(R"({"value":[{"id":1,"value":1},{"id":2,"value":1}]})"); // videos are offered
        wait(1);
    }
    static void leave(LayoutLayer* screen) { screen->removeMyFromParent(true); }
    void buyTwoPacks()
    {
        // Each shop is gone before its payment is answered, so no screen is left to take the
        // result. The big pack goes first, which makes the small one the last order.
        for (const char* pack : {"price3Label", "price0Label"}) { // of 200000 coins and 10000
            LayoutLayer* shop = screens::shop({});
            wait(1);
            tap(pack);
            leave(shop);
            wait(1);
        }
    }

    PlatformService& platform = *PlatformService::getInstance();
};

TEST_F(OtherAppsTest, AScreenWakesWithoutAnAnswer)
{
    LayoutLayer* screen = screens::settings();
    wait(1);
    const struct {
        std::function<void()> begin;
        float patience;
    } cases[]{
        {[&] { shareGame(screen, "main"); }, 5},
        {[&] { watchVideo(screen, videoForCoins, [] {}); }, 10},
        {[&] { buyItem(screen, Catalogue::getShopGoldInfo().front(), [] {}); }, 10},
    };
    for (const auto& [begin, patience] : cases) {
        begin();
        // Time under the pause must not count. For sharing, 10 seconds pass here and 4.5 more
        // still leave the screen locked; one second later, at 5.5, it is free.
        Stage::get().pause(); // the other app lies above the game
        step(2 * patience);
        Stage::get().resume();
        wait(patience - 0.5f);
        EXPECT_FALSE(screen->isClick()) << patience;
        wait(1);
        EXPECT_TRUE(screen->isClick()) << patience;
    }
    // The waits above have run out, so the late answer has no lock of its own to lift and must
    // leave this one alone.
    screen->setIsClick(false); // for a reason of its own
    platform.payEnded(Cancelled);
    EXPECT_FALSE(screen->isClick());
}

TEST_F(OtherAppsTest, EveryPaymentBringsItsCoins)
{
    const auto coins = [before = OwnAccount::getUserGold()] { return OwnAccount::getUserGold() - before; };
    buyTwoPacks();
    // The newest order is paid first: 10000, then 200000 for the older one, which makes 210000.
    platform.payEnded(Success, 1042);
    EXPECT_EQ(coins(), 10000);
    EXPECT_TRUE(java::callVoid("com/zelkor/service/PushJniService", "checkOrderDetail", {1042, "1"}));
    EXPECT_EQ(coins(), 10000) << "told again, as one that nobody has waited for";
    platform.payEnded(Success, 1043);
    EXPECT_EQ(coins(), 210000);

    buyTwoPacks();
    // The second report must not use up the older order, whose coins still come: 210000 + 200000 =
    // 410000.
    for (int times = 0; times < 2; ++times)
        platform.payEnded(Failure); // of the last one
    platform.payEnded(Success, 1044);
    EXPECT_EQ(coins(), 410000);
}

TEST_F(OtherAppsTest, TheServerIsAskedForAnOrderThatIsPaidAfterAll)
{
    const auto orders = [] { return PayDao::getInstance()->getAllShopData().size(); };
    screens::channelStore({});
    wait(1);
    tap("price1Label");
    platform.payEnded(Cancelled);
    EXPECT_EQ(orders(), 0u);
    // A cancelled order is not forgotten: the late success still finds it and puts one record into
    // PayDao.
    platform.payEnded(Success, 1045);
    EXPECT_EQ(orders(), 1u);
}

TEST_F(OtherAppsTest, WhoHasLeftGetsTheCoinsForSharingWithoutADialog)
{
    for (const bool stays : {true, false}) {
        LayoutLayer* screen = screens::settings();
        shareGame(screen, "main");
        if (!stays)
            leave(screen);
        // Longer than the 5 seconds that a screen waits for sharing, so the success comes after
        // the lock has gone.
        wait(6);
        platform.shareEnded(Success);
        receive(1011);
        EXPECT_EQ(screens::coinsWon.shown() != nullptr, stays);
        // Left open, it would be found in the second pass, where none may be shown.
        if (stays)
            leave(screens::coinsWon.shown());
    }
}

TEST_F(OtherAppsTest, AVideoIsForWhatWasAskedForLast)
{
    LayoutLayer* screen = screens::settings();
    std::string got;
    watchVideo(screen, videoForCoins, [&] { got += "coins "; }); // has never been shown
    watchVideo(screen, videoForSpin, [&] { got += "spin "; });
    // The second reward finds nothing to pay, and does not fall back on the request for coins.
    for (int times = 0; times < 2; ++times)
        platform.onVideoAdReward(1, RewardedVideo, "sp_001");
    EXPECT_EQ(got, "spin ");
}
