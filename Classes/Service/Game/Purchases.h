#pragma once

class ShopInfo;

// What the analytics hear of purchases, in the shop and in the Farsend channel's store.
namespace purchases {

void countChosen(const ShopInfo& item); // the payment begins
void countPaid(int shopId);

} // namespace purchases
