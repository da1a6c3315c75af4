#include "LibZelkor/Interface/SoundInterface.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/PlayerService.h"
#include "Service/Platform/PlatformService.h"
#include "base/Log.h"
#include "java/JavaBridge.h"

// The native methods of PushJniService.java, through which the app's Java part speaks to the game. A null
// text counts as empty.
#define ENTRY(type, name, ...)                                                                               \
    extern "C" JNIEXPORT type JNICALL Java_com_zelkor_service_PushJniService_##name(                         \
        [[maybe_unused]] JNIEnv* env, jclass __VA_OPT__(, ) __VA_ARGS__)

namespace {

// At once on the game's own thread, else in its next frame.
template <class Call> void deliver(Call call)
{
    PlatformService* service = PlatformService::listener();
    if (!service)
        return;
    const auto tell = [service, call] {
        try {
            call(*service);
        } catch (const std::exception& error) { // it would end the program on its way through Java
            logFault(error.what());
        }
    };
    service->isOnItsThread() ? tell() : Stage::get().post(tell);
}

// The same for a message that is one text.
template <class Call> void deliver(JNIEnv* env, jstring text, Call call)
{
    deliver([call, text = java::toText(env, text)](PlatformService&) { call(text); });
}

} // namespace

// --- Purchases, sharing and advertisements

ENTRY(void, paySuccess, jstring order)
{
    deliver([order = std::atoi(java::toText(env, order).c_str())](
                PlatformService& service) { service.payEnded(CallBackStatus::Success, order); });
}
ENTRY(void, payFail)
{
    deliver([](PlatformService& service) { service.payEnded(CallBackStatus::Failure); });
}
ENTRY(void, payCancel)
{
    deliver([](PlatformService& service) { service.payEnded(CallBackStatus::Cancelled); });
}
// Paid for, but no screen could take it.
ENTRY(void, checkOrderDetail, jint order, jstring item)
{
    deliver([order, id = std::atoi(java::toText(env, item).c_str())](PlatformService& service) {
        if (service.takeOrder(order))
            PlayerService::getInstance()->getGoods(id, order);
    });
}
ENTRY(void, sendSkuDetails, jstring details)
{
    deliver(env, details, [](const std::string& text) { Catalogue::setShopInfoWithNet(text); });
}
ENTRY(void, shareSuccess)
{
    deliver([](PlatformService& service) { service.shareEnded(CallBackStatus::Success); });
}
ENTRY(void, shareFail)
{
    deliver([](PlatformService& service) { service.shareEnded(CallBackStatus::Failure); });
}
ENTRY(void, playAds, jint kind)
{
    deliver([kind](PlatformService& service) { service.playAds(kind); });
}
ENTRY(void, onVideoAdReward, jint status, jint adType, jstring placement)
{
    deliver([=, placement = java::toText(env, placement)](
                PlatformService& service) { service.onVideoAdReward(status, adType, placement); });
}

// --- Accounts and friends

ENTRY(void, loginSuccess, jint type)
{
    deliver([type](PlatformService& service) { service.loginSuccess(type); });
}
ENTRY(void, sendFacebookUserData, jstring data)
{
    deliver(env, data, [](const std::string& text) { PlayerService::getInstance()->saveFaceBookData(text); });
}
ENTRY(void, sendFacebookId, jstring id)
{
    deliver(env, id, [](const std::string& text) { PlayerService::getInstance()->loginSuccess(text); });
}
ENTRY(void, sendFbFriendsData, jstring ids)
{
    deliver(env, ids, [](const std::string& text) { Buddies::setFBFriendIds(text); });
}

// --- Messages from elsewhere

ENTRY(void, sendPushData, jstring data)
{
    deliver(env, data, [](const std::string& text) { Dialogs::setPushData(text); });
}
ENTRY(void, pushDataByType, jint type, jstring data)
{
    deliver([type, data = java::toText(env, data)](
                PlatformService& service) { service.javaPushDataByType(type, data); });
}
ENTRY(void, onReward, jint type)
{
    deliver([type](PlatformService& service) { service.onReward(type); });
}

// --- The app and its device

ENTRY(void, appActivityOnCreate)
{
    deliver([](PlatformService& service) { service.appActivityOnCreate(); });
}
ENTRY(void, requestPermissionsResult, jint code)
{
    deliver([code](PlatformService& service) { service.requestPermissionsResult(code); });
}
ENTRY(void, sendLocalLanguage, jint language) { GAME_LOG("languageType = %d", language); }
ENTRY(jstring, getPropertyByKey, jstring key) // answers on Java's thread: the tables never change
{
    return java::toJava(env, GMConfigData::getDataForKey(java::toText(env, key)));
}

// --- What the game has no use for

ENTRY(void, playVideoEnd) { }
ENTRY(void, longin, jstring) { }
ENTRY(void, loginFail, jint) { }
ENTRY(void, httpResponseMsg, jstring) { }
ENTRY(void, toRequestData, jstring) { }
ENTRY(void, initServiceEnd) { }
ENTRY(void, enterForeground) { }
ENTRY(void, onConfigurationChanged) { }
ENTRY(void, handoverCharging) { }
ENTRY(void, sendLocalCountry, jobject) { }
ENTRY(void, sendDeviceToken, jobject) { }
ENTRY(void, updateDizivad, jobject, jobject) { }
ENTRY(jstring, getUMengVersion) { return java::toJava(env, ""); }
ENTRY(void, resumeSound) { }
// Without `setsSwitches` it is for a sound player that the game does not use.
ENTRY(void, setSound, jboolean on, jboolean setsSwitches)
{
    deliver([isOn = on == JNI_TRUE, isMeant = setsSwitches == JNI_TRUE](PlatformService&) {
        if (auto* sounds = SoundInterface::getDelegate(); sounds && isMeant) {
            sounds->setMute(isOn);
            sounds->setEffectMute(isOn);
        }
    });
}
