/*
 * Tries the choice of a pawn with and without skill, on positions judged for player 1. With skill
 * one certain pawn must be chosen in each case; without it the picks are random and only their set
 * is checked.
 */
#include "Service/Game/Rules/ComputerPlayer.h"

#include "Positions.h"
#include "base/Random.h"

#include <gtest/gtest.h>
#include <set>

using namespace rules;

// Seat 3 starts half a ring behind seat 1: its step s is seat 1's step s + 26.
TEST(ComputerPlayer, WhatItPrefers)
{
    struct Case {
        const char* preference;
        std::vector<Step> own, rival;
        int point;
        int chosen;
    };
    // The steps decide each case. In the first, 54 + 3 = 57 is home, while 28 + 3 = 31 would beat
    // the rival on 5 + 26 = 31.
    const std::vector<Case> cases{
        {"home before a capture", {28, 54, 10, 0}, {5, 0, 0, 0}, 3, 1},
        {"a capture before leaving the base", {0, 25, 0, 0}, {5, 0, 0, 0}, 6, 1},
        {"leaving the base before a safe square", {3, 0, 0, 0}, {}, 6, 1},
        {"a safe square before a chase", {29, 6, 0, 0}, {8, 0, 0, 0}, 3, 1},
        {"a chase before a flight", {40, 27, 0, 0}, {9, 7, 7, 0}, 2, 0},
        {"away from a pursuer before the far pawn", {45, 31, 0, 0}, {2, 0, 0, 0}, 2, 1},
        {"never past a rival", {29, 10, 0, 0}, {4, 0, 0, 0}, 2, 1},
        {"the far pawn when nothing else counts", {15, 32, 0, 0}, {}, 2, 1},
    };
    for (const Case& c : cases) {
        const Position game = ludo({{1, c.own}, {3, c.rival}});
        EXPECT_EQ(choosePawn(game, judge(game, 1, c.point), c.point, true), c.chosen) << c.preference;
    }
}

TEST(ComputerPlayer, WithoutSkillItTakesAnyPawnThatMayMove)
{
    engine::random::seed(1);
    const Position game = ludo({{1, {54, 20, 0, 30}}, {3, {}}});
    std::set<int> chosen;
    // Pawn 2 needs a six to leave the base, so a three leaves 0, 1 and 3. A hundred draws give
    // each of them time to turn up.
    for (int i = 0; i < 100; ++i)
        chosen.insert(choosePawn(game, judge(game, 1, 3), 3, false));
    EXPECT_EQ(chosen, (std::set{0, 1, 3}));
}
