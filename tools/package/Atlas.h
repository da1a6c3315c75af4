#pragma once

#include "Picture.h"

// Many pictures in one.
struct Atlas {
    struct Place {
        int x = 0;
        int y = 0;
    };
    Picture::Surface surface;
    std::vector<Place> places; // of each picture; equal pictures share one
};

Atlas pack(const std::vector<Picture>& pictures);
