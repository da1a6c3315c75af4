/*
 * Dresses the game table as a waiting room: it borrows the table's layout, hides the controls that
 * only a running game uses and seats the members as they come. onCreated joins the room and draws
 * the empty table, and a moment later openRoom lays the panel with the code over it. From then on
 * each change of membership reaches showPlayers, which repaints all the seats and informs the
 * panel. Seats are relative to the player, so nobody but the board can be placed before the own
 * number is known.
 */
#include "GameUI/SelectLayer/FriendsSearchingLayer.h"

#include "Data/TrimsInfo.h"
#include "GameUI/BaseLayer/DiceCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "GameUI/SelectLayer/FriendsRoomDialog.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "text/Label.h"

static const Answers<FriendsSearchingLayer> door{screens::friendsLobby};

void FriendsSearchingLayer::onCreated(
    EM_GAME_TYPE gameType, int ownColor, int stake, const std::string& roomCode)
{
    constexpr float afterTheTable = 0.2f;
    // Comes first, since the base class answers gameType, ownColor, stake and roomCode from what
    // is stored here, and the steps below rely on them.
    join(gameType, ownColor, stake, roomCode);
    setClassName(StringUtil::getGString("SearchingLayer_4_%d_0", gameType));
    UIUtil::nodeScaleToCover(m_ground);
    UIUtil::nodeScaleAdjust(m_middleNode, true);
    hideWhatAGameNeeds();
    playTimeline(gameType == Ludo ? "TlLudo4Players" : "TlSnake2Players");
    if (gameType == Ludo)
        addFlyCell();
    // Draws the empty seats straight away, without waiting for the first message.
    showPlayers();
    // Members may arrive during this delay. showPlayers then finds no panel and skips it, and
    // openRoom makes up for that by passing the count of the moment.
    once("openRoom", afterTheTable, [this] { openRoom(); });
}

void FriendsSearchingLayer::bind(LayoutBinder& layout)
{
    layout.borrowLayout(); // the table's
    layout.member("bgSprite", m_ground);
    layout.member("middleNode", m_middleNode);
    layout.member("ludoGameCellNode", m_ludoGameCellNode);
    layout.member("snakeGameCellNode", m_snakeGameCellNode);
    layout.members("diceCCB%d", m_dice);
    layout.members("playerHead%dSprite", m_heads);
    layout.members("playerTrim%dCCB", m_trims);
    layout.members("playerName%dLabel", m_names);
    layout.members("panelCoverPlayer%dSprite", m_panelCovers);
    layout.members("headCoverPlayer%dSprite", m_headCovers);
    layout.members("selfLevelNum%dNode", m_levelNodes);
    layout.members("giftList%dControl", m_giftButtons);
    layout.members("chatList%dControl", m_chatButtons);
    layout.member("backControl", m_backButton);
    layout.member("trembleControl", m_trembleButton);
}

void FriendsSearchingLayer::hideWhatAGameNeeds()
{
    for (Node* node : m_levelNodes)
        node->setVisible(false);
    for (Node* node : m_giftButtons)
        node->setVisible(false);
    for (Node* node : m_chatButtons)
        node->setVisible(false);
    m_backButton->setVisible(false);
    m_trembleButton->setVisible(false);
}

// The player's colour lies at the bottom, the others follow around the board.
void FriendsSearchingLayer::addFlyCell()
{
    const auto board = FlyGameCell::createInstance(seats);
    if (!board)
        return;
    board->hideUi();
    for (int seat = 0; seat < seats; ++seat) {
        // The colours run on from the player's own and wrap around: with own colour 2 the seats 0
        // to 3 get 2, 3, 0 and 1. The board counts its seats from 1, the dice array from 0.
        const int color = (ownColor() + seat) % seats;
        board->setPlayerColor(seat + 1, color);
        m_dice[std::size_t(seat)]->setDiceColor(color);
    }
    m_ludoGameCellNode->addChild(board);
    m_ludoGameCellNode->setVisible(true);
}

// The server has drawn it with the room; the first player's record names it.
void FriendsSearchingLayer::showMap()
{
    // showPlayers calls this at every change, so it must bear being repeated: it does nothing
    // until player 1 is known, and nothing more once a board has been added.
    const auto owner = players().find(1);
    if (gameType() != SnakesAndLadders || owner == players().end()
        || !m_snakeGameCellNode->children().empty())
        return;
    m_snakeGameCellNode->addChild(SnakeGameCell::createInstance(owner->second->getSnakeMapIndex()));
    m_snakeGameCellNode->setVisible(true);
}

void FriendsSearchingLayer::openRoom()
{
    auto* panel = SceneManager::open<FriendsRoomDialog>(gameType(), stake(), roomCode());
    if (!panel)
        return;
    // Only the player's own wish is confirmed in a dialog; when the time is over, the room is left
    // without asking.
    panel->setWays([this] { askToLeave(); }, [this] { leave(); });
    panel->showMembers(int(players().size()), isOwner());
    // Held weakly, so the panel may close before this layer does, and showPlayers checks it before
    // use.
    m_roomPanel = panel;
}

std::size_t FriendsSearchingLayer::panelOf(int playerNumber) const
{
    // Turns the numbers so that the own one lands on seat 0. For own number 3, player 3 gets (3 -
    // 3 + 4) % 4 = 0 and player 1 gets (1 - 3 + 4) % 4 = 2. Adding the seats first keeps the
    // remainder from going negative.
    const int seat = (playerNumber - ownNumber() + seats) % seats;
    if (gameType() == Ludo)
        return std::size_t(seat);
    // Snakes & Ladders has its own two panels behind the four seats: 4 for the player and 5 for
    // the opponent.
    return seat == 0 ? 4 : 5;
}

void FriendsSearchingLayer::showPlayers()
{
    // Every panel is emptied before the members are filled in, so whoever has left vanishes
    // without being tracked.
    for (std::size_t panel = 0; panel < m_heads.size(); ++panel) {
        showHead(m_heads[panel], "AvatarHead_Default.png", "", "");
        m_trims[panel]->setTrimCell(TrimsInfo::plain);
        m_names[panel]->setText("");
        m_panelCovers[panel]->setVisible(true);
        m_headCovers[panel]->setVisible(true);
    }
    showMap();
    // Player number 0 would shift everybody to a wrong seat, so the panels stay empty until the
    // own record is there.
    if (!ownNumber())
        return; // nobody knows yet who sits where
    for (const auto& [number, player] : players()) {
        const std::size_t panel = panelOf(number);
        showHead(m_heads[panel], *player);
        m_trims[panel]->setTrimCell(player->getTrimsId());
        showPlayerName(m_names[panel], player->getName());
        m_panelCovers[panel]->setVisible(false);
        m_headCovers[panel]->setVisible(false);
    }
    if (m_roomPanel)
        m_roomPanel->showMembers(int(players().size()), isOwner());
}
