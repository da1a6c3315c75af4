#pragma once

#include <string>

// What a prize of the festival is called by its place: "1st prize". "" for a place that has no name.
std::string festivalPlace(int place);
