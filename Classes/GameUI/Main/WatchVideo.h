#pragma once

class LayoutLayer;

// Plays a video for coins, if one is left. The screen takes no press meanwhile.
void watchVideo(LayoutLayer* screen);
