package com.zelkor.service;

import java.io.File;
import java.io.IOException;
import java.io.UncheckedIOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.UUID;

/** Since when the game is on this device. */
final class Installation {
    private Installation() {}

    /** Milliseconds since 1970. */
    static String firstTime() {
        Desktop.installationId(); // made at the first start
        return String.valueOf(new File(Desktop.playerFolder(), "device-id.txt").lastModified());
    }

    /** Others get to see this one, so it is not the device's own, which opens the account. */
    static String socialId() {
        try {
            Path file = Path.of(Desktop.playerFolder(), "social-id.txt");
            if (!Files.exists(file)) Files.writeString(file, UUID.randomUUID().toString());
            return Files.readString(file);
        } catch (IOException error) {
            throw new UncheckedIOException(error);
        }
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
