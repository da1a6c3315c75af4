/*
 * Plays games on a shown table and checks that dialogs, dice, countdowns and signs keep up with
 * the game while turns, server boards, lost lines and taps step in. The online tests begin with
 * seatOnline(), which leaves the players one step from the end. From there finish() walks a pawn
 * home on the screen, while tellFinished() reports the same through a board from the server. Both
 * need the match that seatOnline() has started, and both let two seconds pass, so that the outcome
 * can be looked up on the stage afterwards.
 */
#include "ShownTableTest.h"

#include "Data/AutoGameNet.h"
#include "Data/CellArrayNet.h"
#include "Data/Messages.h"
#include "Data/SaveComputer.h"
#include "Data/ThrowValue.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/BaseLayer/HomeUnlockDialog.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/WinAndLose/WinAndLoseFourDialog.h"
#include "LibZelkor/Net/CommandService.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "base/Random.h"
#include "draw/ProgressNode.h"
#include "sound/Sound.h"
#include "stage/Rest.h"

#include <algorithm>

class GameTables : public ShownTableTest {
protected:
    // Looks at the direct children of the scene only. The cast accepts derived types too, so
    // asking for a base class counts the dialogs built on it.
    template <class T> int open() const
    {
        return int(std::ranges::count_if(
            scene().children(), [](const auto& child) { return dynamic_cast<const T*>(child.get()); }));
    }
    bool isShown(std::string_view name) const { return Stage::get().findShown(name); }

    // A match in which everybody lacks one step with the last pawn. The user is player 1.
    void seatOnline(EM_GAME_MODE mode, int players, EM_GAME_TYPE type = Ludo)
    {
        // Player 1 gets this same id below, so that the user's data and the seat agree on who he
        // is.
        UserDao::getInstance()->getUserData()->setId("me");
        GameService::Start start{.type = type, .mode = mode, .playerCount = players};
        const auto board = CellArrayNet::createInstance();
        for (int number = 1; number <= players; ++number) {
            const auto player = makeRef<PlayerData>(number - 1, "Player", "AvatarHead_0.png", -1, 1, 1, 3);
            player->setPlayerNum(number);
            player->setIsActivity(true);
            player->setId(number == 1 ? "me" : "other");
            start.players[number] = player;
            // In Ludo pawns 1 to 3 get step 57 and pawn 4 gets 56. In Snakes & Ladders the single
            // pawn gets 99 of 100.
            const int home = type == Ludo ? 57 : 100, last = type == Ludo ? 4 : 1;
            for (int pawn = 1; pawn <= last; ++pawn)
                board->setPlayerNetCell(number, pawn, pawn < last ? home : home - 1, pawn - 1);
        }
        game.startPlayGame(std::move(start));
        post(messages::allPlayerEnter);
        // The board comes last, since it places the pawns of players whom the start must have
        // seated before.
        game.resetCheckerboard(board);
    }

    // Goes through a turn in the order of the messages: the turn, the point, the end of the roll,
    // the move. No time passes in here, so a test can still break into the walk.
    void beginLastWalk(int player)
    {
        post(messages::playerTurn, player);
        // One point is exactly what seatOnline() has left open: 56 + 1 = 57, or 99 + 1 = 100.
        game.setCurPoint(1);
        post(messages::moveWithPoint);
        const auto move = makeRef<ThrowValue>();
        move->setPlayerNum(player);
        move->setCellNum(game.isLudo() ? 4 : 1);
        post(messages::playerMove, *move);
    }

    void finish(int player)
    {
        beginLastWalk(player);
        step(2);
    }

    // The server's board says who has come home meanwhile, and what that has brought.
    void tellFinished(const std::vector<std::pair<int, int>>& coinsByPlayer)
    {
        const auto board = CellArrayNet::createInstance();
        int place = 0;
        for (const auto& [player, coins] : coinsByPlayer) {
            // Only pawn 4 has to be told, as the other three are at 57 already. Pawn and step are
            // those of Ludo, so this helper does not fit Snakes & Ladders.
            board->setPlayerNetCell(player, 4, 57, 0);
            // The values are told apart by position alone, so captures, place and coins must keep
            // this order. The place follows the order of the argument: {{3, 2000}, {1, 1000}}
            // gives player 3 the values 0, 1, 2000 and player 1 the values 0, 2, 1000.
            for (const int value : {0, ++place, coins}) { // it has captured nobody
                board->getPlayerDataNet(player)->push_back(NetIntValue::createInstance());
                board->getPlayerDataNet(player)->back()->setIntValue(value);
            }
        }
        game.resetCheckerboard(board);
        step(2);
    }
};

// Pawns follow a game that does not wait for them.
TEST_F(GameTables, ShowTheGameWhateverStepsIn)
{
    // The loop ends with the first seed that fails, and the trace names it, so that the same game
    // can be played again.
    for (int seed = 1; seed <= 12 && !HasFailure(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        random::seed(std::uint64_t(seed));
        // Seeds 4, 8 and 12 play Snakes & Ladders. The others play Ludo with 4 to 6 players, by
        // the quick rules if odd: seed 5 gives 3 + 1 = 4 players and Quick.
        start(seed % 4 == 0 ? Kind{SnakesAndLadders, PassAndPlay, 3}
                            : Kind{Ludo, PassAndPlay, 3 + seed % 4, seed % 2 ? Quick : Classic});
        // Stops after 20 to 50 seconds, wherever roll or walk happen to be. Then a player is taken
        // out, and the game has to reach its end from that moment.
        play(100000, 20 + float(random::number(0, 300)) / 10);
        if (!game.getIsEnd())
            game.removePlayer(random::number(1, 3), true);
        play();
        EXPECT_TRUE(game.getIsEnd());
        game.gameDestroy(RestartInPlace);
        forgetTurn();
    }
}

TEST_F(GameTables, TheWayHomeOpensWhenTheFirstCaptureIsSeen)
{
    const auto save = SaveComputer::createInstance();
    save->setPlayerCount(2);
    save->setCurPlayerNum(1);
    save->setPlayMode(Quick);
    // Steps count from each player's own start, and player 3 starts 26 squares after player 1. So
    // 28 + 3 = 31 meets 5 + 26 = 31, and the throw of 3 below captures.
    for (const auto& [number, step] : {std::pair{1, 28}, {3, 5}}) {
        save->getPlayerData(number)->setIsAvtivity(1);
        save->getPlayerData(number)->setPlayerCellIndex(0, step);
    }
    game.choose(Ludo, AgainstComputer);
    game.computerStartGame(save);
    step(0.1f);
    EXPECT_TRUE(isShown("noEntryInfo1Control") && isShown("noEntryInfo3Control"));
    game.throwPoint(3);
    post(messages::moveWithPoint);
    // The rules open the way at once, before any time has passed. The sign follows the pawn: it is
    // still there after 0.2 s and gone after 0.7 s.
    EXPECT_FALSE(game.position().isHomeClosed(1));
    step(0.2f);
    EXPECT_TRUE(isShown("noEntryInfo1Control")) << "the pawn still walks";
    step(0.5f);
    EXPECT_FALSE(isShown("noEntryInfo1Control"));
    EXPECT_TRUE(isShown("noEntryInfo3Control"));
    EXPECT_EQ(open<HomeUnlockDialog>(), 1);
}

// The server passes the turn on as soon as one device has told of it.
TEST_F(GameTables, OneCountdownRunsAtATime)
{
    seatOnline(OnlineMatch, 4);
    const auto countdowns = [] {
        return std::ranges::count_if(Stage::get().allShown(),
            [](const Node* node) { return dynamic_cast<const ProgressNode*>(node); });
    };
    // Nobody throws here, so each new turn itself has to stop the countdown before it. The list
    // returns to player 1 to see that his can run a second time.
    for (int player : {1, 2, 3, 4, 1}) {
        post(messages::playerTurn, player);
        step(1);
        EXPECT_EQ(countdowns(), 1);
    }
}

// A missed tap would look the same if it lay still. Whatever the server says instead of the throw ends it.
TEST_F(GameTables, TheOwnDiceShakesUntilTheServerHasAnswered)
{
    // Names the timeline that is running now. It is read right after a message, without a step, so
    // the change has to happen while the message is handled.
    const auto dice = [&] {
        return static_cast<LayoutLayer*>(game.getGameLayer()->travellingDice())->timelines()->running();
    };
    const auto answer = makeRef<ThrowValue>();
    answer->setPlayerNum(1);
    answer->setPoint(5);
    for (const EM_GAME_TYPE type : {SnakesAndLadders, Ludo}) {
        SCOPED_TRACE(type);
        seatOnline(OnlineMatch, type == Ludo ? 4 : 2, type);
        const auto throwDice = [&] {
            forgetTurn(); // nobody here plays by the order
            post(messages::playerTurn, 1);
            game.getGameLayer()->testPoint(5);
            // Two seconds are far longer than a roll, yet the dice still shakes, because no
            // playerThrow has come.
            step(2);
            EXPECT_EQ(dice(), "TlDiceShaken");
        };
        throwDice();
        post(messages::playerThrow, *answer);
        EXPECT_EQ(dice(), "TlDiceRolling");
        throwDice();
        post(messages::playerTurn, 2);
        EXPECT_EQ(dice(), "TlDiceRollable") << "the time was over";
        // Leaves the dice shaking on purpose: after the first round a new match starts over it,
        // and after the second the lost line has to stop it.
        throwDice();
    }
    post(messages::connect, 0);
    EXPECT_EQ(dice(), "TlDiceRollable") << "the line is lost";
}

// The user finishes first, looks at the result, and the others play on to the end.
TEST_F(GameTables, ASecondResultTakesThePlaceOfTheFirst)
{
    seatOnline(OnlineMatch, 4);
    // The first to come home leaves a game to watch, the second ends this match of four. One
    // dialog is open each time, so the second result has not been laid over the first.
    for (int player : {1, 2}) {
        finish(player);
        EXPECT_EQ(game.getIsEnd(), player == 2);
        EXPECT_EQ(open<ResultDialog>(), 1);
        EXPECT_EQ(isShown("observeControl"), player == 1);
    }
}

TEST_F(GameTables, ALineThatBreaksInTheLastWalkOfSnakesLeavesTheResult)
{
    for (const int winner : {1, 2}) {
        seatOnline(OnlineMatch, 2, SnakesAndLadders);
        beginLastWalk(winner);
        // After 0.1 s the pawn is still on its way, so the line breaks before the result has come
        // up.
        step(0.1f);
        post(messages::connect, 0);
        step(2);
        EXPECT_TRUE(game.getIsEnd()) << "the player is sent home";
        EXPECT_EQ(open<ResultDialog>(), 1);
        EXPECT_EQ(game.getIsWin(), winner == 1);
    }
}

// The others have finished meanwhile, and the server knows no such match any more.
TEST_F(GameTables, WhoWasFirstOfFourKeepsHisResultWhenHisLineIsBack)
{
    // The returned instance is not used. The call makes sure that the handler exists before the
    // command below has to be carried out.
    CommandHandler::getInstance();
    for (const EM_GAME_MODE mode : {OnlineMatch, FriendsRoom})
        for (const bool watches : {false, true}) {
            seatOnline(mode, 4);
            finish(1);
            step(3);
            // Both ways must lead to the same dialog: from a result that is still open, and from
            // one that was put aside to watch.
            if (watches)
                tap("observeControl");
            post(messages::connect, 0);
            step(1);
            post(messages::inGameConnectSuccess, 1);
            CommandService::getInstance()->addexecuteCommand(
                R"({"responseMsg":{"command":"2019","code":0}})");
            step(5);
            EXPECT_EQ(open<WinAndLoseFourDialog>(), 1);
            EXPECT_FALSE(isShown("observeControl")) << "nobody plays any more";
        }
}

TEST_F(GameTables, TheTableRestsUnderAResultUntilThePlayerWatchesTheOthers)
{
    seatOnline(OnlineMatch, 4);
    finish(1);
    EXPECT_TRUE(isResting(*game.getFlyGameCell()));
    // The rest must end at the table. The button that wakes it again has to stay awake itself.
    EXPECT_FALSE(isResting(*Stage::get().findShown("observeControl")));
    step(3); // its buttons have come
    tap("observeControl");
    EXPECT_FALSE(isResting(*game.getFlyGameCell()));
}

TEST_F(GameTables, ANewLevelDisturbsNeitherTheNextGameNorTheCoinsOfTheLast)
{
    // An open dialog is not enough: it can be there and still wait for its moment, which
    // isToCome() tells.
    const auto isSeen = [] {
        auto* level = dynamic_cast<LayoutDialog*>(screens::levelUp.shown());
        return level && !level->isToCome();
    };
    seatOnline(OnlineMatch, 4);
    Notices::showLevelUpDialog(2, 0); // late, of a game that was left quickly
    step(5);
    EXPECT_FALSE(screens::levelUp.shown());
    // The level told during the match was held back, and the result is what brings it. It is open
    // but still waiting at first, and seen a second later.
    finish(1);
    EXPECT_FALSE(isSeen()) << "its coins are counted";
    step(1);
    EXPECT_TRUE(isSeen());
    tap({360, 640});
    EXPECT_FALSE(screens::levelUp.shown());

    Notices::showLevelUpDialog(3, 0);
    Notices::showLoading(true, {}, GeneralLoading);
    step(1);
    EXPECT_FALSE(screens::levelUp.shown()) << "the next game may come at any moment";
    // Once the loading is over the dialog opens again but waits, as it did after the result. This
    // time a tap shortens the wait.
    Notices::showLoading(false, {}, GeneralLoading);
    step(0.8f);
    EXPECT_TRUE(screens::levelUp.shown());
    EXPECT_FALSE(isSeen());
    tap({360, 640});
    step(0.1f);
    EXPECT_TRUE(isSeen()) << "whoever has read the result need not wait";
    // A tap right after the dialog has appeared does not close it, while the same tap 0.3 s later
    // does.
    tap({360, 640});
    EXPECT_TRUE(isSeen()) << "the tap was meant for the result";
    step(0.3f);
    tap({360, 640});
    EXPECT_FALSE(screens::levelUp.shown());

    Notices::showLevelUpDialog(4, 0);
    const Vec2 observe = Stage::get().findShown("observeControl")->toStage({20, 20});
    // The finger goes down on the button before the level dialog opens and is lifted after. The
    // button still gets its tap, the user watches the others, and the dialog withdraws.
    Stage::get().touchBegan(0, observe);
    step(1);
    EXPECT_TRUE(screens::levelUp.shown());
    Stage::get().touchEnded(0, observe);
    step(5);
    EXPECT_FALSE(screens::levelUp.shown()) << "the others play on";
    // The level of the withdrawn dialog is not lost. It appears once the user has left the game.
    game.leaveTheGame();
    step(1);
    EXPECT_TRUE(isSeen()) << "at home nothing comes before it";
}

TEST_F(GameTables, WhoLeavesAFriendsRoomChangesNoPlace)
{
    seatOnline(FriendsRoom, 3);
    finish(2);
    game.removePlayer(3, true);
    // Player 2 is home and player 3 gone, so the user is alone on the board. This check ends the
    // match and makes him second.
    game.checkNetPlayerNum();
    step(2);
    EXPECT_TRUE(game.getIsEnd());
    EXPECT_EQ(game.getPlayerRank(2), 1);
    EXPECT_EQ(game.getPlayerRank(1), 2);
    EXPECT_EQ(game.getWinAddByRank(1), 1500) << "as it was paid";
    EXPECT_EQ(open<WinAndLoseFourDialog>(), 1) << "the view for two would name the user as the winner";
}

TEST_F(GameTables, WhoMissedTheWinnerReadsWhatWasPaid)
{
    seatOnline(FriendsRoom, 3);
    // No walk of player 2 is seen here, only the board tells of him. His 1500 must stand although
    // two players remain after the next line.
    tellFinished({{2, 1500}});
    game.removePlayer(3, true);
    game.checkNetPlayerNum();
    EXPECT_EQ(game.getWinAddByRank(1), 1500);
}

TEST_F(GameTables, WhoMissedTheLastWalksSeesWhatTheyHaveBrought)
{
    struct Missed {
        EM_GAME_MODE mode;
        int players;
        std::vector<std::pair<int, int>> coinsByPlayer;
        bool isEnd, isWin;
        int coins; // of the user
    };
    const Missed cases[] = {{OnlineMatch, 2, {{1, 950}, {2, 0}}, true, true, 950},
        {FriendsRoom, 2, {{2, 1000}, {1, 500}}, true, false, 500},
        {FriendsRoom, 4, {{1, 2000}}, false, true, 2000}, {FriendsRoom, 4, {{3, 2000}}, false, false, 0},
        {FriendsRoom, 4, {{3, 2000}, {1, 1000}, {2, 500}, {4, 0}}, true, true, 1000}};
    for (const auto& [mode, players, coinsByPlayer, isEnd, isWin, coins] : cases) {
        SCOPED_TRACE(testing::Message() << players << " players, coins " << coins);
        seatOnline(mode, players);
        for (int time = 1; time <= 2; ++time) { // a device that has shown it may be told again
            tellFinished(coinsByPlayer);
            EXPECT_EQ(game.getIsEnd(), isEnd);
            EXPECT_EQ(game.getIsWin(), isWin);
            // A result opens when the match is over or the user himself is home. With {{3, 2000}}
            // at a table of four neither is true, and none opens.
            EXPECT_EQ(open<ResultDialog>(), isEnd || isWin ? 1 : 0);
            EXPECT_TRUE(game.getPlayerData(coinsByPlayer.front().first)->getIsWin()) << "no medal";
            EXPECT_EQ(game.getWinAddByRank(game.getPlayerRank(1)), coins);
            // While a match goes on the list holds those who are home, here 1 of 4. At its end it
            // holds all players.
            EXPECT_EQ(game.getRankPlayers().size(), isEnd ? std::size_t(players) : coinsByPlayer.size());
        }
    }
}

// Whoever comes back hears of his auto-play, also when he is home and watches the others.
TEST_F(GameTables, AutoPlayChangesNothingOnTheBaseOfAWinner)
{
    // Both values are sent, because switching auto-play off could touch the cover of the base as
    // well as switching it on.
    for (const bool isOn : {false, true}) {
        seatOnline(FriendsRoom, 4);
        tellFinished({{1, 2000}});
        tap("observeControl");
        const auto change = AutoGameNet::createInstance();
        change->setPlayerNum(1);
        change->setAutoStates(isOn);
        post(messages::playerAutoGame, *change);
        EXPECT_TRUE(isShown("championBaseCover1Layer"));
        EXPECT_FALSE(isShown("autoplayBaseCover1Sprite") || isShown("autoplayControl"));
    }
}

TEST_F(GameTables, EachGameHasItsTrackAgainAfterAnAdvertisement)
{
    UserDao::getInstance()->saveMusicStatus(0);
    // Relies on ids that rise with each sound started. The button sound played when this lambda is
    // made marks the lower end, the one inside the upper, and what the game has started since lies
    // between. After ten seconds one that still plays can only be the music.
    const auto isMusicPlaying = [&, first = sound::play("soundeffect_ogg/yx_Button.ogg")] {
        step(10); // effects are shorter
        const int last = sound::play("soundeffect_ogg/yx_Button.ogg");
        for (int id = first; id < last; ++id)
            if (sound::isPlaying(id))
                return true;
        return false;
    };
    Kind{SnakesAndLadders, PassAndPlay, 2}.start();
    EXPECT_TRUE(isMusicPlaying());
    SoundService::getInstance()->pauseSound(); // an advertisement covers the game
    EXPECT_FALSE(isMusicPlaying());
    constexpr int closed = 4;
    // Nothing here resumes the sound directly. The report that the advertisement was closed has to
    // bring the music back.
    PlatformService::getInstance()->onVideoAdReward(closed, Interstitial, "cp_004");
    EXPECT_TRUE(isMusicPlaying());
}

TEST_F(GameTables, AGameLeavesNothingBehind)
{
    long after = 0;
    // The count after round 8 is compared with that after round 10. One object left behind by each
    // game would show as 6 too many, from 2 rounds of 3 games.
    for (int round = 1; round <= 10; ++round) {
        for (const Kind& kind : {Kind{Ludo, AgainstComputer, 4}, Kind{Ludo, PassAndPlay, 6, Quick},
                 Kind{SnakesAndLadders, PassAndPlay, 4}}) {
            random::seed(1); // the same games in each round
            start(kind);
            play();
            step(2); // the result comes up
            game.gameDestroy(LeaveGame);
            forgetTurn();
        }
        // An empty scene and a second of time let go of what the last table still held, before
        // anything is counted.
        Stage::get().replace(Scene::create());
        step(1);
        // By then the pools hold what a game ever shows at once. Every second round stops the same fireworks.
        if (round == 8)
            after = Ref::alive();
    }
    EXPECT_EQ(Ref::alive(), after);
}
