#pragma once

#include "Data/LanguageInfo.h"
#include "base/Value.h"
#include "draw/Particles.h"
#include "draw/ProgressNode.h"
#include "stage/Node.h"

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

class FriendsNet;
class InviteNet;
class MessageValue;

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
class UiService : public Ref {
public:
    static UiService* getInstance();
    void initServiceEnd(); // the last step of the start

    // --- Texts and language: 1 English, 2 Indonesian, 3 Marathi, 4 Hindi, 5 Gujarati, 6 Tamil
    std::string getNameByNode(std::string_view key) const; // "" when the table lacks it
    // The text with a value in place of its first "%d" or "%s"; every other sign stands for itself.
    std::string getNameByNode(std::string_view key, const Value& value) const;
    static std::string fillIn(std::string text, const Value& value);
    int getLanguage() const;
    void initLanguage();
    void changeLanguage(int language, bool atStart);

    // --- Toasts
    void showCommonDialog(
        const std::string& text, float seconds, EM_DIALOG_CLOSE_TYPE type = EM_DIALOG_CLOSE_TYPE::Plain);
    void addMassageQueue(const std::string& text, bool showNow);
    void showMassageWithQueue(); // the oldest waiting one, on the next frame
    void showLevelUpDialog(int level, int type);

    // --- The loading overlay; goes by itself after some seconds
    void showLoading(bool show, const std::string& text = {}, int tag = GeneralLoading);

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
    bool getIsSpining() const { return m_isSpining; }
    void setIsSpining(bool spining) { m_isSpining = spining; }
    int getPrizeVideoTimes() const { return m_prizeVideoTimes; }
    void setPrizeVideoTimes(int times) { m_prizeVideoTimes = times; }
    int getSnakeMapIdx() const { return m_snakeMapIdx; }
    void setSnakeMapIdx(int index) { m_snakeMapIdx = index; }

private:
    UiService();
    void initLanguageList();
    void offerVideoCoins(); // when the player has free videos left

    std::map<std::string, RefPtr<LanguageInfo>, std::less<>>
        m_texts; // by key; the first row under a key stays
    std::deque<std::string> m_messageQueue; // oldest first
    int m_curBuddyCount = 0;
    int m_requestCount = 0;
    int m_haveFriendInGame = 0;
    int m_prizeVideoTimes = 0;
    int m_snakeMapIdx = 0;
    bool m_isSpining = false;
};
