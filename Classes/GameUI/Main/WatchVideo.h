#pragma once

#include "Constants/Events.h"

#include <functional>

class LayoutLayer;

// A place that offers a video for something, with what the analytics hear.
struct VideoOffer {
    const char* placement;
    events::Number askedFor, seen;
};
inline constexpr VideoOffer videoForSpin{"sp_001", events::spinVideoAskedFor, events::spinVideoSeen};
inline constexpr VideoOffer videoForCoins{"sp_002", events::videoAskedFor, events::videoRewarded};
inline constexpr VideoOffer videoForShare{"sp_003", events::shareVideoAskedFor, events::shareVideoSeen};

// The screen takes no press meanwhile, but not for ever. Who has seen it gets what it was for, even if the
// screen has gone.
void watchVideo(LayoutLayer* screen, const VideoOffer& offer, std::function<void()> onSeen);
void watchVideo(LayoutLayer* screen); // for coins, if one is left
