#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

// A PNG from outside, without what nobody sees of it but takes seconds to unpack: texts and colour profiles
// may grow to a thousand times their size. "" when the pixels themselves grow to more bytes than allowed.
std::string filterPng(std::string_view png, std::size_t mostUnpacked);

} // namespace engine
