#pragma once

#include "Data/FarsendShop.h"
#include "LibZelkor/ModelBase/BaseDao.h"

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

    // --- Reports of purchases. While they are off they wait in a queue, which a timer works off one by one.
    bool reorder(const std::string& shopId); // false when it was queued
    void saveBuyOrder(const std::string& shopId);
    void reorderTimerStart();
    void reorderTimerStop();
    int getEnableReorder() const { return m_enableReorder; }
    void setEnableReorder(int enable) { m_enableReorder = enable; }

private:
    void checkBuyOrder();
    FarsendShop* findOrder(const FarsendShop& answered);

    int m_enableReorder = 1;
};
