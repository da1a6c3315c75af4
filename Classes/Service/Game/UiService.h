#pragma once

#include "Data/FriendsNet.h"
#include "Data/InviteNet.h"
#include "Data/MessageValue.h"
#include "Data/Texts.h"
#include "base/Value.h"
#include "draw/Particles.h"
#include "draw/ProgressNode.h"
#include "stage/Message.h"
#include "stage/Node.h"

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// Waits that cover the screen, each at most once.
enum LoadingTag {
    GeneralLoading = 11011,
    RoomLinkLoading = 11012,
    StatisticsLoading = 11013,
    RejoinLoading = 11014,
    FestivalLoading = 11015,
};

enum class EM_DIALOG_CLOSE_TYPE { Plain = 0, OfferVideo = 1 };

// What screens and services ask for by name: texts, toasts, dialogs, the loading overlay, and the social
// questions between the server and the screens.
class UiService : public Ref, public Texts {
public:
    static UiService* getInstance();
    void initServiceEnd(); // the last step of the start

    // --- Language
    void initLanguage();
    void changeLanguage(int language, bool atStart);

    // --- Toasts
    void showCommonDialog(
        const std::string& text, float seconds, EM_DIALOG_CLOSE_TYPE type = EM_DIALOG_CLOSE_TYPE::Plain);
    void addMassageQueue(const std::string& text, bool showNow);
    bool checkOnline(); // false tells the player in passing
    void showMassageWithQueue(); // the oldest waiting one, on the next frame

    // --- The loading overlay; goes by itself after some seconds
    void showLoading(bool show, const std::string& text = {}, int tag = GeneralLoading);
    // The same from a screen's request until its answer is posted, which the screen hears once.
    template <class Payload, class Screen, class Handler>
    void showLoadingUntil(
        const Message<Payload>& message, Screen* screen, Handler onAnswer, int tag = GeneralLoading)
    {
        loadUntil(message, screen, observer<Payload>(screen, std::move(onAnswer)), tag);
    }

    // --- Dialogs and screens by name; one whose layout is missing is not shown
    void pushPrizeDialog(); // the wheel, when a push message asked for it; looked at once a run
    void setPushData(std::string name) { m_pushData = std::move(name); }
    bool showCheckInDialog();
    void showCheckInDialog2(bool askedFor);
    void showSelectPlayerDialog(int gameMode, int gameType, const std::string& roomCode = {},
        std::function<void()> onBack = {}, int playerCount = 2, int createType = 0);
    void showRank();
    void wakeSuccess(int gold);
    bool showWakeReward();
    void addGoldByType(int type);
    void sendUpdate();
    void showUpdateDialog(const std::string& text);
    void showGameNotice(const std::string& text);
    void showLevelUpDialog(int level, int type);
    void showFeedSuccess();
    void showReminderDialog();
    void showGetCoinDialog(int gold);
    void showChatBuddyDialog(FriendsNet* buddy);
    void showPlayerStatsDialog(FriendsNet* buddy);
    void showLanguageDialog();
    void showExitDialog();
    void showExitConfirmDialog(int type, std::function<void()> onYes, std::function<void()> onNo = {});
    // Once a room has let the player in.
    void showOnlineSearchLayer(int playerCount, int stakeLevel, int gameType, int gameMode, int ownColor = 0);

    // --- Buddies, rankings and invitations
    void rankToSend(int rankType, int rankMode); // 1 all, 2 friends; boards 1 to 5
    void friendToSend(int listType); // 1 Facebook, 2 buddies, 3 requests, 4 met lately
    void setFBFriendIds(const std::string& ids); // separated by commas; completes the waiting request
    void inviteFriend(int gameType, const std::string& faceBookId, const std::string& id);
    void addOrDelFriend(const std::string& friendId, int operation); // 1 add, 2 delete, 3 accept, 4 refuse
    void addOrDelSuccess(int operation, FriendsNet* buddy);
    void beAddFriend(FriendsNet* player);
    void friendAccept(FriendsNet* buddy);
    void friendDelMe(FriendsNet* buddy);
    void beInvited(InviteNet* invitation);
    void acceptInvitation(InviteNet* invitation);
    void removeInvitedDialog();
    void toAutoGame(bool on);

    // --- The chat at the table, and the red dots of buddies
    void cleaerChatRecord(); // a new game begins
    void addChatRecord(MessageValue* message);
    const std::vector<RefPtr<MessageValue>>& getGameMessage() const { return m_chatRecords; }
    bool haveNewFriends();
    void saveBuddyCount(int count); // 0: the player has seen the list
    void saveUserRequestNum(int count);

    // --- Channel of distribution
    std::string getChannelId() const;
    bool checkChannelId(std::string_view id) const;
    int getChannelIdIdx() const;
    bool isOpenShop() const;
    bool isShowRewardVideo() const;
    bool isFarsend() const;
    bool isStartFestival() const;

    // --- Shapes and effects
    static void setNodeToGray(Node* node, bool normal);
    static void runFloatAction(Node* node); // up and down for ever
    static void resetParticles(Particles* particles);
    // A progress bar in the place of a sprite from a layout.
    static RefPtr<ProgressNode> createProgressTimerWithLayoutSprite(
        Sprite* sprite, ProgressNode::Kind kind, Vec2 midpoint, Vec2 barChangeRate, float percentage);

    // --- State that outlives a screen
    int getBuddyCount() const { return 10; } // the most a player may have
    int getCurBuddyCount() const { return m_curBuddyCount; }
    int getRequestCount() const { return m_requestCount; }
    int getHaveFriendInGame() const { return m_haveFriendInGame; }
    void setHaveFriendInGame(int count) { m_haveFriendInGame = count; }
    bool getIsExitGame() const { return m_isExitGame; } // the player has just left a running game
    void setIsExitGame(bool isExit) { m_isExitGame = isExit; }
    bool getIsSpining() const { return m_isSpining; }
    void setIsSpining(bool spining) { m_isSpining = spining; }
    int getPrizeVideoTimes() const { return m_prizeVideoTimes; }
    void setPrizeVideoTimes(int times) { m_prizeVideoTimes = times; }
    bool getIsBeInvited() const { return m_isBeInvited; } // on the way into a buddy's room
    void setIsBeInvited(bool invited) { m_isBeInvited = invited; }
    bool getIsShareInvited() const { return m_isShareInvited; } // on the way into a shared link's room
    void setIsShareInvited(bool invited) { m_isShareInvited = invited; }
    bool getIsClickCheck() const { return m_isClickCheck; } // the player asked for the check-in
    void setIsClickCheck(bool click) { m_isClickCheck = click; }
    int getFbLoginType() const { return m_fbLoginType; } // which screen started the waiting Facebook login
    void setFbLoginType(int type) { m_fbLoginType = type; }
    int getSnakeMapIdx() const { return m_snakeMapIdx; }
    void setSnakeMapIdx(int index) { m_snakeMapIdx = index; }

private:
    UiService();
    void loadUntil(std::string_view message, Node* screen, Observer onAnswer, int tag);
    void offerVideoCoins(); // when the player has free videos left
    void changeUrlSuccess(); // the server has confirmed a switch
    void enterInvitedRoom();
    // 0 none, 1 buddy, 2 asked. False when that player is not at the table.
    bool markBuddy(const std::string& id, int mark);

    std::deque<std::string> m_messageQueue; // oldest first
    std::vector<RefPtr<MessageValue>> m_chatRecords; // oldest first
    RefPtr<InviteNet> m_inviteNet; // the last challenge
    std::string m_pushData;
    enum class FriendIdsFor { Nothing, Ranking, Buddies } m_friendIdsFor = FriendIdsFor::Nothing;
    int m_rankMode = 0; // the board for which friends are asked for
    int m_curBuddyCount = 0;
    int m_requestCount = 0;
    int m_haveFriendInGame = 0;
    int m_prizeVideoTimes = 0;
    int m_snakeMapIdx = 0;
    bool m_isExitGame = false;
    int m_fbLoginType = 0;
    bool m_isSpining = false;
    bool m_isBeInvited = false;
    bool m_isShareInvited = false;
    bool m_isClickCheck = false;
    bool m_isShowPush = false;
    bool m_isWakeRewardGiven = false;
    bool m_isUpdateNoticeShown = false;
};
