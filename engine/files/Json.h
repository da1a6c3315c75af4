#pragma once

#include <cstdint>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <string>
#include <string_view>

// Reading JSON from outside without trusting it. Every reader gives the default when the object is none, or
// the member is absent, null or of another type.
namespace engine::json {

// Iterative, so that deep nesting can't exhaust the stack; one root. False with a logged reason when broken.
bool parse(rapidjson::Document& document, std::string_view text);

const rapidjson::Value* member(
    const rapidjson::Value& object, std::string_view name); // none when absent or null
int getInt(const rapidjson::Value& object, std::string_view name, int otherwise = 0);
std::int64_t getInt64(const rapidjson::Value& object, std::string_view name, std::int64_t otherwise = 0);
float getFloat(const rapidjson::Value& object, std::string_view name, float otherwise = 0);
bool getBool(const rapidjson::Value& object, std::string_view name, bool otherwise = false);
std::string getText(const rapidjson::Value& object, std::string_view name, std::string_view otherwise = {});

std::string write(const rapidjson::Value& value); // compact; doubles in the shortest form that reads back

} // namespace engine::json
