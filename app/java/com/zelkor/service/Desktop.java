package com.zelkor.service;

/** What Java can't do without a display of its own: the program does it. */
final class Desktop {
    static {
        System.loadLibrary("rollmarch");
    }

    private Desktop() {}

    static native String playerFolder();
    static native String installationId();
    static native void copy(String text);
    static native void open(String address);
    static native void endProgram();

    /** Something to look at for some seconds; then the game hears that the video has been seen. */
    static native void playVideo(int type, String placement);

    static native void log(String line);

    // --- What the store needs
    /** As on a phone, where the store lies over the game. */
    static native void leaveGame();
    static native void returnToGame();
    /** Asks the player, and calls Store.decide with the answer: a refusal where there is no display. */
    static native void offer(int product, String gameOrder);
    /** The shop's number of what the store knows as this product. */
    static native int itemOf(int product);
    /** Calls Store.answer after some seconds of the game's time. */
    static native void answerLater(int order);
}
