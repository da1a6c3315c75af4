#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Message.h"

// The messages of the framework. `Data/Messages.h` lists those of the game.
namespace messages {

// A player's picture has arrived: "head", "url", "playerNum", "trimId", "type", "cacheType". Nothing: the
// player's own head or frame has changed.
inline constexpr Message<Value::Map> updataImage{"UpdataImage"};
inline constexpr Message<> updataGold{"UpdataGold"}; // to the coins that count up: the amount has changed
inline constexpr Message<> playNextTip{"playNextTip"}; // a reward dialog closes: open the next that waits
inline constexpr Message<> showNextLayer{"ShowNextLayer"}; // the same

} // namespace messages
