#include "Service/Game/PlayerService.h"

PlayerService* PlayerService::getInstance()
{
    static RefPtr<PlayerService> service(new PlayerService);
    return service;
}

bool PlayerService::sendUserInfoData(bool) { return false; }
bool PlayerService::loginReward() { return false; }
bool PlayerService::sendShopBuy(int) { return false; }
bool PlayerService::sendPrize(int) { return false; }
bool PlayerService::sendSingleWin(int) { return false; }
bool PlayerService::sendSingleLose(int) { return false; }
bool PlayerService::sendWatchVedio() { return false; }
bool PlayerService::sendWatchVedio(int) { return false; }
bool PlayerService::sendShareWatchVedio(int) { return false; }
bool PlayerService::sendLeave(int) { return false; }
bool PlayerService::sendTaskGetData(int) { return false; }
bool PlayerService::sendTaskReward(int, int, int) { return false; }
bool PlayerService::sendQuestActiveReward(int, int) { return false; }
void PlayerService::sendQuestDaysReward() { }
bool PlayerService::sendQuestReceiveDailyRewards(int) { return false; }
bool PlayerService::sendQuestBuyTrim(int) { return false; }
bool PlayerService::sendQuestActiveReward2(int) { return false; }
bool PlayerService::sendWakeReward(int) { return false; }
bool PlayerService::sendUpdateRequent() { return false; }
bool PlayerService::sendLocalOverData(int, int, int) { return false; }
bool PlayerService::sendGetUserData(const std::string&) { return false; }
bool PlayerService::sendPlayerOpinion(const std::string&, const std::string&) { return false; }
bool PlayerService::sendStatisticsUI(const std::string&, int) { return false; }
bool PlayerService::sendPrizeVedioTimes(int) { return false; }
bool PlayerService::sendPageDeep(int, int, int, int, int) { return false; }
bool PlayerService::sendRollPoint(RollPointNet*) { return false; }
void PlayerService::sendGameNotice() { }
void PlayerService::sendOrderData(bool) { }
bool PlayerService::sendTotalRnakList(int) { return false; }
bool PlayerService::sendFriendRnakList(int, std::vector<std::string>) { return false; }
bool PlayerService::sendFaceBookIdCoins(const std::string&) { return false; }
bool PlayerService::sendMailData() { return false; }
bool PlayerService::sendReadMail(int, const std::string&) { return false; }
bool PlayerService::sendGetFriendRankList(int, std::vector<std::string>) { return false; }
bool PlayerService::sendAddOrDelFriend(const std::string&, int) { return false; }
bool PlayerService::sendInviteFriend(int, const std::string&, const std::string&) { return false; }
bool PlayerService::sendChatMessage(const std::string&, const std::string&, GMChatType) { return false; }
bool PlayerService::sendRedTipDataRequest() { return false; }
bool PlayerService::enterNetRoom(int, int, int, int, const std::string&, int) { return false; }
bool PlayerService::sendReadyRequent() { return false; }
bool PlayerService::sendThrowingDice(int) { return false; }
bool PlayerService::sendChessMove(int) { return false; }
bool PlayerService::sendEndOfTurnData(const std::string&, int, int) { return false; }
bool PlayerService::sendThrowingDiceOver() { return false; }
bool PlayerService::sendPlayerWin() { return false; }
bool PlayerService::sendUpdateMyCell(int, int, int) { return false; }
bool PlayerService::sendAutoGame(int) { return false; }
bool PlayerService::sendConnectSuccess(int) { return false; }
bool PlayerService::sendExitRoom() { return false; }
bool PlayerService::sendStartGame() { return false; }
bool PlayerService::sendAllPlayerCheckerboardInfo(CellArrayNet*) { return false; }
bool PlayerService::sendWaitLongtime() { return false; }
bool PlayerService::sendReConnection(int) { return false; }
bool PlayerService::sendGiftByPlayerNum(int, int) { return false; }
bool PlayerService::sendMessage(const std::string&) { return false; }
bool PlayerService::sendQuitGameRoom() { return false; }
bool PlayerService::sendOnlinePlayerCount(int, int) { return false; }
bool PlayerService::sendOnlinePlayerCount() { return false; }
bool PlayerService::sendLudoFestivalData(bool, const std::string&) { return false; }
bool PlayerService::sendQuestSwitch() { return false; }
void PlayerService::saveFaceBookData(const std::string&) { }
void PlayerService::loginSuccess(const std::string&) { }
std::string PlayerService::getUUID(bool) { return {}; }
void PlayerService::getGoods(const std::string&) { }
void PlayerService::initSwitchData() { }
bool PlayerService::isOpenBySwitch(int) { return false; }
bool PlayerService::isShowAd(const std::string&) { return false; }
RedTipData* PlayerService::getRedTipData() { return {}; }
bool PlayerService::isShowReward() { return false; }
void PlayerService::shareToInviteFriends(int, const std::string&, int, int) { }
void PlayerService::joinGameByUrl(const std::string&) { }
void PlayerService::joinRoom() { }
void PlayerService::shareInGame() { }
void PlayerService::canReconnect() { }
RefPtr<Frame> PlayerService::getMyHeadSpriteFrame() { return {}; }
RefPtr<Frame> PlayerService::getPlayerHead(
    const std::string&, const std::string&, const std::string&, int, int, int)
{
    return {};
}
std::string PlayerService::getHeadName(const std::string&) { return {}; }
