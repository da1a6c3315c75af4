/*
 * Plays Ludo through its dialogs: the tests open a question, a list or a result, press controls by
 * name and then compare labels, shown nodes and the state of the game. Time is moved on by hand
 * with step, so the waits between two presses are part of what is tested. A result is reached
 * either by playing a started game to its end, or faster from a prepared save in which one throw
 * of six finishes it. Saves pass through UserDao, and the running game is shared by all steps of a
 * test, so the presses must come in the order a player would make them.
 */
#include "GameUI/BaseLayer/ShownTableTest.h"

#include "Data/Messages.h"
#include "GameUI/LoadLayer/LoadDialog.h"
#include "GameUI/Main/ExitConfirmDialog.h"
#include "GameUI/WinAndLose/LocalRanking.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"

// The dialogs round a game: leaving it, saving it, going on, and its result.
class GameDialogs : public ShownTableTest {
protected:
    // The half second lets the dialog finish opening, the tenth lets the effect of the tap appear
    // before the test looks at it. Tests in which the moment of the tap matters call tap directly.
    void press(std::string_view button)
    {
        step(0.5f); // dialogs take no press while they open
        tap(button);
        step(0.1f);
    }
    bool isShown(std::string_view name) const { return Stage::get().findShown(name); }
    // Meant for a label that is there, as the result of find is dereferenced at once. Where the
    // label may be gone, isShown is the one to ask.
    std::string text(std::string_view label) const { return find<Label>(label)->text(); }

    // A saved game in which everybody lacks six steps with the last pawn.
    template <class Save> static RefPtr<Save> lastWalk(int players, int ownColor = 0)
    {
        // A template because SaveData and SaveComputer take the same setters but are loaded in
        // different ways.
        const auto save = Save::createInstance();
        save->setPlayerCount(players);
        save->setTotlePlayerCount(4);
        // Seat 1, Asha, is to move, which is why walkHome needs no choice of player.
        save->setCurPlayerNum(1);
        // Two players sit opposite each other: the number runs 1, 3, and seats 2 and 4 stay empty.
        // Any other count fills all four seats.
        for (int number = 1; number <= 4; number += players == 2 ? 2 : 1) {
            SavePlayerData* seat = save->getPlayerData(number);
            seat->setId(number);
            seat->setIsAvtivity(1);
            // The colours turn with the first seat. With ownColor 3, seat 1 gets (3 + 0) % 4 = 3
            // and seat 3 gets (3 + 2) % 4 = 1, so no two seats share a colour.
            seat->setPlayerColorIndex((ownColor + number - 1) % 4);
            seat->setPlayerName(std::array{"Asha", "Bela", "Chandra", "Dev"}[std::size_t(number - 1)]);
            // Three pawns stand on cell 57 and the last on 51, and 51 + 6 = 57: one throw of six
            // brings it to the others.
            for (int pawn = 0; pawn < 4; ++pawn)
                seat->setPlayerCellIndex(pawn, pawn < 3 ? 57 : 51);
        }
        return save;
    }

    // Two players, the computer in seat 3. The mode is chosen before the save is loaded, and the
    // save is a temporary that lives until the call has returned.
    void loadLastWalk(int ownColor = 0)
    {
        game.choose(Ludo, AgainstComputer);
        game.computerStartGame(lastWalk<SaveComputer>(2, ownColor).get());
    }

    // Fixes the throw at six instead of leaving it to chance, then posts the message that sets the
    // pawn moving. Five seconds are for the walk and for the result to open, so whoever wants to
    // act during the walk has to take the first two steps alone.
    void walkHome()
    {
        game.throwPoint(6);
        post(messages::moveWithPoint);
        step(5);
    }

    // The rows of a result on one device: names with the signs of their teams, and a star for gold.
    std::string resultRows() const
    {
        std::string rows;
        // Rows that aren't shown are skipped, so the text also tells how many players the result
        // lists, from the top down.
        for (int row = 1; row <= 6; ++row) {
            const auto shown = [row](const std::string& name, const char* kind) {
                return Stage::get().findShown(name + std::to_string(row) + kind);
            };
            if (!shown("rank", "Node"))
                continue;
            rows += text("rankPlayerName" + std::to_string(row) + "Label");
            // A game without teams shows no mark. The cast of a null pointer is null again, and
            // the name then stands without a sign.
            if (const auto* mark = dynamic_cast<Sprite*>(shown("teamMark", "Sprite")))
                rows += mark->frame() == frames::find("Board_TeamMark_1.png") ? "1" : "2";
            // A row of the first team in gold reads "Asha1* ", a plain one without teams "Chandra
            // ". The blank at the end belongs to the expected texts.
            rows += shown("winnerRow", "Sprite") ? "* " : " ";
        }
        return rows;
    }
};

TEST_F(GameDialogs, AQuestionIsAnsweredOnce)
{
    // Each answer is appended, so one that came twice would show as "yes yes ".
    std::string answers;
    const auto ask = [&] {
        // The first argument chooses the question; 2 asks about deleting a saved game, as the text
        // below confirms.
        UiService::getInstance()->showExitConfirmDialog(
            2, [&] { answers += "yes "; }, [&] { answers += "no "; });
    };
    ask();
    ask(); // it is already asked
    tap("okayControl"); // too early
    EXPECT_EQ(answers, "");
    EXPECT_EQ(text("exitTextLabel"), "Delete this saved game?");
    press("okayControl");
    EXPECT_EQ(answers, "yes ");
    // Had the second call put another dialog over the first, its button would still be there now.
    EXPECT_FALSE(isShown("okayControl"));
    ask();
    press("backControl");
    EXPECT_EQ(answers, "yes no ");
}

// Whoever still taps at what has opened it has not read the question.
TEST_F(GameDialogs, HasteThrowsNoGameAway)
{
    // Taps four times at an even pace and then rests for half a second. A tap itself takes two
    // frames, which are taken off the wait, so that the distance from tap to tap is exactly the
    // given pause.
    const auto tapOn = [&](const char* button, float pause) {
        for (int taps = 0; taps < 4; ++taps) {
            step(pause - 2 * Stage::frame); // a tap takes two
            tap(button);
        }
        step(0.5f);
    };
    const auto ask = [] {
        UiService::getInstance()->showExitConfirmDialog(
            GoOnWithSavedGame, [] {}, [] {});
    };
    // All of these pauses are shorter than the half second of rest at the end of tapOn. The trace
    // names the pause at which a check failed.
    for (const float pause : {0.2f, 0.25f, 0.3f, 0.33f, 0.36f, 0.4f, 0.45f, 0.48f}) {
        SCOPED_TRACE(pause);
        for (const char* button : {"okayControl", "backControl"}) {
            ask();
            tapOn(button, pause);
            // None of the four hasty taps has been taken for an answer. The next one follows the
            // rest, and that one must count.
            EXPECT_TRUE(isShown(button));
            tap(button);
            EXPECT_FALSE(isShown(button));
        }

        // The same with two questions in a row: the button of the first one opens the second, and
        // the hasty taps fall on what has just appeared. If one of them counted, the game would be
        // thrown away unsaved.
        start({Ludo, PassAndPlay, 2});
        UiService::getInstance()->showExitDialog();
        step(0.5f);
        tap("okayControl");
        tapOn("noControl", pause);
        EXPECT_TRUE(game.getIsGaming());
        tap("noControl");
        EXPECT_FALSE(game.getIsGaming());
    }

    ask();
    step(0.57f);
    tap("okayControl");
    EXPECT_FALSE(isShown("okayControl")) << "who has read it waits no longer";

    ask();
    // The taps go on without any longer rest. Four at about this pace were ignored above, but
    // within seven one has to count. The look before each tap is needed because the dialog may
    // have closed already.
    for (int taps = 0; taps < 7; ++taps) {
        step(0.4f);
        if (isShown("okayControl"))
            tap("okayControl");
    }
    EXPECT_FALSE(isShown("okayControl")) << "who never rests is locked out";
}

TEST_F(GameDialogs, AGameThatWasLeftGoesOnFromTheList)
{
    start({Ludo, PassAndPlay, 3});
    play(40);
    // Leaving takes two answers: the first confirms it, the second asks for the save that the rest
    // of the test loads again.
    UiService::getInstance()->showExitDialog();
    press("okayControl");
    press("yesControl");
    // An ASSERT, as there would be nothing to load without the save.
    ASSERT_EQ(UserDao::getInstance()->getAllSaveData().size(), 1u);
    ASSERT_FALSE(game.getIsGaming());

    game.setPlayMode(Quick); // other rules, another list
    SceneManager::open<LoadDialog>();
    EXPECT_FALSE(isShown("loadControl"));
    press("backControl");

    game.setPlayMode(Classic);
    SceneManager::open<LoadDialog>();
    // The first 19 characters are compared and the rest is taken from the label itself. That
    // leaves the last digit of the minutes open, which depends on how long the game has taken.
    EXPECT_EQ(text("savedFileNameLabel"), "Mon, 1 Jan 2024 0:0" + text("savedFileNameLabel").substr(19));
    EXPECT_EQ(text("playerName3Label"), "Chandra");
    EXPECT_FALSE(isShown("playerName4Label"));
    press("loadControl");
    EXPECT_TRUE(game.getIsGaming());
    // The number of players comes back with the save: three names in the list, three in the game.
    EXPECT_EQ(game.getRealNum(), 3);
}

TEST_F(GameDialogs, ADeletedSaveLeavesTheList)
{
    start({Ludo, PassAndPlay, 2});
    for (const char* name : {"Friday", "Sunday"})
        game.saveLocalGame(name, "", true);
    SceneManager::open<LoadDialog>();
    press("deleteControl"); // of the lowest
    press("okayControl");
    // Friday was saved first and is left over, so the later save stood below it. The second round
    // empties the list, and a notice takes the place of the rows.
    EXPECT_EQ(text("savedFileNameLabel"), "Friday");
    press("deleteControl");
    press("okayControl");
    EXPECT_TRUE(isShown("Text_noSaves"));
    EXPECT_TRUE(UserDao::getInstance()->getAllSaveData().empty());
}

TEST_F(GameDialogs, WhoIsKickedOutPlaysNoMore)
{
    start({Ludo, PassAndPlay, 4});
    step(1);
    press("kickOutControl");
    // The number in the control is that of the row, which agrees with the seat as long as nobody
    // is missing.
    press("kick2Control");
    press("okayControl");
    EXPECT_FALSE(isShown("kick1Control"));
    EXPECT_FALSE(game.getPlayerData(2)->getIsActivity());
    press("kickOutControl");
    // The rows close up: without the second player, Chandra moves from row 3 to row 2 and the
    // fourth row disappears. Row and seat no longer agree from here on.
    EXPECT_EQ(text("playerName2Label"), "Chandra");
    EXPECT_FALSE(isShown("kick4Control"));
}

TEST_F(GameDialogs, ASeriesOnOneDeviceKeepsItsPoints)
{
    start({Ludo, PassAndPlay, 2});
    play();
    step(1);
    // The totals are kept by seat, counted from 0, and two players have the seats 0 and 2. The
    // first row of the result must show the higher of the two.
    const auto points = game.localTotalScores();
    EXPECT_EQ(text("rankTotalScore1Label"), std::to_string(std::max(points[0], points[2])));
    EXPECT_FALSE(isShown("rankPlayerName3Label"));

    Stage::get().keyReleased(Key::Back); // asks whether to save, and closing that leads back to the result
    step(0.5f);
    EXPECT_TRUE(isShown("yesControl"));
    step(4); // the first save is explained, and the key waits for that
    Stage::get().keyReleased(Key::Back);
    step(0.5f);
    EXPECT_FALSE(isShown("yesControl"));
    press("continueControl");
    EXPECT_TRUE(game.getIsGaming() && !game.getIsEnd());
    // Going on starts a new game but must not touch what was collected before.
    EXPECT_EQ(game.localTotalScores(), points);
}

TEST_F(GameDialogs, AfterAGameAgainstTheComputerComesAnother)
{
    // Both counts are played, because the result has as many rows as players and the next game
    // must have the same number again.
    for (int players : {2, 4}) {
        start({Ludo, AgainstComputer, players});
        play();
        step(2);
        EXPECT_EQ(isShown("rank4Node"), players == 4);
        // The others are played by the computer, so no row offers to make a buddy of them.
        EXPECT_FALSE(isShown("addBuddy1Control") || isShown("addBuddy2Control"));
        press("continueControl");
        EXPECT_TRUE(game.getIsGaming() && !game.getIsEnd());
        EXPECT_EQ(game.getRealNum(), players);
    }
}

// The game goes on below the question.
TEST_F(GameDialogs, AResultClosesWhatWasAskedMeanwhile)
{
    // One question belongs to the game on one device, the other to the game against the computer.
    // Both have an okayControl, so the same checks serve for both.
    for (const bool asksWhomToThrowOut : {false, true}) {
        start({Ludo, asksWhomToThrowOut ? PassAndPlay : AgainstComputer, 2});
        play(10);
        if (asksWhomToThrowOut)
            UiService::getInstance()->showExitConfirmDialog(
                ThrowPlayerOut, [] {}, [] {});
        else
            UiService::getInstance()->showExitDialog();
        step(1);
        EXPECT_TRUE(isShown("okayControl"));
        // Plays on to the end while the question is still open. The result then has to close it,
        // or it would lie over the continueControl that is pressed next.
        play();
        step(3);
        EXPECT_FALSE(isShown("okayControl"));
        press("continueControl");
        EXPECT_TRUE(game.getIsGaming() && !game.getIsEnd());
    }
}

// The question was open when the last pawn set out.
TEST_F(GameDialogs, WhoLeavesDuringTheLastWalkSeesTheResult)
{
    loadLastWalk();
    UiService::getInstance()->showExitDialog();
    // The dialog opens before the pawn sets out, so that the tap below counts without further
    // waiting.
    step(1);
    game.throwPoint(6);
    post(messages::moveWithPoint);
    // The pawn is still on its way. A press would step on before it taps and could let the pawn
    // arrive, hence the plain tap.
    ASSERT_FALSE(game.getIsWin());
    tap("okayControl");
    // The throw has already decided the game: leaving now settles it at once as won instead of
    // giving it up.
    EXPECT_TRUE(game.getIsWin());
    step(2);
    EXPECT_TRUE(isShown("youWinLabel"));
    press("homeControl");
    EXPECT_FALSE(game.getIsGaming());
}

TEST_F(GameDialogs, ThePawnThatWasLedWearsTheCrown)
{
    // Seat 1 is led by the player and gets each colour in turn. The pictures are numbered like the
    // colours, so a result that always showed the same pawn would fail in three of the four
    // rounds.
    for (const int color : {0, 1, 2, 3}) {
        loadLastWalk(color);
        walkHome();
        const std::string number = std::to_string(color);
        EXPECT_EQ(find<Sprite>("ownPawn1Sprite")->frame(), frames::find("Result_Pawn_" + number + ".png"));
        EXPECT_EQ(
            find<Sprite>("countedPawnSprite")->frame(), frames::find("Result_GladPawn_" + number + ".png"));
        press("homeControl");
    }
}

TEST_F(GameDialogs, EqualPointsShareAPlace)
{
    start({Ludo, PassAndPlay, 4});
    std::string table;
    // Dev has 12 and is first, Bela 10 and second, Asha and Chandra both 7 and third. Those with
    // equal points stay in the order of their seats.
    for (const auto& [player, place] : rankPlayers({7, 10, 7, 12}))
        table += std::to_string(place) + player->getName() + " ";
    EXPECT_EQ(table, "1Dev 2Bela 3Asha 3Chandra ");
}

// Asha comes home second, and that ends the game.
TEST_F(GameDialogs, TheTeamThatCameHomeFirstHasWon)
{
    struct Case {
        const char* name;
        // Seats, counted from 1. Seat 3 is Asha's partner, 2 and 4 are the rivals, and 0 stands
        // for nobody thrown out.
        int first, thrownOut;
    };
    for (const auto& [name, first, thrownOut] : {
             Case{"behind the partner", 3, 0},
             Case{"behind a rival", 4, 0},
             Case{"behind a rival whose partner was thrown out", 4, 2},
             Case{"behind a rival, and the own partner was thrown out", 4, 3},
         }) {
        SCOPED_TRACE(name);
        const bool hasWon = first == 3;
        // Makes a team game of the save, in which one seat has already finished: it is no longer
        // active, has rank 1 and its last pawn stands on 57. The parameter is auto because both
        // kinds of save pass through here.
        const auto begin = [&](auto& save) {
            save.setTeam("2");
            SavePlayerData& winner = *save.getPlayerData(first);
            winner.setIsAvtivity(0);
            winner.setRank(1);
            winner.setPlayerCellIndex(3, 57);
            // The totals grow with the seat, 1000 to 4000, so the rows stand in the order Dev,
            // Chandra, Bela, Asha whoever wins. Gold therefore can't come from the points.
            for (int number = 1; number <= 4; ++number)
                save.getPlayerData(number)->setTotalScore(1000 * number);
        };
        const auto onDevice = lastWalk<SaveData>(4);
        begin(*onDevice);
        load(*onDevice);
        if (thrownOut)
            game.removePlayer(thrownOut, true);
        walkHome();
        // Gold goes to both partners, even to one who was thrown out, and the order of the rows
        // stays the same in all four cases.
        EXPECT_EQ(resultRows(), hasWon ? "Dev2 Chandra1* Bela2 Asha1* " : "Dev2* Chandra1 Bela2* Asha1 ");
        if (thrownOut) // the computer stays
            continue;
        const auto againstComputer = lastWalk<SaveComputer>(4);
        begin(*againstComputer);
        game.choose(Ludo, AgainstComputer);
        game.computerStartGame(againstComputer);
        walkHome();
        EXPECT_EQ(game.getIsWin(), hasWon);
        // Whichever of the two labels is shown carries the words, so the text is read from that
        // one.
        EXPECT_EQ(isShown("youWinLabel") ? text("youWinLabel") : text("othersWinLabel"),
            hasWon ? "We win!" : "They win!");
    }
}

TEST_F(GameDialogs, AllWhoShareTheFirstPlaceAreGold)
{
    int points = 0;
    // In the first round Chandra starts with nothing and Asha wins alone. Her total then becomes
    // Chandra's start in the second round, where both end with the same points and both rows must
    // be gold.
    for (const char* rows : {"Asha* Chandra ", "Asha* Chandra* "}) {
        const auto save = lastWalk<SaveData>(2);
        save->getPlayerData(3)->setTotalScore(points);
        load(*save);
        walkHome();
        EXPECT_EQ(resultRows(), rows);
        points = game.localTotalScores()[0];
    }
}
