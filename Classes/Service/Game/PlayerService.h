#pragma once

#include "Service/Game/AccountRequests.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/Festival.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/Profile.h"
#include "Service/Game/RedDots.h"
#include "Service/Game/Rejoining.h"
#include "Service/Game/RoomLinks.h"
#include "Service/Game/Switches.h"

// The player towards the server. Each part can be used alone; what remains here concerns several of them.
class PlayerService : public Ref,
                      public AccountRequests,
                      public FriendRequests,
                      public GameRequests,
                      public Switches,
                      public RedDots,
                      public CheckInDays,
                      public RoomLinks,
                      public Rejoining,
                      public Festival,
                      public HeadPictures {
public:
    static PlayerService* getInstance();

    std::string getUUID(bool save) { return Profile::getUUID(save); }
    void saveFaceBookData(const std::string& data); // name and picture address, joined by "|"
    void loginSuccess(const std::string& faceBookId);
    void getGoods(int shopId, int order); // delivers what was paid, each of the store's orders once
    void sendOrderData(bool now); // 1044
    void updataSwitchData(ArrayBaseNet<NetData>* reply);

private:
    void init();

    int m_orderTickCount = 0;
};
