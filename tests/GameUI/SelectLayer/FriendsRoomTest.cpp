// A friends' room from its code to the table, as the server tells it.
#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "Data/PlayerData.h"
#include "Data/RoomNet.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/Friends/ChallengeFriend.h"
#include "GameUI/Friends/SnakePlayerLtdDialog.h"
#include "GameUI/Main/MainLayer.h"
#include "GameUI/Rank/InvitedNoticeDialog.h"
#include "GameUI/SelectLayer/CreateAndJoinRoomDialog.h"
#include "GameUI/SelectLayer/FriendsRoomDialog.h"
#include "GameUI/SelectLayer/FriendsSearchingLayer.h"
#include "GameUI/SelectLayer/InviteFriendsDialog.h"
#include "GameUI/SelectLayer/OnlineMultiFriendsListDialog.h"
#include "GameUI/SelectLayer/OnlineMultiFriendsSearchingLayer.h"
#include "GameUI/SelectLayer/OnlineQuitRoomDialog.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PeerTest.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"

using testing::HasSubstr;

namespace {

// Plays the server by posting its messages straight to the game, and uses the peer to see what the
// game sends. The player is "me" throughout; the number in front of an id is the seat that the
// server gives.
class FriendsRoomTest : public PeerTest {
protected:
    FriendsRoomTest()
    {
        UserDao::getInstance()->getUserData()->setId("me");
        GMConfigData::setDataForKey("isDebugGuide", "1"); // no lessons
    }

    static RefPtr<PlayerData> player(int number, const std::string& id)
    {
        const auto player = makeRef<PlayerData>(0, id, "AvatarHead_3.png", 85, 1, 1, 3);
        player->setPlayerNum(number);
        player->setId(id);
        player->setIsActivity(true);
        return player;
    }
    // The server's list of who is in the room, from seat number to id. The map keeps the rows in
    // the order of the seats.
    static RefPtr<ArrayBaseNet<PlayerData>> list(const std::map<int, std::string>& members)
    {
        RecordList<PlayerData> players;
        for (const auto& [number, id] : members)
            players.push_back(player(number, id));
        const auto list = ArrayBaseNet<PlayerData>::createInstance();
        list->setValue(players);
        return list;
    }
    // Opens a lobby with room code 4711 and lets the members enter one by one, as the server would
    // tell it. A failed ASSERT leaves this helper alone, and the test goes on.
    template <class Lobby> void enterLobby(EM_GAME_TYPE type, const std::map<int, std::string>& members)
    {
        ASSERT_TRUE(SceneManager::open<Lobby>(type, 2, 3, "4711"));
        for (const auto& [number, id] : members)
            post(messages::playerEnter, *player(number, id));
        step(1.2f);
    }
    std::string textOf(const char* label) const { return find<Label>(label)->text(); }
    template <class T> static bool isOpen() { return SceneManager::isNodeAlreadyAdded<T>(); }
    void press(std::string_view button)
    {
        step(0.6f); // it may still be coming in
        tap(button);
    }
    void type(std::string_view holder, const std::string& text)
    {
        // The holder is the layout's node, and the edit box is its child. It is emptied first, so
        // that a second call replaces the text and doesn't add to it.
        auto* box = find(holder)->firstChild<EditBox>();
        box->setText("");
        box->beginEditing();
        box->type(text);
        box->endEditing();
    }
};

} // namespace

TEST_F(FriendsRoomTest, FriendsSitDownOneByOneAndPlay)
{
    enterLobby<FriendsSearchingLayer>(Ludo, {{1, "ann"}, {2, "me"}});
    // Places count from the player's own seat: (number - own) % 4 + 1, wrapping round. With "me"
    // on 2, ann on 1 gets place 4, and ben on 3 gets place 2.
    EXPECT_EQ(textOf("playerName1Label"), "me");
    EXPECT_EQ(textOf("playerName4Label"), "ann");
    EXPECT_EQ(textOf("roomCodeLabel"), "4711");
    EXPECT_FALSE(Stage::get().findShown("startGameControl")) << "only the owner starts";
    EXPECT_FALSE(Stage::get().findShown("entryCostNode"));

    post(messages::playerEnter, *player(3, "ben"));
    EXPECT_EQ(textOf("playerName2Label"), "ben");
    // The list replaces all seats, the player's own included. Now "me" has 1, so ben, still on 3,
    // moves from place 2 to place 3, and ann's place is emptied.
    post(messages::buddyExitRoom, *list({{1, "me"}, {3, "ben"}})); // the owner has left
    step(0.2f);
    EXPECT_EQ(textOf("playerName3Label"), "ben");
    EXPECT_EQ(textOf("playerName4Label"), "");
    press("startGameControl");
    receive(2022);

    post(messages::buddyStartGame, *list({{1, "me"}, {3, "ben"}}));
    step(0.2f);
    ASSERT_TRUE(isOpen<GameLayer>());
    std::string table;
    // Colour, id and a space for each seat. The player's own seat has colour 2 and the others
    // follow round the board: seats 1 to 4 get 2, 3, 0 and 1. Seats 2 and 4 are empty, so their
    // colours stand alone.
    for (const auto& [number, seat] : GameService::getInstance()->getPlayerDataList())
        table += std::to_string(seat->getColorIndex()) + seat->getId() + " ";
    EXPECT_EQ(table, "2me 3 0ben 1 ");
}

TEST_F(FriendsRoomTest, BothLobbiesLetOutWhoMustOrWantsToGo)
{
    // The same story for both lobbies, which differ in the names of their labels. Each round
    // enters three times and leaves by another way: by the player's wish, by a start without
    // rivals, and by the connection.
    for (const bool isTable : {true, false}) {
        SCOPED_TRACE(isTable);
        const auto enter = [&] {
            if (isTable)
                enterLobby<FriendsSearchingLayer>(SnakesAndLadders, {{1, "me"}, {2, "ann"}});
            else
                enterLobby<OnlineMultiFriendsSearchingLayer>(SnakesAndLadders, {{1, "me"}, {2, "ann"}});
        };
        enter();
        EXPECT_EQ(textOf(isTable ? "playerName6Label" : "enemy2NameLabel"), "ann");
        // Twice, because a question that was answered with no must be able to come back.
        for (int times = 0; times < 2; ++times) {
            SCOPED_TRACE(times); // the question goes, the room stays
            Stage::get().keyReleased(Key::Back);
            ASSERT_TRUE(isOpen<OnlineQuitRoomDialog>());
            press("noControl");
            step(0.4f);
        }
        Stage::get().keyReleased(Key::Back);
        press("yesControl");
        receive(2021);
        post(messages::selfExitRoom, 6);
        step(1);
        EXPECT_TRUE(isOpen<MainLayer>());
        EXPECT_FALSE(Stage::get().findShown("dialogTextLabel")) << "the player knows why";

        enter();
        // The list holds nobody but the player, so the game itself asks to leave with 2021,
        // without a press. The same message 6 as above now brings a notice, since the player
        // didn't ask to go.
        post(messages::buddyStartGame, *list({{1, "me"}}));
        receive(2021); // a game against nobody
        post(messages::selfExitRoom, 6);
        step(1);
        EXPECT_EQ(textOf("dialogTextLabel"), "The room has closed.");

        enter();
        // No message about the room follows; the news of the connection alone has to lead home.
        post(messages::connect, 0);
        step(1);
        EXPECT_TRUE(isOpen<MainLayer>());
    }
}

TEST_F(FriendsRoomTest, TheLobbysStarsStayRoundInAWideWindow)
{
    Stage::get().setFrameSize({1280, 800});
    enterLobby<FriendsSearchingLayer>(Ludo, {{1, "me"}});
    const auto* ground = find<Node>("bgSprite");
    const Vec2 pixels = Stage::get().pixelsPerUnit();
    // A unit may cover more pixels across than down in this window, so the two scales may differ.
    // What must agree is scale times pixels per unit, on both axes.
    EXPECT_NEAR(ground->scaleX() * pixels.x, ground->scaleY() * pixels.y, 0.001f);
}

TEST_F(FriendsRoomTest, NobodyWaitsForEver)
{
    enterLobby<FriendsSearchingLayer>(Ludo, {{1, "me"}});
    EXPECT_FALSE(find<Button>("startGameControl")->isEnabled());
    // With the 1.2 s of enterLobby this makes 299.2 s, still without leaving. The next 4 s pass
    // the limit, and the game asks to leave by itself.
    step(298);
    EXPECT_FALSE(scene().child(GeneralLoading));
    step(4);
    receive(2021);
}

TEST_F(FriendsRoomTest, OnlySnakesAndLaddersCostsTheStakeOfTheTable)
{
    // The cost is above the player's 600 coins, so the label starts in the colour for a stake that
    // is too high.
    Catalogue::getRoomInfo(2, 2)->setCost(700);
    UserDao::getInstance()->getUserData()->setGold(600);
    for (const EM_GAME_TYPE type : {Ludo, SnakesAndLadders}) {
        SceneManager::open<CreateAndJoinRoomDialog>(type, FromHome);
        step(0.6f);
        EXPECT_EQ(Stage::get().findShown("entryCoinsCountLabel") != nullptr, type == SnakesAndLadders);
        capture("create-room-" + std::to_string(type) + ".png");
        // The second dialog stays open, as the checks after the loop read its label.
        if (type == Ludo)
            press("backControl");
    }
    EXPECT_EQ(textOf("entryCoinsCountLabel"), "700");
    const Color3 tooMuch = find<Label>("entryCoinsCountLabel")->color();
    press("reduceCoinsControl");
    // 100 is within the 600 coins, so the colour has to change along with the number.
    EXPECT_EQ(textOf("entryCoinsCountLabel"), "100");
    EXPECT_NE(find<Label>("entryCoinsCountLabel")->color(), tooMuch);
}

TEST_F(FriendsRoomTest, ACodeLeadsToTheRoom)
{
    SceneManager::open<MainLayer>();
    SceneManager::open<CreateAndJoinRoomDialog>(Ludo, FromHome);
    press("joinRoomMenuControl");
    // Nothing, too short, and four characters with a space or a dash. The last has four bytes in
    // UTF-8 but two characters, so counting bytes would let it pass.
    for (const char* code : {"", "471", "47 1", "47-1", "अ1"}) {
        type("joinCodeEnterNode", code);
        press("customJoinRoomControl");
        EXPECT_EQ(textOf("dialogTextLabel"), "A room code has 4 digits.") << code;
        step(4);
    }
    GMConfigData::setDataForKey("SocketURL_friend", peer->address());
    // Letters are accepted too, and the code is kept in capitals.
    type("joinCodeEnterNode", "4a7z");
    press("customJoinRoomControl");
    EXPECT_EQ(CommandHandler::getInstance()->urlType(), FriendsServer);
    EXPECT_EQ(UserDao::getInstance()->getRoomCode(), "4A7Z");
    // The wait ends between 9.5 s and 10.5 s after the tap: the loading is still there at the
    // first, the notice at the second.
    step(9.5f);
    EXPECT_TRUE(scene().child(RoomLinkLoading)) << "a slow line takes as long";
    step(1);
    EXPECT_EQ(textOf("dialogTextLabel"), "Connection lost. Please try again.") << "nobody has answered";

    // Whether somebody still listens for the line to the friends' server. If this outlived the
    // wait, a line that came late would lead into a room that the player has given up.
    const auto isAwaited = [] { return isObserved(messages::changeUrlSuccessBuddy); };
    EXPECT_FALSE(isAwaited()) << "a late line leads nowhere";
    step(6); // the notice goes
    press("customJoinRoomControl");
    EXPECT_TRUE(isAwaited());
    step(0.5f);
    // Going back must end both the listening and the loading, and send the line home, which takes
    // a while longer.
    Stage::get().keyReleased(Key::Back);
    step(0.5f);
    EXPECT_FALSE(isAwaited() || scene().child(RoomLinkLoading)) << "nobody has to wait";
    press("playWithFriendsControl");
    EXPECT_TRUE(scene().child(GeneralLoading)) << "the line is there, but on its way back";
    step(5.5f);
    EXPECT_EQ(CommandHandler::getInstance()->urlType(), MainServer);
}

TEST_F(FriendsRoomTest, WhoseChallengeIsRefusedHasALine)
{
    GMConfigData::setDataForKey("SocketURL_friend", peer->address());
    auto* home = SceneManager::open<MainLayer>();
    step(1);
    challengeFriend(home, Ludo, "ann");
    EXPECT_EQ(CommandHandler::getInstance()->urlType(), FriendsServer);
    post(messages::roomNotExist, false);
    // Looks every half second for 6 s, since a notice goes away by itself and one look at the end
    // could miss it.
    for (int i = 0; i < 12; ++i) {
        step(0.5f);
        EXPECT_FALSE(Stage::get().findShown("dialogTextLabel"));
    }
    EXPECT_EQ(CommandHandler::getInstance()->urlType(), MainServer);
}

TEST_F(FriendsRoomTest, ASearchFindsWhomToInvite)
{
    const auto buddies = ArrayBaseNet<FriendsNet>::createInstance();
    buddies->setType(2);
    RecordList<FriendsNet> list;
    for (const char* name : {"Crab", "Ben"}) {
        list.push_back(FriendsNet::createInstance());
        list.back()->setName(name);
        list.back()->setId(name);
        // Without this the row could not be invited, and the press below needs a button that
        // works.
        list.back()->setCanChallenge(1);
    }
    buddies->setValue(list);
    SceneManager::open<OnlineMultiFriendsListDialog>(Ludo, 0);
    post(messages::getFriendsList, *buddies);
    const auto findsNobody = [] { return bool(Stage::get().findShown("noBuddyNoticeLabel")); };
    EXPECT_FALSE(findsNobody());
    type("friendNameInputNode", "x");
    EXPECT_TRUE(findsNobody());
    // Going to the other list and back must not forget the text that was typed.
    press("FacebookListControl");
    press("buddiesListControl");
    EXPECT_TRUE(findsNobody()) << "the same search";

    // The search ignores case and looks inside the name: "AB" is found in "Crab" but not in "Ben".
    type("friendNameInputNode", "AB");
    EXPECT_EQ(textOf("playerNameLabel"), "Crab");
    press("inviteControl"); // the only one on show
    receive(2020);
    EXPECT_THAT(body, HasSubstr(R"("id":"Crab")"));
    EXPECT_FALSE(isOpen<OnlineMultiFriendsListDialog>());
}

// Two ways in that no screen leads to.
TEST_F(FriendsRoomTest, WhoTurnsBackReturnsToTheMainServer)
{
    GMConfigData::setDataForKey("SocketURL_friend", peer->address());
    const auto invitation = InviteNet::createInstance();
    invitation->setName("Ann");
    invitation->setGameType(SnakesAndLadders);
    invitation->setRoomCode("4711");
    const auto server = [] { return CommandHandler::getInstance()->urlType(); };
    SceneManager::open<MainLayer>();
    for (const bool isInvited : {true, false}) {
        SCOPED_TRACE(isInvited);
        if (isInvited)
            SceneManager::open<InvitedNoticeDialog>(invitation.get());
        else
            SceneManager::open<SnakePlayerLtdDialog>("4711", screens::Then());
        press(isInvited ? "okayControl" : "onOkay");
        EXPECT_EQ(server(), FriendsServer);
        // The dialog is still waiting for the server when the key is released, so Back has to
        // close it and turn the line round as well.
        step(5.5f); // nobody answers
        Stage::get().keyReleased(Key::Back);
        EXPECT_FALSE(isOpen<InvitedNoticeDialog>() || isOpen<SnakePlayerLtdDialog>());
        EXPECT_EQ(server(), MainServer);
        // Gives the line time to come home before the next way in is tried.
        step(5.5f);
    }
    SceneManager::open<InvitedNoticeDialog>(invitation.get());
    const auto room = RoomNet::createInstance();
    room->setRoomIndex(3);
    // The room comes without a press of okay. Its index 3 decides the stake on show, written with
    // a comma between the thousands.
    post(messages::enterRoom, room.get());
    step(0.5f);
    EXPECT_EQ(textOf("entryCostLabel"), "5,000");
}
