/*
 * Builds the requests of an online game, from entering a room through throws and moves to leaving
 * it. A call with something to tell fills a record inside requests::send; the others send the bare
 * command number. The caller gets back the bool of send, and no state of the game is changed here.
 * Numbers of players, pawns and cells go out as they are given, so the caller must have them
 * right.
 */
#include "Service/Game/GameRequests.h"

#include "Data/AutoGameNet.h"
#include "Data/CellArrayNet.h"
#include "Data/GiftValue.h"
#include "Data/NetData2.h"
#include "Data/NetIntValue.h"
#include "Data/NetStringValue.h"
#include "Data/OnlinePlayerData.h"
#include "Data/PlayerChessData.h"
#include "Data/UserRoomData.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SendRequest.h"
#include "Service/Platform/Channel.h"
#include "base/Log.h"

using requests::send;

bool GameRequests::enterNetRoom(int playerCount, int stakeIndex, int gameType, int gameMode,
    const std::string& code, int guideOnline, EM_PLAY_MODE rules)
{
    constexpr int diceVariant = 2; // the one that was kept
    // Index 0 means a game without a stake, which is no error. Only another index is looked up,
    // and it must exist for this number of players.
    const RoomInfo* stake = stakeIndex ? Catalogue::getRoomInfo(playerCount, stakeIndex) : nullptr;
    if (stakeIndex && !stake) {
        logFault("there is no stake " + std::to_string(stakeIndex) + " for " + std::to_string(playerCount)
            + " players");
        // The caller can't tell this from a closed line, as both answer false; the log holds the
        // difference.
        return false;
    }
    return send<UserRoomData>(2000, [&](auto& room) {
        // The field has two meanings: the id of the stake, or without one the number of players. A
        // call with 4 players and index 0 sends 4.
        room.setRoomId(stake ? stake->getId() : playerCount);
        room.setGameType(gameType);
        room.setGameMode(gameMode);
        // Name, picture and nation are read from the profile at this moment, so a later change is
        // not part of this request.
        room.setNationId(Profile::getNationId());
        room.setHead(Profile::getHead());
        room.setHeadUrl(Profile::getFBHeadUrl());
        room.setName(Profile::getPlayerName());
        room.setCode(code);
        room.setTrimsId(Profile::getTrimId());
        room.setFlyType(rules);
        room.setGuideOnline(guideOnline);
        room.setAbTestRoll(diceVariant);
    });
}

bool GameRequests::sendReadyRequent() { return send(2002); }

bool GameRequests::sendThrowingDice(int point)
{
    return send<NetIntValue>(2006, [&](auto& dice) { dice.setIntValue(point); });
}

bool GameRequests::sendChessMove(int pawn)
{
    // The same record as for a throw: only the command tells the number of a pawn from the points
    // of a dice.
    return send<NetIntValue>(2007, [&](auto& move) { move.setIntValue(pawn); });
}

bool GameRequests::sendEndOfTurnData(const std::string& value, int playerNum, int cellNum)
{
    // 2012 uses this record too, but sets grideNum where this one sets value. Each leaves the
    // other's field alone.
    return send<PlayerChessData>(2008, [&](auto& pawn) {
        pawn.setValue(value);
        pawn.setPlayerNum(playerNum);
        pawn.setCellNum(cellNum);
    });
}

bool GameRequests::sendThrowingDiceOver() { return send(2009); }
bool GameRequests::sendPlayerWin() { return send(2011); }

bool GameRequests::sendUpdateMyCell(int playerNum, int cellNum, int grideNum)
{
    return send<PlayerChessData>(2012, [&](auto& pawn) {
        pawn.setPlayerNum(playerNum);
        pawn.setCellNum(cellNum);
        pawn.setGrideNum(grideNum);
    });
}

bool GameRequests::sendAutoGame(int autoStates)
{
    // GameHelper sends 1 here when the program goes to the background during the user's game.
    return send<AutoGameNet>(2018, [&](auto& seat) { seat.setAutoStates(autoStates); });
}

bool GameRequests::sendConnectSuccess(int type)
{
    return send<NetData2>(2019, [&](auto& data) { data.setType(type); });
}

bool GameRequests::sendExitRoom() { return send(2021); }
bool GameRequests::sendStartGame() { return send(2022); }
// The one record that arrives ready made: the caller fills it, and it is passed on as it is.
bool GameRequests::sendAllPlayerCheckerboardInfo(CellArrayNet* record) { return send(2023, record); }
bool GameRequests::sendWaitLongtime() { return send(2025); }

bool GameRequests::sendGiftByPlayerNum(int toPlayerNum, int giftId)
{
    return send<GiftValue>(3000, [&](auto& gift) {
        gift.setToPlayerNum(toPlayerNum);
        gift.setGiftId(giftId);
    });
}

bool GameRequests::sendMessage(const std::string& text)
{
    return send<NetStringValue>(3001, [&](auto& message) { message.setValue(text); });
}

bool GameRequests::sendQuitGameRoom() { return send(3002); }

bool GameRequests::sendOnlinePlayerCount(int type, int mode)
{
    return send<OnlinePlayerData>(3003, [&](auto& game) {
        game.setType(type);
        game.setMode(mode);
    });
}

// Not a shorter form of the call above but a command of its own, so leaving out the arguments
// changes what is asked.
bool GameRequests::sendOnlinePlayerCount() { return send(3004); }

bool GameRequests::sendQuestSwitch()
{
    // The filler asks Channel for the id itself, which is why it captures nothing.
    return send<NetStringValue>(8000, [](auto& channel) { channel.setValue(Channel::getChannelId()); });
}
