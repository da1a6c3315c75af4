/*
 * Finds where a goal is done and takes the player there. Two tables map what a goal counts to a
 * Place; hasWay asks whether there is one, and goToTaskAndActive checks the connection, chooses
 * the game, reports the page as hidden and opens the screen. A type without an entry yields the
 * default Place, which leads nowhere, so its row offers no way.
 */
#include "Service/Game/TaskService.h"

#include "Constants/ScreenNames.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Main/ShareGame.h"
#include "GameUI/Main/WatchVideo.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/StatisticsService.h"

namespace {

enum class Way { Nowhere, Game, Stakes, Wheel, Video, Share };

// Where a task is done.
struct Place {
    // The defaults carry meaning in the tables below: {Way::Game} alone is a game of Ludo against
    // the computer for two.
    Way way = Way::Nowhere;
    EM_GAME_TYPE game = Ludo;
    EM_GAME_MODE mode = AgainstComputer;
    int players = 2;

    bool isGame() const { return way == Way::Game || way == Way::Stakes; }
    // Mode counts for games alone, since the other ways keep the default one. The wheel and videos
    // need the connection whatever the mode; sharing is not held back here.
    bool isOnline() const
    {
        return way == Way::Wheel || way == Way::Video
            || (isGame() && (mode == OnlineMatch || mode == FriendsRoom));
    }
};
using Places = std::map<int, Place>;

constexpr Place ludoOnOneDevice{Way::Game, Ludo, PassAndPlay};
constexpr Place ludoWithFriends{Way::Game, Ludo, FriendsRoom};
constexpr Place snakesAgainstComputer{Way::Game, SnakesAndLadders, AgainstComputer};
constexpr Place snakesOnOneDevice{Way::Game, SnakesAndLadders, PassAndPlay};
constexpr Place snakesWithFriends{Way::Game, SnakesAndLadders, FriendsRoom};

const Places taskPlaces{
    {ComputerFor2Task, {Way::Game}},
    {ComputerFor4Task, {Way::Game, Ludo, AgainstComputer, 4}},
    {PassAndPlayTask, ludoOnOneDevice},
    {MatchFor2Task, {Way::Game, Ludo, OnlineMatch}},
    {MatchFor4Task, {Way::Game, Ludo, OnlineMatch, 4}},
    {FriendsTask, ludoWithFriends},
    {SnakesComputerTask, snakesAgainstComputer},
    {SnakesPassAndPlayTask, snakesOnOneDevice},
    {SnakesMatchTask, {Way::Stakes, SnakesAndLadders, OnlineMatch}},
    {SnakesFriendsTask, snakesWithFriends},
    {WheelTask, {Way::Wheel}},
    {VideoTask, {Way::Video}},
    {ShareTask, {Way::Share}},
};

// Here the keys are a base plus an offset, so the order of these entries follows the numbering of
// the achievements. Both tables must be extended separately: the online match of snakes goes by
// the stakes for a task, but straight to the game setup for an achievement.
const Places achievementPlaces{
    {LudoAchievement, {Way::Game}},
    {LudoAchievement + 1, ludoOnOneDevice},
    {LudoAchievement + 2, {Way::Game, Ludo, OnlineMatch}},
    {LudoAchievement + 3, ludoWithFriends},
    {SnakesAchievement, snakesAgainstComputer},
    {SnakesAchievement + 1, snakesOnOneDevice},
    {SnakesAchievement + 2, {Way::Game, SnakesAndLadders, OnlineMatch}},
    {SnakesAchievement + 3, snakesWithFriends},
    {WheelAchievement, {Way::Wheel}},
    {VideoAchievement, {Way::Video}},
    {LudoWonAchievement, {Way::Game}},
    {SnakesWonAchievement, snakesAgainstComputer},
    {GiftAchievement, {Way::Game, Ludo, OnlineMatch}},
    {LevelAchievement, {Way::Game}},
};

Place placeOf(EM_TASK_OR_ACHIEVEMENT list, int type)
{
    const Places& places = list == Achievement ? achievementPlaces : taskPlaces;
    const auto place = places.find(type);
    return place == places.end() ? Place() : place->second;
}

// The order of the cases matters: the two modes with screens of their own are taken out first,
// then snakes against the computer, which starts at once with two players. What remains, such as
// Ludo for four, goes to the general setup with its number of players.
void setUp(const Place& place, EM_CREATE_TYPE from)
{
    const auto name = [](const char* key) { return Texts::getNameByNode(key); };
    if (place.mode == PassAndPlay)
        screens::localSetup(place.game, from);
    else if (place.mode == FriendsRoom)
        screens::friendsRoom(place.game, from);
    else if (place.mode == AgainstComputer && place.game == SnakesAndLadders) // nothing to choose
        post(messages::gameStart, {{0, 1, 2, 3}, {name("YOU"), "", name("COMPUTER"), ""}, 2});
    else
        screens::gameSetup(place.mode, place.game, place.players, from, "", {});
}

void open(const Place& place, EM_CREATE_TYPE from, LayoutLayer* row)
{
    switch (place.way) {
    case Way::Nowhere:
        return;
    case Way::Game:
        return setUp(place, from);
    case Way::Stakes:
        // The screen is told neither game nor mode; goToTaskAndActive has chosen both before it
        // opens.
        screens::stakes(from);
        return;
    case Way::Wheel:
        screens::prizeWheel(from);
        return;
    case Way::Video:
        return watchVideo(row);
    case Way::Share:
        return shareGame(row, "main");
    }
}

} // namespace

bool TaskService::hasWay(EM_TASK_OR_ACHIEVEMENT list, int type)
{
    return placeOf(list, type).way != Way::Nowhere;
}

void TaskService::goToTaskAndActive(EM_TASK_OR_ACHIEVEMENT list, int type, LayoutLayer* row)
{
    static constexpr const char* pages[] = {kTasksDialogName, kAchieveDialogName, "XmasTasksDialog"};
    const Place place = placeOf(list, type);
    // The connection is checked just for places that need it. If it is missing, neither the chosen
    // game nor the screen changes.
    const bool canGo = !place.isOnline() || Notices::checkInternet();
    if (canGo && place.isGame()) {
        GameProperty::choose(place.game, place.mode);
        post(messages::mainlayerGotogameChangeType, {place.game, place.mode});
    }
    // The index relies on the lists being numbered one after another from DailyTask, in the order
    // of the names above.
    StatisticsService::getInstance()->statisticsUI(pages[list - DailyTask], PageType::Hidden);
    if (canGo)
        open(place, EM_CREATE_TYPE(list), row);
}
