package com.zelkor.service;

/** An app's Java part that answers purchases, shares and videos later, and lacks most other methods. */
final class JniService {
    private JniService() {}

    static void toPay(int payId, int value) {}

    static void toPay(int payId, String order) {}

    static void share(int kind, String title, String text, String link) {}

    static void showAD(int type, String placement) {}

    static String getUUID() { return null; }

    static String queryChannelId() { return ""; }

    static String getVersionName() { throw new IllegalStateException("not installed"); }
}
