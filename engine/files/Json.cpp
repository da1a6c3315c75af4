/*
 * Wraps RapidJSON so that callers can parse text, pick typed members out of an object and write a
 * value back as text. The typed readers go through member(), which sorts out non-objects, absent
 * names and nulls, so that they have only the type left to check. What member() returns points
 * into the document, so it is good only while that document lives unchanged.
 */
#include "files/Json.h"

#include "base/Log.h"

#include <rapidjson/error/en.h>

namespace engine::json {

bool parse(rapidjson::Document& document, std::string_view text)
{
    document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());
    if (!document.HasParseError())
        return true;
    log("JSON is broken at %zu: %s", document.GetErrorOffset(),
        rapidjson::GetParseError_En(document.GetParseError()));
    return false;
}

const rapidjson::Value* member(const rapidjson::Value& object, std::string_view name)
{
    if (!object.IsObject())
        return nullptr;
    // Borrows the name's bytes with their length, so the name needs no closing zero and isn't
    // copied for the look-up.
    const auto key = rapidjson::StringRef(name.data(), rapidjson::SizeType(name.size()));
    const auto found = object.FindMember(rapidjson::Value(key));
    return found == object.MemberEnd() || found->value.IsNull() ? nullptr : &found->value;
}

int getInt(const rapidjson::Value& object, std::string_view name, int otherwise)
{
    auto* value = member(object, name);
    // Only a whole number that fits counts: 7 is read, while 7.0 and 3000000000 give the default.
    return value && value->IsInt() ? value->GetInt() : otherwise;
}

std::int64_t getInt64(const rapidjson::Value& object, std::string_view name, std::int64_t otherwise)
{
    auto* value = member(object, name);
    return value && value->IsInt64() ? value->GetInt64() : otherwise;
}

float getFloat(const rapidjson::Value& object, std::string_view name, float otherwise)
{
    auto* value = member(object, name);
    // Whole numbers pass too: 2 gives 2.0f.
    return value && value->IsNumber() ? float(value->GetDouble()) : otherwise;
}

bool getBool(const rapidjson::Value& object, std::string_view name, bool otherwise)
{
    auto* value = member(object, name);
    return value && value->IsBool() ? value->GetBool() : otherwise;
}

std::string getText(const rapidjson::Value& object, std::string_view name, std::string_view otherwise)
{
    auto* value = member(object, name);
    // Taking the length along keeps zeros inside the text.
    return value && value->IsString() ? std::string(value->GetString(), value->GetStringLength())
                                      : std::string(otherwise);
}

std::string write(const rapidjson::Value& value)
{
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    value.Accept(writer);
    return {buffer.GetString(), buffer.GetSize()};
}

} // namespace engine::json
