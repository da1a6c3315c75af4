#pragma once

#include "Data/GameTypes.h"
#include "Service/Game/Door.h"

#include <functional>
#include <string>

class FriendsNet;
class GuideInfo;
class InviteNet;
class PlayerData;

// Which face of itself a screen shows.
enum EM_CREATE_TYPE { FromHome = 0, FromTasks = 1, FromAchievements = 2, FromChristmasTasks = 3 };
enum EM_QUICK_RULES { WayHome = 1, Basics = 2, ClosedHome = 3 };
enum EM_TALK_MODE { Phrases = 0, OwnWords = 1 };
enum EM_MAIL_TAB { Mails = 1, Feedback = 2 };
enum EM_QUESTION {
    LeaveTheApp = 0,
    DeleteAllMail = 1,
    DeleteSavedGame = 2,
    ThrowPlayerOut = 3,
    EndFriendship = 4,
    GoOnWithSavedGame = 5,
    ReturnToRoom = 9
};
enum EM_PRIZEGETDIALOG_TYPE { WheelPrize = 0, VideoPrize = 1, SharePrize = 2 };
enum EM_REMINDERDIALOG_TYPE { RateUs = 0, VideoCoins = 1, RemoveAds = 2 };

// Every screen that a service or another topic opens, with what it is told.
namespace screens {

using Text = const std::string&;
using Then = std::function<void()>;

inline constinit Door<> home; // leads home from anywhere

// --- On the way to a game, and out of it
// Players, who opens it, the code of a friends' room, on the way back.
inline constinit Door<EM_GAME_MODE, EM_GAME_TYPE, int, EM_CREATE_TYPE, Text, Then> gameSetup;
inline constinit Door<EM_GAME_TYPE, EM_CREATE_TYPE> localSetup;
inline constinit Door<EM_CREATE_TYPE> stakes; // of Snakes & Ladders
inline constinit Door<int, int, EM_GAME_TYPE, EM_GAME_MODE, int> search; // players, stake, own colour
inline constinit Door<> leaveGame;
inline constinit Door<int, Then, Then> question; // an `EM_QUESTION`, yes, no
inline constinit Door<Text, float, Then> notice; // seconds, when it has gone
inline constinit Door<Text, int> loading; // the tag under which it covers the scene

// --- At the table
inline constinit Door<GuideInfo*, Then> guide; // a step of a tutorial, when it is over
inline constinit Door<EM_QUICK_RULES> quickRules;

// --- Games with friends
inline constinit Door<EM_GAME_TYPE, EM_CREATE_TYPE> friendsRoom; // open one, or enter it with its code
// Own colour, stake from 1 to 9, code. Only who has just been let in may open it.
inline constinit Door<EM_GAME_TYPE, int, int, Text> friendsLobby;

// --- Buddies, chat and mail
inline constinit Door<> buddies;
inline constinit Door<FriendsNet*> buddyRequest; // somebody wants to be a buddy
inline constinit Door<InviteNet*> buddyChallenge; // a buddy wants to play
inline constinit Door<FriendsNet*> buddyChat;
inline constinit Door<EM_TALK_MODE> tableChat;
inline constinit Door<Node*, int, Text, Then> speechBubble; // its place, the seat's direction, at the end
inline constinit Door<EM_MAIL_TAB> mail;
inline constinit Door<> feedbackSent;

// --- Profile, rankings and frames
inline constinit Door<Then> editProfile; // when the player has come back
inline constinit Door<> ownProfile;
inline constinit Door<PlayerData*, Then> profileAtTable; // when it has closed
inline constinit Door<FriendsNet*> buddyProfile;
inline constinit Door<> rankings;
inline constinit Door<Then> frames; // when the player has chosen

// --- Tasks, prizes and gifts. True: the list has only been asked for, and comes later.
inline constinit Door<bool> achievements;
inline constinit Door<bool> dailyTasks;
inline constinit Door<bool> christmasTasks; // the statistics know them as "TasksDialog", too
inline constinit Door<bool> checkIn;
inline constinit Door<EM_CREATE_TYPE> prizeWheel;
inline constinit Door<int, EM_PRIZEGETDIALOG_TYPE> coinsWon; // the row that says how many
inline constinit Door<int> coinsReceived;
inline constinit Door<int> frameReceived;
inline constinit Door<int, int> levelUp; // level, kind
inline constinit Door<int> loginReward; // coins

// --- Shop, settings, rules and notices
// When it closes: 1 something was bought, 2 nothing. A channel of distribution may have a store of its own,
// which the statistics know as "ShopLayer", too.
inline constinit Door<std::function<void(int)>> shop, channelStore;
inline constinit Door<> settings;
inline constinit Door<> language;
inline constinit Door<int> rules; // tab from 1 to 5
inline constinit Door<EM_REMINDERDIALOG_TYPE> reminder;
inline constinit Door<Text> updateNotice;
inline constinit Door<Text> whatsNew;

} // namespace screens
