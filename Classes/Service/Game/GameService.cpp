/*
 * Finds the players of the running game and copies the position into their records. The position
 * is the source and the records follow it: showPosition overwrites their flags and counts, so a
 * change made only in a record is lost there.
 */
#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "Data/Messages.h"
#include "Service/Game/OwnAccount.h"

#include <algorithm>

// The service hears of a new game only once it exists, so getInstance must have been called before
// the first gameStart is posted.
GameService::GameService() { observe(this, messages::gameStart, &GameService::onGameStart); }

GameService::~GameService() = default;

GameService* GameService::getInstance()
{
    static auto* service =
        new RefPtr<GameService>(new GameService); // never destroyed, nor a table that still stands
    return service->get();
}

PlayerData* GameService::getPlayerData(int playerNum) const
{
    // A record with number 0 marks a free seat and counts as none.
    const auto found = m_players.find(playerNum);
    return found != m_players.end() && found->second && found->second->getPlayerNum() != 0
        ? found->second.get()
        : nullptr;
}

PlayerData* GameService::getMyPlayerData() const
{
    if (!isOnline())
        return getPlayerData(1);
    const std::string id = OwnAccount::getUserData()->getId();
    // Online the user may have any number, so the account's id decides.
    const auto found =
        std::ranges::find_if(m_players, [&](const auto& entry) { return entry.second->getId() == id; });
    return found == m_players.end() ? nullptr : found->second.get();
}

// What the seats' records tell of the position.
void GameService::showPosition()
{
    for (const auto& [number, record] : m_players) {
        if (!getPlayerData(number))
            continue;
        const rules::Player& player = m_position.player(number);
        record->setIsActivity(player.isActive);
        record->setIsOver(player.hasFinished);
        record->setIsBeatPlayer(player.hasCaptured);
        record->setSixPointNum(player.sixesInARow);
        // Pawns are kept as steps on their route: with two of four at home() this gives 2.
        record->setOverNum(int(std::ranges::count(player.pawns, m_position.board.home())));
    }
}

int GameService::farthestStep() const
{
    const PlayerData* user = getMyPlayerData();
    const auto* pawns = user ? &m_position.player(user->getPlayerNum()).pawns : nullptr;
    // The largest element of an empty list does not exist, hence the check. Steps 0, 12, 30 and 5
    // give 30.
    return pawns && !pawns->empty() ? std::ranges::max(*pawns) : 0;
}
