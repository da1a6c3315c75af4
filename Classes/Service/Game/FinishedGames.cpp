#include "Service/Game/FinishedGames.h"

#include "Data/UserFinishData.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Net/CommandService.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/SendRequest.h"
#include "Service/Game/WaitingReports.h"
#include "base/Clock.h"
#include "stage/Timers.h"

#include <algorithm>

using Unanswered = CommandInterface::Unanswered;
using waitingreports::Report;

namespace {

enum Column { Command, GameType, PlayerCount, Rules, Id, Columns }; // Id: 0 until it is sent

// Each account has its own games. Those from before the first login are for whoever logs in first.
std::string keyOfAccount() { return "finished_games_" + OwnAccount::getUserData()->getId(); }
std::string keyOfNext()
{
    constexpr const char* beforeLogin = "finished_games_";
    return settings::text(beforeLogin).empty() ? keyOfAccount() : beforeLogin;
}

bool canBeKept() { return FileDataManager::getInstance()->isWritten(DizivadDictionary::CLAZZ); }

Unanswered whenUnanswered(const Report& game)
{
    return CommandHandler::getInstance()->whenUnanswered(std::to_string(game[Command]));
}

std::int64_t newId()
{
    // No overflow, whatever a wild server says.
    const auto next = std::int64_t(std::uint64_t(OwnAccount::getUserData()->getLastGame()) + 1);
    return std::max(next, engine::clock::now() / 1000);
}

void send(const Report& game)
{
    requests::send<UserFinishData>(int(game[Command]), [&](auto& data) {
        data.setValue(int(game[GameType]));
        data.setPlayerCount(int(game[PlayerCount]));
        data.setFlyType(int(game[Rules]));
        data.setId(game[Id]);
    });
}

void sendOldest()
{
    auto games = waitingreports::read(keyOfNext(), Columns);
    if (games.empty() || !CommandHandler::isOnline())
        return;
    // An answered one could not be struck out either, and each run would report it anew.
    if (!canBeKept())
        return;
    Report& oldest = games.front();
    if (whenUnanswered(oldest) != Unanswered::SentAgain
        || CommandService::getInstance()->isWaiting(std::to_string(oldest[Command])))
        return;
    if (!oldest[Id]) {
        oldest[Id] = newId();
        waitingreports::save(keyOfNext(), games);
    }
    send(oldest);
}

} // namespace

void FinishedGames::report(int command, int gameType, int playerCount, int rules)
{
    const Report game{command, gameType, playerCount, rules, 0};
    // Without a server, with an older one, which would count it twice, or on a full disk.
    if (whenUnanswered(game) == Unanswered::GivenUp || !canBeKept())
        return send(game);
    auto games = waitingreports::read(keyOfAccount(), Columns);
    games.push_back(game);
    waitingreports::save(keyOfAccount(), games);
    sendNext();
}

// In the next frame: what a reply or the end of a game changes is written together at its end, but the id
// must be written before it leaves. After a sudden end the game would get another one, and count twice.
void FinishedGames::sendNext()
{
    timers::once(CommandHandler::getInstance(), "finishedGames", 0, sendOldest);
}

void FinishedGames::answered(const UserFinishData& game, bool isCounted)
{
    const std::string key = keyOfNext();
    auto games = waitingreports::read(key, Columns);
    if (games.empty() || !game.getId() || games.front()[Id] != game.getId())
        return;
    if (isCounted) {
        GDUserData& account = *OwnAccount::getUserData(); // the new one may have been lost on its way
        account.setLastGame(std::max(account.getLastGame(), game.getId()));
        games.erase(games.begin());
    } else {
        games.front()[Id] = 0; // others may play on with the account, under higher ones
    }
    waitingreports::save(key, games);
    if (isCounted)
        sendNext();
}

bool FinishedGames::areMoreToCome()
{
    const auto games = waitingreports::read(keyOfNext(), Columns);
    return games.size() > 1 && games.front()[Id];
}
