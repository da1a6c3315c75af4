#include "Service/Platform/PlatformService.h"

#include "LibZelkor/Util/GMConfigData.h"

PlatformService* PlatformService::getInstance()
{
    static RefPtr<PlatformService> service(new PlatformService);
    return service;
}

void PlatformService::toPay(int, int) { }
void PlatformService::toPay(int, Done done) { done(CallBackStatus::Failure); }
void PlatformService::toPay(int, const std::string&, Done done) { done(CallBackStatus::Failure); }
void PlatformService::toShare(int, const std::string&, const std::string&, const std::string&, Done done)
{
    if (done)
        done(CallBackStatus::Failure);
}
void PlatformService::playAD(EM_AD_TYPE, const std::string&, Done done, bool)
{
    if (done)
        done(CallBackStatus::Failure);
}
void PlatformService::closeAD(EM_AD_TYPE) { }
void PlatformService::onLoadAd(const std::string&) { }
void PlatformService::getShopInfo() { }
void PlatformService::login(int) { }
void PlatformService::faceBookLogout() { }
std::string PlatformService::getFacebookId() { return {}; }
void PlatformService::onFbFriendIds() { }
void PlatformService::shareToFriend(const std::string&, const std::string&, const std::string&) { }
std::string PlatformService::queryChannelId() { return "GooglePlay"; }
std::string PlatformService::getUUID()
{
    return GMConfigData::getDataForKey("UUID1") + "|##|" + GMConfigData::getDataForKey("UUID2");
}
std::string PlatformService::getMyDeviceId() { return {}; }
std::string PlatformService::queryDeviceToken() { return {}; }
std::string PlatformService::getVersionName() { return {}; }
int PlatformService::getVersionCode() { return 0; }
int PlatformService::getLocalLanguage() { return 1; }
void PlatformService::getGameLanguage(int) { }
int PlatformService::wakeReward() { return 0; }
int PlatformService::getFirebaseRemoteConfig(const std::string&) { return 0; }
void PlatformService::phoneVibration() { }
void PlatformService::exitGame(int) { }
void PlatformService::httpUrl(const std::string&) { }
void PlatformService::openOtherUrl(const std::string&) { }
void PlatformService::copyToClipboardManager(const std::string&) { }
void PlatformService::launchMarket() { }
void PlatformService::launchFacebookEvaluate() { }
void PlatformService::moreGame() { }
void PlatformService::onEventOneByOne(int, std::initializer_list<std::string>) { }
void PlatformService::onEventNum(int, int, std::initializer_list<std::string>) { }
void PlatformService::onEventLevel(int, const std::string&) { }
void PlatformService::onEventPlayerLevel(int) { }
void PlatformService::onEventDiamondByOther(int, int) { }
void PlatformService::onEventDiamondByCost(int, int) { }
