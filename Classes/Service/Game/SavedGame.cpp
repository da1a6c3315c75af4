/*
 * Copies a running game into a record's seats and back. store writes one seat per number, and read
 * lays the saved values over a game already set up: the seats, the rules, who is active or
 * finished and whose turn it is must be in place before, because read relies on them.
 * storeNextGame marks seats as over, and read takes that mark as the sign to begin a new game with
 * the old totals.
 */
#include "Service/Game/SavedGame.h"

#include <algorithm>

void SavedGame::store(
    RecordList<SavePlayerData>& seats, int count, const std::map<int, RefPtr<PlayerData>>& players) const
{
    seats.clear();
    for (int number = 1; number <= count; ++number) {
        const auto seat = SavePlayerData::createInstance();
        // The seat is added before the player is looked up, so that an absent player still takes
        // up a place and the later seats keep theirs.
        seats.push_back(seat);
        const auto found = players.find(number);
        if (found == players.end() || !found->second->getPlayerNum())
            continue;
        const rules::Player& player = position.player(number);
        seat->setId(number);
        seat->setPlayerColorIndex(found->second->getColorIndex());
        seat->setPlayerName(found->second->getName());
        seat->setHead(standings.mode == AgainstComputer ? found->second->getHead() : "");
        seat->setIsAvtivity(player.isActive);
        seat->setRank(standings.placeOf(number));
        seat->setIsBeat(player.hasCaptured);
        seat->setIsKick(thrownOut.contains(number));
        seat->setSixPointNum(player.sixesInARow);
        // Only the seat whose turn it is carries the waiting throw; the others get 0.
        seat->setDiceState(number == this->player && point > 0);
        seat->setExitPointNum(number == this->player ? point : 0);
        seat->setTotalScore(standings.totals[std::size_t(number - 1)]);
        seat->setCurrentScore(standings.points[std::size_t(number - 1)]);
        for (int pawn = 0; pawn < int(player.pawns.size()); ++pawn)
            seat->setPlayerCellIndex(pawn, player.pawns[std::size_t(pawn)]);
    }
}

// There is room to count on, also from the points of a damaged file.
static int inRange(int points)
{
    // Two such numbers add up to at most 2,000,000,000, which still fits into a 32-bit int.
    constexpr int most = 1'000'000'000;
    return std::clamp(points, -most, most);
}

void SavedGame::read(const RecordList<SavePlayerData>& seats)
{
    for (const auto& seat : seats) {
        const int number = seat->getId();
        // This passes over the empty seats that store leaves with number 0, and numbers for which
        // nobody sits at the board.
        if (number < 1 || number > int(position.players.size()) || !position.player(number).seat)
            continue;
        const bool isNewGame = seat->getIsOver();
        rules::Player& stored = position.player(number);
        stored.hasCaptured = !isNewGame && seat->getIsBeat();
        stored.sixesInARow = isNewGame ? 0 : seat->getSixPointNum();
        for (int pawn = 0; pawn < int(stored.pawns.size()); ++pawn) {
            // A new quick game begins with the first pawn already out on step 1.
            const int start = position.isQuick && pawn == 0 ? 1 : 0;
            const int step = isNewGame ? start : seat->getPlayerCellIndex(pawn);
            // A step of 0, or one beyond the way, leaves the pawn where the prepared game has put
            // it.
            if (step > 0 && step <= position.board.wayLength())
                stored.pawns[std::size_t(pawn)] = step;
        }
        standings.totals[std::size_t(number - 1)] = inRange(seat->getTotalScore());
        standings.points[std::size_t(number - 1)] = isNewGame ? 0 : inRange(seat->getCurrentScore());
        if (stored.hasFinished) {
            standings.places[seat->getRank()] = number;
            // Seats may come in any order of rank, so the highest rank seen gives the number of
            // finished players.
            standings.finished = std::max(standings.finished, seat->getRank());
        } else if (seat->getIsKick() && !stored.isActive) {
            thrownOut.insert(number);
            // Somebody thrown out no longer counts among those playing, so the number set up
            // before is lowered here.
            --standings.playing;
        }
        const int thrown = seat->getExitPointNum();
        // A waiting throw is taken up only for the player whose turn it is, and only if it is a
        // face of the dice.
        if (number == player && !isNewGame && seat->getDiceState() && thrown >= 1 && thrown <= 6)
            point = thrown;
    }
}

void SavedGame::storeNextGame(RecordList<SavePlayerData>& seats, const std::set<int>& playing, bool isQuick)
{
    for (const auto& seat : seats) {
        const bool isPlaying = playing.contains(seat->getId());
        // Empty seats with number 0 are not marked.
        seat->setIsOver(seat->getId() > 0);
        seat->setIsAvtivity(isPlaying);
        seat->setIsBeat(0);
        seat->setSixPointNum(0);
        seat->setCurrentScore(0);
        for (int pawn = 0; pawn < 4; ++pawn)
            seat->setPlayerCellIndex(pawn, isPlaying && isQuick && pawn == 0);
    }
}
