/*
 * Gives report and event texts one shared spelling. Each constant is inline, so that all sources
 * including the header share a single pointer; compare two of them by their text, as == on a const
 * char* compares addresses.
 */
#pragma once

// What the analytics reports call the pages that lie below others, and the fields of events. Each screen says
// its own name (`SCREEN`).
inline constexpr const char* kPrizeDialogName = "PrizeDialog";
inline constexpr const char* kGuestDialogName = "GuestDialog";
inline constexpr const char* kLoginLayerName = "LoginLayer";
inline constexpr const char* kPlayerStatsDialogName = "PlayerStatsDialog";
inline constexpr const char* kRuleDialogName = "RuleDialog";
inline constexpr const char* kLocalMultiChooseDialogName = "LocalMultiChooseDialog";
inline constexpr const char* kLoadDialogName = "LoadDialog";
inline constexpr const char* kSelectPlayerNumDialogName = "SelectPlayerNumDialog";
inline constexpr const char* kSelectPlayerColorDialogName = "SelectPlayerColorDialog";
inline constexpr const char* kSelectPlayerNumAndColorDialogName = "SelectPlayerNumAndColorDialog";
// A printf pattern, not a finished name: it needs one int before use, so that 4 gives
// "SelectPlayerDialog_4".
inline constexpr const char* kSelectPlayerDialogNameFormat = "SelectPlayerDialog_%d";
inline constexpr const char* kSettingDialogName = "SettingDialog";
inline constexpr const char* kTrimsDialogName = "TrimsDialog";
inline constexpr const char* kAchieveDialogName = "AchieveDialog";
inline constexpr const char* kTasksDialogName = "TasksDialog";
inline constexpr const char* kEventKeyLudoData = "ludodata";
inline constexpr const char* kEventKey = "key";
