#include "Service/Game/Buddies.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/RankData.h"
#include "Data/Texts.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/RedDots.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/JniService.h"
#include "Service/Platform/PlatformService.h"

#include <set>

namespace {

// What waits for the ids of the Facebook friends: boards of the rankings by number, and the friends' list.
constexpr int friendsList = 0;
std::set<int> awaitsFriendIds;

int friendsInGame = 0;
std::vector<RefPtr<MessageValue>> chatRecords;

// What a change of buddies does at the table and in the open lists, by `EM_BUDDY_WISH`.
struct FriendOperation {
    Message<int> message;
    int payload;
    int mark; // of that player's seat: 0 none, 1 buddy, 2 asked
    int buddiesInGame;
};
constexpr FriendOperation friendOperations[] = {
    {messages::requestSuccessAddFriend, 1, 2, 0}, // asked
    {messages::refreshFriendData, 3, 0, -1}, // deleted
    {messages::refreshFriendData, 0, 1, +1}, // accepted
    {messages::refreshFriendData, 0, 0, 0}, // refused
};

void askForFriends(int boardOrList, const std::vector<std::string>& ids)
{
    if (boardOrList == friendsList)
        FriendRequests::sendGetFriendRankList(FacebookFriendsList, ids);
    else
        FriendRequests::sendFriendRnakList(boardOrList, ids);
}

// The server may know them; else the platform hands over their ids, later.
void findFriends(int boardOrList)
{
    if (OwnAccount::getUserData()->getFbFriends() != 0)
        return askForFriends(boardOrList, {});
    awaitsFriendIds.insert(boardOrList);
    JniService::onFbFriendIds();
}

// 0 none, 1 buddy, 2 asked. False when that player is not at the table.
bool markBuddy(const std::string& id, int mark)
{
    bool isAtTable = false;
    for (const auto& [number, player] : GameService::getInstance()->getPlayerDataList())
        if (player && !id.empty() && player->getId() == id) { // the computer's players have none
            player->setIsFriend(mark);
            isAtTable = true;
        }
    return isAtTable;
}

} // namespace

// --- Rankings and lists

void Buddies::rankToSend(int rankType, int rankMode)
{
    if (rankType == TotalRanks)
        FriendRequests::sendTotalRnakList(rankMode);
    else if (rankType == FriendsRanks)
        findFriends(rankMode);
}

void Buddies::friendToSend(int listType)
{
    if (listType == FacebookFriendsList)
        findFriends(friendsList);
    else if (listType > FacebookFriendsList && listType <= LatelyMetList)
        FriendRequests::sendGetFriendRankList(listType, {});
}

void Buddies::setFBFriendIds(const std::string& ids)
{
    std::vector<std::string> list;
    StringUtil::analysisStringReturnString(list, ids, ',');
    for (const int waiting : std::exchange(awaitsFriendIds, {}))
        askForFriends(waiting, list);
}

// --- Buddies

bool Buddies::hasRoomForBuddy()
{
    const bool hasRoom = RedDots::getCurBuddyCount() < getBuddyCount();
    if (!hasRoom)
        Notices::showCommonDialog(Texts::getNameByNode("canNotAddBuddy"), 2);
    return hasRoom;
}

void Buddies::addOrDelFriend(const std::string& friendId, int operation)
{
    FriendRequests::sendAddOrDelFriend(friendId, operation);
}

void Buddies::addOrDelSuccess(int operation, FriendsNet* buddy)
{
    if (operation < AddBuddy || operation > int(std::size(friendOperations)))
        return;
    const FriendOperation& change = friendOperations[operation - 1];
    if (operation == DeleteBuddy)
        PlatformService::getInstance()->onEventOneByOne(events::buddyDeleted, {"DeleteBuddy", "1"});
    else if (operation != AddBuddy)
        PlatformService::getInstance()->onEventOneByOne(
            events::buddyAnswered, {std::to_string(operation - DeleteBuddy), "1"});
    friendsInGame += change.buddiesInGame;
    if (buddy)
        markBuddy(buddy->getId(), change.mark); // first: observers read the new marks
    if (operation == DeleteBuddy)
        post(messages::requestSuccessAddFriend, 3);
    post(change.message, change.payload);
}

// One notice at a time: who comes meanwhile stands in the list.
void Buddies::beAddFriend(FriendsNet* player)
{
    if (!screens::buddyRequest.shown() && !screens::buddyChallenge.shown())
        screens::buddyRequest(player);
}

void Buddies::friendAccept(FriendsNet* buddy)
{
    if (!buddy || !currentGame.isGaming)
        return;
    if (markBuddy(buddy->getId(), buddy->getIsFriend()) && buddy->getIsFriend()) {
        ++friendsInGame;
        post(messages::requestSuccessAddFriend, 2);
    }
}

void Buddies::friendDelMe(FriendsNet* buddy)
{
    --friendsInGame;
    if (buddy)
        markBuddy(buddy->getId(), 0);
}

// --- At the table

void Buddies::cleaerChatRecord()
{
    chatRecords.clear();
    friendsInGame = 0;
    for (const auto& [number, player] : GameService::getInstance()->getPlayerDataList())
        if (player)
            friendsInGame += (player->getIsFriend() != 0) + (player->getIsFbFriend() != 0);
}

void Buddies::addChatRecord(MessageValue* message)
{
    if (message)
        chatRecords.emplace_back(message);
}

const std::vector<RefPtr<MessageValue>>& Buddies::getGameMessage() { return chatRecords; }
int Buddies::getHaveFriendInGame() { return friendsInGame; }
void Buddies::setHaveFriendInGame(int count) { friendsInGame = count; }
