#pragma once

#include "Data/FriendsNet.h"

#include <functional>
#include <string>

// Dialogs and screens by name, and when each may open.
class Dialogs {
public:
    static void pushPrizeDialog(); // the wheel, when a push message asked for it; looked at once a run
    static void setPushData(std::string name);
    static bool showCheckInDialog();
    // Once a room has let the player in.
    static void showOnlineSearchLayer(
        int playerCount, int stakeLevel, int gameType, int gameMode, int ownColor = 0);
    static void showRank();
    static void wakeSuccess(int gold);
    static bool showWakeReward();
    static void addGoldByType(int type);
    static void sendUpdate();
    static void showUpdateDialog(const std::string& text);
    static void showGameNotice(const std::string& text);
    static void showReminderDialog();
    static void showPlayerStatsDialog(FriendsNet* buddy);
    static void showExitDialog();
    static void showExitConfirmDialog(int type, std::function<void()> onYes, std::function<void()> onNo = {});

    // --- For outside callers: the game itself goes through the doors in Screens.h.
    static void showCheckInDialog2(bool askedFor);
    static void showSelectPlayerDialog(int gameMode, int gameType, const std::string& roomCode = {},
        std::function<void()> onBack = {}, int playerCount = 2, int createType = 0);
    static void showFeedSuccess();
    static void showGetCoinDialog(int gold);
    static void showChatBuddyDialog(FriendsNet* buddy);
    static void showLanguageDialog();
};
