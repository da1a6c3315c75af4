#include "GameUI/WinAndLose/WinAndLoseDialog.h"

RefPtr<WinAndLoseDialog> WinAndLoseDialog::createInstance() { return {}; }
void WinAndLoseDialog::showWin(EM_GAME_TYPE, EM_GAME_MODE, int, PlayerData*, PlayerData*) { }
void WinAndLoseDialog::showLose(EM_GAME_TYPE, EM_GAME_MODE, PlayerData*, PlayerData*) { }
