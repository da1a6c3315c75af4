/*
 * Puts fixed standings to isDecided and isForTwo, with no game running. A row sets just the fields
 * that matter to it and leaves the others at their defaults, and its name is printed when an
 * expectation fails.
 */
#include "Service/Game/Standings.h"

#include <gtest/gtest.h>

// When the last one who has finished decides the game, and whether it is told as one of two.
TEST(Standings, DecideAGame)
{
    struct Case {
        const char* game;
        Standings standings;
        bool isDecided;
        // A row that leaves this out demands false, even where the game is decided.
        bool isForTwo = false;
    };
    const std::vector<int> two{3, 4};
    // Players who are home still count as playing: "four, three are home" has playing 4 and
    // finished 3. Of three friends with one gone, finished 1 is told as a game of two, but
    // finished 2 is not, because then somebody was home before the other left.
    for (const Case& c : {
             Case{"two", {.begun = 2, .playing = 2, .finished = 1}, true, true},
             Case{"four, one is home", {.begun = 4, .playing = 4, .finished = 1}, false},
             Case{"four, three are home", {.begun = 4, .playing = 4, .finished = 3}, true},
             Case{"four, two thrown out", {.mode = PassAndPlay, .begun = 4, .playing = 2, .finished = 1},
                 true, true},
             Case{"teams", {.isTeamGame = true, .begun = 4, .playing = 4, .finished = 2}, true},
             Case{"snakes", {.type = SnakesAndLadders, .begun = 4, .playing = 4, .finished = 1}, true},
             Case{"match", {.mode = OnlineMatch, .begun = 4, .playing = 4, .finished = 1}, false},
             Case{"match, second", {.mode = OnlineMatch, .begun = 4, .playing = 4, .finished = 2}, true},
             Case{"match, two have left",
                 {.mode = OnlineMatch, .begun = 4, .playing = 2, .gone = two, .finished = 1}, true},
             Case{"friends, one left before", {.mode = FriendsRoom, .begun = 3, .playing = 2, .finished = 1},
                 true, true},
             Case{"friends, one left after the first was home",
                 {.mode = FriendsRoom, .begun = 3, .playing = 2, .finished = 2}, true},
             Case{"friends, second of four", {.mode = FriendsRoom, .begun = 4, .playing = 4, .finished = 2},
                 false},
         }) {
        EXPECT_EQ(c.standings.isDecided(), c.isDecided) << c.game;
        EXPECT_EQ(c.standings.isForTwo(), c.isForTwo) << c.game;
    }
}
