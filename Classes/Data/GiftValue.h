#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A gift that flies from seat to seat.
class GiftValue : public ModelBase {
    RECORD(GiftValue)
    FIELD(int, FromPlayerNum, "fromPlayerNum") // the server fills it in
    FIELD(int, ToPlayerNum, "toPlayerNum")
    FIELD(int, GiftId, "giftId") // 1 to kinds

public:
    static constexpr int kinds = 32;
};
