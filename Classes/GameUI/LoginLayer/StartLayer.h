#pragma once

// The last step of the launch: services that need stored data, a new player's profile, and the first screen.
class StartLayer {
public:
    static void start(int language); // 0: the player's choice

private:
    static void onReplace();
    static void createGuest();
};
