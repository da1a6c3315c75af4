#pragma once

#include "Data/TableRow.h"

// Something for sale. The store replaces mark and price at run time.
class ShopInfo : public ModelBase {
    RECORD(ShopInfo)
    FIELD(int, Id, "id") // up to 99 the shop, above 100 the store of the Farsend channel
    FIELD(int, Type, "type") // 1 coins, 2 no more advertisements, 3 a gift, sold once
    FIELD(float, Price, "price")
    FIELD(int, Gold, "gold") // coins it brings
    FIELD(int, PayId, "payId") // the product's number for the payment
    FIELD(std::string, Mark, "mark") // the currency beside the price
    FIELD(std::string, TrimId, "trimId") // the avatar frame it brings, or ""
    COLUMNS("id", "type", "price", "gold", "payId", "mark")

public:
    bool isSoldOnce() const { return m_Type != 1; }
};
