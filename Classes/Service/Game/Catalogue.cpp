/*
 * Looks up rows of the shop, room and country tables, and picks the saved games that can be gone
 * on with. The lookups hand out pointers to the rows themselves, so what setShopInfoWithNet writes
 * into them is what later callers read. Saved games pass through isPlayable first, and those
 * against the computer through isWon as well.
 */
#include "Service/Game/Catalogue.h"

#include "Data/TableLookup.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/SavedGame.h"

#include <algorithm>

std::vector<ShopInfo*> Catalogue::getAllShopInfo() { return tableRows<ShopInfo>(); }
ShopInfo* Catalogue::getShopInfoById(int id) { return findRowById<ShopInfo>(id); }

std::vector<ShopInfo*> Catalogue::getShopGoldInfo()
{
    // This is a list of pointers of its own: erasing from it shortens the answer, not the table.
    auto items = getAllShopInfo();
    std::erase_if(items, [](const ShopInfo* item) { return item->getType() != 1 || item->getId() > 99; });
    return items;
}

std::vector<ShopInfo*> Catalogue::getFarsendShopInfo()
{
    // Only the id decides here, not the type. Id 100 is in neither this list nor the one of
    // getShopGoldInfo.
    auto items = getAllShopInfo();
    std::erase_if(items, [](const ShopInfo* item) { return item->getId() <= 100; });
    return items;
}

ShopInfo* Catalogue::getNoAdInfo()
{
    return findRow<ShopInfo>([](const ShopInfo& item) { return item.getType() == 2; });
}

void Catalogue::setShopInfoWithNet(const std::string& details)
{
    std::vector<std::string> entries;
    StringUtil::analysisStringReturnString(entries, details, ';');
    auto items = getAllShopInfo();
    // Entries and rows are paired by position, not by id, so the server's order must be that of
    // the table. What is left over on either side is ignored.
    for (std::size_t i = 0; i < std::min(entries.size(), items.size()); ++i) {
        std::vector<std::string> fields;
        StringUtil::analysisStringReturnString(fields, entries[i], '|');
        if (fields.size() < 2)
            continue;
        // An entry with fewer than two fields has left its row as it was, and the next entry still
        // goes to the next row.
        items[i]->setMark(fields[0]);
        // "2990000" becomes 2.99; text that is no number becomes 0.
        items[i]->setPrice(float(std::strtod(fields[1].c_str(), nullptr) / 1'000'000));
    }
}

RoomInfo* Catalogue::getRoomInfo(int playerCount, int index)
{
    return findRow<RoomInfo>([&](const RoomInfo& room) {
        return room.getPlayerCount() == playerCount && room.getIndex() == index;
    });
}

std::vector<CountryInfo*> Catalogue::getAllCountryInfo() { return tableRows<CountryInfo>(); }

CountryInfo* Catalogue::getCountryInfoByCountryId(int countryId)
{
    return findRow<CountryInfo>(
        [countryId](const CountryInfo& country) { return country.getCountryId() == countryId; });
}

// What damaged or foreign files hold may fit no board. It stays in the file, but nobody is asked to play it.
template <class Save> static bool isPlayable(Save& save, int seats)
{
    constexpr int colors = 6;
    const auto isIn = [](int value, int first, int last) { return value >= first && value <= last; };
    // Both ends count: with 4 seats a rank may be 0 to 4, with 0 for a player without a rank yet.
    // A save without any players passes.
    return std::ranges::all_of(save.getPlayerList(), [&](const auto& seat) {
        return isIn(seat->getId(), 0, seats) && isIn(seat->getPlayerColorIndex(), 0, colors - 1)
            && isIn(seat->getRank(), 0, seats);
    });
}

std::vector<SaveData*> Catalogue::getAllSaveData()
{
    constexpr int seats = 6;
    std::vector<SaveData*> playable;
    for (SaveData* save : FileDataManager::getInstance()->getDataList<SaveData>())
        if (isPlayable(*save, seats))
            playable.push_back(save);
    return playable;
}

// Older versions stored what the user had won while the others played on: its end would be a defeat.
static bool isWon(SaveComputer& save)
{
    constexpr int user = 1;
    const SavePlayerData* seat = save.getPlayerData(user);
    // In teams the user's own rank does not settle the game, so such a save stays.
    return seat && seat->getRank() > 0 && save.getTeam() != SavedGame::inTeams;
}

SaveComputer* Catalogue::getSaveCompData(int typeId)
{
    constexpr int seats = 4;
    // A later match in the list replaces an earlier one; null remains when none fits.
    SaveComputer* last = nullptr;
    for (SaveComputer* save : FileDataManager::getInstance()->getDataList<SaveComputer>())
        if (save->getTypeId() == typeId && isPlayable(*save, seats) && !isWon(*save))
            last = save;
    return last;
}
