package com.zelkor.service;

import java.io.File;
import java.io.IOException;
import java.io.UncheckedIOException;

/** Since when the game is on this device. */
final class Installation {
    private Installation() {}

    /** Milliseconds since 1970. */
    static String firstTime() {
        Desktop.installationId(); // made at the first start
        return String.valueOf(new File(Desktop.playerFolder(), "device-id.txt").lastModified());
    }

    /** When the program was last built. */
    static String updateTime() {
        try {
            return String.valueOf(
                Installation.class.getResource("Installation.class").openConnection().getLastModified());
        } catch (IOException error) {
            throw new UncheckedIOException(error);
        }
    }
}
