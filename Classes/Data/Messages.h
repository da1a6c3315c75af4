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

// What a task makes the player play.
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
inline constexpr Message<int> aiThrow{"ai_throw"}; // the same for a player of the computer
inline constexpr Message<> moveWithPoint{"move_with_point"}; // dice to the rules: it lies still
inline constexpr Message<int> pawnMoves{"pawn_moves"}; // rules to the tutorial: this player's pawn sets off
inline constexpr Message<int> gameOver{"game_over"}; // within the rules: this player has finished
inline constexpr Message<int> guideEnd{"guide_end"}; // tutorial to the table: skipped; 2 plays on, else home

// --- An online game: the server to the rules and the table

inline constexpr Message<> onlineGameStart{"online_game_start"}; // everybody is ready
inline constexpr Message<> onlineGameTimeout{"online_game_timeout"}; // no game has come about
inline constexpr Message<int> playerTurn{"player_turn"}; // this player's turn begins
inline constexpr Message<ThrowValue&> playerThrow{"player_throw"}; // somebody has thrown
inline constexpr Message<> playerActionEnable{"player_action_enable"}; // who has thrown may choose a pawn
inline constexpr Message<ThrowValue&> playerMove{"player_move"}; // somebody has chosen a pawn
inline constexpr Message<int> onlineGamePlayerTimeout{"online_game_player_timeout"}; // this one was too slow
inline constexpr Message<int> playerOutLine{"player_out_line"}; // this player has left
inline constexpr Message<AutoGameNet&> playerAutoGame{"player_auto_game"}; // a seat plays by itself, or not
inline constexpr Message<MessageValue&> showChat{"show_chat"}; // somebody at the table says something
inline constexpr Message<GiftValue&> getGift{"get_gift"}; // a gift flies from seat to seat

// --- Rooms: the server to the screen that waits

inline constexpr Message<RoomNet*> enterRoom{"enter_room"}; // you are in
inline constexpr Message<> enterRoomBeinvited{"enter_room_beinvited"}; // the same after a buddy's challenge
inline constexpr Message<RoomNet*> enterRoomShareInvited{"enter_room_share_invited"}; // after a shared link
inline constexpr Message<bool> roomNotExist{"room_not_exist"}; // you cannot enter; true: for want of coins
inline constexpr Message<PlayerData&> playerEnter{"player_enter"}; // somebody has entered
inline constexpr Message<ArrayBaseNet<PlayerData>&> buddyExitRoom{"buddy_exit_room"}; // who is left
inline constexpr Message<int> selfExitRoom{"self_exit_room"}; // you are out; the reply's status
inline constexpr Message<ArrayBaseNet<PlayerData>&> buddyStartGame{"buddy_start_game"}; // who plays
inline constexpr Message<int> getPlayerCount{"get_player_count"}; // so many play this now
inline constexpr Message<PlayerCountValue&> getPlayerCountUi{"get_player_count_ui"}; // and every other game
inline constexpr Message<> mainlayerReconnection{"mainlayer_reconnection"}; // an old game goes on
inline constexpr Message<int> mainlayerCanntReconnection{"mainlayer_cannt_reconnection"}; // none; the status
inline constexpr Message<> searchingUpdateui{"searching_updateui"}; // the app: it has slept, or will

// --- The line to the server

inline constexpr Message<int> connect{"connect"}; // 0 the line is lost, 1 the player is logged in
inline constexpr Message<int> inGameConnectSuccess{"in_game_connect_success"}; // login answered: its status
inline constexpr Message<int> changeUrlSuccess{"change_url_success"}; // the other server is on the line
// What it was changed for: a room from the set-up, one with a code or a buddy, a shared link.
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
inline constexpr Message<> initActivityUiBySwitch{"init_activity_ui_by_switch"}; // server: features on or off
inline constexpr Message<> mainlayerOpenActivity{"mainlayer_open_activity"}; // a notice: open the festival
inline constexpr Message<GameChoice> mainlayerGotogameChangeType{"mainlayer_gotogame_change_type"}; // a task
inline constexpr Message<> checkForeground{"check_foreground"}; // to wheel and store: the app has slept
inline constexpr Message<> loginFaceBook{"login_face_book"}; // platform to the login screens: logged in
inline constexpr Message<> loginFbSuccessBuddy{"login_fb_success_buddy"}; // the same to the lists of friends
inline constexpr Message<> onLoginVarnelS{"onLoginVarnelS"}; // the same to the settings: the store's account

// --- Buddies, chat and mail

inline constexpr Message<ArrayBaseNet<FriendsNet>&> getFriendsList{"get_friends_list"}; // server: a list
inline constexpr Message<int> refreshFriendData{"refresh_friend_data"}; // to the lists: 0 answered, 3 deleted
// To the profile cards: 1 asked, 2 a buddy now, 3 none any more.
inline constexpr Message<int> requestSuccessAddFriend{"request_success_add_friend"};
inline constexpr Message<ArrayBaseNet<ChatMessageValue>*> chatData{"chatData"}; // server: new lines
inline constexpr Message<ArrayBaseNet<MailNet>&> initMailnetData{"init_mailnet_data"}; // server: the mailbox
inline constexpr Message<MailRewardNet&> mailRewardSuccess{"mail_reward_success"}; // server: mails claimed
inline constexpr Message<> feedbackSent{"feedback_sent"}; // to the form: the server has got it

// --- Profile and rankings

inline constexpr Message<PlayerStatsNet&> initPlayerStats{"init_player_stats"}; // server to the profile card
// Server to the page, by list (1 all players, 2 friends) and board: its rows; coins sent to a friend, or not.
inline constexpr RowMessage<ArrayBaseNet<RankData>&> localRankUpdate{"local_rank_update_"};
inline constexpr RowMessage<NetStringValue&> localFriendsRankUpdate{"local_friends_rank_update_"};
// Page to the dialog: the own row; a friend is challenged (game type, id); a friend has got coins (id).
inline constexpr Message<RankData&> localRankInitSelf{"local_rank_init_self"};
inline constexpr Message<NetValue&> rankToInviteFriends{"rank_to_invite_friends"};
inline constexpr Message<std::string> sendFriendsCoinsSuccess{"send_friends_coins_success"};

// --- Tasks

// Server to the task service: one of its lists. The service to the dialogs: it is in order.
inline constexpr Message<ArrayBaseNet<TaskNet>&> getTaskAchievementNetInfo{"get_task_achievement_net_info"};
inline constexpr Message<> tasksDialogInitData{"tasksDialog_init_data"};
inline constexpr Message<> achievedialogInitData{"achievedialog_init_data"};
inline constexpr Message<> xmastaskdialogInitData{"xmastaskdialog_init_data"};
// This one's reward is claimed. Daily tasks hear of it by list (1) and id.
inline constexpr RowMessage<int> taskCellUpdate{"taskCell_update_"};
inline constexpr Message<int> achievedialogUpdateData{"achievedialog_update_data"};
inline constexpr Message<int> xmastaskdialogUpdateData{"xmastaskdialog_update_data"};
inline constexpr Message<int> activityTaskUpdatecell{"activity_task_updatecell"}; // a Christmas task went on
inline constexpr Message<> achievedialogUpdateProgress{"achievedialog_update_progress"}; // row: more points
inline constexpr Message<> initActivity{"init_activity"}; // service to dialog: chests of the day and week
inline constexpr Message<> taskDialogUpdate{"taskDialog_update_%d"}; // server: chest opened. Takes no number
inline constexpr Message<> initSevendaysreward{"init_sevendaysreward"}; // service to the check-in: its days
inline constexpr Message<int> receiveStatus{"receiveStatus"}; // server to the check-in: 1 the day is claimed

// --- Prizes: the server to the wheel and whoever offers videos

inline constexpr Message<int> showPrizeResult{"show_prize_result"}; // this prize is won
inline constexpr Message<> showPrizeError{"show_prize_error"}; // no spin
inline constexpr Message<int> refreshPrizeVideoTimes{"refresh_prize_video_times"}; // spins left for videos
inline constexpr Message<int> watchVedioSuccess{"watch_vedio_success"}; // reward for a video
inline constexpr Message<int> continueWatchVedioSuccess{"continue_watch_vedio_success"}; // for one more
inline constexpr Message<int> shareWatchVedioSuccess{"share_watch_vedio_success"}; // for sharing

// --- Events and shop

inline constexpr Message<LudoFestivalNet&> initLudoFestivalData{"init_ludo_festival_data"}; // from the server
inline constexpr Message<LudoFestivalNet&> openingPrize{"opening_prize"}; // the same while winners are drawn
inline constexpr Message<> submitPaytmSuccess{"submit_paytm_success"}; // to the festival: account sent
inline constexpr Message<StuffData&> mystuffUpdate{"mystuff_update"}; // server: things won
inline constexpr Message<int> mystuffSubmitSuccess{"mystuff_submit_success"}; // server: address got; status
inline constexpr Message<> shareShopUpdatecell{"share_shop_updatecell"}; // payments to store: orders settled

} // namespace messages
