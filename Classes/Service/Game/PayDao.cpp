/*
 * Keeps purchases until the server has confirmed them, in two separate ways. Farsend orders are
 * records in the data store, updated or deleted as answers arrive. Shop reports are pairs of item
 * and order number in the settings: reorder saves and sends one, a timer repeats what is
 * unanswered every 10 seconds, and closeBuyOrder removes it. Refused reports are remembered in
 * memory and skipped until the next login.
 */
#include "Service/Game/PayDao.h"

#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/CommandHandler.h"
#include "stage/Timers.h"

#include <algorithm>

static constexpr const char* queueKey = "reorder_string";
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
    // Runs through the whole list without stopping, so among several orders of one item the last
    // one wins.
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
    // A received gift stays in the list as proof and must not count, or orders would be sent for
    // ever. An ordinary order counts as long as it is there, since its receipt deletes it.
    return std::ranges::any_of(
        getAllShopData(), [](const FarsendShop* order) { return !order->isGift() || !order->getRecived(); });
}

// Several orders of one item may wait, so its number only serves when the server names no order.
FarsendShop* PayDao::findOrder(const FarsendShop& answered)
{
    // An answer that does name an order is matched by that alone. An unknown order number gives
    // none, rather than another order of the same item.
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
        // An answer may concern an order that is already deleted; the others are still handled.
        if (!order)
            continue;
        order->setRecived(answer->getRecived());
        if (order->isGift()) // stays as the proof of purchase
            FileDataManager::getInstance()->saveDataToFile(FarsendShop::CLAZZ);
        else if (answer->getRecived())
            delOrderId(order);
    }
    // Posted once after the whole list, even if no order matched.
    post(messages::shareShopUpdatecell);
}

// --- Reports

static waitingreports::Reports waitingReports() { return waitingreports::read(queueKey, 2); }

bool PayDao::reorder(int shopId, int order)
{
    auto reports = waitingReports();
    const waitingreports::Report report{shopId, order};
    // Order 0 stands for no number, so two purchases of one item with 0 are both kept. With a real
    // number, the same pair is refused, and the caller can tell that it must not be paid out
    // twice.
    if (order && std::ranges::find(reports, report) != reports.end())
        return false;
    reports.push_back(report);
    // Saved before sending: if the line or the program fails after this, the report is still there
    // for the timer or the next login.
    waitingreports::save(queueKey, reports);
    reorderTimerStart();
    if (m_enableReorder && CommandHandler::isOnline())
        AccountRequests::sendShopBuy(shopId, order);
    return true;
}

void PayDao::closeBuyOrder(int shopId, int order)
{
    auto reports = waitingReports();
    const auto booked = std::ranges::find(reports, waitingreports::Report{shopId, order});
    if (booked == reports.end())
        return;
    // Erases a single entry. If the pair {7, 0} waits twice, one booking removes one and the other
    // goes on waiting.
    reports.erase(booked);
    waitingreports::save(queueKey, reports);
}

// The report stays in the settings; this list only makes sendUnanswered pass over it.
void PayDao::postponeBuyOrder(int shopId, int order) { m_refused.push_back({shopId, order}); }

bool PayDao::isReported(int shopId) const
{
    return std::ranges::any_of(waitingReports(), [&](const auto& report) { return report[0] == shopId; });
}

void PayDao::sendBuyOrders()
{
    // Must come before sending, so that a login gives refused reports another try.
    m_refused.clear();
    if (sendUnanswered())
        reorderTimerStart(); // the answer may be lost
}

bool PayDao::sendUnanswered()
{
    auto reports = waitingReports();
    // This thins out a local copy, and the saved reports are untouched.
    std::erase_if(
        reports, [&](const auto& report) { return std::ranges::find(m_refused, report) != m_refused.end(); });
    if (m_enableReorder && CommandHandler::isOnline())
        for (const auto& report : reports)
            AccountRequests::sendShopBuy(int(report[0]), int(report[1]));
    // True even if nothing could be sent, offline or with reports switched off, so the timer goes
    // on trying. Once the rest are booked or refused, it is false and the timer stops.
    return !reports.empty();
}

void PayDao::reorderTimerStart()
{
    // A running timer is left alone; starting it anew with each purchase would keep pushing the
    // next repeat back.
    if (!timers::isPending(this, timerKey))
        timers::every(this, timerKey, 10, [this](float) {
            if (!sendUnanswered())
                reorderTimerStop();
        });
}

void PayDao::reorderTimerStop() { timers::cancel(this, timerKey); }
