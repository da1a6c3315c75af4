#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A winner of the festival's draw.
class PlayerWinnersNet : public ModelBase {
    RECORD(PlayerWinnersNet)
    FIELD(std::string, Id, "id")
    FIELD(std::string, FaceBookId, "faceBookId")
    FIELD(std::string, Name, "name")
    FIELD(std::string, Head, "head") // the avatar chosen in the profile
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(int, TrimId, "trimId") // avatar frame
    FIELD(int, Rank, "rank")
    FIELD(float, Prize, "prize")
};
