#pragma once

#include <functional>

class LayoutLayer;
class ShopInfo;

inline constexpr float longestPayment = 10; // seconds without a press. The store may answer later, or never

// False without a line, and while the store is at work on what is sold once. The player sees so.
bool canBuy(const ShopInfo& item);

// Lets the player pay for an item of the shop; none: nothing happens. The screen takes no press meanwhile,
// but not for ever. `onPaid` runs if it is still there, but what was paid is delivered in any case.
void buyItem(LayoutLayer* screen, const ShopInfo* item, std::function<void()> onPaid);
