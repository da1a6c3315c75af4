#include "Data/ArrayBaseNet.h"
#include "Data/ChatMessageValue.h"
#include "Data/GiftValue.h"
#include "Data/LudoFestivalNet.h"
#include "Data/MessageValue.h"
#include "Data/NetData.h"
#include "Data/PlayerCountValue.h"
#include "Data/RedTipData.h"
#include "Data/StuffData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/CommandReplies.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "stage/Notifications.h"

namespace commandreplies {

namespace {

UiService& ui() { return *UiService::getInstance(); }

void giftFlies(const Reply& reply)
{
    constexpr int event = 11111, cost = 10;
    if (!FileDataManager::getInstance()->getIntegerForKey("IsChat_status", 1))
        return;
    post("get_gift", reply.record<GiftValue>());
    PlatformService::getInstance()->onEventDiamondByCost(event, cost);
}

void lineSaid(const Reply& reply)
{
    auto* message = reply.record<MessageValue>();
    if (!GameHelper::getInstance()->getIsBanned(message->getFromPlayerNum()))
        return;
    ui().addChatRecord(message);
    post("show_chat", message);
}

} // namespace

const Table& others()
{
    constexpr int tooFewCoins = 2, drawing = 2;
    constexpr const char* none = nullptr;
    static const Table table{
        {3000, success, GiftValue::CLAZZ, giftFlies},
        {3000, tooFewCoins, none, [](const Reply&) { ui().showCommonDialog(ui().getNameByNode("key3"), 1); }},
        {3001, anyStatus, MessageValue::CLAZZ, lineSaid},
        {3003, anyStatus, NetIntValue::CLAZZ, tellNumber("get_player_count")},
        {3004, anyStatus, PlayerCountValue::CLAZZ, tellRecord("get_player_count_ui")},
        {3005, success, none, tellRecord("chatData")}, // its record depends on the request
        {3006, success, RedTipData::CLAZZ,
            [](const Reply& reply) {
                PlayerService::getInstance()->setNewRedTipData(reply.record<RedTipData>());
            }},
        {4001, anyStatus, StuffData::CLAZZ, tellRecord("mystuff_update")},
        {4002, anyStatus, none, tellStatus("mystuff_submit_success")},
        {4006, success, LudoFestivalNet::CLAZZ, tellRecord("init_ludo_festival_data")},
        {4006, drawing, LudoFestivalNet::CLAZZ, tellRecord("opening_prize")},
        {4006, anyStatus, none, [](const Reply&) { ui().showLoading(false, "", FestivalLoading); }},
        {8000, anyStatus, ArrayBaseNet<NetData>::CLAZZ,
            [](const Reply& reply) {
                PlayerService::getInstance()->updataSwitchData(reply.record<ArrayBaseNet<NetData>>());
            }},
    };
    return table;
}

} // namespace commandreplies
