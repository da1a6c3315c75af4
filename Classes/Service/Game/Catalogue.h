#pragma once

#include "Data/CountryInfo.h"
#include "Data/RoomInfo.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Data/ShopInfo.h"

#include <string>
#include <vector>

// What there is to buy, to play for and to go on with; none when there is no such row.
class Catalogue {
public:
    static std::vector<ShopInfo*> getAllShopInfo();
    static ShopInfo* getShopInfoById(int id);
    static std::vector<ShopInfo*> getShopGoldInfo(); // the shop's packs of coins
    static std::vector<ShopInfo*> getFarsendShopInfo();
    static ShopInfo* getNoAdInfo();
    static void setShopInfoWithNet(const std::string& details); // "mark|price in millionths;..." row by row

    static RoomInfo* getRoomInfo(int playerCount, int index);
    static std::vector<CountryInfo*> getAllCountryInfo();
    static CountryInfo* getCountryInfoByCountryId(int countryId);

    static std::vector<SaveData*> getAllSaveData();
    static SaveComputer* getSaveCompData(int typeId);
};
