/*
 * Turns a stake's level into its neighbour, price, picture and statistics event. Costs come from
 * the Catalogue's rooms, looked up by player count and level; where it has no room, the entry is 0
 * coins and no spending is counted.
 */
#include "Service/Game/Stakes.h"

#include "Constants/Events.h"
#include "Data/RoomNet.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Platform/PlatformService.h"

static constexpr int last = 9;

int stakes::ofRoom(const RoomNet* room, int otherwise)
{
    const int level = room ? room->getRoomIndex() : 0;
    return level >= 1 && level <= last ? level : otherwise;
}

// Adding the last level keeps the dividend from going negative on a step back: 1 with -1 gives 8 %
// 9 + 1 = 9, and 9 with +1 gives 18 % 9 + 1 = 1.
int stakes::next(int level, int change) { return (level - 1 + change + last) % last + 1; }

int stakes::entryCoins(int level)
{
    constexpr int players = 2;
    const RoomInfo* room = Catalogue::getRoomInfo(players, level);
    return room ? room->getCost() : 0;
}

engine::Color3 stakes::priceColor(int coins)
{
    constexpr engine::Color3 white{255, 255, 255}, coral{255, 118, 120};
    return OwnAccount::getUserGold() < coins ? coral : white;
}

std::string stakes::picture(int level)
{
    constexpr int pictureOfTheLast = 4;
    return StringUtil::getGString("CoinsRoomPanel_%d.png", level == last ? pictureOfTheLast : level);
}

void stakes::countSpentCoins(EM_GAME_TYPE type, int playerCount, int level)
{
    const RoomInfo* room = Catalogue::getRoomInfo(playerCount, level);
    if (!room)
        return;
    const bool isForTwo = room->getId() <= last;
    int firstEvent = 0; // four players of Snakes & Ladders have none
    if (isForTwo)
        firstEvent = type == Ludo ? events::ludoStake : events::snakeStake;
    else if (type == Ludo)
        firstEvent = events::ludoStakeOfFour;
    // Ids above 9 count from 1 again, so 12 becomes 3.
    const int number = isForTwo ? room->getId() : room->getId() - last;
    PlatformService::getInstance()->onEventDiamondByCost(firstEvent + number, room->getCost());
}
