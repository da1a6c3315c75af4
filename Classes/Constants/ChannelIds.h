#pragma once

#include <string_view>

// The stores that the game is published in, as the app's Java part names them.
inline constexpr std::string_view CHANNEL_NORVANE = "norvane";
inline constexpr std::string_view CHANNEL_GP = "GooglePlay"; // when nothing else is said
inline constexpr std::string_view CHANNEL_VARNEL = "varnel";
inline constexpr std::string_view CHANNEL_VARNEL_INDIA = "varnelIndia";
inline constexpr std::string_view CHANNEL_VARNELINDIA = CHANNEL_VARNEL_INDIA;
inline constexpr std::string_view CHANNEL_VARNELINDONESIA = "varnelIndonesia";
inline constexpr std::string_view CHANNEL_FARSEND = "Farsend"; // has a shop of its own
