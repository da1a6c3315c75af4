#pragma once

#include "layout/Blueprint.h"
#include "layout/JsonSource.h"

namespace engine {

// One member of a layout's JSON: reads it as what the key asks for, and reports what does not fit.
struct Field {
    const JsonSource& source;
    const rapidjson::Value& key;
    const rapidjson::Value& value;

    std::string_view name() const { return {key.GetString(), key.GetStringLength()}; }
    int line() const { return source.lineOf(key); }
    void problem(const std::string& message) const;

    std::string text() const;
    float number() const;
    int whole() const { return int(number()); }
    bool flag() const;
    std::vector<float> numbers(std::size_t count) const; // exactly so many
    Vec2 point() const;
    Vec2 scale() const; // one number or two
    LengthPair lengths() const;
    Color4 color() const; // "#RRGGBB" or "#RRGGBBAA"
    Align align() const;
    Insets insets() const;
    Label::Outline outline() const;
    Label::Shadow shadow() const;

    // Calls `use` for each member of an object.
    template <class Use> void members(Use use) const
    {
        if (!value.IsObject())
            return problem("needs an object");
        for (const auto& member : value.GetObject())
            use(Field{source, member.name, member.value});
    }

private:
    Length length(const rapidjson::Value& value) const;
    Color4 color(const rapidjson::Value& value) const;
};

} // namespace engine
