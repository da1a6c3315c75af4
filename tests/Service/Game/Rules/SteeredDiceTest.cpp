/*
 * Checks where the dice are steered and where they are not, by throwing often from a fixed seed.
 * Either the faces that turned up are collected, or the longest wait for one face is measured.
 * missed is the one counter handed to every call.
 */
#include "Service/Game/Rules/SteeredDice.h"

#include "Positions.h"
#include "base/Random.h"

#include <gtest/gtest.h>
#include <set>

using namespace rules;

TEST(SteeredDice, SparesNewPlayers)
{
    engine::random::seed(1);
    int missed = 0;
    const auto thrown = [&](const Position& game, int player, Steering steering) {
        std::set<int> faces;
        for (int i = 0; i < 300; ++i)
            faces.insert(steeredPoint(game, player, steering, missed));
        return faces;
    };
    // Seat 3's step 5 is the user's step 31.
    const Position game = ludo({{1, {31}}, {3, {2}}});
    EXPECT_EQ(thrown(game, 3, {}), (std::set{1, 2, 4, 5, 6})) << "three would capture the user's pawn";
    EXPECT_EQ(thrown(game, 3, {.isSkilled = true}).size(), 6u);

    // From step 2 a four reaches the marked step 6, and the flight of twelve ends on 18, where the
    // other pawn stands.
    Position flying = ludo({{1, {}}, {3, {2, 18}}});
    flying.board.mark(flying.board.squareAt(3, 6), {.flySeat = 3});
    EXPECT_FALSE(thrown(flying, 3, {.isSkilled = true}).contains(4)) << "the flight ends on an own pawn";

    const Position nearHome = ludo({{1, {55}}, {3, {}}});
    // since counts the throws after the last two, the point that takes 55 to 57. Below 3 means at
    // most two misses in a row.
    for (int i = 0, since = 0; i < 100; ++i) {
        since = steeredPoint(nearHome, 1, {}, missed) == 2 ? 0 : since + 1;
        EXPECT_LT(since, 3) << "the throw that ends the game comes soon";
    }
    // Here at least six misses in a row must occur within 300 throws, which the help above would
    // prevent.
    for (const Steering& steering : {Steering{.isSkilled = true}, Steering{.isOnOneDevice = true}}) {
        int longest = 0;
        for (int i = 0, since = 0; i < 300; ++i) {
            since = steeredPoint(nearHome, 1, steering, missed) == 2 ? 0 : since + 1;
            longest = std::max(longest, since);
        }
        EXPECT_GT(longest, 5) << "but not on one device, nor while a skilled player has pawns far behind";
    }
}
