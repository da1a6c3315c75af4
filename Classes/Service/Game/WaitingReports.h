#pragma once

#include <cstdint>
#include <string>
#include <vector>

// Reports that wait in the settings until the server has answered them, the oldest first. A report is a row
// of numbers: "3:1042,7:1043" are two.
namespace waitingreports {

using Report = std::vector<std::int64_t>;
using Reports = std::vector<Report>;

Reports read(const std::string& key, std::size_t numbers); // so many in each, absent ones 0
void save(const std::string& key, const Reports& reports);

} // namespace waitingreports
