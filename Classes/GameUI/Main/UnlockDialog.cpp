#include "GameUI/Main/UnlockDialog.h"
