package com.zelkor.service;

/** Java methods that answer as a real app's might, for the tests of the bridge. */
final class Samples {
    private Samples() {}

    static String join(String first, int number, float fraction, String last) {
        return first + number + "|" + fraction + last;
    }

    static int length(String text) { return text.length(); }

    static boolean isEmpty(String text) { return text.isEmpty(); }

    static String nothing() { return null; }

    static String zeroInside() { return "before\0after"; }

    static String fails() { throw new IllegalStateException("out of dice 🎲"); }

    /** What an app without care may send. */
    static void sendNulls() {
        PushJniService.paySuccess(null);
        PushJniService.checkOrderDetail(1, null);
        PushJniService.sendSkuDetails(null);
        PushJniService.onVideoAdReward(1, 3, null);
        PushJniService.longin(null);
        PushJniService.sendFacebookUserData(null);
        PushJniService.sendFacebookId(null);
        PushJniService.sendFbFriendsData(null);
        PushJniService.sendPushData(null);
        PushJniService.pushDataByType(1, null);
        PushJniService.httpResponseMsg(null);
        PushJniService.toRequestData(null);
        PushJniService.sendLocalCountry(null);
        PushJniService.sendDeviceToken(null);
        PushJniService.updateDizivad(null, null);
        if (!PushJniService.getPropertyByKey(null).isEmpty()) throw new AssertionError("a value without a key");
    }

    /** The one message that takes truth values. */
    static void setSound() { PushJniService.setSound(true, true); }
}
