#pragma once

#include "layout/Blueprint.h"
#include "layout/JsonSource.h"

namespace engine {

// What screens share, from "ui/ccb/styles.json": texts, buttons, parts and moves by name.
class Styles {
public:
    static Styles& get();
    static void forget();

    const JsonSource& source() const { return m_source; }
    // None when there is no such style.
    const rapidjson::Value* find(std::string_view section, std::string_view name) const;
    const TextLook* text(std::string_view name); // none when there is no such style

private:
    Styles();
    JsonSource m_source;
    std::map<std::string, TextLook, std::less<>> m_texts;
};

} // namespace engine
