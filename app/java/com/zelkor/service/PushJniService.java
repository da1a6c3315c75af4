package com.zelkor.service;

/** The ways into the game: results, messages and questions of the Java part. Callable from any thread. */
final class PushJniService {
    static {
        System.loadLibrary("rollmarch");
    }

    private PushJniService() {}

    // --- Purchases, sharing and advertisements
    static native void paySuccess(String data);
    static native void payFail();
    static native void payCancel();
    static native void checkOrderDetail(int code, String order);
    static native void sendSkuDetails(String details);
    static native void shareSuccess();
    static native void shareFail();
    static native void playAds(int kind);
    static native void playVideoEnd();
    static native void onVideoAdReward(int status, int adType, String placement);

    // --- Accounts and friends
    static native void longin(String data);
    static native void loginSuccess(int type);
    static native void loginFail(int type);
    static native void sendFacebookUserData(String data);
    static native void sendFacebookId(String id);
    static native void sendFbFriendsData(String ids);

    // --- Messages from elsewhere
    static native void sendPushData(String data);
    static native void pushDataByType(int type, String data);
    static native void httpResponseMsg(String reply);
    static native void toRequestData(String code);
    static native void onReward(int type);

    // --- The app and its device
    static native void appActivityOnCreate();
    static native void initServiceEnd();
    static native void enterForeground();
    static native void onConfigurationChanged();
    static native void handoverCharging();
    static native void requestPermissionsResult(int requestCode);
    static native void resumeSound();
    static native void setSound(boolean on, boolean applyToFlags);
    static native void sendLocalLanguage(int language);
    static native void sendLocalCountry(String country);
    static native void sendDeviceToken(String token);
    static native void updateDizivad(String name, String value);
    static native String getUMengVersion();

    /** The game's configuration; "" for a missing key. */
    static native String getPropertyByKey(String key);
}
