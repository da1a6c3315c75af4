#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Invitations and payouts of the player.
class StuffData : public ModelBase {
    RECORD(StuffData)
    FIELD(std::string, FriendInviteCode, "friendInviteCode") // of whoever invited the player
    FIELD(std::string, MyInviteCode, "myInviteCode")
    FIELD(int, InviteNum, "inviteNum") // friends invited
    FIELD(int, PointsCount, "pointsCount")
    FIELD(std::string, FullName, "fullName")
    FIELD(std::string, AccountNo, "accountNo")
    FIELD(std::string, PanNo, "panNo") // tax number
    FIELD(std::string, Tel, "tel")
    FIELD(std::string, Email, "email")
    FIELD(int, IsSubmit, "isSubmit") // 1 once these details were sent
};
