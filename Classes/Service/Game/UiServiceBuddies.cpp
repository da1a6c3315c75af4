/*
 * Carries buddy matters between the screens, the server and the seats at the table: rankings,
 * requests, challenges, chat records and red dots. Some steps finish later through a member set
 * beforehand: m_friendIdsFor tells setFBFriendIds which list was wanted, and m_inviteNet holds the
 * room to join once the server has been switched. Buddy changes mark the seats through markBuddy
 * before the messages go out.
 */
#include "Data/Messages.h"
#include "Data/RedTipData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

namespace {

constexpr const char* seenBuddies = "buddyCount";

// What a change of buddies does at the table and in the open lists.
struct FriendOperation {
    // Posted with the payload as its value, after the seat has been marked.
    Message<int> message;
    int payload;
    int mark; // of that player's seat: 0 none, 1 buddy, 2 asked
    // Added to m_haveFriendInGame.
    int buddiesInGame;
};
// The operation number minus 1 is the index, so the order of the rows is fixed: 1 asked, 2
// deleted, 3 accepted, 4 refused.
constexpr FriendOperation friendOperations[] = {
    {messages::requestSuccessAddFriend, 1, 2, 0}, // asked
    {messages::refreshFriendData, 3, 0, -1}, // deleted
    {messages::refreshFriendData, 0, 1, +1}, // accepted
    {messages::refreshFriendData, 0, 0, 0}, // refused
};

// Facebook friends are asked for with their ids, which the platform hands over later when the server lacks
// them.
bool mustAskPlatform() { return UserDao::getInstance()->getUserData()->getFbFriends() == 0; }

} // namespace

// --- Rankings and lists

void UiService::rankToSend(int rankType, int rankMode)
{
    // Purpose and mode are noted before anything is sent: when the ids have to come from the
    // platform, setFBFriendIds has nothing else to tell it which request they belong to.
    m_friendIdsFor = FriendIdsFor::Ranking;
    m_rankMode = rankMode;
    if (rankType == 1)
        PlayerService::getInstance()->sendTotalRnakList(rankMode);
    else if (rankType == 2 && mustAskPlatform())
        PlatformService::getInstance()->onFbFriendIds();
    else if (rankType == 2)
        PlayerService::getInstance()->sendFriendRnakList(rankMode, {});
}

// Types 1 to 4 are sent, others are ignored. Type 1 takes the way through the platform when the
// server has no Facebook friends for the player.
void UiService::friendToSend(int listType)
{
    constexpr int facebook = 1;
    m_friendIdsFor = FriendIdsFor::Buddies;
    if (listType == facebook && mustAskPlatform())
        PlatformService::getInstance()->onFbFriendIds();
    else if (listType >= facebook && listType <= 4)
        PlayerService::getInstance()->sendGetFriendRankList(listType, {});
}

// The second half of rankToSend and friendToSend. The latest of those calls decides where the ids
// go, and a ranking uses the mode noted then.
void UiService::setFBFriendIds(const std::string& ids)
{
    std::vector<std::string> list;
    StringUtil::analysisStringReturnString(list, ids, ',');
    if (m_friendIdsFor == FriendIdsFor::Ranking)
        PlayerService::getInstance()->sendFriendRnakList(m_rankMode, list);
    else if (m_friendIdsFor == FriendIdsFor::Buddies)
        PlayerService::getInstance()->sendGetFriendRankList(1, list);
}

// --- Buddies

void UiService::inviteFriend(int gameType, const std::string& faceBookId, const std::string& id)
{
    PlayerService::getInstance()->sendInviteFriend(gameType, faceBookId, id);
}

void UiService::addOrDelFriend(const std::string& friendId, int operation)
{
    PlayerService::getInstance()->sendAddOrDelFriend(friendId, operation);
}

void UiService::addOrDelSuccess(int operation, FriendsNet* buddy)
{
    // Keeps the index inside the table: 0 or 5 ends here without any effect.
    if (operation < 1 || operation > int(std::size(friendOperations)))
        return;
    const FriendOperation& change = friendOperations[operation - 1];
    if (operation == 2)
        PlatformService::getInstance()->onEventOneByOne(6501, {"DeleteBuddy", "1"});
    else if (operation > 2)
        PlatformService::getInstance()->onEventOneByOne(6500, {std::to_string(operation - 2), "1"});
    m_haveFriendInGame += change.buddiesInGame;
    if (buddy)
        markBuddy(buddy->getId(), change.mark); // first: observers read the new marks
    // A deletion sends two messages, this one and the refreshFriendData of its row, both with 3.
    if (operation == 2)
        post(messages::requestSuccessAddFriend, 3);
    post(change.message, change.payload);
}

void UiService::beAddFriend(FriendsNet* player) { screens::buddyRequest(player); }

// Matters during a running game alone. The seat takes over the flag even when it is 0, but the
// count and the message need both a seat at this table and a flag that is set.
void UiService::friendAccept(FriendsNet* buddy)
{
    if (!buddy || !GameService::getInstance()->getIsGaming())
        return;
    if (markBuddy(buddy->getId(), buddy->getIsFriend()) && buddy->getIsFriend()) {
        ++m_haveFriendInGame;
        post(messages::requestSuccessAddFriend, 2);
    }
}

void UiService::friendDelMe(FriendsNet* buddy)
{
    --m_haveFriendInGame;
    if (buddy)
        markBuddy(buddy->getId(), 0);
}

// Answers whether the player sits at the table, which friendAccept needs before it counts him.
// Empty seats are skipped.
bool UiService::markBuddy(const std::string& id, int mark)
{
    bool isAtTable = false;
    for (const auto& [number, player] : GameService::getInstance()->getPlayerDataList())
        if (player && !id.empty() && player->getId() == id) { // the computer's players have none
            player->setIsFriend(mark);
            isAtTable = true;
        }
    return isAtTable;
}

// --- Challenges

void UiService::beInvited(InviteNet* invitation)
{
    // Kept even when no dialog opens, during a game or while another challenge is showing.
    m_inviteNet = invitation;
    if (!screens::buddyChallenge.shown() && !GameService::getInstance()->getIsGaming())
        screens::buddyChallenge(invitation);
}

// Joining takes two steps: the server is switched first, and changeUrlSuccess then calls
// enterInvitedRoom for the reason AcceptInvitation. The invitation is stored for that second step
// and must not be null.
void UiService::acceptInvitation(InviteNet* invitation)
{
    m_inviteNet = invitation;
    showLoading(true); // first: the switch may be over at once
    CommandHandler::getInstance()->changeUrlSoon(invitation->getRoomCode(), FriendsServer, AcceptInvitation);
}

void UiService::enterInvitedRoom()
{
    if (m_inviteNet)
        PlayerService::getInstance()->joinFriends(m_inviteNet->getGameType(), m_inviteNet->getRoomCode());
}

void UiService::removeInvitedDialog()
{
    if (auto* notice = screens::buddyChallenge.shown())
        notice->removeMyFromParent(true);
}

void UiService::changeUrlSuccess()
{
    auto* connection = CommandHandler::getInstance();
    const EM_CHANGE_TYPE reason = connection->takeChangeType();
    if (reason != SharedRoom)
        showLoading(false);
    if (connection->urlType() != FriendsServer)
        return;
    switch (reason) {
    case EnterRoom:
        return post(messages::changeRulEnterroom);
    case AcceptInvitation:
        return enterInvitedRoom();
    case NothingFurther:
        return;
    case RoomFromList:
        return post(messages::changeUrlSuccessBuddy);
    case Rejoin:
        PlayerService::getInstance()->sendReConnection(2);
        return;
    case SharedRoom:
        return post(messages::changeUrlSuccessShareRoom);
    }
}

void UiService::toAutoGame(bool on) { PlayerService::getInstance()->sendAutoGame(on); }

// --- The chat at the table, and red dots

void UiService::cleaerChatRecord()
{
    m_chatRecords.clear();
    // Counted afresh from the seats; addOrDelSuccess, friendAccept and friendDelMe adjust the
    // number from here on.
    m_haveFriendInGame = 0;
    for (const auto& [number, player] : GameService::getInstance()->getPlayerDataList())
        if (player)
            m_haveFriendInGame += (player->getIsFriend() != 0) + (player->getIsFbFriend() != 0);
}

void UiService::addChatRecord(MessageValue* message)
{
    if (message)
        m_chatRecords.emplace_back(message);
}

// Also refreshes m_curBuddyCount and m_requestCount from the red dot data; without that data both
// keep their old values and the answer is no.
bool UiService::haveNewFriends()
{
    auto* dots = PlayerService::getInstance()->getRedTipData();
    if (!dots)
        return false;
    m_curBuddyCount = dots->getBuddyCount();
    m_requestCount = dots->getBuddyRequestCount();
    auto* store = FileDataManager::getInstance();
    const int seen = store->getIntegerForKey(seenBuddies, 0);
    if (m_curBuddyCount < seen) // somebody has gone: the next one is new again
        store->setIntegerForKey(seenBuddies, m_curBuddyCount, true);
    // Compares with the number read before it was lowered. With 5 seen and 4 now, 4 is stored and
    // the answer is no; when a fifth buddy comes, 4 < 5 makes it yes.
    return seen < m_curBuddyCount;
}

// A count of 0 means that the list has been seen: the number haveNewFriends read last is stored,
// so that call has to come first. Other counts update the red dot data.
void UiService::saveBuddyCount(int count)
{
    auto* dots = PlayerService::getInstance()->getRedTipData();
    if (count == 0)
        FileDataManager::getInstance()->setIntegerForKey(seenBuddies, m_curBuddyCount, true);
    else if (dots)
        dots->setBuddyCount(count);
}

void UiService::saveUserRequestNum(int count)
{
    m_requestCount = count;
    if (auto* dots = PlayerService::getInstance()->getRedTipData())
        dots->setBuddyRequestCount(count);
}
