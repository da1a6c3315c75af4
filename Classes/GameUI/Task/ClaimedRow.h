#pragma once

#include "LibZelkor/Engine.h"

#include <functional>

namespace engine {
class TableView;
}

// What one sees of a claim in a list of goals: a tick stamps the row, its coins hop into the bag of the
// dialog that tells of them, and when they are in the purse the row makes room for the next one.
struct ClaimedRow {
    TableView* table;
    std::function<int()> find; // its place in the list, which may change meanwhile
    std::function<void()> rearrange; // gives all rows the order that they have after the claim

    void celebrate(int coins, int frame = 0) const; // 0: no avatar frame

private:
    void makeRoom() const;
};
