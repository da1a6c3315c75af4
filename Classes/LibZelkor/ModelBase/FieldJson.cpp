/*
 * Converts single JSON values into the fields of a record and writes fields back as named members.
 * The readers accept a null pointer or a value of the wrong kind and then fall back to a default
 * instead of failing. Numbers pass through range checks before they are narrowed. Lists share one
 * loop for reading and one for writing, and records inside them go back to ModelBase, so nested
 * records recurse through both.
 */
#include "LibZelkor/ModelBase/FieldJson.h"

#include "LibZelkor/ModelBase/JsonWriter.h"
#include "LibZelkor/ModelBase/ModelBase.h"
#include "base/Log.h"
#include "files/Json.h"

#include <cmath>
#include <limits>
#include <utility>

namespace field {

namespace {

std::optional<std::int64_t> wholeNumber(const Json* json)
{
    if (!json || !json->IsNumber())
        return {};
    // Fractions lose their decimals, so 2.9 gives 2. An integer too large for 64 signed bits also
    // takes the double path, where the range check refuses it.
    return json->IsInt64() ? json->GetInt64() : wholePart(json->GetDouble());
}

// A text ends at its first zero byte, in files and in memory alike.
std::string text(const Json& json) { return json.IsString() ? json.GetString() : ""; }

template <class Visit>
void writeList(JsonWriter& writer, std::string_view name, std::size_t count, Visit visit)
{
    writer.key(name);
    writer.StartArray();
    for (std::size_t i = 0; i < count; ++i)
        visit(i);
    writer.EndArray();
}

} // namespace

std::optional<std::int64_t> wholePart(double value)
{
    // The limit itself is excluded because the largest 64-bit integer is 2^63 - 1, which a double
    // can't hold exactly. NaN fails both comparisons, so the cast only sees values it can
    // represent.
    constexpr double limit = 9223372036854775808.0; // 2^63
    if (value >= -limit && value < limit)
        return std::int64_t(value);
    return {};
}

void read(int& value, const Json* json, int absent)
{
    std::optional<std::int64_t> number = wholeNumber(json);
    // A number outside the range of int counts as absent instead of wrapping: 3000000000 gives
    // `absent`.
    value = number && std::in_range<int>(*number) ? int(*number) : absent;
}

void read(std::int64_t& value, const Json* json) { value = wholeNumber(json).value_or(0); }

void read(float& value, const Json* json)
{
    double number = json && json->IsNumber() ? json->GetDouble() : 0;
    // The check comes before the cast, as 1e300 has no float value. It reads as 0, and so does
    // NaN.
    value = std::abs(number) <= std::numeric_limits<float>::max() ? float(number) : 0;
}

void read(std::string& value, const Json* json)
{
    if (json && json->IsString())
        value.assign(json->GetString());
    else
        value.clear();
}

void read(std::vector<int>& value, const Json* json)
{
    // An element that is no number still adds a 0, so the others keep their positions.
    forEachElement(json, [&](const Json& element) { read(value.emplace_back(), &element, 0); });
}

void read(std::vector<std::string>& value, const Json* json)
{
    forEachElement(json, [&](const Json& element) { value.push_back(text(element)); });
}

void read(NamedRecordList& value, const Json* json)
{
    auto create = [&] {
        return ClassFactory::getInstance()->getClassByName<ModelBase>(value.elementClass());
    };
    // One trial record shows whether the class is registered, so an unknown one is logged once and
    // not for each element.
    if (!create()) {
        log("A list of unknown records is skipped: \"%s\"", value.elementClass().c_str());
        return;
    }
    forEachElement(json, [&](const Json& element) {
        value.push_back(create());
        value.back()->deSerialize(element);
    });
}

void readRecord(ModelBase& record, const Json& json) { record.deSerialize(json); }

void forEachElement(const Json* json, const std::function<void(const Json&)>& visit)
{
    if (!json || !json->IsArray())
        return;
    for (const Json& element : json->GetArray())
        visit(element);
}

void write(JsonWriter& writer, std::string_view name, int value)
{
    writer.key(name);
    writer.Int(value);
}

void write(JsonWriter& writer, std::string_view name, std::int64_t value)
{
    writer.key(name);
    writer.Int64(value);
}

void write(JsonWriter& writer, std::string_view name, float value)
{
    writer.key(name);
    // JSON has no NaN or infinity. The writer would refuse them and leave the key without a value.
    writer.Double(std::isfinite(value) ? value : 0);
}

void write(JsonWriter& writer, std::string_view name, const std::string& value)
{
    // An empty text is left out, and reading the absent member gives an empty text again.
    if (*value.c_str() == 0)
        return;
    writer.key(name);
    writer.String(value.c_str());
}

void write(JsonWriter& writer, std::string_view name, const std::vector<std::string>& value)
{
    writeList(writer, name, value.size(), [&](std::size_t i) { writer.String(value[i].c_str()); });
}

void writeRecords(JsonWriter& writer, std::string_view name, std::size_t count,
    const std::function<const ModelBase*(std::size_t)>& record)
{
    writeList(writer, name, count, [&](std::size_t i) {
        // A null element is skipped, so the written array can be shorter than the list.
        if (const ModelBase* element = record(i))
            element->serialize(writer);
    });
}

} // namespace field
