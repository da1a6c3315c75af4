package com.zelkor.service;

import java.io.File;
import java.io.FileInputStream;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.io.UncheckedIOException;

/**
 * Tells one player's device from the next: a random id, made once and kept in the player's folder. Only with
 * classes that Java has loaded anyway: the game waits for the id when it starts.
 */
final class Installation {
    private Installation() {}

    /** The kernel's random ids: Java's own generator takes as long to start as a third of the game. */
    private static final File RANDOM_ID = new File("/proc/sys/kernel/random/uuid");

    static String id() {
        try {
            File file = file();
            if (!file.exists()) {
                byte[] id = read(RANDOM_ID).trim().getBytes();
                try (OutputStream out = new FileOutputStream(file)) {
                    out.write(id);
                }
            }
            return read(file);
        } catch (IOException error) {
            throw new UncheckedIOException(error);
        }
    }

    /** Milliseconds since 1970. */
    static String firstTime() {
        id();
        return String.valueOf(file().lastModified());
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

    private static String read(File file) throws IOException {
        try (InputStream in = new FileInputStream(file)) {
            return new String(in.readAllBytes());
        }
    }

    private static File file() { return new File(Desktop.playerFolder(), "device-id.txt"); }
}
