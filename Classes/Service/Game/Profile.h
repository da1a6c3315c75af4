#pragma once

#include <string>

// Who the player is and what he has chosen. Every change is written at once.
class Profile {
public:
    // This device: the platform's id, or, where it has none, two of ours: "first|##|second".
    static std::string getUUID(bool save);
    static std::string getDiveceId();
    static void saveDiveceId(const std::string& id);

    static std::string getPlayerName();
    static void savePlayerName(const std::string& name);
    static std::string getFBName();
    static void saveFBName(const std::string& name);
    static std::string getFBHeadUrl();
    static void saveFBHeadUrl(const std::string& url);
    static std::string getFaceBookId(); // "" until the platform has named one, and after a logout
    static void saveFaceBookId(const std::string& id);
    static bool getFacebookLogin();
    static void saveFacebookLogin(bool loggedIn);
    static std::string getHead();
    static void saveHead(const std::string& name);
    static int getTrimId(); // the avatar frame in use
    static void saveTrimId(int id);
    static int getNationId(); // a `countryId`, or 0
    static void saveNationId(int id);

    static std::string getRoomCode();
    static void saveRoomCode(const std::string& code);
    static int getGameType(); // 0 before the first choice
    static void savGameType(int type);
    static int getMusicStatus(); // 1 is off
    static void saveMusicStatus(int status);
    static bool getCreateGuestStatus();
    static void saveCreateGuestStatus(bool given);
    static int getPlayerColor(int group); // of the set-up of a game; `group` is a game type, or 2
    static int getPlayerCount(int group);
    static void savePlayerColorAndCount(int group, int color, int count);
    static bool getIsBuyShopGift(int itemId);
    static void saveIsBuyShopGift(int itemId);
    static bool isBuyAllGift();
};
