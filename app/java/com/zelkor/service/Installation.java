package com.zelkor.service;

import java.io.IOException;
import java.io.UncheckedIOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.Paths;

/** Tells one player's device from the next: a random id, made once and kept in the player's folder. */
final class Installation {
    private Installation() {}

    /** The kernel's random ids: Java's own generator takes as long to start as a third of the game. */
    private static final Path RANDOM_ID = Paths.get("/proc/sys/kernel/random/uuid");

    static String id() {
        try {
            Path file = file();
            if (Files.notExists(file)) Files.write(file, new String(Files.readAllBytes(RANDOM_ID)).trim().getBytes());
            return new String(Files.readAllBytes(file));
        } catch (IOException error) {
            throw new UncheckedIOException(error);
        }
    }

    /** Milliseconds since 1970. */
    static String firstTime() {
        id();
        return String.valueOf(file().toFile().lastModified());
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

    private static Path file() { return Paths.get(Desktop.playerFolder(), "device-id.txt"); }
}
