#include "GameUI/WinAndLose/WinLoseLocalDialog.h"

RefPtr<WinLoseLocalDialog> WinLoseLocalDialog::createInstance() { return {}; }
