/*
 * Turns account, shop, task and statistics events into numbered requests to the server. Each
 * function picks a command number and fills a data object, usually in a callback that send runs on
 * it, and passes on the result of send. Finished games take another way: they go to
 * FinishedGames::report. The number and the choice of fields together form the message, so neither
 * can be changed on this side alone.
 */
#include "Service/Game/AccountRequests.h"

#include "Data/CurrentGame.h"
#include "Data/NetIntValue.h"
#include "Data/NetStringValue.h"
#include "Data/PageDeepData.h"
#include "Data/RollPointNet.h"
#include "Data/UserBaseData.h"
#include "Data/UserNetData.h"
#include "Data/VersionData.h"
#include "Service/Game/FinishedGames.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SendRequest.h"
#include "Service/Game/Switches.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/JniService.h"

using requests::send;
using requests::sendType;

namespace {

bool sendNumber(int command, int value)
{
    // The callback refers to the local value, so it must run before send returns. The other
    // callbacks here that capture arguments rely on the same.
    return send<NetData>(command, [&](auto& data) { data.setValue(value); });
}

bool sendId(int command, int id)
{
    // Id and value are separate fields of NetData, so sendNumber cannot stand in for this.
    return send<NetData>(command, [&](auto& data) { data.setId(id); });
}

bool sendGameOver(int command, int value, int playerCount, int flyType)
{
    FinishedGames::report(command, value, playerCount, flyType);
    // The result tells only whether there is a connection now, not whether the report has arrived.
    return CommandHandler::isOnline();
}

bool sendGameOver(int command, int value)
{
    // Player count and rules are read from currentGame at this moment, so the call has to come
    // before another game changes them. The rules travel as flyType.
    return sendGameOver(command, value, currentGame.playerCount, currentGame.rules);
}

bool sendVersion(int command)
{
    return send<VersionData>(command, [](auto& version) {
        version.setCode(JniService::getVersionCode());
        version.setChannelId(Channel::getChannelId());
    });
}

} // namespace

bool AccountRequests::sendUserInfoData(bool withFbName)
{
    // One object serves every call until the program ends. UUID, version code, device token and
    // device id keep the values read the first time; the fields further down are written anew each
    // time, because the player can change them.
    static RefPtr<UserNetData> login; // what cannot change is asked for once
    if (!login) {
        login = UserNetData::createInstance();
        login->setUUID(JniService::getUUID());
        login->setCode(JniService::getVersionCode());
        login->setDeviceToken(JniService::queryDeviceToken());
        login->setAndroidId(JniService::getMyDeviceId());
    }
    // The name is cleared explicitly, since the reused object would otherwise still hold the one
    // from an earlier call.
    login->setFbName(withFbName ? Profile::getFBName() : "");
    login->setTrimsId(Profile::getTrimId());
    login->setFaceBookId(Profile::getFaceBookId());
    login->setHead(Profile::getHead());
    login->setHeadUrl(Profile::getFBHeadUrl());
    login->setChannelId(Channel::getChannelId());
    login->setNationId(Profile::getNationId());
    return send(1000, login);
}

bool AccountRequests::loginReward() { return send(1001); }

bool AccountRequests::sendShopBuy(int shopId, int order)
{
    // The shop id travels as the value and the order as the id.
    return send<NetData>(1002, [&](auto& purchase) {
        purchase.setValue(shopId);
        purchase.setId(order);
    });
}

bool AccountRequests::sendPrize(int value)
{
    return send<NetIntValue>(
        1003, [&](auto& data) { data.setIntValue(value); }, false);
}

// Win and loss differ only in the command; the game type is the value, and the rest comes from
// currentGame.
bool AccountRequests::sendSingleWin(int gameType) { return sendGameOver(1007, gameType); }
bool AccountRequests::sendSingleLose(int gameType) { return sendGameOver(1008, gameType); }
// The two overloads are different commands: without a number 1009 is sent, with one 1010.
bool AccountRequests::sendWatchVedio() { return send(1009); }
bool AccountRequests::sendWatchVedio(int value) { return sendNumber(1010, value); }
bool AccountRequests::sendShareWatchVedio(int value) { return sendNumber(1011, value); }
bool AccountRequests::sendPrizeWatchVedio() { return send(1012); }
bool AccountRequests::sendLeave(int value) { return sendNumber(1014, value); }
bool AccountRequests::sendTaskGetData(int type) { return sendType(1016, type); }

bool AccountRequests::sendTaskReward(int id, int type, int value)
{
    return send<NetData>(1017, [&](auto& data) {
        data.setId(id);
        data.setType(type);
        data.setValue(value);
    });
}

bool AccountRequests::sendQuestActiveReward(int type, int id)
{
    return send<NetData>(1018, [&](auto& data) {
        data.setType(type);
        data.setId(id);
    });
}

// The day travels in the id field, as the trim does in the next request.
bool AccountRequests::sendQuestReceiveDailyRewards(int day) { return sendId(1020, day); }
bool AccountRequests::sendQuestBuyTrim(int trimId) { return sendId(1021, trimId); }
bool AccountRequests::sendQuestActiveReward2(int type) { return sendType(1022, type); }
bool AccountRequests::sendWakeReward(int type) { return sendType(1028, type); }
bool AccountRequests::sendUpdateRequent() { return sendVersion(1030); }

bool AccountRequests::sendLocalOverData(int value, int playerCount, int flyType)
{
    // The caller supplies player count and flyType, so currentGame is not read and the report can
    // be about a different game.
    return sendGameOver(1036, value, playerCount, flyType);
}

bool AccountRequests::sendGetUserData(const std::string& userId)
{
    return send<UserBaseData>(1037, [&](auto& user) { user.setId(userId); });
}

bool AccountRequests::sendPlayerOpinion(const std::string& text, const std::string& contact)
{
    return send<NetStringValue>(1038, [&](auto& opinion) {
        opinion.setValue(text);
        opinion.setValue2(contact);
    });
}

bool AccountRequests::sendStatisticsUI(const std::string& pageName, int value)
{
    // PageDeepData serves two commands that fill different fields: name and value here, the
    // figures of a game in sendPageDeep.
    return send<PageDeepData>(1039, [&](auto& page) {
        page.setPageName(pageName);
        page.setValue(value);
    });
}

bool AccountRequests::sendPrizeVedioTimes(int type)
{
    // Fills the type of NetIntValue, whereas sendPrize fills its number.
    return send<NetIntValue>(1040, [&](auto& data) { data.setType(type); });
}

bool AccountRequests::sendPageDeep(int type, int mode, int playerCount, int throwCount, int quitCount)
{
    return send<PageDeepData>(1041, [&](auto& game) {
        game.setType(type);
        game.setMode(mode);
        game.setPlayerCount(playerCount);
        game.setThrowCount(throwCount);
        game.setQuitCount(quitCount);
    });
}

// The caller's record is sent as it stands; nothing is filled in here.
bool AccountRequests::sendRollPoint(RollPointNet* record) { return send(1042, record); }

void AccountRequests::sendGameNotice()
{
    // With the switch off nothing is sent. The result of sending is dropped, so the caller learns
    // of neither case.
    if (Switches::isOpenBySwitch(Switches::notices))
        sendVersion(1043);
}
