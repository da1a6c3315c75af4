/*
 * Carries the game's wishes to the Java part by method name. `call` serves methods without an
 * answer, `number` and `text` those with one, and `join` packs the fields of analytics events.
 * Where a method is missing, `call` logs it and returns false, and the others give their fallback,
 * so game code needs no check of its own.
 */
#include "Service/Platform/JniService.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "LibZelkor/Util/Installation.h"
#include "java/JavaBridge.h"

namespace {

// Written with slashes, as JNI names classes. Class and methods are looked up at run time, so a
// renamed Java method shows up only as a failed call, not as a compile error.
constexpr const char* service = "com/zelkor/service/JniService";

bool call(const char* method, const std::vector<java::Argument>& arguments = {})
{
    const bool found = java::callVoid(service, method, arguments);
    if (!found)
        GAME_LOG("jni:no method %s", method);
    // True says that the Java method was found, not that its work succeeded.
    return found;
}

int number(const char* method, int missing) { return java::callInt(service, method).value_or(missing); }

std::string text(const char* method, const std::string& missing = {})
{
    std::string answer = java::callText(service, method).value_or("");
    // An empty answer counts as a missing one, so with a non-empty fallback the caller gets some
    // text in either case.
    return answer.empty() ? missing : answer;
}

std::string join(std::initializer_list<std::string> fields, std::size_t count)
{
    std::string joined;
    for (const auto& field : fields)
        joined += field + ",";
    // Fills up to a fixed number of fields: "a" and "b" with a count of 4 become "a,b,,,", and the
    // last comma is then dropped, leaving "a,b,," with four fields. There must not be more fields
    // than `count`, because the unsigned difference would wrap to a huge length.
    joined.append(count - fields.size(), ',');
    joined.pop_back();
    return joined;
}

} // namespace

void JniService::login(int type) { call("login", {type}); }
void JniService::logout(int type) { call("logout", {type}); }
std::string JniService::getFacebookId() { return text("getFacebookId"); }
void JniService::onFbFriendIds() { call("onFbFriendIds"); }
void JniService::shareToFriend(const std::string& id, const std::string& title, const std::string& text)
{
    call("shareToFriend", {id, title, text});
}
void JniService::openGPLeaderboards() { call("openGPLeaderboards"); }
void JniService::submitScoreToGP(int score, int board) { call("submitScoreToGP", {score, board}); }
void JniService::getRoomData() { call("getRoomData"); }

// The Java method has another name here, as it does for `getNation` and several events; search for
// the quoted name on the Java side.
void JniService::getShopInfo() { call("queryInventory"); }
void JniService::onLoadAd(const std::string& placement) { call("onLoadAd", {placement}); }
bool JniService::queryIsTodayVideoOver()
{
    constexpr int rewardedVideo = 4;
    // False is also the answer when the method is missing.
    return java::callBool(service, "checkAD", {rewardedVideo}).value_or(false);
}
void JniService::showNorvaneAdSdk(int state) { call("showNorvaneAdSdk", {state}); }

void JniService::applicationDidFinishLaunching() { call("applicationDidFinishLaunching"); }
void JniService::initAndroidData() { call("initAndroidData"); }
// The fallback keeps the channel from being empty, which matters to `Channel`, where the id
// selects the settings.
std::string JniService::queryChannelId() { return text("queryChannelId", "GooglePlay"); }
std::string JniService::getUUID()
{
    const std::string name = text("getUUID"), first = GMConfigData::getDataForKey("UUID1"),
                      second = GMConfigData::getDataForKey("UUID2");
    const bool isConfigured = !first.empty() || !second.empty();
    // The configured pair is used only if the Java part gives no name and no installation id
    // exists yet: "a" and an empty second give "a|##|". In other cases `installationId` decides,
    // with the Java name as its input.
    return isConfigured && name.empty() && !hasInstallationId() ? first + "|##|" + second
                                                                : installationId(name);
}
std::string JniService::getMyDeviceId() { return text("getMyDeviceId"); }
std::string JniService::getAndroidId() { return text("getAndroidId"); }
std::string JniService::queryDeviceToken() { return text("queryDeviceToken", "1"); }
std::string JniService::queryPushData() { return text("queryPushData"); }
std::string JniService::getVersionName() { return text("getVersionName", "1.0.0"); }
// -1 marks a missing answer, so that a real 0 stays distinct.
int JniService::getVersionCode() { return number("getVersionCode", -1); }
std::string JniService::getFirstInstallTime() { return text("getFirstInstallTime"); }
std::string JniService::getLastUpdateTime() { return text("getLastUpdateTime"); }
int JniService::getLocalLanguage() { return number("getLocalLanguage", -1); }
void JniService::getGameLanguage(int language) { call("getGameLanguage", {language}); }
void JniService::getNation() { call("getLocalCountry"); }
int JniService::wakeReward() { return number("wakeReward", -1); }
int JniService::getFirebaseRemoteConfig(const std::string& key)
{
    // Here a missing method gives 0, which callers cannot tell from a configured 0.
    return java::callInt(service, "getFirebaseRemoteConfig", {key}).value_or(0);
}
void JniService::phoneVibration() { call("phoneVibration"); }
void JniService::copyToClipboardManager(const std::string& text) { call("copyToClipboardManager", {text}); }
void JniService::httpUrl(const std::string& url) { call("httpUrl", {url}); }
void JniService::openOtherUrl(const std::string& url) { call("openOtherUrl", {url}); }
void JniService::launchMarket() { call("launchMarket"); }
void JniService::launchFacebookEvaluate() { call("launchFacebookEvaluate"); }
void JniService::moreGame() { call("moreGame"); }
void JniService::bbs() { call("bbs"); }

void JniService::onEventOneByOne(int id, std::initializer_list<std::string> fields)
{
    // The event has ten fields however few are given, so their positions stay fixed.
    call("onEventNew", {id, join(fields, 10)});
}
void JniService::onEventNum(int id, int value, std::initializer_list<std::string> fields)
{
    call("onEventNewValue", {id, value, join(fields, 4)});
}
void JniService::onEventLevel(int status, const std::string& name) { call("onEventLevel", {status, name}); }
void JniService::onEventPlayerLevel(int level) { call("setMUPlayerLevel", {level}); }
void JniService::onEventDiamond(float amount, int id, int kind)
{
    // The meaning of the first two values depends on `kind`: `onEventDiamondByOther(4, 500)` sends
    // 4.0, "500" and 2, so the amount travels in the id's place.
    call("onEvent", {amount, std::to_string(id), kind});
}
// The cast drops the fraction, 2.9 becoming 2, and makes the first argument an int where
// `onEventDiamond` passes a float to the same method name.
void JniService::onEventCross(float value, int id) { call("onEvent", {int(value), std::to_string(id), 0}); }
void JniService::onPageStart(const std::string& page) { call("onPageStart", {page}); }
void JniService::onPageEnd(const std::string& page) { call("onPageEnd", {page}); }

// Both forms call the same Java name and differ in the type of the second argument, a number or an
// order text. False means that no store was reached and no result will follow, so a waiting caller
// must end the purchase itself.
bool JniService::toPay(int payId, int value) { return call("toPay", {payId, value}); }
bool JniService::toPay(int payId, const std::string& order) { return call("toPay", {payId, order}); }
bool JniService::toShare(int kind, const std::string& title, const std::string& text, const std::string& url)
{
    return call("share", {kind, title, text, url});
}
bool JniService::showAD(int type, const std::string& placement) { return call("showAD", {type, placement}); }
void JniService::closeAD(int type) { call("closeAD", {type}); }
// On false the app is still running, and `PlatformService` ends the program.
bool JniService::exitGame() { return call("exitGame"); }
