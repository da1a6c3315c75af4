#include "JavaPart.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PeerTest.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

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
