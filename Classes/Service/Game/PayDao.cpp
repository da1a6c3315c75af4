#include "Service/Game/PayDao.h"

#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/StringUtil.h"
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

// --- Reports

namespace {

using Reports = std::vector<std::pair<int, int>>; // items and order numbers, the oldest first

// "3:1042,1:1043"
Reports waitingReports()
{
    std::vector<std::string> texts;
    StringUtil::analysisStringReturnString(texts, settings::text(queueKey), ',');
    Reports reports;
    for (const std::string& text : texts) {
        std::vector<int> numbers;
        StringUtil::analysisStringReturnInt(numbers, text, ':');
        numbers.resize(2);
        reports.emplace_back(numbers[0], numbers[1]);
    }
    return reports;
}

void keep(const Reports& reports)
{
    std::string text;
    for (const auto& [item, order] : reports)
        text += (text.empty() ? "" : ",") + std::to_string(item) + ":" + std::to_string(order);
    settings::save(queueKey, text);
}

} // namespace

bool PayDao::reorder(int shopId, int order)
{
    Reports reports = waitingReports();
    const std::pair report{shopId, order};
    if (order && std::ranges::find(reports, report) != reports.end())
        return false;
    reports.push_back(report);
    keep(reports);
    reorderTimerStart();
    if (m_enableReorder && CommandHandler::isOnline())
        AccountRequests::sendShopBuy(shopId, order);
    return true;
}

void PayDao::closeBuyOrder(int shopId, int order)
{
    Reports reports = waitingReports();
    const auto answered = std::ranges::find(reports, std::pair{shopId, order});
    if (answered == reports.end())
        return;
    reports.erase(answered);
    keep(reports);
}

bool PayDao::isReported(int shopId) const
{
    return std::ranges::any_of(waitingReports(), [&](const auto& report) { return report.first == shopId; });
}

void PayDao::sendBuyOrders()
{
    if (!m_enableReorder || !CommandHandler::isOnline())
        return;
    for (const auto& [item, order] : waitingReports()) {
        AccountRequests::sendShopBuy(item, order);
        reorderTimerStart(); // the answer may be lost
    }
}

void PayDao::reorderTimerStart()
{
    if (!timers::isPending(this, timerKey))
        timers::every(this, timerKey, 10, [this](float) {
            sendBuyOrders();
            if (waitingReports().empty())
                reorderTimerStop();
        });
}

void PayDao::reorderTimerStop() { timers::cancel(this, timerKey); }
