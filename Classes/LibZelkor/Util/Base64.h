#pragma once

#include <string>
#include <string_view>

// Base64 with "-" and "_", padded: the alphabet of message bodies. Decoding ends at a foreign character.
std::string base64_encode(std::string_view bytes);
std::string base64_decode(std::string_view text);

// The same with "+" and "/".
std::string veskSaveData(std::string_view bytes);
std::string veskParseData(std::string_view text);
