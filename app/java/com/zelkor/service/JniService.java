package com.zelkor.service;

import java.util.Arrays;
import java.util.List;
import java.util.Locale;

/**
 * What the game asks of the desktop. For what a desktop has no means, it refuses at once, so that no screen
 * waits. With "isShowLog" at 1 every call is logged.
 */
final class JniService {
    private static final int REWARDED_VIDEO = 4;
    private static final int FACEBOOK = 1;
    private static final int ROOM_LINK = 1;
    private static final int WAKE_UP = 2;

    private static boolean isInvitationOpened;

    private JniService() {}

    // --- Purchases, sharing and advertisements

    static void toPay(int payId, int value) {
        log("toPay", payId, value);
        Store.sell(payId, "");
    }

    static void toPay(int payId, String order) {
        log("toPay", payId, order);
        Store.sell(payId, order);
    }

    static void queryInventory() { log("queryInventory"); }

    /** A desktop has nobody to share with: the player pastes it where the friends are. */
    static void share(int kind, String title, String text, String link) {
        log("share", kind, title, text, link);
        Desktop.copy((text + " " + link).trim());
        PushJniService.shareSuccess();
    }

    static void shareToFriend(String friend, String title, String text) {
        log("shareToFriend", friend, title, text);
    }

    static void showAD(int type, String placement) {
        log("showAD", type, placement);
        if (type == REWARDED_VIDEO) Desktop.playVideo(type, placement);
    }

    static void closeAD(int type) { log("closeAD", type); }

    static void onLoadAd(String placement) { log("onLoadAd", placement); }

    static boolean checkAD(int type) {
        log("checkAD", type);
        return false;
    }

    static void showNorvaneAdSdk(int state) { log("showNorvaneAdSdk", state); }

    // --- Accounts and friends

    /** Facebook's at once: a desktop asks nobody, and so knows neither name nor picture. */
    static void login(int type) {
        log("login", type);
        if (type != FACEBOOK) {
            PushJniService.loginFail(type);
            return;
        }
        PushJniService.loginSuccess(type);
        PushJniService.sendFacebookUserData("|");
        PushJniService.sendFacebookId(Installation.socialId());
    }

    static void logout(int type) { log("logout", type); }

    static String getFacebookId() {
        log("getFacebookId");
        return "null"; // nobody has logged in
    }

    static void onFbFriendIds() {
        log("onFbFriendIds");
        PushJniService.sendFbFriendsData("");
    }

    static void openGPLeaderboards() { log("openGPLeaderboards"); }

    static void submitScoreToGP(int score, int board) { log("submitScoreToGP", score, board); }

    /** The invitation with which the program was started is opened once. */
    static void getRoomData() {
        log("getRoomData");
        String link = PushJniService.getPropertyByKey("invitation");
        if (!link.isEmpty() && !isInvitationOpened) PushJniService.pushDataByType(ROOM_LINK, link);
        isInvitationOpened = true;
        if (wakeReward() != 0) PushJniService.onReward(WAKE_UP);
    }

    // --- The app and its device

    static void applicationDidFinishLaunching() {
        log("applicationDidFinishLaunching");
        Store.deliverRest();
    }

    static void initAndroidData() { log("initAndroidData"); }

    static int getVersionCode() {
        log("getVersionCode");
        return Integer.parseInt(PushJniService.getPropertyByKey("VersionCode"));
    }

    static String getVersionName() {
        log("getVersionName");
        return "1.0.0";
    }

    static String getChannelName() {
        log("getChannelName");
        return "GooglePlay";
    }

    static String queryChannelId() {
        log("queryChannelId");
        String channel = PushJniService.getPropertyByKey("channel");
        return channel.isEmpty() ? "GooglePlay" : channel;
    }

    static String getMyDeviceId() {
        log("getMyDeviceId");
        return Desktop.installationId();
    }

    static String getAndroidId() {
        log("getAndroidId");
        return Desktop.installationId();
    }

    static String getUUID() {
        log("getUUID");
        return Desktop.installationId();
    }

    static String getFirstInstallTime() {
        log("getFirstInstallTime");
        return Installation.firstTime();
    }

    static String getLastUpdateTime() {
        log("getLastUpdateTime");
        return Installation.updateTime();
    }

    /** In the order of the game's numbers, from 1; 1 for all others. "in" is the old name of "id". */
    static int getLocalLanguage() {
        log("getLocalLanguage");
        List<String> languages = Arrays.asList("en", "id", "mr", "hi", "gu", "ta");
        String own = Locale.getDefault().getLanguage().replace("in", "id");
        return Math.max(languages.indexOf(own), 0) + 1;
    }

    static void getGameLanguage(int language) { log("getGameLanguage", language); }

    static void getLocalCountry() {
        log("getLocalCountry");
        PushJniService.sendLocalCountry(Locale.getDefault().getCountry());
    }

    static String queryDeviceToken() {
        log("queryDeviceToken");
        return "";
    }

    static String queryPushData() {
        log("queryPushData");
        return "";
    }

    /** A phone knows whether a reminder has brought the player; here "wakeReward" at 1 says so. */
    static int wakeReward() {
        log("wakeReward");
        return PushJniService.getPropertyByKey("wakeReward").equals("1") ? 1 : 0;
    }

    static int getFirebaseRemoteConfig(String key) {
        log("getFirebaseRemoteConfig", key);
        return 0;
    }

    static void phoneVibration() { log("phoneVibration"); }

    static void exitGame() {
        log("exitGame");
        Desktop.endProgram();
    }

    static void copyToClipboardManager(String text) {
        log("copyToClipboardManager", text);
        Desktop.copy(text);
    }

    // --- Pages elsewhere

    static void httpUrl(String address) {
        log("httpUrl", address);
        Desktop.open(address);
    }

    static void openOtherUrl(String address) {
        log("openOtherUrl", address);
        Desktop.open(address);
    }

    static void launchMarket() { log("launchMarket"); }

    static void launchFacebookEvaluate() { log("launchFacebookEvaluate"); }

    static void moreGame() { log("moreGame"); }

    static void bbs() { log("bbs"); }

    // --- Analytics: no service listens to a desktop

    static void onEvent(int value, String text, int kind) { log("onEvent", value, text, kind); }

    static void onEvent(float value, String text, int kind) { log("onEvent", value, text, kind); }

    static void onEventNew(int id, String fields) { log("onEventNew", id, fields); }

    static void onEventNewValue(int id, int value, String fields) { log("onEventNewValue", id, value, fields); }

    static void onEventLevel(int status, String name) { log("onEventLevel", status, name); }

    static void setMUPlayerLevel(int level) { log("setMUPlayerLevel", level); }

    static void onPageStart(String page) { log("onPageStart", page); }

    static void onPageEnd(String page) { log("onPageEnd", page); }

    private static void log(String method, Object... arguments) {
        if (PushJniService.getPropertyByKey("isShowLog").equals("1"))
            Desktop.log("Java: " + method + Arrays.asList(arguments));
    }
}
