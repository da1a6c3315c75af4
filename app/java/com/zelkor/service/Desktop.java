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
    static native void log(String line);
}
