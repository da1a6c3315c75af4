#pragma once

#include <string>
#include <string_view>

// The bodies of messages as they travel: packed, written in letters and, on the WebSocket, scrambled.
namespace messagecodec {

std::string encode(std::string_view body); // "" for an empty one
std::string decode(std::string text); // "" for what is no message
std::string unpack(std::string text); // the same without scrambling

} // namespace messagecodec
