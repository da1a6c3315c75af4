// However somebody has been away from a match, and whatever he has missed: he hears all that there is to
// know.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int ludo = 1, withFriends = 4, classic = 1, quickRules = 2, leave = 3002;
constexpr int askFirst = 1, atOnce = 2; // who asks for a match to go back to
constexpr int turn = 2005, dice = 2006, pawnMoves = 2007, playerGone = 2014;

enum Way { LooksAway, Sleeps, ShortBreak, LongBreak, BreaksTwice, StartsAnew };
constexpr Way ways[] = {LooksAway, Sleeps, ShortBreak, LongBreak, BreaksTwice, StartsAnew};

// Friends who play Ludo.
class Return {
public:
    explicit Return(int friends, int rules = quickRules)
    {
        for (int i = 0; i < friends; ++i) {
            Device& device = people.emplace_back("device" + std::to_string(i));
            hall.connect(device);
            device.enter(ludo, withFriends, friends, "4711", rules);
        }
        hall.run(1);
        for (Device& device : people)
            device.ask(2002);
        hall.runUntil(people[0], turn);
    }

    // Until this message brings somebody home. Answers his seat.
    int playUntilLast(int command)
    {
        for (;; hall.server().runUntil(hall.server().world.timers.now() + 0.2)) {
            hall.run(0); // one message after the other
            const Device& device = people[0];
            const int mover = device.last(dice).data().number("playerNum");
            if (device.heard.back().command != command)
                continue;
            if (command == pawnMoves ? device.board->finished(mover) : canFinish(*device.board, mover))
                return mover;
        }
    }

    // Answers the device with which he is back.
    Device& beAway(Device& device, Way way, const std::function<void()>& meanwhile)
    {
        constexpr int backInGame = 2;
        const Record showsMatch = Record().set("type", 1);
        switch (way) {
        case LooksAway:
            device.ask(1014, Record().set("value", backInGame));
            meanwhile();
            break;
        case Sleeps:
            device.sleeps = true;
            meanwhile();
            device.sleeps = false;
            device.ask(1014, Record().set("value", backInGame));
            break;
        case ShortBreak:
            hall.disconnect(device);
            hall.connect(device);
            device.ask(2019, showsMatch);
            meanwhile();
            break;
        case BreaksTwice:
        case LongBreak:
            hall.disconnect(device);
            meanwhile();
            hall.connect(device);
            device.ask(2019, showsMatch);
            if (way == LongBreak)
                break;
            device.sleeps = true; // nothing reaches it any more
            hall.run(0.2);
            device.sleeps = false;
            hall.disconnect(device);
            hall.connect(device);
            device.ask(2019, showsMatch);
            break;
        case StartsAnew:
            hall.disconnect(device);
            Device& again = people.emplace_back(device.id);
            hall.connect(again, true);
            again.ask(2026, Record().set("type", atOnce));
            meanwhile(); // the player is asked whether he wants to go back
            again.ask(2002);
            hall.run(0.2);
            return again;
        }
        hall.run(0.2);
        return device;
    }

    Hall hall;
    std::deque<Device> people;

private:
    bool canFinish(const Board& board, int mover) const
    {
        constexpr int endOfRing = 51;
        const int point = people[0].last(dice).data().number("point"), pawn = board.choose(mover, point);
        return pawn && board.at(mover, pawn) + point == board.home()
            && (board.at(mover, pawn) > endOfRing || board.hasCaptured(mover));
    }
};

} // namespace

TEST(Return, ShowsTheResultToWhoMissesAPartOfTheLastTurn)
{
    for (const Way way : ways)
        for (const int moment : {dice, pawnMoves})
            for (const bool wins : {true, false}) {
                SCOPED_TRACE(testing::Message() << "way " << way << ", " << moment << ", wins " << wins);
                Return match(2);
                const int winner = match.playUntilLast(moment);
                Device& away = match.people[(match.people[0].number == winner) == wins ? 0 : 1];
                const Device& back = match.beAway(away, way, [&] { match.hall.run(60); });
                EXPECT_TRUE(back.finished.contains(winner));
                EXPECT_EQ(match.hall.coins(back), 1000 + (wins ? 1000 : 500));
            }
}

TEST(Return, TellsWhoHasLeft)
{
    for (const Way way : ways) {
        SCOPED_TRACE(way);
        Return match(3);
        Device &gone = match.people[1], &stays = match.people[2];
        const Device& back = match.beAway(match.people[0], way, [&] {
            gone.ask(leave);
            match.hall.run(1);
        });
        ASSERT_EQ(back.count(playerGone), 1);
        EXPECT_EQ(back.last(playerGone).data().number("value"), gone.number);
        EXPECT_FALSE(back.board->hasPawnOutside(gone.number));
        EXPECT_TRUE(match.hall.runUntil(back, turn, back.count(turn) + 4, 60));
        EXPECT_EQ(back.board->at(stays.number, 1), stays.board->at(stays.number, 1));
    }
}

// The server plays for the last ones, whose devices tell it what they have shown.
TEST(Return, OfAWinnerIsAwaitedByNobody)
{
    Return match(4, classic);
    const int first = match.playUntilLast(pawnMoves);
    match.hall.run(1);
    Device* watcher = nullptr;
    for (Device& device : match.people)
        if (device.number == first)
            device.sleeps = true;
        else if (watcher)
            device.ask(2018, Record().set("autoStates", 1));
        else
            watcher = &device;
    EXPECT_TRUE(match.hall.runUntil(*watcher, turn, watcher->count(turn) + 8, 40));
}

// The server plays for him, and the dice has been shown already.
TEST(Return, DuringTheOwnTurnOnAutoPlayHoldsNobodyUp)
{
    constexpr double longestChoice = 1.2;
    Return match(2);
    Device &sleeper = match.people[0], &other = match.people[1];
    sleeper.ask(2018, Record().set("autoStates", 1));
    const auto serverChooses = [&] {
        const Fields thrown = other.last(dice).data();
        return other.heard.back().command == dice && thrown.number("playerNum") == sleeper.number
            && other.board->choose(sleeper.number, thrown.number("point"));
    };
    match.hall.runUntil(other, dice);
    while (!serverChooses())
        match.hall.run(0.1);
    const int walks = other.count(pawnMoves);
    match.beAway(sleeper, ShortBreak, [] {});
    match.hall.run(longestChoice);
    EXPECT_GT(other.count(pawnMoves), walks);
}

// Whoever stays away for long leaves the match, but the winner has nothing more to do in it.
TEST(Return, ShowsTheResultToAWinnerWhoWasAwayForLong)
{
    Return match(3, classic);
    match.hall.server().world.absence = 0;
    const int first = match.playUntilLast(pawnMoves);
    match.hall.run(1);
    const auto winner = std::ranges::find(match.people, first, &Device::number);
    const Device& back = match.beAway(*winner, LongBreak, [&] { match.hall.run(3600); });
    EXPECT_EQ(back.finished.size(), match.people.size());
}

// A home screen asks by itself, and its line may already be the one to a new room.
TEST(Return, ToAMatchThatIsOverIsForWhoHasAgreed)
{
    Return match(2);
    Device& away = match.people[0];
    match.hall.disconnect(away);
    match.people[1].ask(leave);
    match.hall.run(1);
    match.hall.connect(away, true);
    EXPECT_EQ(match.hall.ask(away, 2026, Record().set("type", askFirst)).code, 0);
    EXPECT_EQ(match.hall.ask(away, 2026, Record().set("type", atOnce)).code, 1);
}

// He goes on to the next match without a word, and falls silent there.
TEST(Return, FromALostMatchShowsNoEarlierResult)
{
    constexpr int stakeOfTwo = 1;
    Return match(2);
    match.playUntilLast(pawnMoves);
    match.hall.run(1);
    Device& silent = match.people[0];
    silent.findMatch(ludo, stakeOfTwo);
    match.hall.runUntil(silent, 2001, silent.count(2001) + 2);
    silent.ask(2002);
    ASSERT_TRUE(match.hall.runUntil(silent, turn, silent.count(turn) + 1));
    match.hall.disconnect(silent);
    match.hall.run(200);
    match.hall.connect(silent);
    EXPECT_EQ(match.hall.ask(silent, 2019, Record().set("type", 1)).code, 0);
}

// He may have left while it was chosen. Whoever is home keeps his head at the table.
TEST(Gift, ReachesWhoWasHomeBeforeHeLeftAndNobodyWhoGaveUp)
{
    Return match(4, classic);
    const int first = match.playUntilLast(pawnMoves);
    match.hall.run(1);
    std::vector<Device*> others;
    for (Device& device : match.people)
        if (device.number != first)
            others.push_back(&device);
        else
            device.ask(leave);
    others[0]->ask(leave);
    match.hall.run(0.1);
    Device& giver = *others[1];
    const auto give = [&](int seat) {
        return match.hall.ask(giver, 3000, Record().set("toPlayerNum", seat).set("giftId", 1)).code;
    };
    const auto coins = match.hall.coins(giver);
    EXPECT_EQ(give(others[0]->number), 0);
    EXPECT_EQ(match.hall.coins(giver), coins);
    EXPECT_EQ(give(first), 1);
    EXPECT_EQ(match.hall.coins(giver), coins - 10);
}
