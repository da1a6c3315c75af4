/*
 * Stores games at many moments, forgets everything but the files, and checks that play goes on
 * from there to a proper end. Games against the computer have one save for each kind, found by
 * computerSave, while games on one device form a list of series. restart stands for the end of the
 * program and lookAway for a short visit to another app. Most tests take a Moment before and
 * compare it after. Seeds make each game repeatable, and the loops stop at the first failure.
 */
#include "TableTest.h"

#include "Data/Messages.h"
#include "GameUI/LoginLayer/GameApp.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"
#include "base/Random.h"
#include "files/Files.h"

#include <algorithm>
#include <functional>

// What a player sees of a game: pawns, whose turn it is, what the dice shows.
struct Moment {
    std::vector<std::vector<int>> pawns{};
    int player = 0;
    int point = 0; // that waits for its move

    friend bool operator==(const Moment&, const Moment&) = default;
};

// Adds to TableTest the means to end the program, to leave it for a while and to look at what is
// stored. Saves are looked up again after restart, since it reads the data anew.
class SavedGames : public TableTest {
protected:
    // What the game has come to when everything on its way has arrived and nobody has thrown anew.
    Moment moment(int point) const
    {
        // Reads the player from the game but the pawns from the position of the rules, which is
        // ahead of what the table shows while a pawn still walks.
        Moment now{.player = game.getCurPlayerIndex(), .point = point};
        for (const rules::Player& player : game.position().players)
            now.pawns.push_back(player.pawns);
        return now;
    }

    // Ends the program, as far as the game can tell: it knows no more than the files.
    void restart()
    {
        // The running game goes first, and only then is the stored data read again, so nothing of
        // the old game can reach the new one except through the files.
        game.gameDestroy(RestartInPlace);
        forgetTurn();
        FileDataManager::getInstance()->intPlayerData();
    }

    static SaveComputer* computerSave(Kind kind)
    {
        // A ludo game in classic rules for four gives 100 + 10 + 4 = 114. Teams are not part of
        // the number, so a team game and one without teams share a save.
        return UserDao::getInstance()->getSaveCompData(100 * kind.type + 10 * kind.rules + kind.players);
    }

    // To another app and back.
    static void lookAway()
    {
        GameApp::enterBackground();
        GameApp::enterForeground();
    }

    // Both lists of saves as one text, so that a single comparison notices a change in either. It
    // sees only what has been written to disk.
    static std::string files()
    {
        const std::string folder = engine::files::writableFolder() + "data/";
        return engine::files::readText(folder + "SaveData_List.json")
            + engine::files::readText(folder + "SaveComputer_List.json");
    }
};

TEST_F(SavedGames, AGameAgainstTheComputerGoesOnFromAnyMoment)
{
    for (int seed = 1; seed <= 60 && !HasFailure(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        random::seed(std::uint64_t(seed));
        // Every seventh seed is a game of snakes, the others have two to four players. Teams need
        // four: seed % 12 == 2 implies seed % 3 == 2, so 2 + 2 = 4, and an even seed, so classic
        // rules. Seed 26 is such a game.
        const Kind kind = seed % 7 == 0
            ? Kind{SnakesAndLadders, AgainstComputer, 2}
            : Kind{Ludo, AgainstComputer, 2 + seed % 3, seed % 2 ? Quick : Classic,
                seed % 12 == 2 ? TwoTeams : EveryoneAlone};
        start(kind);
        play(random::number(0, 1000));
        game.savaCompData();
        const Moment saved = moment(0);
        // A win ends the user's part even while the others play on, so such a game counts as over
        // here and must leave no save.
        const bool isOver = game.getIsEnd() || game.getIsWin();
        restart();
        SaveComputer* save = computerSave(kind);
        // A pawn in the base is on step 0, which counts as false. While all are there nothing has
        // happened yet, and no save is expected.
        const auto hasMoved = [](const auto& pawns) { return std::ranges::any_of(pawns, std::identity()); };
        ASSERT_EQ(save != nullptr, !isOver && std::ranges::any_of(saved.pawns, hasMoved));
        if (!save)
            continue;
        game.computerStartGame(save);
        // Only the pawns are compared. What becomes of a throw under way is the matter of
        // AThrowWaitsForItsPlayerOrIsPlayed.
        EXPECT_EQ(moment(0).pawns, saved.pawns);
        EXPECT_EQ(game.isTeamPlay(), kind.teams == TwoTeams);
        play();
        EXPECT_TRUE(game.getIsEnd());
        EXPECT_FALSE(computerSave(kind)) << "a game that has ended is not offered again";
        restart();
    }
}

TEST_F(SavedGames, AGameOnOneDeviceGoesOnFromAnyMoment)
{
    for (int seed = 1; seed <= 60 && !HasFailure(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        random::seed(std::uint64_t(seed));
        // Taken before the game starts, as it may end before it is saved and would then be counted
        // already.
        const int counted = UserDao::getInstance()->getTaskTypeNum(PassAndPlayTask);
        // Two to six players. seed % 5 == 2 gives 2 + 2 = 4, the number that teams need.
        const Kind kind{Ludo, PassAndPlay, 2 + seed % 5, seed % 2 ? Quick : Classic,
            seed % 5 == 2 ? TwoTeams : EveryoneAlone};
        start(kind);
        play(random::number(0, 1000));
        const bool isOver = game.getIsEnd();
        game.saveLocalGame("Sunday", "Sun, 1 Jan 2024 0:00:00", false);
        const Moment saved = moment(0);
        const auto scores = game.localTotalScores();
        restart();
        const auto saves = UserDao::getInstance()->getAllSaveData();
        // Series stay in the list after their end, so each seed adds one and the newest is the
        // last.
        ASSERT_EQ(saves.size(), std::size_t(seed));
        load(*saves.back());
        // A series saved after the end of a game goes on with its next one, so the pawns differ,
        // while the total scores must still be the same.
        if (!isOver) {
            EXPECT_EQ(moment(0).pawns, saved.pawns);
        }
        EXPECT_EQ(game.localTotalScores(), scores);
        EXPECT_EQ(game.isTeamPlay(), kind.teams == TwoTeams);
        EXPECT_EQ(game.getPlayerCount(), kind.players);
        play();
        EXPECT_TRUE(game.getIsEnd());
        // One more for the game that ends after loading, and another if the first was over before
        // it was saved: then two games have been completed.
        EXPECT_EQ(UserDao::getInstance()->getTaskTypeNum(PassAndPlayTask), counted + 1 + isOver);
        restart();
        const SavePlayerData* first = UserDao::getInstance()->getAllSaveData().back()->getPlayerData(1);
        EXPECT_TRUE(first->getIsOver()) << "the end can be played again";
    }
}

// Phones end a program that is not in front, and tell nobody.
TEST_F(SavedGames, AGameGoesOnWhenThePhoneHasEndedIt)
{
    for (int seed = 1; seed <= 60 && !HasFailure(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        random::seed(std::uint64_t(seed));
        const bool isLocal = seed % 2;
        // Odd seeds play on one device. Seeds divisible by 8 are even, so the games of snakes are
        // against the computer, with two players.
        const Kind kind{seed % 8 ? Ludo : SnakesAndLadders, isLocal ? PassAndPlay : AgainstComputer,
            seed % 8 ? 2 + seed % 3 : 2};
        start(kind);
        // At least 20 moments, because a game in which no pawn has moved leaves no save, and one
        // is expected below.
        play(random::number(20, 300));
        // A win closes only a game against the computer. On one device the others still play for
        // their places, so the game has to be kept.
        const bool isOver = game.getIsEnd() || (game.getIsWin() && !isLocal);
        // Going to the background twice must not store the game twice: both lists together may
        // hold one save.
        GameApp::enterBackground();
        GameApp::enterBackground();
        restart();
        const auto saves = UserDao::getInstance()->getAllSaveData();
        SaveComputer* save = computerSave(kind);
        ASSERT_EQ(saves.size() + (save != nullptr), isOver ? 0u : 1u);
        if (!isOver) {
            isLocal ? load(*saves.back()) : game.computerStartGame(save);
            play();
            EXPECT_TRUE(game.getIsEnd());
        }
        // Empties the list for the next seed, whose count starts from nothing again.
        for (SaveData* played : UserDao::getInstance()->getAllSaveData())
            FileDataManager::getInstance()->deleteData(SaveData::CLAZZ, played, true);
        // The program went to the background above and was restarted without coming back. The next
        // game has to begin in front.
        GameApp::enterForeground();
        restart();
    }
}

// Closed from the task bar, a hidden game hears of it. What its last walk brings counts once.
TEST_F(SavedGames, ALastWalkCountsWhenTheProgramIsClosed)
{
    for (const EM_GAME_MODE mode : {AgainstComputer, PassAndPlay}) {
        const Kind kind{Ludo, mode};
        SCOPED_TRACE(testing::Message() << kind);
        start(kind);
        // The rules settle a move at once, while the table still shows the walk. Between the two a
        // player has finished and yet the game has not ended.
        const auto isLastWalk = [this] {
            return std::ranges::any_of(game.position().players, &rules::Player::hasFinished);
        };
        // One moment at a time, or the game would run past the point where only the last walk is
        // missing.
        while (!isLastWalk() && !HasFailure())
            play(1);
        ASSERT_FALSE(game.getIsEnd());
        // First the game is stored as hidden, then the program ends. The last walk must be
        // completed in spite of that, with no save left for the game against the computer.
        GameApp::enterBackground();
        GameApp::end();
        EXPECT_TRUE(game.getIsEnd());
        restart();
        EXPECT_FALSE(computerSave(kind));
    }
    const auto series = UserDao::getInstance()->getAllSaveData();
    // Only the game on one device leaves a series, and it has one entry although it was hidden and
    // then closed.
    ASSERT_EQ(series.size(), 1u);
    EXPECT_TRUE(series.front()->getPlayerData(1)->getIsOver()) << "its next game";
    EXPECT_GT(series.front()->getPlayerData(1)->getTotalScore(), 0);
}

TEST_F(SavedGames, WhoComesBackPlaysOnAndFindsNoNewSave)
{
    for (const Kind kind : {Kind{}, Kind{Ludo, AgainstComputer, 4, Quick}, Kind{Ludo, PassAndPlay, 3},
             Kind{SnakesAndLadders, AgainstComputer}}) {
        SCOPED_TRACE(testing::Message() << kind);
        std::vector<Moment> ends;
        std::vector<std::array<int, 6>> scores;
        // The same game twice, undisturbed and with interruptions. The seed is the same, so a
        // throw drawn or lost by looking away would change the end.
        for (const bool looksAway : {false, true}) {
            random::seed(7);
            start(kind);
            // What the start has changed is written out first. Otherwise the first visit elsewhere
            // could write it and look like a new save.
            FileDataManager::getInstance()->saveAllDataToFile();
            const std::string before = files();
            for (int i = 0; !game.getIsEnd() && !HasFailure(); ++i) {
                play(1);
                // Every fifth moment, beginning with the first. Whatever was stored on leaving
                // must be gone on return, so the files read as before.
                if (looksAway && i % 5 == 0) {
                    lookAway();
                    EXPECT_EQ(files(), before);
                }
            }
            ends.push_back(moment(0));
            scores.push_back(game.localTotalScores());
            restart();
        }
        EXPECT_EQ(ends[0], ends[1]);
        EXPECT_EQ(scores[0], scores[1]);
    }
}

// Killed while the others play on, it would else be won again, or lost.
TEST_F(SavedGames, AVictoryIsNotPlayedAgain)
{
    const Kind kind{Ludo, AgainstComputer, 4};
    int victories = 0;
    for (int seed = 1; seed <= 12 && !HasFailure(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        random::seed(std::uint64_t(seed));
        start(kind);
        // Leaves a save from the middle of the game, which the victory then has to remove.
        play(200);
        game.savaCompData();
        ASSERT_TRUE(computerSave(kind));
        while (!game.getIsWin() && !game.getIsEnd() && !HasFailure())
            play(1);
        // Counts only victories with others still playing. A game that has ended, by a defeat for
        // instance, does not test this case, and the last line makes sure that it came up.
        victories += !game.getIsEnd();
        // Each seed adds one round, already now and not when the others are done. Playing on must
        // not add a second.
        EXPECT_EQ(UserDao::getInstance()->getRounds(), seed) << "it counts at once";
        EXPECT_FALSE(computerSave(kind));
        // Saving after the win, as on leaving the table, must not bring the game back.
        game.savaCompData();
        EXPECT_FALSE(computerSave(kind));
        restart();
    }
    EXPECT_GT(victories, 0);
}

// Who has brought only his own pawns home still plays for his team.
TEST_F(SavedGames, AVictoryThatAnOlderVersionHasStoredIsNotOffered)
{
    const Kind kind{Ludo, AgainstComputer, 4};
    for (const char* team : {"2", ""}) {
        const auto save = SaveComputer::createInstance();
        // 114 is what computerSave works out for this kind, 100 + 10 + 4. Player 1 has rank 1 in
        // both saves, so only the team can make the difference, and with it set the save is still
        // offered.
        save->setTypeId(114);
        save->setTeam(team);
        save->getPlayerData(1)->setRank(1);
        save->saveData();
        EXPECT_EQ(computerSave(kind) != nullptr, *team != 0);
        FileDataManager::getInstance()->deleteData(SaveComputer::CLAZZ, save, false);
    }
}

// What is stored of a throw, by when the player leaves.
TEST_F(SavedGames, AThrowWaitsForItsPlayerOrIsPlayed)
{
    struct Case {
        const char* moment;
        std::vector<int> own, rival;
        int sixes; // in a row, before this throw
        int point;
        bool isMoving;
        int player; // who goes on
        int waiting; // the throw that waits
        int place, rivalPlace; // of the first pawns
        int sixesAfter;
    };
    // Until a pawn is chosen the throw is kept and waits, and its six is not yet counted: 1 stays
    // 1. Once chosen, the move is stored as finished, 20 + 4 = 24. A throw that allows no move
    // passes the turn to player 3, like a third six. In the last case 28 + 3 = 31 is the rival's
    // step 5, so the rival is on 0 and player 1 goes on.
    const std::vector<Case> cases{
        {"thrown, not moved", {20, 30}, {5}, 0, 4, false, 1, 4, 20, 5, 0},
        {"a six, not moved", {20, 30}, {5}, 1, 6, false, 1, 6, 20, 5, 1},
        {"the third six", {20, 30}, {5}, 2, 6, false, 3, 0, 20, 5, 0},
        {"nothing can move", {55}, {5}, 0, 4, false, 3, 0, 55, 5, 0},
        {"moving", {20, 30}, {5}, 0, 4, true, 3, 0, 24, 5, 0},
        {"moving with a six", {20, 30}, {5}, 0, 6, true, 1, 0, 26, 5, 1},
        {"about to capture", {28, 40}, {5}, 0, 3, true, 1, 0, 31, 0, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.moment);
        // Filled in by hand so that the steps and the count of sixes are exact. Two players take
        // seats 1 and 3.
        const auto save = SaveComputer::createInstance();
        save->setPlayerCount(2);
        save->setCurPlayerNum(1);
        for (int number : {1, 3}) {
            SavePlayerData* seat = save->getPlayerData(number);
            seat->setIsAvtivity(1);
            seat->setSixPointNum(number == 1 ? c.sixes : 0);
            const auto& pawns = number == 1 ? c.own : c.rival;
            for (int pawn = 0; pawn < int(pawns.size()); ++pawn)
                seat->setPlayerCellIndex(pawn, pawns[std::size_t(pawn)]);
        }
        game.choose(Ludo, AgainstComputer);
        game.computerStartGame(save);
        // The throw, its arrival and the choice are three separate steps. Looking away after each
        // must neither lose the throw nor play it twice.
        game.throwPoint(c.point);
        lookAway();
        post(messages::moveWithPoint);
        lookAway();
        if (c.isMoving)
            game.choosePawn({1, 0});
        lookAway();
        game.savaCompData();
        restart();

        SaveComputer* stored = computerSave({});
        ASSERT_TRUE(stored);
        EXPECT_EQ(stored->getCurPlayerNum(), c.player);
        const SavePlayerData* own = stored->getPlayerData(1);
        // The stored point means something only while the dice state is set; otherwise no throw
        // waits, which the cases write as 0.
        EXPECT_EQ(own->getDiceState() ? own->getExitPointNum() : 0, c.waiting);
        EXPECT_EQ(own->getPlayerCell1Index(), c.place);
        EXPECT_EQ(own->getSixPointNum(), c.sixesAfter);
        EXPECT_EQ(stored->getPlayerData(3)->getPlayerCell1Index(), c.rivalPlace);
    }
}

// Its numbers fit no board. It stays in the file, and so do the games beside it.
TEST_F(SavedGames, WhatCannotBePlayedIsNotOffered)
{
    const auto store = [](int seat, int color) {
        const auto save = SaveData::createInstance();
        save->getPlayerData(2)->setPlayerColorIndex(color);
        save->getPlayerData(2)->setId(seat);
        save->saveData();
    };
    // Of the three series only the second can be offered: the first has seat 7, the third color 6.
    store(7, 1);
    store(2, 1);
    store(2, 6);
    const auto damaged = SaveComputer::createInstance();
    // The number for two players in classic ludo, the same kind that computerSave({}) asks for.
    // The damaged save must not be handed out in its place.
    damaged->setTypeId(112);
    damaged->getPlayerData(3)->setPlayerColorIndex(9);
    damaged->saveData();
    EXPECT_EQ(UserDao::getInstance()->getAllSaveData().size(), 1u);
    EXPECT_FALSE(computerSave({}));

    // A new game of that kind is stored beside the damaged save and has to be found in spite of
    // it.
    start({});
    play(200);
    game.savaCompData();
    restart();
    EXPECT_TRUE(computerSave({}));
    // The full lists still hold the unplayable entries: three series, and the damaged save next to
    // the good one.
    EXPECT_EQ(FileDataManager::getInstance()->getDataList<SaveData>().size(), 3u);
    EXPECT_EQ(FileDataManager::getInstance()->getDataList<SaveComputer>().size(), 2u);
}
