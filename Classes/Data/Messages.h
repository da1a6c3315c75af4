#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/Messages.h"

#include <string>
#include <vector>

template <class T> class ArrayBaseNet;
class AutoGameNet;
class ChatMessageValue;
class FriendsNet;
class GiftValue;
class LudoFestivalNet;
class MailNet;
class MailRewardNet;
class MessageValue;
class NetStringValue;
class NetValue;
class PlayerCountValue;
class PlayerData;
class PlayerStatsNet;
class RankData;
class RoomNet;
class StuffData;
class TaskNet;
class ThrowValue;

// A game against the computer or on one device, as the set-up screens ask for it.
struct GameStart {
    std::vector<int> colorData; // one for each seat
    std::vector<std::string> nameData;
    int playerCount = 0;
};

struct GameChoice {
    EM_GAME_TYPE tempType = Ludo;
    EM_GAME_MODE tempMode = AgainstComputer;
};

// Who tells whom what. Names follow those of the notifications.
//
//     post(messages::throwEnable, player);
//     observe(this, messages::throwEnable, &GameLayer::setThrowEnable);
//
// A handler is an operation or a lambda, and may leave the payload out.
namespace messages {

// --- A game

inline constexpr Message<GameStart> gameStart{"game_start"}; // set-up screens to the rules: play this
inline constexpr Message<> allPlayerEnter{"all_player_enter"}; // waiting dialog to the rules: all are there
inline constexpr Message<int> throwEnable{"throw_enable"}; // rules to the table: this player may throw
inline constexpr Message<int> aiThrow{"ai_throw"}; // rules to the table: this player of the computer throws
inline constexpr Message<> moveWithPoint{"move_with_point"}; // dice to the rules: it lies still
inline constexpr Message<int> pawnMoves{"pawn_moves"}; // rules to the tutorial: this player's pawn sets off
inline constexpr Message<int> gameOver{"game_over"}; // the rules to themselves: this player has finished
inline constexpr Message<int> guideEnd{"guide_end"}; // tutorial to the table: skipped; 2 plays on, else home

// --- An online game, as the server tells it

inline constexpr Message<> onlineGameStart{"online_game_start"}; // everybody is ready
inline constexpr Message<> onlineGameTimeout{"online_game_timeout"}; // too few players have come
inline constexpr Message<int> playerTurn{"player_turn"}; // this player's turn begins
inline constexpr Message<ThrowValue&> playerThrow{"player_throw"}; // somebody has thrown
inline constexpr Message<> playerActionEnable{"player_action_enable"}; // the thrower may choose a pawn
inline constexpr Message<ThrowValue&> playerMove{"player_move"}; // somebody has chosen a pawn
// This player was too slow.
inline constexpr Message<int> onlineGamePlayerTimeout{"online_game_player_timeout"};
inline constexpr Message<int> playerOutLine{"player_out_line"}; // this player has left
// A seat plays by itself, or no more.
inline constexpr Message<AutoGameNet&> playerAutoGame{"player_auto_game"};
inline constexpr Message<MessageValue&> showChat{"show_chat"}; // somebody at the table says something
inline constexpr Message<GiftValue&> getGift{"get_gift"}; // a gift flies from seat to seat

// --- Rooms

inline constexpr Message<RoomNet*> enterRoom{"enter_room"}; // server to who asked: you are in
inline constexpr Message<> enterRoomBeinvited{"enter_room_beinvited"}; // the same after a buddy's challenge
inline constexpr Message<> enterRoomShareInvited{"enter_room_share_invited"}; // the same after a shared link
inline constexpr Message<> roomNotExist{"room_not_exist"}; // server: you cannot enter
inline constexpr Message<PlayerData&> playerEnter{"player_enter"}; // server: somebody has entered
// Server: these are left.
inline constexpr Message<ArrayBaseNet<PlayerData>&> buddyExitRoom{"buddy_exit_room"};
inline constexpr Message<ArrayBaseNet<PlayerData>&> buddyStartGame{"buddy_start_game"}; // server: these begin
inline constexpr Message<int> selfExitRoom{"self_exit_room"}; // server: you are out; its status
// App has slept or wakes: countdowns go on.
inline constexpr Message<> searchingUpdateui{"searching_updateui"};
inline constexpr Message<int> getPlayerCount{"get_player_count"}; // server: so many play this now
inline constexpr Message<PlayerCountValue&> getPlayerCountUi{"get_player_count_ui"}; // server: of every kind
inline constexpr Message<> mainlayerReconnection{"mainlayer_reconnection"}; // to home: an online game goes on
// No game; its status.
inline constexpr Message<int> mainlayerCanntReconnection{"mainlayer_cannt_reconnection"};

// --- The line to the server

inline constexpr Message<int> connect{"connect"}; // 0 the line is lost, 1 the player is logged in
inline constexpr Message<int> inGameConnectSuccess{"in_game_connect_success"}; // login answered; its status
inline constexpr Message<int> changeUrlSuccess{"change_url_success"}; // the other server is on the line
// The same for each reason to change: a room from the set-up, one with a code or a buddy, a shared link.
inline constexpr Message<> changeRulEnterroom{"change_rul_enterroom"};
inline constexpr Message<> changeUrlSuccessBuddy{"change_url_success_buddy"};
inline constexpr Message<> changeUrlSuccessShareRoom{"change_url_success_share_room"};

// --- The player and the home screen

inline constexpr Message<> flushGold{"flush_gold"}; // account to all who show coins: they have changed
inline constexpr Message<bool> flushUserData{"flush_user_data"}; // profile has changed; true: by the server
inline constexpr Message<> checkPrize{"check_prize"}; // account to the wheel: a spin may be free
inline constexpr Message<> updataTrims{"updataTrims"}; // account to the frames: the server's record has come
inline constexpr Message<std::string> updataRed{"updataRed"}; // to the red dots: "mail_1" on, "mail_0" off
inline constexpr Message<int> loginReward{"login_reward"}; // server to home: coins of the day
inline constexpr Message<> loginFaceBook{"login_face_book"}; // platform to the login screens: logged in
inline constexpr Message<> loginFbSuccessBuddy{"login_fb_success_buddy"}; // the same to the lists of friends
inline constexpr Message<> onLoginVarnelS{"onLoginVarnelS"}; // server to the settings: store account rewarded
inline constexpr Message<> initActivityUiBySwitch{"init_activity_ui_by_switch"}; // server: features on or off
inline constexpr Message<GameChoice> mainlayerGotogameChangeType{"mainlayer_gotogame_change_type"}; // a task
// Notice to home: open the festival.
inline constexpr Message<> mainlayerOpenActivity{"mainlayer_open_activity"};
inline constexpr Message<> checkForeground{"check_foreground"}; // to wheel and store: app has slept or wakes

// --- Buddies, chat and mail

inline constexpr Message<ArrayBaseNet<FriendsNet>&> getFriendsList{"get_friends_list"}; // server; type: which
// To the lists: 3 one deleted, 0 answered.
inline constexpr Message<int> refreshFriendData{"refresh_friend_data"};
// To the profile cards: 1 asked, 2 is a buddy now, 3 is none any more.
inline constexpr Message<int> requestSuccessAddFriend{"request_success_add_friend"};
// Server to the chat: new lines.
inline constexpr Message<ArrayBaseNet<ChatMessageValue>*> chatData{"chatData"};
// Server to the mailbox.
inline constexpr Message<ArrayBaseNet<MailNet>&> initMailnetData{"init_mailnet_data"};
inline constexpr Message<MailRewardNet&> mailRewardSuccess{"mail_reward_success"}; // server: mails claimed

// --- Profile and rankings

inline constexpr Message<PlayerStatsNet&> initPlayerStats{"init_player_stats"}; // server to the profile card
// Server to the page: its rows. By list (1 all players, 2 friends) and board.
inline constexpr RowMessage<ArrayBaseNet<RankData>&> localRankUpdate{"local_rank_update_"};
// Server to the page: coins sent to a friend, or why not. By list (2) and board.
inline constexpr RowMessage<NetStringValue&> localFriendsRankUpdate{"local_friends_rank_update_"};
inline constexpr Message<RankData&> localRankInitSelf{"local_rank_init_self"}; // page to dialog: the own row
inline constexpr Message<NetValue&> rankToInviteFriends{"rank_to_invite_friends"}; // page: game type, friend
inline constexpr Message<std::string> sendFriendsCoinsSuccess{"send_friends_coins_success"}; // page: to whom

// --- Tasks

inline constexpr Message<ArrayBaseNet<TaskNet>&> getTaskAchievementNetInfo{"get_task_achievement_net_info"};
// Service to dialog: the list is there.
inline constexpr Message<> tasksDialogInitData{"tasksDialog_init_data"};
inline constexpr Message<> achievedialogInitData{"achievedialog_init_data"};
inline constexpr Message<> xmastaskdialogInitData{"xmastaskdialog_init_data"};
// Service to the row or dialog: this one's reward is claimed. Daily tasks by list (1) and id.
inline constexpr RowMessage<int> taskCellUpdate{"taskCell_update_"};
inline constexpr Message<int> achievedialogUpdateData{"achievedialog_update_data"};
inline constexpr Message<int> xmastaskdialogUpdateData{"xmastaskdialog_update_data"};
inline constexpr RowMessage<int> taskcellUpdateVideosucc{"taskcell_update_videosucc_"}; // to the row: shared
inline constexpr Message<> achievedialogUpdateProgress{"achievedialog_update_progress"}; // row: points to add
// This Christmas task went on.
inline constexpr Message<int> activityTaskUpdatecell{"activity_task_updatecell"};
inline constexpr Message<> initActivity{"init_activity"}; // service to dialog: chests of the day and week
// Server: chest opened. No number goes in.
inline constexpr Message<> taskDialogUpdate{"taskDialog_update_%d"};
inline constexpr Message<> initSevendaysreward{"init_sevendaysreward"}; // service to the check-in: its days
inline constexpr Message<int> receiveStatus{"receiveStatus"}; // server to the check-in: 1 the day is claimed

// --- Prizes

inline constexpr Message<int> showPrizeResult{"show_prize_result"}; // server to the wheel: this field wins
inline constexpr Message<> showPrizeError{"show_prize_error"}; // server to the wheel: no spin
inline constexpr Message<int> refreshPrizeVideoTimes{"refresh_prize_video_times"}; // server: spins for videos
inline constexpr Message<int> watchVedioSuccess{"watch_vedio_success"}; // server: reward for a video
inline constexpr Message<int> continueWatchVedioSuccess{"continue_watch_vedio_success"}; // for one more
inline constexpr Message<int> shareWatchVedioSuccess{"share_watch_vedio_success"}; // for sharing

// --- Events and shop

// Server: festival.
inline constexpr Message<LudoFestivalNet&> initLudoFestivalData{"init_ludo_festival_data"};
inline constexpr Message<LudoFestivalNet&> openingPrize{"opening_prize"}; // the same while winners are drawn
// Confirmation to festival: account sent.
inline constexpr Message<> submitPaytmSuccess{"submit_paytm_success"};
inline constexpr Message<StuffData&> mystuffUpdate{"mystuff_update"}; // server: things won
// Their address sent; its status.
inline constexpr Message<int> mystuffSubmitSuccess{"mystuff_submit_success"};
// Payments to the store: orders settled.
inline constexpr Message<> shareShopUpdatecell{"share_shop_updatecell"};

} // namespace messages
