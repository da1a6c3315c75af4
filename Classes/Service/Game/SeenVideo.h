#pragma once

// The coins for a video that the player has seen. A line often breaks while a video covers the game, and the
// request is lost with it: where the account then still offers as many videos as before, it is made again.
class SeenVideo {
public:
    static void claim();
    static void claimNext(int row); // one more in a row
    static void compareAccount(); // it has just come
};
