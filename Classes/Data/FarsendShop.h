#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A purchase in the store of the Farsend channel, kept until the server has booked it; a gift for good.
class FarsendShop : public ModelBase {
    RECORD(FarsendShop)
    FIELD(std::string, OrderId, "orderId") // the time in milliseconds at which it began
    FIELD(int, ShopId, "shopId") // what was bought: a row of ShopInfo, and its type
    FIELD(int, ShopType, "shopType")
    FIELD(int, Recived, "recived") // 1 once the server has booked it

public:
    bool isGift() const { return m_ShopType == 3; }
};
