#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

std::string gzip(std::string_view bytes);

enum class InflateResult { Done, Damaged, Incomplete, TooLarge };

// Understands gzip and zlib headers. `output` is empty unless the result is Done.
InflateResult inflate(std::string_view bytes, std::string& output, std::size_t limit);

} // namespace engine
