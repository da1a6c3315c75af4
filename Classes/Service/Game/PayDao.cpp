#include "Service/Game/PayDao.h"

#include "Data/Messages.h"
#include "Data/ShopInfo.h"
#include "Data/TableLookup.h"
#include "Service/Game/AccountRequests.h"
#include "stage/Timers.h"

#include <algorithm>

static constexpr const char* queueKey = "reorder_string"; // numbers with commas, the oldest first
static constexpr const char* timerKey = "checkBuyOrder";

PayDao* PayDao::getInstance()
{
    static RefPtr<PayDao> dao = makeRef<PayDao>();
    return dao;
}

std::vector<FarsendShop*> PayDao::getAllShopData()
{
    auto orders = FileDataManager::getInstance()->getDataList<FarsendShop>();
    return {orders.begin(), orders.end()};
}

FarsendShop* PayDao::getShopById(int shopId)
{
    FarsendShop* last = nullptr;
    for (FarsendShop* order : getAllShopData())
        if (order->getShopId() == shopId)
            last = order;
    return last;
}

void PayDao::addOrderId(FarsendShop* order)
{
    if (order)
        FileDataManager::getInstance()->insertData(FarsendShop::CLAZZ, order, MyDataType::List, true);
}

void PayDao::delOrderId(FarsendShop* order)
{
    if (order)
        FileDataManager::getInstance()->deleteData(FarsendShop::CLAZZ, order, true);
}

bool PayDao::needSendShopOrder()
{
    return std::ranges::any_of(
        getAllShopData(), [](const FarsendShop* order) { return !order->isGift() || !order->getRecived(); });
}

// Several orders of one item may wait, so its number only serves when the server names no order.
FarsendShop* PayDao::findOrder(const FarsendShop& answered)
{
    if (answered.getOrderId().empty())
        return getShopById(answered.getShopId());
    auto orders = getAllShopData();
    auto found = std::ranges::find_if(
        orders, [&](const FarsendShop* order) { return order->getOrderId() == answered.getOrderId(); });
    return found == orders.end() ? nullptr : *found;
}

void PayDao::updateShopData(const RecordList<FarsendShop>& answered)
{
    if (answered.empty())
        return;
    for (const auto& answer : answered) {
        FarsendShop* order = findOrder(*answer);
        if (!order)
            continue;
        order->setRecived(answer->getRecived());
        if (order->isGift()) // stays as the proof of purchase
            FileDataManager::getInstance()->saveDataToFile(FarsendShop::CLAZZ);
        else if (answer->getRecived())
            delOrderId(order);
    }
    post(messages::shareShopUpdatecell);
}

bool PayDao::reorder(const std::string& shopId)
{
    if (!m_enableReorder) {
        saveBuyOrder(shopId);
        return false;
    }
    if (auto* item = findRowById<ShopInfo>(std::atoi(shopId.c_str())))
        AccountRequests::sendShopBuy(item->getId());
    return true;
}

void PayDao::saveBuyOrder(const std::string& shopId)
{
    auto* settings = FileDataManager::getInstance();
    std::string queue = settings->getStringForKey(queueKey, "");
    queue += queue.empty() ? shopId : "," + shopId;
    if (!queue.empty())
        settings->setStringForKey(queueKey, queue, true);
    reorderTimerStart();
}

void PayDao::reorderTimerStart()
{
    if (!timers::isPending(this, timerKey))
        timers::every(this, timerKey, 10, [this](float) { checkBuyOrder(); });
}

void PayDao::reorderTimerStop() { timers::cancel(this, timerKey); }

void PayDao::checkBuyOrder()
{
    if (!m_enableReorder)
        return;
    auto* settings = FileDataManager::getInstance();
    std::string queue = settings->getStringForKey(queueKey, "");
    if (!queue.empty()) {
        const auto comma = queue.find(',');
        reorder(queue.substr(0, comma));
        queue = comma == queue.npos ? "" : queue.substr(comma + 1);
        settings->setStringForKey(queueKey, queue, true);
    }
    if (queue.empty())
        reorderTimerStop();
}
