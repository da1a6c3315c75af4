#pragma once

#include "LibZelkor/Engine.h"
#include "LibZelkor/Net/CallBackStatus.h"
#include "base/Ref.h"

#include <functional>
#include <string>

enum EM_AD_TYPE { Banner = 1, Interstitial = 3, RewardedVideo = 4 };

// The one way from the game to the app's Java part: purchases, sharing, advertisements, login, device facts,
// analytics.
class PlatformService : public Ref {
public:
    using Done = std::function<void(CallBackStatus)>;

    static PlatformService* getInstance();

    // --- Purchases, sharing, videos
    void toPay(int payId, int value); // nobody hears the result
    void toPay(int payId, Done done);
    void toPay(int payId, const std::string& orderId, Done done);
    void toShare(
        int type, const std::string& title, const std::string& text, const std::string& url, Done done);
    void playAD(EM_AD_TYPE type, const std::string& placement, Done done = {}, bool allowGuarded = false);
    void closeAD(EM_AD_TYPE type);
    void onLoadAd(const std::string& placement);
    void getShopInfo();

    // --- Accounts
    void faceBookLogin() { login(1); }
    void login(int type); // 2: the store's account
    void faceBookLogout();
    std::string getFacebookId();
    void onFbFriendIds(); // the ids arrive later
    void shareToFriend(const std::string& id, const std::string& title, const std::string& text);

    // --- Device and app
    std::string queryChannelId();
    std::string getUUID();
    std::string getMyDeviceId();
    std::string queryDeviceToken();
    std::string getVersionName();
    int getVersionCode();
    int getLocalLanguage();
    void getGameLanguage(int language); // tells the Java part
    int wakeReward();
    int getFirebaseRemoteConfig(const std::string& key);
    void phoneVibration();
    void exitGame(int code);
    void httpUrl(const std::string& url);
    void openOtherUrl(const std::string& url);
    void copyToClipboardManager(const std::string& text);
    void launchMarket();
    void launchFacebookEvaluate();
    void moreGame();

    // --- Analytics: an event id and up to ten fields, empty ones at the end left out
    void onEventOneByOne(int id, std::initializer_list<std::string> fields);
    void onEventNum(int id, int value, std::initializer_list<std::string> fields);
    void onEventLevel(int level, const std::string& name);
    void onEventPlayerLevel(int level);
    void onEventDiamondByOther(int amount, int source);
    void onEventDiamondByCost(int amount, int use);
};
