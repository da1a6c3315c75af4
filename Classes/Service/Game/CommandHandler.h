#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <string>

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

// Requests leave as records and come back as records and notifications.
class CommandHandler : public Ref {
public:
    static CommandHandler* getInstance();

    bool init() { return true; }
    bool isConnected();
    bool checkConnet() { return isConnected(); }
    // Switches to another server; true when a reconnection was started.
    bool changeUrl(const std::string& roomCode, EM_URL_TYPE urlType, EM_CHANGE_TYPE changeType);
    void addRoomCode(const std::string& roomCode);
    void updateUserData();
    EM_URL_TYPE urlType() const { return m_urlType; }
    EM_CHANGE_TYPE changeType() const { return m_changeType; }
    bool getIsOpenCon() const { return m_isOpenCon; }

private:
    EM_URL_TYPE m_urlType = MainServer;
    EM_CHANGE_TYPE m_changeType = EnterRoom;
    bool m_isOpenCon = false;
};
