/*
 * Takes a device from the home screen into a shared room and starts the game there, driven by
 * messages from the services. Once home stands, a timer retries until the change to the friends'
 * server is accepted, and its success leads into the room. The owner enters with the code "-1" and
 * writes the real one to the file, which the others poll for. The owner asks for the start when
 * enough players are present, and each device sets up its game when the start message comes.
 */
#include "Friends.h"

#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "Data/RoomNet.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "stage/Timers.h"

#include <fstream>

Friends::Friends(std::string codeFile, int members, bool isOwner)
    : m_codeFile(std::move(codeFile))
    , m_members(members)
    , m_isOwner(isOwner)
{
    observe(this, messages::getPlayerCountUi, &Friends::goThere); // the home screen stands
    observe(this, messages::playerEnter, &Friends::count);
    observe(this, messages::buddyStartGame, &Friends::start);
}

void Friends::goThere()
{
    // Comes first so that a repeated message can't set all of this up a second time.
    unobserve(this, messages::getPlayerCountUi);
    GameService::getInstance()->setPlayMode(Quick);
    constexpr float untilHomeHasAskedForOldGames = 3;
    // A guest returns early while the file has no code yet, and the timer tries again half a
    // second later.
    const auto tryToGo = [this](float) {
        if (!m_isOwner && !(std::ifstream(m_codeFile) >> m_code))
            return;
        if (CommandHandler::getInstance()->changeUrl(m_code, FriendsServer, RoomFromList))
            timers::cancel(this, "goThere");
    };
    timers::every(this, "goThere", 0.5f, tryToGo, timers::forever, untilHomeHasAskedForOldGames);
    observe(this, messages::changeUrlSuccess, [this] {
        // The line may also have changed to another server, which must not lead into the room.
        if (CommandHandler::getInstance()->urlType() != FriendsServer)
            return;
        unobserve(this, messages::changeUrlSuccess); // it comes again after a lost line
        PlayerService::getInstance()->enterNetRoom(4, 1, Ludo, FriendsRoom, m_code, 0);
    });
    observe(this, messages::enterRoom, [this](const RoomNet* room) {
        if (m_isOwner)
            std::ofstream(m_codeFile) << room->getRoomCode() << std::endl;
    });
}

void Friends::count(const PlayerData& member)
{
    // A set, so a player who is announced twice counts once.
    m_present.insert(member.getPlayerNum());
    if (m_isOwner && int(m_present.size()) == m_members)
        PlayerService::getInstance()->sendStartGame();
}

void Friends::start(const ArrayBaseNet<PlayerData>& members)
{
    GameService::Start game{.mode = FriendsRoom};
    for (const auto& member : members.getValue()) {
        member->setIsActivity(true);
        game.players[member->getPlayerNum()] = member;
    }
    // Has to be taken before the loop, because operator[] adds the missing seats. With players 1
    // and 3 the count is 2, though the map then holds 4 entries with colours 0 to 3.
    game.playerCount = int(game.players.size());
    for (int number = 1; number <= 4; ++number) {
        RefPtr<PlayerData>& player = game.players[number];
        if (!player) {
            player = makeRef<PlayerData>();
            player->setPlayerNum(number);
        }
        player->setColorIndex(number - 1);
    }
    GameService::getInstance()->startPlayGame(std::move(game));
}
