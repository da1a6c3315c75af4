/*
 * Creates the Ludo board from the layout that fits the number of players, binds its parts and
 * answers questions about its squares. Parts that a layout lacks stay null, so whoever uses them
 * has to check. Marks are looked up by tag below a square's holder, while pawns become children of
 * the board itself.
 */
#include "GameUI/FlyLayer/FlyGameCell.h"

#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"
#include "draw/Sprite.h"
#include "text/Label.h"

static constexpr int safeMark = 1000, flyMark = 100; // tags on a square's holder

RefPtr<FlyGameCell> FlyGameCell::createInstance(int playerCount, bool isTall)
{
    // Five players on a tall screen get LudoGame5PlayerCellTall; up to four share one layout, for
    // which isTall changes nothing.
    if (playerCount > 4)
        return SceneFactory::getLayer<FlyGameCell>(
            StringUtil::getGString("LudoGame%dPlayerCell%s", playerCount, isTall ? "Tall" : ""));
    const auto board = SceneFactory::getLayer<FlyGameCell>("LudoGameCell");
    // A width of 702, for example, becomes 720.
    if (board)
        board->setScale(40.f / 39); // fills the width of the screen
    return board;
}

void FlyGameCell::bind(LayoutBinder& layout)
{
    layout.registerAs("FlyGameCell");
    layout.allowGaps(); // small boards lack the last seats
    layout.members("basePlayer%dSprite", m_bases);
    layout.members("basePlayerFlash%dSprite", m_flashes);
    layout.members("playerPanel%dSprite", m_panels);
    layout.members("playerPanelLit%dSprite", m_litPanels);
    layout.members("finalPointer0%dSprite", m_pointers);
    // The outer index is the pawn, the inner one the seat: pawn 3 of seat 2 rests at
    // m_spots[2][1].
    layout.members("player%dNode1", m_spots[0]);
    layout.members("player%dNode2", m_spots[1]);
    layout.members("player%dNode3", m_spots[2]);
    layout.members("player%dNode4", m_spots[3]);
    layout.members("playerName%dLabel", m_names);
    layout.members("playerTrophy%dNode", m_trophies);
    layout.members("playerLocalScore%dLabel", m_scores);
    layout.members("championBaseCover%dLayer", m_covers);
    layout.members("championRank%dSprite", m_places);
    layout.members("offlineBaseCover%dSprite", m_offlineSigns);
    layout.members("autoplayBaseCover%dSprite", m_autoplaySigns);
    layout.members("teamMarkPlayer%dSprite", m_teamMarks);
    layout.members("noEntryInfo%dControl", m_closedHomes);
    layout.member("myFirstCell", m_tutorialTarget);
    layout.member("dicePublicCCB", m_publicDice);
    layout.member("throwPublicControl", m_throwButton);
    layout.click("onStart", &FlyGameCell::onStart, BNTStauts::Keep);
    layout.click("onNoEntryInfo", &FlyGameCell::onNoEntryInfo);
}

void FlyGameCell::onNodeLoaded()
{
    // Set once on loading, so the game must know whether it is team play before the board is
    // created.
    for (Node* mark : m_teamMarks)
        if (mark)
            mark->setVisible(GameService::getInstance()->isTeamPlay());
}

bool FlyGameCell::isProtectCell(int number)
{
    const Node* holder = getGridNodeByTag(number);
    return holder && holder->child(safeMark);
}

bool FlyGameCell::isFlyCell(int number, int seat)
{
    const Node* holder = getGridNodeByTag(number);
    // For seat 3 this looks for tag 103, so another seat's mark does not count; a number without a
    // holder gives false.
    return holder && holder->child(flyMark + seat);
}

void FlyGameCell::addPlayerCellToMap(ChessmanSprite* pawn, int seat, int pawnNo)
{
    // Both numbers count from 1. Without a spot the pawn keeps its origin, but it joins the board
    // all the same.
    if (const Node* spot = m_spots[std::size_t(pawnNo - 1)][std::size_t(seat - 1)])
        pawn->setOriginPoint(spot->position());
    addChild(pawn);
}
