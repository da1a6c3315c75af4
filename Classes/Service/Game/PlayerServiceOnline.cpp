/*
 * Sends the requests of an online game, from entering a room through dice, pawns and turns to
 * gifts, chat and leaving, and beside them the festival and switch queries. A method stands for
 * one command number and fills a record from its arguments or sends none. sendReConnection and
 * sendLudoFestivalData also note a choice in the player object before they send, so that it is in
 * place when a reply arrives. enterNetRoom can refuse before anything is sent.
 */
#include "Data/AutoGameNet.h"
#include "Data/CellArrayNet.h"
#include "Data/GiftValue.h"
#include "Data/NetData2.h"
#include "Data/NetIntValue.h"
#include "Data/NetStringValue.h"
#include "Data/NetValue.h"
#include "Data/OnlinePlayerData.h"
#include "Data/PlayerChessData.h"
#include "Data/UserRoomData.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SendRequest.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "base/Log.h"

using requests::send;

bool PlayerService::enterNetRoom(
    int playerCount, int stakeIndex, int gameType, int gameMode, const std::string& code, int guideOnline)
{
    constexpr int diceVariant = 2; // the one that was kept
    auto* user = UserDao::getInstance();
    // Stake index 0 means that no stake is looked up: the room id is then the player count itself,
    // so 4 players at index 0 ask for room 4. Another index must be found for that number of
    // players, and the id of the room found is sent.
    const RoomInfo* stake = stakeIndex ? user->getRoomInfo(playerCount, stakeIndex) : nullptr;
    if (stakeIndex && !stake) {
        logFault("there is no stake " + std::to_string(stakeIndex) + " for " + std::to_string(playerCount)
            + " players");
        // Returns before send, so after this false the server has not been asked.
        return false;
    }
    return send<UserRoomData>(2000, [&](auto& room) {
        room.setRoomId(stake ? stake->getId() : playerCount);
        room.setGameType(gameType);
        room.setGameMode(gameMode);
        room.setNationId(user->getNationId());
        room.setHead(user->getHead());
        room.setHeadUrl(user->getFBHeadUrl());
        room.setName(user->getPlayerName());
        room.setCode(code);
        room.setTrimsId(user->getTrimId());
        // Read at the time of sending, so a caller that wants certain rules has to set the play
        // mode first, as joinFriends does.
        room.setFlyType(GameService::getInstance()->getPlayMode());
        room.setGuideOnline(guideOnline);
        room.setAbTestRoll(diceVariant);
    });
}

bool PlayerService::sendReadyRequent() { return send(2002); }

bool PlayerService::sendThrowingDice(int point)
{
    return send<NetIntValue>(2006, [&](auto& dice) { dice.setIntValue(point); });
}

bool PlayerService::sendChessMove(int pawn)
{
    return send<NetIntValue>(2007, [&](auto& move) { move.setIntValue(pawn); });
}

bool PlayerService::sendEndOfTurnData(const std::string& value, int playerNum, int cellNum)
{
    return send<PlayerChessData>(2008, [&](auto& pawn) {
        pawn.setValue(value);
        pawn.setPlayerNum(playerNum);
        pawn.setCellNum(cellNum);
    });
}

bool PlayerService::sendThrowingDiceOver() { return send(2009); }
bool PlayerService::sendPlayerWin() { return send(2011); }

bool PlayerService::sendUpdateMyCell(int playerNum, int cellNum, int grideNum)
{
    return send<PlayerChessData>(2012, [&](auto& pawn) {
        pawn.setPlayerNum(playerNum);
        pawn.setCellNum(cellNum);
        pawn.setGrideNum(grideNum);
    });
}

bool PlayerService::sendAutoGame(int autoStates)
{
    return send<AutoGameNet>(2018, [&](auto& seat) { seat.setAutoStates(autoStates); });
}

bool PlayerService::sendConnectSuccess(int type)
{
    return send<NetData2>(2019, [&](auto& data) { data.setType(type); });
}

bool PlayerService::sendExitRoom() { return send(2021); }
bool PlayerService::sendStartGame() { return send(2022); }
bool PlayerService::sendAllPlayerCheckerboardInfo(CellArrayNet* record) { return send(2023, record); }
bool PlayerService::sendWaitLongtime() { return send(2025); }

bool PlayerService::sendReConnection(int type)
{
    // Stored before the request goes out, since reConnection reads it when the reply comes to
    // decide between asking the player and returning at once.
    m_reConnectType = type;
    return send<NetIntValue>(2026, [&](auto& data) { data.setType(type); });
}

bool PlayerService::sendGiftByPlayerNum(int toPlayerNum, int giftId)
{
    return send<GiftValue>(3000, [&](auto& gift) {
        gift.setToPlayerNum(toPlayerNum);
        gift.setGiftId(giftId);
    });
}

bool PlayerService::sendMessage(const std::string& text)
{
    return send<NetStringValue>(3001, [&](auto& message) { message.setValue(text); });
}

bool PlayerService::sendQuitGameRoom() { return send(3002); }

bool PlayerService::sendOnlinePlayerCount(int type, int mode)
{
    return send<OnlinePlayerData>(3003, [&](auto& game) {
        game.setType(type);
        game.setMode(mode);
    });
}

bool PlayerService::sendOnlinePlayerCount() { return send(3004); }

bool PlayerService::sendLudoFestivalData(bool autoOpen, const std::string& data, bool coversScreen)
{
    m_isAtutoOpenFestival = autoOpen;
    // The loading sign belongs to a query without data, and is shown only if the caller says that
    // it covers the screen.
    if (data.empty() && coversScreen)
        UiService::getInstance()->showLoading(true, "", FestivalLoading);
    // This record takes its DataType on creation, so it is built here and handed over finished.
    auto account = NetValue::createInstance(DataType::String);
    account->setStringValue(data);
    return send(4006, account);
}

bool PlayerService::sendQuestSwitch()
{
    return send<NetStringValue>(
        8000, [](auto& channel) { channel.setValue(UiService::getInstance()->getChannelId()); });
}
