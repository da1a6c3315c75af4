#include "GameTest.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/Installation.h"
#include "Service/Platform/JniService.h"

// It opens the account. Phones name themselves at one start, and not at the next.
TEST_F(GameTest, TheFirstNameOfADeviceStays)
{
    GMConfigData::setDataForKey("UUID1", "one");
    EXPECT_EQ(JniService::getUUID(), "one|##|");
    EXPECT_FALSE(hasInstallationId()) << "a setting is no name";
    EXPECT_EQ(installationId("phone"), "phone");
    EXPECT_EQ(installationId("another"), "phone");
    EXPECT_EQ(JniService::getUUID(), "phone");
}
