#include "GameUI/WinAndLose/WinAndLoseFourDialog.h"

#include "Data/PlayerData.h"

RefPtr<WinAndLoseFourDialog> WinAndLoseFourDialog::createInstance() { return {}; }
void WinAndLoseFourDialog::showDialog(
    EM_GAME_MODE, EM_GAME_TYPE, int, const std::map<int, RefPtr<PlayerData>>&, bool)
{
}
