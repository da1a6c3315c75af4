/*
 * Holds one parsed copy of the shared styles, loaded at first use and dropped by `forget`. Raw
 * lookups go through `find`; `text` also keeps the finished look for the next caller.
 */
#include "layout/Styles.h"

#include "layout/BlueprintReader.h"

namespace engine {

namespace {
std::unique_ptr<Styles> s_styles;
}

Styles& Styles::get()
{
    if (!s_styles)
        s_styles.reset(new Styles);
    return *s_styles;
}

// References and pointers handed out earlier end here, so callers must fetch them anew.
void Styles::forget() { s_styles.reset(); }

Styles::Styles() { m_source.load("ui/ccb/styles.json"); }

const rapidjson::Value* Styles::find(std::string_view section, std::string_view name) const
{
    const auto& root = m_source.root();
    // A failed load leaves a null root; each style then counts as unknown.
    if (!root.IsObject())
        return nullptr;
    const auto member = [](const rapidjson::Value& object, std::string_view key) -> const rapidjson::Value* {
        const auto found = object.FindMember(rapidjson::Value(rapidjson::StringRef(key.data(), key.size())));
        return found != object.MemberEnd() && found->value.IsObject() ? &found->value : nullptr;
    };
    const auto* styles = member(root, section);
    return styles ? member(*styles, name) : nullptr;
}

const TextLook* Styles::text(std::string_view name)
{
    if (const auto known = m_texts.find(name); known != m_texts.end())
        return &known->second;
    const auto* style = find("texts", name);
    if (!style)
        return nullptr;
    // `std::map` keeps its entries in place, so `look` stays valid if reading it adds others.
    TextLook& look = m_texts[std::string(name)]; // known before it is read: one that builds on itself ends
    readTextLook(look, *style, m_source);
    return &look;
}

} // namespace engine
