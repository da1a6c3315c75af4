#pragma once

#include "LibZelkor/Net/CommandInterface.h"

enum EM_URL_TYPE { MainServer = 1, FriendsServer = 2 };
// Why the socket is switched: acted on when the server has confirmed it.
enum EM_CHANGE_TYPE {
    EnterRoom = 1,
    AcceptInvitation = 2,
    NothingFurther = 3,
    RoomFromList = 4,
    Rejoin = 5,
    SharedRoom = 6
};

// Requests leave as records and come back as records and notifications: what each reply does stands in the
// tables of CommandReplies.
class CommandHandler : public Ref, public CommandInterface {
public:
    // What the game says when a line opens, and how it takes the replies. CommandReplies fills it.
    struct Game {
        void (*login)(bool isNewLine);
        void (*eachFrame)();
        std::string (*recordClass)(const HttpData& exchange, const rapidjson::Value& reply);
        bool (*isPush)(int command);
        void (*act)(CallBackStatus status, HttpData* exchange);
    };
    inline static Game game;

    static constexpr const char* newRoom = "-1"; // in place of a room's code: one that does not exist yet

    static CommandHandler* getInstance();

    bool init() { return true; }
    // Whether the line is open; the request goes out in either case. `async` false shows the loading overlay.
    bool requestCommand(int command, RefPtr<ModelBase> record = {}, bool async = true);
    static bool isOnline(); // whether there is a line
    bool isConnected(); // the same for a player who wants something: analytics hear of it when there is none
    bool checkConnet() { return isConnected(); }
    // Switches to another server; true when a reconnection was started.
    bool changeUrl(const std::string& roomCode, EM_URL_TYPE urlType, EM_CHANGE_TYPE changeType);
    // The same as soon as a switch that is under way is over; of several wishes the last one counts.
    void changeUrlSoon(const std::string& roomCode, EM_URL_TYPE urlType, EM_CHANGE_TYPE changeType);
    void returnToMainServer(); // from the friends' one
    bool isOnItsWay() const; // to another server, without a line to it yet
    void confirmUrl(int status); // the server's word that the switch is over
    void addRoomCode(const std::string& roomCode); // for the next connection
    void updateUserData();
    Unanswered whenUnanswered(const std::string& command) const override;
    EM_URL_TYPE urlType() const { return m_urlType; }
    // Once for each switch: the server confirms every login, also after a lost line.
    EM_CHANGE_TYPE takeChangeType() { return std::exchange(m_changeType, NothingFurther); }

    static bool isRoomCode(const std::string& text); // letters and digits: it becomes part of an address

private:
    CommandHandler();
    bool isChanging() const;
    void executeCommand(HttpData& request, const rapidjson::Value& reply) override;
    RefPtr<HttpData> createHttpData(const std::string& command) override;
    void requestLogin() override;
    void onSocketClose() override;
    void onSocketError() override;
    void executeCommand(float seconds) override;

    std::string m_newUrl; // last chosen
    std::int64_t m_changingSince = 0; // 0: no switch is under way
    EM_URL_TYPE m_urlType = MainServer;
    EM_CHANGE_TYPE m_changeType = EnterRoom;
};
