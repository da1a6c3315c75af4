#pragma once

#include "Data/FarsendShop.h"
#include "LibZelkor/ModelBase/BaseDao.h"
#include "Service/Game/WaitingReports.h"

// Purchases that the server does not know yet.
class PayDao : public BaseDao {
public:
    static PayDao* getInstance();

    // --- Orders of the Farsend channel's store
    std::vector<FarsendShop*> getAllShopData();
    FarsendShop* getShopById(int shopId); // the last order of that item, or none
    void addOrderId(FarsendShop* order);
    void delOrderId(FarsendShop* order);
    bool needSendShopOrder(); // some order waits for the server
    void updateShopData(const RecordList<FarsendShop>& answered);

    // --- Reports of purchases in the shop, by item and the store's order number. Each waits in the settings
    // until the server has booked it, however often the line is lost or the program ends.
    bool reorder(int shopId, int order); // false: this order is reported already
    void closeBuyOrder(int shopId, int order); // booked
    void postponeBuyOrder(int shopId, int order); // refused: until the next login
    bool isReported(int shopId) const; // and not booked yet
    void sendBuyOrders(); // all that wait, with a login
    void reorderTimerStart();
    void reorderTimerStop();
    int getEnableReorder() const { return m_enableReorder; }
    void setEnableReorder(int enable) { m_enableReorder = enable; }

private:
    FarsendShop* findOrder(const FarsendShop& answered);
    bool sendUnanswered(); // false: there is none

    waitingreports::Reports m_refused; // since the login
    int m_enableReorder = 1; // 0: reports are kept, but do not leave
};
