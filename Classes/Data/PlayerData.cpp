/*
 * Sets up a seat, judges its progress by the states of its pawns and draws weighted dice for it.
 * Arrivals are kept twice, as a counter and as marks on the pawns, and reachEndPoint updates both.
 */
#include "Data/PlayerData.h"

#include "Data/CurrentGame.h"
#include "Data/TrimsInfo.h"
#include "base/Random.h"

#include <algorithm>

PlayerData::PlayerData() = default;

PlayerData::PlayerData(int colorIndex, std::string name, std::string head, int nationId, int backgroundIndex,
    int ballIndex, int timeOutLeftCount)
{
    setPlayerNum(0);
    setColorIndex(colorIndex);
    setName(std::move(name));
    setHead(std::move(head));
    setNationId(nationId);
    setBackgroundIndex(backgroundIndex);
    setBallIndex(ballIndex);
    setTimeOutLeftCount(timeOutLeftCount);
    setTrimsId(TrimsInfo::plain);
}

PlayerData::~PlayerData() = default;

bool PlayerData::isAllCellInBase() const
{
    // Seat number 0 gives false; a numbered seat without pawns gives true.
    return getPlayerNum() != 0 && std::ranges::all_of(m_pawns, [](const Pawn& pawn) {
        return !pawn.state || pawn.state->getCurIndex() == 0 || pawn.state->getIsOver();
    });
}

int PlayerData::getInEndNum() const
{
    return int(std::ranges::count_if(
        m_pawns, [](const Pawn& pawn) { return pawn.state && pawn.state->getIsOver(); }));
}

// Call it once for each arrival, since every call raises the counter. Quick rules finish the seat
// with its first pawn.
bool PlayerData::reachEndPoint(PawnState* pawn)
{
    pawn->setIsOver(1);
    setOverNum(getOverNum() + 1);
    const bool quick = currentGame.rules == Quick;
    if (!quick && getOverNum() != getPlayerCellNum() && getInEndNum() != getPlayerCellNum())
        return false;
    setIsOver(1);
    return true;
}

int PlayerData::getRandomPoint(int wanted)
{
    // The wanted face has a quarter of the dice and a twelfth more for each miss; five share the rest.
    const int rest = 50000 - 5000 * getGoFalseNum();
    const int draw = engine::random::number(1, 59999);
    // With no misses 45000 and above wins; after nine the limit is 0, so the wanted face is
    // certain.
    if (draw >= rest - 5000) {
        setGoFalseNum(0);
        return wanted;
    }
    setGoFalseNum(getGoFalseNum() + 1);
    // The offset stays below 5, so the wanted face cannot come up here: wanted 6, no misses, draw
    // 23000 gives (6 + 2) % 6 + 1 = 3.
    return (wanted + draw / (rest / 5)) % 6 + 1;
}
