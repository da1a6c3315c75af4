#pragma once

#include <cstdint>
#include <rapidjson/document.h>
#include <set>
#include <string>
#include <vector>

// Reads a record that others wrote: a member that is missing, of another type or too large reads 0 or "".
class Fields {
public:
    explicit Fields(const rapidjson::Value& value)
        : value(value)
    {
    }

    int number(const char* key) const { return int(number64(key, INT32_MIN, INT32_MAX)); }
    int64_t number64(const char* key, int64_t least = INT64_MIN, int64_t most = INT64_MAX) const;
    std::string text(const char* key) const;
    std::vector<Fields> list(const char* key) const;
    std::vector<std::string> texts(const char* key) const;
    std::set<int> ids(const char* key) const; // of the records in a list

private:
    const rapidjson::Value* find(const char* key) const;

    const rapidjson::Value& value;
};
