/*
 * Brings up the reminder dialog in three ways: by closing an advertisement, by coming home after
 * victories, and by lacking coins while videos are left. The tests watch it through
 * screens::reminder and steer what lies around it with stored answers, a moved clock or the count
 * of videos.
 */
#include "JavaPart.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PeerTest.h"
#include "Service/Game/Counters.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "base/Clock.h"

class ReminderDialogTest : public PeerTest {
protected:
    static void closeAdvertisement()
    {
        constexpr int closed = 4;
        PlatformService::getInstance()->playAD(Interstitial, "cp_001");
        PlatformService::getInstance()->onVideoAdReward(closed, Interstitial, "cp_001");
    }
};

TEST_F(ReminderDialogTest, WhoClosesAnAdvertisementCanEndThemAll)
{
    startJava();
    GMConfigData::setDataForKey("isShowAdsAndVideo", "1");
    // One answer for each tap on the price: the first leaves the dialog open, the second closes
    // it.
    GMConfigData::setDataForKey("storeAnswers", "refused,paid");
    screens::home();
    closeAdvertisement();
    wait(1);
    ASSERT_TRUE(screens::reminder.shown());
    tap("NoAdPriceLabel");
    wait(1);
    ASSERT_TRUE(screens::reminder.shown()) << "refused";
    tap("NoAdPriceLabel");
    EXPECT_FALSE(screens::reminder.shown());
    receive(1002);
    closeAdvertisement();
    EXPECT_FALSE(screens::reminder.shown());
}

TEST_F(ReminderDialogTest, WhoHasGivenStarsIsNotAskedAgain)
{
    Counters::saveContinuousVictory(2);
    const auto comeHomeAfterDays = [](int days) {
        constexpr std::int64_t day = 24 * 60 * 60 * 1000;
        // The days add up, as each new time starts from the one set before: 0, 2, 4 and 8. Two
        // days after closing are too few, four are enough.
        engine::clock::setSource([later = engine::clock::now() + days * day] { return later; });
        Dialogs::showReminderDialog();
        return screens::reminder.shown() != nullptr;
    };
    ASSERT_TRUE(comeHomeAfterDays(0));
    wait(1);
    tap("onClose");
    wait(1);
    EXPECT_FALSE(comeHomeAfterDays(2));
    ASSERT_TRUE(comeHomeAfterDays(2)) << "later";
    wait(1);
    tap("onOk");
    wait(1);
    EXPECT_FALSE(comeHomeAfterDays(4));
}

TEST_F(ReminderDialogTest, WhoLacksCoinsIsShownTheWayToSome)
{
    for (int videos : {0, 5}) {
        OwnAccount::getUserData()->setVideoReward(videos);
        Notices::showCommonDialog("Not enough coins!", 1, EM_DIALOG_CLOSE_TYPE::OfferVideo);
        EXPECT_FALSE(screens::reminder.shown());
        // The reminder follows the notice, not at once but within 3 seconds; with 0 videos it
        // stays away.
        EXPECT_EQ(until([] { return screens::reminder.shown(); }, 3), videos > 0);
    }
}
