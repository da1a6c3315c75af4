/*
 * Brings the player into rooms by invite link or back into a running game, and keeps a small mark
 * for the festival. joinGameByUrl takes the game type and room code from a link, stores them and
 * has the connection moved to the friends' server after a delay; joinRoom and shareInGame use the
 * stored values. A reconnection reply passes from reConnection through canReconnect, which may
 * change servers first, to reConnStartGame, which takes it out of the member and starts the game.
 */
#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

// Set by completeFestivalTask and cleared by completedYesterday.
static constexpr const char* festivalTask = "ludo_festival_task"; // 1: a game of the festival was finished

// --- Invite links

void PlayerService::shareToInviteFriends(int kind, const std::string& roomCode, int gameType, int flyType)
{
    const std::string message = UiService::fillIn(GMConfigData::getLanguageByKey("share"), roomCode);
    // joinGameByUrl looks for the words gameType and roomCode, so their spelling has to change in
    // both places together.
    const std::string link = GMConfigData::getDataForKey("inviteURL")
        + "?gameType=" + std::to_string(gameType) + "&roomCode=" + roomCode
        + "&flyType=" + std::to_string(flyType) + "&channel=" + UiService::getInstance()->getChannelId();
    PlatformService::getInstance()->toShare(kind, message, message, link, {});
}

void PlayerService::joinGameByUrl(const std::string& url)
{
    constexpr float longestWait = 10, untilTheHomeScreenStands = 3.5f;
    const auto* game = GameService::getInstance();
    auto* scene = Stage::get().scene();
    if (game->getIsSearching() || game->getIsGaming() || !scene)
        return;
    // A link without a code must not inherit that of the link before; the check after the loop
    // then judges this link alone.
    m_linkRoomCode.clear();
    std::vector<std::string> pieces;
    StringUtil::splitString(url, "&", pieces);
    for (const std::string& piece : pieces) { // the first one begins with the page's address
        const std::size_t equals = piece.find('=');
        // From page?gameType=1&roomCode=AB come the pieces page?gameType=1 and roomCode=AB. The
        // first key is then page?gameType, which is why keys are searched for the word and not
        // compared with it.
        const std::string key = piece.substr(0, equals);
        if (equals == piece.npos)
            continue;
        if (key.find("gameType") != key.npos)
            m_linkGameType = Value(piece.substr(equals + 1)).toInt();
        else if (key.find("roomCode") != key.npos)
            m_linkRoomCode = piece.substr(equals + 1);
    }
    if (!CommandHandler::isRoomCode(m_linkRoomCode))
        return;
    auto* ui = UiService::getInstance();
    PlatformService::getInstance()->onEventOneByOne(50201, {"1", "1"});
    ui->showLoading(true, ui->getNameByNode("joiningRoom"), RoomLinkLoading);
    ui->setIsShareInvited(true);
    // Takes back the loading sign and the invited flag at 10, so a join that does not get through
    // cannot leave them standing. The change of server below is set for 3.5, well before that.
    scene->once("removeLoading", longestWait, [ui] {
        ui->showLoading(false, "", RoomLinkLoading);
        ui->setIsShareInvited(false);
    });
    scene->once("toChangeUrl", untilTheHomeScreenStands,
        [this] { CommandHandler::getInstance()->changeUrlSoon(m_linkRoomCode, FriendsServer, SharedRoom); });
}

// The room's own stake counts, whatever a guest names.
void PlayerService::joinFriends(int gameType, const std::string& roomCode)
{
    constexpr int anyStake = 1;
    // Has to come before enterNetRoom, which copies the play mode into its request.
    GameService::getInstance()->setPlayMode(Classic); // friends' rooms know no other rules
    // Ludo is entered for 4 players, other games for 2. Stake 1 has to exist for that count, or
    // enterNetRoom logs a fault and sends nothing.
    enterNetRoom(gameType == Ludo ? 4 : 2, anyStake, gameType, FriendsRoom, roomCode, 0);
}

void PlayerService::joinRoom() { joinFriends(m_linkGameType, m_linkRoomCode); }

void PlayerService::shareInGame(const RoomNet* room)
{
    auto* ui = UiService::getInstance();
    PlatformService::getInstance()->onEventOneByOne(50201, {"2", "1"});
    ui->showLoading(false, "", GeneralLoading);
    ui->showLoading(false, "", RoomLinkLoading);
    ui->setIsShareInvited(false);
    screens::friendsLobby(EM_GAME_TYPE(m_linkGameType), 0, stakes::ofRoom(room), m_linkRoomCode);
}

// --- Back into a running game

void PlayerService::reConnection(ArrayBaseNet<PlayerData>* reply)
{
    constexpr int returnToTheRoom = 9;
    if (!reply)
        return;
    // Kept in the member because the answer to the dialog comes after this call has returned.
    m_reconnectReply = reply;
    post(messages::mainlayerReconnection);
    if (m_reConnectType != AskFirst)
        return canReconnect();
    UiService::getInstance()->showLoading(false, "", RejoinLoading);
    UiService::getInstance()->showExitConfirmDialog(returnToTheRoom, [this] { canReconnect(); });
}

void PlayerService::canReconnect()
{
    // reConnStartGame empties the member, so confirming the same reply again does nothing.
    if (!m_reconnectReply)
        return;
    PlatformService::getInstance()->onEventOneByOne(50401, {"1", "1"});
    // Only a friends' room with an empty player list goes by way of the friends' server; a list
    // with players is enough to start from.
    if (m_reconnectReply->getGameMode() != FriendsRoom || !m_reconnectReply->getValue().empty())
        return reConnStartGame();
    // The room's members are known to the friends' server alone.
    if (CommandHandler::getInstance()->changeUrl(m_reconnectReply->getRoomCode(), FriendsServer, Rejoin))
        UiService::getInstance()->showLoading(true, "", GeneralLoading);
}

void PlayerService::reConnStartGame()
{
    // Emptying the member first keeps the same reply from starting a second game, while the local
    // still serves the rest of the method. A reply must be present, which canReconnect has
    // checked.
    const auto reply = std::exchange(m_reconnectReply, nullptr);
    m_isReConnSucc = true;
    m_reConnectType = None;
    PlatformService::getInstance()->onEventOneByOne(50401, {"2", "1"});

    GameService::Start start;
    start.type = Ludo; // no other game can be entered again
    start.mode = reply->getGameMode() == FriendsRoom ? FriendsRoom : OnlineMatch;
    start.playerCount = int(reply->getValue().size());
    start.room = UserDao::getInstance()->getRoomInfo(start.playerCount, reply->getRoomId());
    for (const auto& player : reply->getValue()) {
        player->setIsActivity(true);
        // The table is indexed by player number, so only numbers 1 to 4 are placed in it.
        if (player->getPlayerNum() >= 1 && player->getPlayerNum() <= 4)
            start.players[player->getPlayerNum()] = player;
    }

    GameService::seatOnline(start.players, UserDao::getInstance()->getPlayerColor(start.mode));
    auto* game = GameService::getInstance();
    // A value other than Quick is played as Classic. The mode is set before the game starts.
    game->setPlayMode(reply->getFlyType() == Quick ? Quick : Classic);
    game->startPlayGame(std::move(start));
}

// --- The festival

void PlayerService::completeFestivalTask()
{
    FileDataManager::getInstance()->setIntegerForKey(festivalTask, 1, true);
}

bool PlayerService::completedYesterday()
{
    auto* settings = FileDataManager::getInstance();
    if (!settings->getIntegerForKey(festivalTask, 0))
        return false;
    // Asking uses the mark up, even when no festival is running. With 1 stored, the first call
    // writes 0 and answers with isStartFestival; the next finds 0 and answers false.
    settings->setIntegerForKey(festivalTask, 0, true);
    return UiService::getInstance()->isStartFestival();
}
