/*
 * Builds the playing table, a GameLayer with either a Ludo board or a snake map in it, and links
 * it to the rules and to GameService. The constructor lays the board that the other methods work
 * on: markBoard copies what the squares do into the rules, seatPlayers fills the panels and sets
 * the pawns, and open shows the scene. s_current makes the live table known to GameService, whose
 * getters below answer null without one.
 */
#include "GameUI/BaseLayer/GameTable.h"

#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/SoundService.h"

// Runs at program start and sets the factory, so that callers of Table::lay get a GameTable
// without knowing this class; the flag is there just to be initialized.
static const bool isSet = [] {
    Table::lay = [](bool isContinued) -> std::unique_ptr<Table> {
        return std::make_unique<GameTable>(isContinued);
    };
    return true;
}();

static GameTable* s_current = nullptr;

static GameService& game() { return *GameService::getInstance(); }

GameTable* GameTable::current() { return s_current; }

GameTable::GameTable(bool isContinued)
    : m_layer(GameLayer::createInstance(isContinued))
    , m_clock(Node::create())
{
    // Set before the calls below, as the layer reaches its board through GameService, which finds
    // it by this pointer.
    s_current = this;
    m_layer->addChild(m_clock);
    const PlayerData* first = game().getPlayerData(1);
    m_layer->addGameCell(game().getGameType(), game().getGameMode(), game().getPlayerCount(),
        first ? first->getBackgroundIndex() : 1);
    if (game().getRoomInfo())
        m_layer->setEntryCoins(game().getRoomInfo()->getCost());
    layBoard();
    if (m_ludoBoard)
        colorBoard();
}

GameTable::~GameTable()
{
    GameHelper::getInstance()->removeRunTips();
    // The pawns go first, while their board still stands; the player records outlive the table
    // without them.
    for (const auto& [number, player] : game().getPlayerDataList())
        removePawns(*player);
    m_clock->removeFromParent();
    m_layer->leaveGame();
    // Clears the pointer whoever set it, so one table has to be gone before the next is built.
    s_current = nullptr;
}

void GameTable::layBoard()
{
    SoundService::getInstance()->resumeSound(); // each game has a track of its own
    // Just one of m_snakeMap and m_ludoBoard gets set; other methods tell the games apart by
    // testing m_ludoBoard.
    if (!game().isLudo()) {
        const PlayerData* first = game().getPlayerData(1);
        const auto map = SnakeGameCell::createInstance(first ? first->getSnakeMapIndex() : 0);
        m_snakeMap = map;
        m_layer->getSnakeGameCellNode()->addChild(map);
        m_layer->getSnakeGameCellNode()->setVisible(true);
        return;
    }
    const auto board = FlyGameCell::createInstance(game().getPlayerCount(), GameLayer::isTall());
    m_ludoBoard = board;
    m_layer->getLudoGameCellNode()->addChild(board);
    m_layer->getLudoGameCellNode()->setVisible(true);
    if (game().getMaxPlayerCount() > 4 || Stage::get().frameSize().width > Stage::get().designSize().width)
        board->setScale(0.95f);
}

// Bases, start squares and home columns wear the colours of their players.
void GameTable::colorBoard()
{
    const rules::Board& board = game().position().board;
    for (const auto& [number, player] : game().getPlayerDataList()) {
        const int seat = player->getDirection();
        m_ludoBoard->setPlayerColor(seat, player->getColorIndex());
        // Step 1 is the start square and the steps after the ring are the home column: with a ring
        // ending at 51 and home at 57, the squares of steps 1 and 52 to 57 are coloured.
        for (rules::Step step = 1; step <= board.home(); ++step)
            if (step == 1 || step > board.lastOnRing())
                if (GridCell* cell = square(board.squareAt(seat, step)))
                    cell->setGridColor(player->getColorIndex());
    }
}

GridCell* GameTable::square(int number) const
{
    if (m_ludoBoard)
        return m_ludoBoard->getGridCellByTag(number);
    return m_snakeMap ? m_snakeMap->getGridCellByTag(number) : nullptr;
}

// The layout says what each square does, to the rules as well as to the squares themselves.
void GameTable::markBoard(rules::Board& board)
{
    const PlayerData* first = game().getPlayerData(1);
    for (int number = 1; number <= board.squares(); ++number) {
        GridCell* cell = square(number);
        if (!cell)
            continue;
        rules::Board::Square effect;
        if (m_ludoBoard) {
            effect.isSafe = m_ludoBoard->isProtectCell(number);
            // Counts down so that the lowest seat wins where a square serves several: seats 2 and
            // 4 give flySeat 2.
            for (int seat = board.seats(); seat >= 1; --seat)
                if (m_ludoBoard->isFlyCell(number, seat))
                    effect.flySeat = seat;
            cell->setIsProtect(effect.isSafe);
        } else {
            const int target = cell->getJumpTarget();
            // A target counts only if the map has a list of points for it; otherwise 0 leaves the
            // square without a jump.
            effect.jumpTarget = m_snakeMap->getSnakePointListByTag(target) ? target : 0;
            cell->setGridSprte(first ? first->getBackgroundIndex() : 1);
        }
        board.mark(number, effect);
    }
}

void GameTable::seatPlayers(const rules::Position& position)
{
    for (const auto& [number, player] : game().getPlayerDataList()) {
        m_layer->setPlayerData(player->getDirection(), player);
        if (m_ludoBoard)
            m_ludoBoard->setPlayerColorAndName(
                player->getDirection(), player->getColorIndex(), player->getName());
        // The same test as in setPlayerData, so a player gets pawns exactly when the panel is
        // filled.
        if (player->getIsActivity() || player->getIsOver())
            addPawns(*player);
    }
    place(position);
    welcomePawns();
}

void GameTable::addPawns(PlayerData& player)
{
    constexpr int pawnSkin = 3;
    const int seat = player.getDirection();
    for (int pawnNo = 1; pawnNo <= game().position().board.pawnsEach(); ++pawnNo) {
        const auto pawn = ChessmanSprite::create(pawnSkin);
        if (!pawn)
            return;
        // Pawns are numbered from 1 here, and selectChessman takes 1 off for the rules, which
        // count from 0.
        pawn->setData(seat, pawnNo, player.getPlayerNum(), player.getColorIndex(),
            [](ChessmanSprite* touched) { game().selectChessman(touched); });
        if (game().getMaxPlayerCount() > 4)
            pawn->setOriginScale(game().getGameMode() == PassAndPlay ? 0.7f : 0.65f);
        if (m_ludoBoard)
            m_ludoBoard->addPlayerCellToMap(pawn, seat, pawnNo);
        else
            m_snakeMap->addPlayerCellToMap(pawn, game().getPlayerCount());
        player.addPlayerCell(pawn);
    }
}

// Off the board and back to the pool; the record may play again.
void GameTable::removePawns(PlayerData& player)
{
    // Holds the pawns on its own: removeAllCell empties the player's list, and toDestroy still has
    // to reach each of them afterwards.
    std::vector<RefPtr<ChessmanSprite>> pawns;
    for (int i = 0; i < player.getPlayerCellNum(); ++i)
        pawns.emplace_back(player.getPlayerCell(i));
    player.removeAllCell();
    for (const auto& pawn : pawns)
        pawn->toDestroy();
}

void GameTable::open()
{
    if (m_ludoBoard)
        m_ludoBoard->initEntry();
    SceneManager::getInstance()->replaceScene(m_layer,
        StringUtil::getGString(
            "GameLayer_%d_%d_%d", game().getGameMode(), game().getGameType(), game().getPlayerCount()));
}

// --- What GameService answers only where there is a screen

GridCell* GameService::getGridByTag(int number) const
{
    return s_current ? s_current->square(number) : nullptr;
}

GridCell* GameService::getPlayerGridCell(int playerNum, int index) const
{
    const PlayerData* player = getPlayerData(playerNum);
    // The index counts from 0 and steps from 1, so index 0 is the start square; a 0 from squareAt
    // means there is no such square.
    const int square = player ? m_position.board.squareAt(player->getDirection(), index + 1) : 0;
    return square ? getGridByTag(square) : nullptr;
}

FlyGameCell* GameService::getFlyGameCell() const { return s_current ? s_current->ludoBoard() : nullptr; }

GameLayer* GameService::getGameLayer() const { return s_current ? s_current->layer() : nullptr; }

void GameService::selectChessman(ChessmanSprite* pawn)
{
    if (pawn)
        choosePawn({pawn->getPlayerNum(), pawn->getCellNum() - 1});
}

void GameService::setDiceColor()
{
    DiceCell* dice = nullptr;
    // Which dice is coloured depends on the table: two players against the computer use the
    // layer's, a local game of more than four the board's. In other games nothing is coloured.
    if (s_current && isLudo() && getGameMode() == AgainstComputer && getPlayerCount() == 2)
        dice = s_current->layer()->getPublicDice();
    if (s_current && isLocalLudo() && getPlayerCount() > 4)
        dice = s_current->ludoBoard()->getPublicDice();
    const PlayerData* player = getPlayerData(m_curPlayerIndex);
    if (dice)
        dice->setDiceColor(player ? player->getColorIndex() : 0);
}
