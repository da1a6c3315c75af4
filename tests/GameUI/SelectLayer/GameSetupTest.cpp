/*
 * Presses through the set-up dialogs and compares the game they ask for. The fixture takes
 * GameService off its messages and keeps the last GameStart itself, so no game begins and a dialog
 * stays open for another try. wanted() turns that request into one string. The dialogs remember
 * earlier choices, and several tests open one again, or another, to see what is kept.
 */
#include "Data/Messages.h"
#include "GameTest.h"
#include "GameUI/SelectLayer/ChooseModeDialog.h"
#include "GameUI/SelectLayer/MultiSelectDialog.h"
#include "GameUI/SelectLayer/SelectPlayerNumAndColorDialog.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "controls/EditBox.h"

namespace {

// The set-up dialogs, and the game that they ask for.
class GameSetupTest : public GameTest {
protected:
    GameSetupTest()
    {
        // The service has to stop listening first, or the play button would start a real game over
        // the dialog.
        unobserveAll(&game);
        observe(&game, messages::gameStart, [this](const GameStart& choices) { request = choices; });
    }

    template <class Dialog> void show(auto... told)
    {
        SceneManager::open<Dialog>(told...);
        step(0.5f);
    }
    void press(std::string_view name)
    {
        tap(name);
        step(0.3f);
    }
    void type(std::string_view holder, std::string_view name)
    {
        // The press puts the box into editing, and the text is added to what it holds. Editing
        // isn't ended here, so the next press comes while the box is still open.
        press(holder);
        ASSERT_TRUE(EditBox::editing());
        EditBox::editing()->type(name);
    }

    // Colours, number of players and names of the game.
    std::string wanted() const
    {
        std::string text;
        for (int color : request.colorData)
            text += std::to_string(color);
        text += " " + std::to_string(request.playerCount);
        // An empty name still gets its comma: "3012 2,You,,Computer ," holds four names, the
        // second and the last of them empty.
        for (const std::string& name : request.nameData)
            text += "," + name;
        return text;
    }

    GameService& game = *GameService::getInstance();
    GameStart request;
};

} // namespace

TEST_F(GameSetupTest, ComputersTakeTheColoursThatFollow)
{
    show<SelectPlayerNumAndColorDialog>(AgainstComputer, Ludo);
    // The chosen colour comes first and the others follow round the board: 3, then 0, 1 and 2. Two
    // players sit opposite each other, at names 0 and 2.
    press("selectColor3Control");
    press("playControl");
    EXPECT_EQ(wanted(), "3012 2,You,,Computer ,");
    press("select4PlayersControl");
    press("playControl");
    EXPECT_EQ(wanted(), "3012 4,You,Computer 1,Computer 2,Computer 3");
    press("backControl");

    // The next time begins where this one ended, unless a task asks for something else.
    show<SelectPlayerNumAndColorDialog>(AgainstComputer, Ludo);
    press("playControl");
    EXPECT_EQ(request.playerCount, 4);
    press("backControl");
    // The count that is told, 3, goes before the remembered 4, while the colour is remembered all
    // the same.
    show<SelectPlayerNumAndColorDialog>(AgainstComputer, Ludo, 3, FromTasks);
    press("playControl");
    EXPECT_EQ(wanted(), "3012 3,You,Computer 1,Computer 2,");
}

TEST_F(GameSetupTest, TeamsAreFour)
{
    game.setPlayTeam(TwoTeams);
    show<SelectPlayerNumAndColorDialog>(AgainstComputer, Ludo);
    // Two teams need four players, so neither this choice nor the larger one below changes the
    // count.
    press("select2PlayersControl");
    press("playControl");
    EXPECT_EQ(request.playerCount, 4);
    press("backControl");

    show<MultiSelectDialog>(Ludo);
    press("chooseCountControl5");
    type("teamPlayer2NameNode", "Bela");
    press("playControl");
    EXPECT_EQ(wanted(), "0123 4,Player 1,Bela,Player 3,Player 4,,");
    press("onBack");

    show<MultiSelectDialog>(SnakesAndLadders); // has no teams
    press("chooseCountControl1");
    press("playControl");
    EXPECT_EQ(request.playerCount, 2);
}

// Two and three friends sit where their colours are at home.
TEST_F(GameSetupTest, FriendsKeepTheirNamesInEveryCount)
{
    show<MultiSelectDialog>(Ludo);
    type("Player2_1NameNode", "Asha");
    // With two or three friends a name stands at the number of its colour. Red and yellow are 1
    // and 3, so Asha, typed for the first pair, moves along to 1, and Bela gets 3.
    press("choice2_2Control"); // red and yellow
    type("Player2_4NameNode", "Bela");
    press("playControl");
    EXPECT_EQ(wanted(), "1230 2,,Asha,,Bela,,");

    press("chooseCountControl2");
    type("Player3_1NameNode", "Asha");
    // The first takes the third's green, who gets the blue.
    const Node* row = find("choice3_1Node");
    // The tap goes to a point inside the row's child 3, so it depends on the order of the children
    // in the layout.
    tap(row->child(3)->toStage({40, 40}));
    step(0.3f);
    press("playControl");
    // The first now has colour 2, so Asha stands at name 2; the third has colour 0 and stands at
    // the front.
    EXPECT_EQ(wanted(), "2103 3,Player 3,Player 2,Asha,,,");

    press("chooseCountControl4");
    type("Player4_5NameNode", "Bela"); // orange: the second of five
    press("playControl");
    // From five players on, names follow the order of the seats. Orange is colour 4: second in
    // 04213, and last in 035124 below, and Bela moves with it.
    EXPECT_EQ(wanted(), "04213 5,Player 1,Bela,Player 3,Player 4,Player 5,");

    press("chooseCountControl5");
    press("playControl");
    EXPECT_EQ(wanted(), "035124 6,Player 1,Player 2,Player 3,Player 4,Player 5,Bela");
}

TEST_F(GameSetupTest, ANameHasEightLettersInEveryScript)
{
    show<MultiSelectDialog>(Ludo);
    const std::string family = "👨‍👩‍👧";
    // Letters are counted as they are read: the Tamil name has 14 code points but eight letters
    // and stays whole. Four families are just four letters, yet 20 code points, and are cut to
    // three: a further limit holds, and it too cuts between whole letters.
    for (const auto& [typed, name] : std::initializer_list<std::pair<std::string, std::string>>{
             {"Christopher", "Christop"}, {"கோபாலகிருஷ்ணன்", "கோபாலகிருஷ்ணன்"}, {"सिद्धार्थ", "सिद्धार्थ"},
             {"عبدالرحمن", "عبدالرحم"}, {family + family + family + family, family + family + family}}) {
        type("Player2_1NameNode", typed);
        press("playControl");
        EXPECT_EQ(request.nameData[0], name);
        press("Player2_1NameNode");
        // The box still holds the last name, and typing would add to it.
        while (!EditBox::editing()->text().empty())
            EditBox::editing()->eraseLast();
    }
}

TEST_F(GameSetupTest, SnakesAndLaddersHasNoSixPlayers)
{
    show<MultiSelectDialog>(Ludo);
    press("chooseCountControl5");
    press("playControl");
    press("onBack");
    // Six were chosen last, which this game doesn't offer, so it falls back to two.
    show<MultiSelectDialog>(SnakesAndLadders);
    EXPECT_FALSE(Stage::get().findShown("chooseCountControl4"));
    press("playControl");
    EXPECT_EQ(wanted(), "0123 2,Player 1,,Player 2,,,");
}

TEST_F(GameSetupTest, RulesAreChosenInTwoSteps)
{
    int chosen = 0;
    game.choose(Ludo, AgainstComputer, Quick);
    show<ChooseModeDialog>([&] { ++chosen; });
    press("onTeamUp");
    press("quickModeControl"); // locked
    EXPECT_EQ(chosen, 0);
    // Back returns from the rules to the first step; the dialog itself stays open.
    scene().firstChild<ChooseModeDialog>()->onKeyReleased(Key::Back);
    step(1);
    press("onSinglePlayer");
    press("classicModeControl");
    EXPECT_EQ(chosen, 1);
    // The single player's classic game must undo both earlier choices, Quick and the team.
    EXPECT_FALSE(game.isQuick() || game.isTeamPlay());

    // Strangers are no team.
    press("backControl");
    step(1);
    press("backControl");
    game.choose(Ludo, OnlineMatch);
    show<ChooseModeDialog>(nullptr);
    // An online match begins at the second step, so the rules can be pressed at once, and one
    // press of back closes the dialog.
    press("classicModeControl");
    EXPECT_FALSE(game.isTeamPlay());
    press("backControl");
    EXPECT_FALSE(scene().firstChild<ChooseModeDialog>());
}
