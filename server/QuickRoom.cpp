#include "QuickRoom.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr double longestSearch = 60; // for friends; each device gives up sooner
constexpr const char* robotNames[] = {"Asha", "Ben", "Chitra", "Dewi", "Emil", "Farah", "Gopal", "Hana",
    "Ishaan", "Jaya", "Kiran", "Lina", "Mani", "Nila", "Omar", "Priya", "Ravi", "Sari", "Tara", "Umar",
    "Vani", "Yusuf"};

} // namespace

void QuickRoom::join(Player& player)
{
    Room::join(player);
    if (!isOpen())
        assemble();
    else if (rules.withFriends)
        patience.start(longestSearch, [this] {
            tell(2004);
            close();
        });
    else
        patience.start(world.patience, [this] { fillUp(); });
}

void QuickRoom::fillUp()
{
    if (std::ranges::none_of(seats, &Seat::present))
        return close();
    while (isOpen()) {
        auto& robot = *robots.emplace_back(std::make_unique<Robot>());
        robot.player.account = &robot.account;
        robot.player.robot = true;
        robot.account.playerName = robotNames[world.pick(0, std::size(robotNames) - 1)];
        Account& account = robot.account;
        account.id = "robot" + std::to_string(robots.size());
        account.head = "AvatarHead_" + std::to_string(world.pick(1, 45)) + ".png";
        account.nationId = world.tables.countries[world.pick(0, world.tables.countries.size() - 1)];
        account.level = world.pick(1, 12);
        account.matchFlyWin = world.pick(0, 10 * account.level);
        account.matchFlyLose = world.pick(0, 15 * account.level);
        Room::join(robot.player);
    }
    assemble();
}

// Only now, and once: the search screen counts who comes and takes nobody back.
void QuickRoom::assemble()
{
    std::ranges::shuffle(seats, world.luck);
    for (size_t i = 0; i < seats.size(); ++i)
        seats[i].number = seats.size() == 2 && i == 1 ? 3 : static_cast<int>(i) + 1; // two sit face to face
    start();
    for (const Seat& member : seats)
        introduce(member);
}
