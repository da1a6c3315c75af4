package com.zelkor.service;

import static java.util.stream.Collectors.toList;

import java.io.File;
import java.io.IOException;
import java.io.UncheckedIOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.StandardOpenOption;
import java.time.Duration;
import java.time.Instant;
import java.util.List;

/**
 * Plays the store; no money changes hands. The player decides, or "storeAnswers" does, one word for
 * each purchase and the last for all others: paid, late (paid, but the answer takes its time), refused, cancelled.
 *
 * <p>The books are a line for each event: "paid ORDER PRODUCT", with the game's own order number and the device
 * behind it where the game server asks for them; "delivered ORDER". What the game could not take before it ended is
 * delivered at its next start.
 */
final class Store {
    private static final String BOOKS = "store.txt";

    private static int asked;
    private static int awaited; // the order whose screen waits

    private Store() {}

    static void sell(int product, String gameOrder) {
        String answers = PushJniService.getPropertyByKey("storeAnswers");
        if (answers.isEmpty()) {
            Desktop.offer(product, gameOrder);
            return;
        }
        String[] words = answers.split(",");
        Desktop.leaveGame();
        decide(product, gameOrder, words[Math.min(asked++, words.length - 1)]);
        Desktop.returnToGame();
    }

    static void decide(int product, String gameOrder, String answer) {
        awaited = 0;
        if (answer.equals("paid") || answer.equals("late")) {
            awaited = newOrder();
            String reference = gameOrder.isEmpty() ? "" : " " + gameOrder + " " + Desktop.installationId();
            note("paid " + awaited + " " + product + reference);
        }
        if (answer.equals("paid")) answer(awaited);
        else if (answer.equals("late")) Desktop.answerLater(awaited);
        else if (answer.equals("cancelled")) PushJniService.payCancel();
        else PushJniService.payFail();
    }

    /** By the time, so that none comes twice even when the books are gone: the game server pays each number once. */
    private static int newOrder() {
        int last = sales().stream().mapToInt(sale -> Integer.parseInt(sale[1])).max().orElse(0);
        long now = Duration.between(Instant.parse("2026-01-01T00:00:00Z"), Instant.now()).toSeconds();
        return Math.max(last + 1, (int) now);
    }

    /** For an answer that took its time. */
    static void answer(int order) {
        for (String[] sale : undelivered())
            if (sale[1].equals(String.valueOf(order))) deliver(sale);
    }

    /** Most players have bought nothing; their start does without what reading the books takes. */
    static void deliverRest() {
        if (new File(Desktop.playerFolder(), BOOKS).exists()) undelivered().forEach(Store::deliver);
    }

    /** Struck only when the game has taken it. Sales with an order number of the game's own are the game server's. */
    private static void deliver(String[] sale) {
        int order = Integer.parseInt(sale[1]);
        if (order == awaited) PushJniService.paySuccess(sale[1]);
        else if (sale.length == 3)
            PushJniService.checkOrderDetail(order, String.valueOf(Desktop.itemOf(Integer.parseInt(sale[2]))));
        note("delivered " + order);
    }

    // --- The books

    private static Path file() { return Path.of(Desktop.playerFolder(), BOOKS); }

    private static List<String> books() {
        try {
            return Files.exists(file()) ? Files.readAllLines(file()) : List.of();
        } catch (IOException error) {
            throw new UncheckedIOException(error);
        }
    }

    private static List<String[]> sales() {
        return books().stream().filter(line -> line.startsWith("paid ")).map(line -> line.split(" ")).collect(toList());
    }

    private static List<String[]> undelivered() {
        List<String> books = books();
        return sales().stream().filter(sale -> !books.contains("delivered " + sale[1])).collect(toList());
    }

    private static void note(String line) {
        try {
            Files.writeString(file(), line + "\n", StandardOpenOption.CREATE, StandardOpenOption.APPEND);
        } catch (IOException error) {
            throw new UncheckedIOException(error);
        }
    }
}
