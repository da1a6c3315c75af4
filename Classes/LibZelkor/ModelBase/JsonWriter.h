#pragma once

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <string_view>

namespace field {

// Compact JSON, for the sources of the record model only: others call `serialize`.
class JsonWriter : public rapidjson::Writer<rapidjson::StringBuffer> {
public:
    using Writer::Writer;

    void key(std::string_view name) { Key(name.data(), rapidjson::SizeType(name.size())); }
};

} // namespace field
