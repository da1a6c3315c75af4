/*
 * Gathers the player's requests to the server: account and rewards, friends and chat, then online
 * games. A request ends in the plain send, which hands a command number and perhaps a record to
 * CommandHandler; the template send creates the record, lets the caller's lambda fill it and
 * passes it on. Some requests depend on kept state: the user record is reused, the reward list and
 * the switches can hold a request back, the tick count paces orders, and the choices for
 * reconnection and festival are noted before sending.
 */
#include "Data/AutoGameNet.h"
#include "Data/CellArrayNet.h"
#include "Data/ChatMessageValue.h"
#include "Data/FarsendShop.h"
#include "Data/GiftValue.h"
#include "Data/InviteFriendInfo.h"
#include "Data/NetData2.h"
#include "Data/NetIntValue.h"
#include "Data/NetStringValue.h"
#include "Data/NetValue.h"
#include "Data/OnlinePlayerData.h"
#include "Data/PageDeepData.h"
#include "Data/PayDao.h"
#include "Data/PlayerChessData.h"
#include "Data/RollPointNet.h"
#include "Data/UserBaseData.h"
#include "Data/UserDao.h"
#include "Data/UserFinishData.h"
#include "Data/UserRoomData.h"
#include "Data/VersionData.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "base/Log.h"

namespace {

// A command without content goes out with an empty RefPtr. Callers that hold a raw record pointer,
// such as sendRollPoint, come here too, the pointer turning into a RefPtr on the way. The result
// is what requestCommand reports.
bool send(int command, RefPtr<ModelBase> record = {}, bool async = true)
{
    return CommandHandler::getInstance()->requestCommand(command, std::move(record), async);
}

// Record cannot be deduced from the arguments and must be named, which also keeps the inner call
// to send from choosing this template again. fill runs exactly once and before the return, so the
// lambdas may capture the caller's arguments by reference.
template <class Record, class Fill> bool send(int command, Fill fill, bool async = true)
{
    RefPtr<Record> record = Record::createInstance();
    fill(*record);
    return send(command, record, async);
}

bool sendNumber(int command, int value)
{
    return send<NetData>(command, [&](auto& data) { data.setValue(value); });
}

bool sendType(int command, int type)
{
    return send<NetData>(command, [&](auto& data) { data.setType(type); });
}

bool sendId(int command, int id)
{
    return send<NetData>(command, [&](auto& data) { data.setId(id); });
}

bool sendFriendIds(int command, int type, std::vector<std::string> friendIds)
{
    // The list came in by value, so it can be given away to the record. Moving out of a captured
    // reference works because send runs the lambda once; a second run would find friendIds already
    // moved from.
    return send<NetData>(command, [&](auto& data) {
        data.setType(type);
        data.setFriendIds(std::move(friendIds));
    });
}

bool sendGameOver(int command, int value, int playerCount, int flyType)
{
    return send<UserFinishData>(command, [&](auto& game) {
        game.setValue(value);
        game.setPlayerCount(playerCount);
        game.setFlyType(flyType);
    });
}

bool sendGameOver(int command, int value)
{
    // Fills in the count and mode that GameService holds right now, so the result has to be
    // reported before another game changes them. In a game for 4, sendSingleLose(2) sends 1008
    // with value 2, player count 4 and the current play mode.
    const auto* game = GameService::getInstance();
    return sendGameOver(command, value, game->getCurPlayerCount(), game->getPlayMode());
}

bool sendVersion(int command)
{
    return send<VersionData>(command, [](auto& version) {
        version.setCode(PlatformService::getInstance()->getVersionCode());
        version.setChannelId(UiService::getInstance()->getChannelId());
    });
}

} // namespace

// --- Account and rewards

bool PlayerService::sendUserInfoData(bool withFbName)
{
    auto* platform = PlatformService::getInstance();
    auto* user = UserDao::getInstance();
    // The first call creates the record and asks the platform for its ids and version. Later calls
    // reuse it, so a platform value that changes afterwards is not picked up; the player's name,
    // heads and nation are refreshed below.
    if (!m_userNetData) {
        m_userNetData = UserNetData::createInstance();
        m_userNetData->setUUID(platform->getUUID());
        m_userNetData->setCode(platform->getVersionCode());
        m_userNetData->setDeviceToken(platform->queryDeviceToken());
        m_userNetData->setAndroidId(platform->getMyDeviceId());
    }
    // Clearing matters because the record is reused: after a call with the name, one without it
    // would still send it.
    m_userNetData->setFbName(withFbName ? user->getFBName() : "");
    m_userNetData->setTrimsId(user->getTrimId());
    if (user->getFacebookLogin())
        m_userNetData->setFaceBookId(user->getFaceBookId());
    m_userNetData->setHead(user->getHead());
    m_userNetData->setHeadUrl(user->getFBHeadUrl());
    m_userNetData->setChannelId(UiService::getInstance()->getChannelId());
    m_userNetData->setNationId(user->getNationId());
    return send(1000, m_userNetData);
}

bool PlayerService::loginReward() { return send(1001); }
bool PlayerService::sendShopBuy(int shopId) { return sendNumber(1002, shopId); }

bool PlayerService::sendPrize(int value)
{
    // The false is async: of the requests in this file, this one alone asks requestCommand not to
    // work asynchronously.
    return send<NetIntValue>(
        1003, [&](auto& data) { data.setIntValue(value); }, false);
}

bool PlayerService::sendSingleWin(int gameType) { return sendGameOver(1007, gameType); }
bool PlayerService::sendSingleLose(int gameType) { return sendGameOver(1008, gameType); }
bool PlayerService::sendWatchVedio() { return send(1009); }
bool PlayerService::sendWatchVedio(int value) { return sendNumber(1010, value); }
bool PlayerService::sendShareWatchVedio(int value) { return sendNumber(1011, value); }
bool PlayerService::sendPrizeWatchVedio() { return send(1012); }
bool PlayerService::sendLeave(int value) { return sendNumber(1014, value); }
bool PlayerService::sendTaskGetData(int type) { return sendType(1016, type); }

bool PlayerService::sendTaskReward(int id, int type, int value)
{
    return send<NetData>(1017, [&](auto& data) {
        data.setId(id);
        data.setType(type);
        data.setValue(value);
    });
}

bool PlayerService::sendQuestActiveReward(int type, int id)
{
    return send<NetData>(1018, [&](auto& data) {
        data.setType(type);
        data.setId(id);
    });
}

void PlayerService::sendQuestDaysReward()
{
    // receivedRewardData fills this list, so the request goes out on each call while the list is
    // empty and stops once entries have come.
    if (m_rewardInfoList.empty())
        send(1019);
}

bool PlayerService::sendQuestReceiveDailyRewards(int day) { return sendId(1020, day); }
bool PlayerService::sendQuestBuyTrim(int trimId) { return sendId(1021, trimId); }
bool PlayerService::sendQuestActiveReward2(int type) { return sendType(1022, type); }
bool PlayerService::sendWakeReward(int type) { return sendType(1028, type); }
bool PlayerService::sendUpdateRequent() { return sendVersion(1030); }

bool PlayerService::sendLocalOverData(int value, int playerCount, int flyType)
{
    return sendGameOver(1036, value, playerCount, flyType);
}

bool PlayerService::sendGetUserData(const std::string& userId)
{
    return send<UserBaseData>(1037, [&](auto& user) { user.setId(userId); });
}

bool PlayerService::sendPlayerOpinion(const std::string& text, const std::string& contact)
{
    return send<NetStringValue>(1038, [&](auto& opinion) {
        opinion.setValue(text);
        opinion.setValue2(contact);
    });
}

bool PlayerService::sendStatisticsUI(const std::string& pageName, int value)
{
    return send<PageDeepData>(1039, [&](auto& page) {
        page.setPageName(pageName);
        page.setValue(value);
    });
}

bool PlayerService::sendPrizeVedioTimes(int type)
{
    // The number travels as the type of the record, not as the integer value that sendPrize fills.
    return send<NetIntValue>(1040, [&](auto& data) { data.setType(type); });
}

bool PlayerService::sendPageDeep(int type, int mode, int playerCount, int throwCount, int quitCount)
{
    return send<PageDeepData>(1041, [&](auto& game) {
        game.setType(type);
        game.setMode(mode);
        game.setPlayerCount(playerCount);
        game.setThrowCount(throwCount);
        game.setQuitCount(quitCount);
    });
}

bool PlayerService::sendRollPoint(RollPointNet* record) { return send(1042, record); }

void PlayerService::sendGameNotice()
{
    constexpr int notices = 36;
    // isOpenBySwitch is false both for a switch set to something other than 1 and for one never
    // received, so nothing is sent before the switches are known.
    if (isOpenBySwitch(notices))
        sendVersion(1043);
}

// At once, or about once a minute for as long as an order waits.
void PlayerService::sendOrderData(bool now)
{
    constexpr int framesBetweenLooks = 3600;
    // Tested before the count moves, so the minute stands still while isFarsend is false.
    if (!UiService::getInstance()->isFarsend())
        return;
    // now gives 0 and with it an immediate look; otherwise the count climbs and the look comes at
    // 3600. If nothing waits at that point the count climbs on, and the regular looks rest until a
    // call with now begins again.
    m_orderTickCount = now ? 0 : m_orderTickCount + 1;
    if ((m_orderTickCount != 0 && m_orderTickCount != framesBetweenLooks)
        || !PayDao::getInstance()->needSendShopOrder())
        return;
    // After a look that found an order waiting, counting begins again at 1: the following calls
    // make 2, 3 and so on, and the 3599th of them looks again.
    m_orderTickCount = 1;
    const auto orders = PayDao::getInstance()->getAllShopData();
    // needSendShopOrder and the list are asked separately, so the list is checked as well and an
    // empty one is not sent.
    if (!orders.empty())
        send<ArrayBaseNet<FarsendShop>>(1044, [&](auto& list) {
            list.setValue({orders.begin(), orders.end()});
        });
}

// --- Friends, rankings, mail, chat

bool PlayerService::sendTotalRnakList(int type) { return sendType(1023, type); }

bool PlayerService::sendFriendRnakList(int type, std::vector<std::string> friendIds)
{
    return sendFriendIds(1024, type, std::move(friendIds));
}

bool PlayerService::sendFaceBookIdCoins(const std::string& faceBookId)
{
    return send<NetData>(1025, [&](auto& data) {
        data.setFaceBookId(faceBookId);
        data.setRankMode(UiService::getInstance()->getRankMode());
    });
}

bool PlayerService::sendMailData() { return send(1026); }

bool PlayerService::sendReadMail(int type, const std::string& mailId)
{
    // Mail ids are text, so NetData2 carries them; the record that sendId fills takes a number.
    return send<NetData2>(1027, [&](auto& mail) {
        mail.setId(mailId);
        mail.setType(type);
    });
}

bool PlayerService::sendGetFriendRankList(int type, std::vector<std::string> friendIds)
{
    return sendFriendIds(1031, type, std::move(friendIds));
}

bool PlayerService::sendAddOrDelFriend(const std::string& id, int type)
{
    return send<NetData2>(1032, [&](auto& buddy) {
        buddy.setId(id);
        buddy.setType(type);
    });
}

bool PlayerService::sendInviteFriend(int gameType, const std::string& faceBookId, const std::string& id)
{
    return send<InviteFriendInfo>(2020, [&](auto& invitation) {
        invitation.setGameType(gameType);
        invitation.setId(id);
        invitation.setFaceBookId(faceBookId);
        // The play mode set at this moment goes along, so it has to be chosen before the
        // invitation is sent.
        invitation.setFlyType(GameService::getInstance()->getPlayMode());
    });
}

bool PlayerService::sendChatMessage(const std::string& playerId, const std::string& message, GMChatType type)
{
    return send<ChatMessageValue>(3005, [&](auto& line) {
        // The server gets the chat type as a plain number, so renumbering GMChatType changes what
        // is sent.
        line.setType(int(type));
        line.setPlayerId(playerId);
        line.setMessage(message);
    });
}

bool PlayerService::sendRedTipDataRequest() { return send(3006); }

// --- Online games

bool PlayerService::enterNetRoom(
    int playerCount, int stakeIndex, int gameType, int gameMode, const std::string& code, int guideOnline)
{
    auto* user = UserDao::getInstance();
    // With index 0 no stake is looked up and the player count serves as room id: 2 players send
    // room id 2. With another index the id of the stake found for that number of players is sent.
    // If none is found, the fault is logged and false returned with no request made.
    const RoomInfo* stake = stakeIndex ? user->getRoomInfo(playerCount, stakeIndex) : nullptr;
    if (stakeIndex && !stake) {
        logFault("there is no stake " + std::to_string(stakeIndex) + " for " + std::to_string(playerCount)
            + " players");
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
        // Not passed in but read from GameService, which is why joinFriends sets the play mode
        // just before it calls this method.
        room.setFlyType(GameService::getInstance()->getPlayMode());
        room.setGuideOnline(guideOnline);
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
    // reConnection compares this with AskFirst when the reply comes, so it has to be set before
    // the request goes out.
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

bool PlayerService::sendLudoFestivalData(bool autoOpen, const std::string& data)
{
    m_isAtutoOpenFestival = autoOpen;
    // A call without data puts up the loading sign before it sends, and does not take it away
    // itself; one with data goes out quietly.
    if (data.empty())
        UiService::getInstance()->showLoading(true, "", FestivalLoading);
    // NetValue takes its DataType on creation, which the template send does not pass, so the
    // record is made by hand.
    auto account = NetValue::createInstance(DataType::String);
    account->setStringValue(data);
    return send(4006, account);
}

bool PlayerService::sendQuestSwitch()
{
    return send<NetStringValue>(
        8000, [](auto& channel) { channel.setValue(UiService::getInstance()->getChannelId()); });
}
