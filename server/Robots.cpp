/*
 * Makes robots with invented accounts and lends them to rooms. The constructor adds the first
 * sixty; seat marks a free one as taken and makes another when it finds none. Whoever takes a
 * robot has to clear isSeated when done, as the destructor of Room does. The own generator shapes
 * the accounts, while the caller's generator chooses among equals.
 */
#include "Robots.h"

#include <algorithm>
#include <iterator>

static constexpr int atFirst = 60;
static constexpr const char* names[] = {"Asha", "Ben", "Chitra", "Dewi", "Emil", "Farah", "Gopal", "Hana",
    "Ishaan", "Jaya", "Kiran", "Lina", "Mani", "Nila", "Omar", "Priya", "Ravi", "Sari", "Tara", "Umar",
    "Vani", "Yusuf", "Adi", "Bina", "Citra", "Dev", "Esha", "Fajar", "Gita", "Hari", "Indah", "Joko", "Kavya",
    "Leela", "Meera", "Nadia", "Ojas", "Putri", "Rani", "Sunil", "Tika", "Uma", "Vikram", "Wayan", "Yash",
    "Zara", "Anil", "Budi", "Chandni", "Dinesh", "Eka", "Firoz", "Gauri", "Hema", "Imran", "Jyoti", "Kumar",
    "Lakshmi", "Mohan", "Nisha"};

Robots::Robots(const Tables& tables)
    : tables(tables)
{
    for (int i = 0; i < atFirst; ++i)
        add();
}

Robots::Robot& Robots::add()
{
    const auto pick = [this](int least, int most) {
        return std::uniform_int_distribution<int>(least, most)(luck);
    };
    const int number = int(robots.size());
    // The list never moves its elements, which is needed here: player.account points into the same
    // robot, and rooms keep pointers to robots.
    Robot& robot = robots.emplace_back();
    Account& account = robot.account;
    account.id = "robot" + std::to_string(number + 1);
    // There are sixty names, so robot61 is called like robot1; only the id is unique.
    account.playerName = names[number % std::size(names)];
    account.head = "AvatarHead_" + std::to_string(pick(1, 45)) + ".png";
    account.nationId = tables.countries[pick(0, tables.countries.size() - 1)];
    // Five in a row share a level: numbers 0 to 4 get level 1, 55 to 59 get level 12, and number
    // 60 starts at 1 again.
    account.level = 1 + number % atFirst / 5; // from beginners to masters
    account.gold = pick(200, 900) * account.level * account.level;
    for (int game = pick(1, 6) * account.level; game > 0; --game) {
        const Statistics::Game played{
            pick(1, 3) == 1 ? GameType::Snakes : GameType::Ludo, pick(1, 2) == 1, pick(2, 4)};
        // Better robots win more often: 5 of 20 games at level 1, 11 of 20 at level 12.
        const bool won = pick(1, 20) <= 5 + account.level / 2;
        if (pick(1, 2) == 1) {
            account.statistics.countComputer(played, won);
        } else {
            account.statistics.countOnline(played, won);
            account.countMatch(played.type, won);
        }
    }
    robot.player.account = &account;
    robot.player.robot = true;
    return robot;
}

// Collects all free robots with the smallest gap to the level and draws one of them, so that the
// same robot does not come each time.
Robots::Robot& Robots::seat(int level, std::mt19937& luck)
{
    std::vector<Robot*> nearest;
    int gap = Account::highestLevel;
    for (Robot& robot : robots) {
        const int itsGap = std::abs(robot.account.level - level);
        if (robot.isSeated || itsGap > gap)
            continue;
        // The exchange stores the new gap and returns the old one. With gaps 3, 1, 1 the second
        // robot throws out the first, and the third joins the second.
        if (std::exchange(gap, itsGap) > itsGap)
            nearest.clear();
        nearest.push_back(&robot);
    }
    // A robot added here gets its level from its number, so it may be far from the level asked
    // for.
    Robot& robot = nearest.empty()
        ? add()
        : *nearest[std::uniform_int_distribution<std::size_t>(0, nearest.size() - 1)(luck)];
    robot.isSeated = true;
    return robot;
}

const Account* Robots::find(const std::string& id) const
{
    const auto robot =
        std::ranges::find_if(robots, [&](const Robot& candidate) { return candidate.account.id == id; });
    return robot == robots.end() ? nullptr : &robot->account;
}
