#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <string>

enum EM_ACCOUNT { FacebookAccount = 1, StoreAccount = 2 };

// What the app's Java part does for the game: each operation calls one static method of JniService.java. A
// missing method never fails its caller: the operation answers a fixed value. Services below PlatformService
// use it directly.
class JniService : public Ref {
public:
    // --- Accounts and friends
    static void login(int type); // an `EM_ACCOUNT`
    static void logout(int type);
    static std::string getFacebookId(); // "null" while nobody has logged in
    static void onFbFriendIds(); // the ids arrive later
    static void shareToFriend(const std::string& id, const std::string& title, const std::string& text);
    static void openGPLeaderboards();
    static void submitScoreToGP(int score, int board);
    static void getRoomData();

    // --- Store and advertisements
    static void getShopInfo(); // the prices arrive later
    static void onLoadAd(const std::string& placement);
    static bool queryIsTodayVideoOver();
    static void showNorvaneAdSdk(int state); // 1 the home screen opens, 2 it closes

    // --- Device and app
    static void applicationDidFinishLaunching();
    static void initAndroidData();
    static std::string queryChannelId();
    static std::string getUUID();
    static std::string getMyDeviceId();
    static std::string getAndroidId();
    static std::string queryDeviceToken();
    static std::string queryPushData();
    static std::string getVersionName();
    static int getVersionCode();
    static std::string getFirstInstallTime();
    static std::string getLastUpdateTime();
    static int getLocalLanguage();
    static void getGameLanguage(int language); // tells the Java part
    static void getNation();
    static int wakeReward();
    static int getFirebaseRemoteConfig(const std::string& key);
    static void phoneVibration();
    static void copyToClipboardManager(const std::string& text);
    static void httpUrl(const std::string& url);
    static void openOtherUrl(const std::string& url);
    static void launchMarket();
    static void launchFacebookEvaluate();
    static void moreGame();
    static void bbs();

    // --- Analytics: fields are texts without commas, empty ones at the end left out
    static void onEventOneByOne(int id, std::initializer_list<std::string> fields); // up to ten
    static void onEventNum(int id, int value, std::initializer_list<std::string> fields); // up to four
    static void onEventLevel(int status, const std::string& name);
    static void onEventPlayerLevel(int level);
    static void onEventDiamondByBuy(float amount, int id) { onEventDiamond(amount, id, 1); }
    static void onEventDiamondByOther(int source, int amount) { onEventDiamond(float(source), amount, 2); }
    static void onEventDiamondByCost(int use, int amount) { onEventDiamond(float(use), amount, 3); }
    static void onEventRMBCost(float amount) { onEventDiamond(amount, 0, 4); }
    static void onEventDiamond(float amount, int id, int kind);
    static void onEventCross(float value, int id);
    static void onPageStart(const std::string& page);
    static void onPageEnd(const std::string& page);

    // These tell whether the Java part has taken them: somebody waits for the result.
    static bool toPay(int payId, int value);
    static bool toPay(int payId, const std::string& orderId);
    static bool toShare(int kind, const std::string& title, const std::string& text, const std::string& url);
    static bool showAD(int type, const std::string& placement);
    static void closeAD(int type);
    static bool exitGame();
};
