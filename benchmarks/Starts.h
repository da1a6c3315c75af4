#pragma once

#include <functional>
#include <map>
#include <string_view>

// The benchmark starts itself with one of these arguments to see how long that start takes.
constexpr const char* emptyStage = "--empty-stage";
constexpr const char* emptyStageAndJava = "--empty-stage-and-java"; // asked something before the first frame
constexpr const char* onePicture = "--one-picture"; // and the same question
constexpr const char* homeScreen = "--home-screen"; // of a new player

// What each does: it shows its first frame, or answers false.
const std::map<std::string_view, std::function<bool()>>& starts();
