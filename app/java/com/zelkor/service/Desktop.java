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
}
