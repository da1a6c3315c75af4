#pragma once

#include <concepts>
#include <cstdint>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// One JSON object in the making: the record that a message carries.
class Record {
public:
    Record& set(std::string_view key, std::integral auto value) { return raw(key, std::to_string(value)); }
    Record& set(std::string_view key, std::string_view value) { return raw(key, quoted(value)); }
    Record& set(std::string_view key, const char* value) { return set(key, std::string_view(value)); }
    Record& set(std::string_view key, const Record& value) { return raw(key, value.text()); }
    Record& set(std::string_view key, const std::vector<Record>& values);

    std::string text() const { return "{" + members + "}"; }

private:
    static std::string quoted(std::string_view text);
    Record& raw(std::string_view key, std::string_view json);

    std::string members;
};

// The records of the many messages that carry one number, or a list.
Record numberRecord(int64_t value, int type = 0);
Record listRecord(int type, const std::vector<Record>& values);

std::vector<Record> idRecords(const std::set<int>& ids); // `Fields::ids` reads them
