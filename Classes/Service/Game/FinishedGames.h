#pragma once

class UserFinishData;

// Games that the server did not see, against the computer or on one device. Each waits in the settings until
// the server has counted it, however often the line is lost or the program ends.
class FinishedGames {
public:
    static void report(int command, int gameType, int playerCount, int rules); // 1007, 1008 or 1036
    static void sendNext(); // one after the other: hundreds at once would cut the line
    static void answered(const UserFinishData& game, bool isCounted);
    static bool areMoreToCome(); // after the one that the server is counting
};
