/*
 * Finds a seat's lists by its number and writes single pawns into them. Both getters go through
 * one lookup, so they refuse the same seats.
 */
#include "Data/CellArrayNet.h"

template <class List> static List* ofSeat(int player, std::array<List*, 4> lists)
{
    return player >= 1 && player <= 4 ? lists[player - 1] : nullptr;
}

RecordList<PlayerChessData>* CellArrayNet::getPlayerNetCell(int player)
{
    return ofSeat<RecordList<PlayerChessData>>(player, {&m_Player1, &m_Player2, &m_Player3, &m_Player4});
}

RecordList<NetIntValue>* CellArrayNet::getPlayerDataNet(int player)
{
    return ofSeat<RecordList<NetIntValue>>(
        player, {&m_PlayerData1, &m_PlayerData2, &m_PlayerData3, &m_PlayerData4});
}

void CellArrayNet::setPlayerNetCell(int player, int cellNum, int grideNum, int index)
{
    auto* pawns = getPlayerNetCell(player);
    if (!pawns || index < 0)
        return;
    // At most one pawn is added per call: with two in the list, index 5 appends a third, and the
    // clamp below writes to place 2.
    if (std::size_t(index) >= pawns->size())
        pawns->push_back(PlayerChessData::createInstance());
    auto& pawn = *(*pawns)[std::min(std::size_t(index), pawns->size() - 1)];
    pawn.setPlayerNum(player);
    pawn.setCellNum(cellNum);
    pawn.setGrideNum(grideNum);
}
