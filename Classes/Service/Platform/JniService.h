#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <string>

// What the app's Java part does for the game: each operation calls one static method of JniService.java. A
// missing method never fails its caller: the operation answers a fixed value.
class JniService : public Ref {
public:
    // --- Accounts and friends
    void login(int type); // 1 Facebook, 2 the store's account
    void logout(int type);
    std::string getFacebookId(); // "null" while nobody has logged in
    void onFbFriendIds(); // the ids arrive later
    void shareToFriend(const std::string& id, const std::string& title, const std::string& text);
    void openGPLeaderboards();
    void submitScoreToGP(int score, int board);
    void getRoomData();

    // --- Store and advertisements
    void getShopInfo(); // the prices arrive later
    void onLoadAd(const std::string& placement);
    bool queryIsTodayVideoOver();
    void showNorvaneAdSdk(int state); // 1 the home screen opens, 2 it closes

    // --- Device and app
    void applicationDidFinishLaunching();
    void initAndroidData();
    std::string queryChannelId();
    std::string getUUID();
    std::string getMyDeviceId();
    std::string getAndroidId();
    std::string queryDeviceToken();
    std::string queryPushData();
    std::string getVersionName();
    int getVersionCode();
    std::string getFirstInstallTime();
    std::string getLastUpdateTime();
    int getLocalLanguage();
    void getGameLanguage(int language); // tells the Java part
    void getNation();
    int wakeReward();
    int getFirebaseRemoteConfig(const std::string& key);
    void phoneVibration();
    void copyToClipboardManager(const std::string& text);
    void httpUrl(const std::string& url);
    void openOtherUrl(const std::string& url);
    void launchMarket();
    void launchFacebookEvaluate();
    void moreGame();
    void bbs();

    // --- Analytics: fields are texts without commas, empty ones at the end left out
    void onEventOneByOne(int id, std::initializer_list<std::string> fields); // up to ten
    void onEventNum(int id, int value, std::initializer_list<std::string> fields); // up to four
    void onEventLevel(int status, const std::string& name);
    void onEventPlayerLevel(int level);
    void onEventDiamondByBuy(float amount, int id) { onEventDiamond(amount, id, 1); }
    void onEventDiamondByOther(int source, int amount) { onEventDiamond(float(source), amount, 2); }
    void onEventDiamondByCost(int use, int amount) { onEventDiamond(float(use), amount, 3); }
    void onEventRMBCost(float amount) { onEventDiamond(amount, 0, 4); }
    void onEventDiamond(float amount, int id, int kind);
    void onEventCross(float value, int id);
    void onPageStart(const std::string& page);
    void onPageEnd(const std::string& page);

protected:
    // These tell whether the Java part has taken them: somebody waits for the result.
    bool toPay(int payId, int value);
    bool toPay(int payId, const std::string& orderId);
    bool toShare(int kind, const std::string& title, const std::string& text, const std::string& url);
    bool showAD(int type, const std::string& placement);
    void closeAD(int type);
    bool exitGame();
};
