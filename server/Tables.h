#pragma once

#include "Reward.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <vector>

// A stake level of the online games: what a seat costs and what there is to win.
struct Stake {
    int id = 0, playerCount = 2, index = 1;
    int64_t cost = 0, add = 0;
};

// A task, a stage of an achievement, a chest, or a reward of Christmas: what it takes, and what it brings.
struct Goal {
    int id = 0, type = 0, target = 0;
    int reward = 0; // coins; at Christmas also gingerbread, or the number of a frame
    int extra = 0; // a task's points, an achievement's frame
};

// Where snakes and ladders take a pawn, by the square on which it stops.
using SnakeMap = std::map<int, int>;

// Something that the shop sells.
struct ShopItem {
    int id = 0, product = 0; // the latter is the store's number for it
    bool endsAds = false;
    Reward reward;
};

// Those of the game's tables that the server needs as well, and what it needs of the settings.
struct Tables {
    explicit Tables(const std::filesystem::path& folder);

    const Stake* stake(int id) const;
    const ShopItem* item(int ShopItem::*key, int number) const;
    bool isPictureAddress(const std::string& url) const; // at a host from which the game loads pictures

    std::vector<Stake> stakes;
    std::map<int, SnakeMap> snakeMaps; // from 1
    std::vector<Goal> tasks, achievements, chests, christmas;
    std::vector<int> countries = {0};
    std::map<int, int> framePrices; // of those for sale
    std::vector<ShopItem> shop;
    std::vector<int> wheel; // coins of its fields
    std::vector<int> videos; // coins of the day's videos, one after the other
    std::vector<std::string> pictureHosts;
};
