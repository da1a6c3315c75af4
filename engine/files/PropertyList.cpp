/*
 * Turns the XML of a property list into a tree of Values. The text is loaded first, then the first
 * node under "plist" goes to convert(), which calls itself for whatever dictionaries and arrays
 * hold.
 */
#include "files/PropertyList.h"

#include "base/Log.h"
#include "files/Files.h"

#include <pugixml.hpp>

namespace engine {

namespace {
Value convert(const pugi::xml_node& node)
{
    const std::string_view kind = node.name();
    if (kind == "dict") {
        Value::Map map;
        for (auto key = node.child("key"); key; key = key.next_sibling("key"))
            if (const auto value = key.next_sibling(); value && std::string_view(value.name()) != "key")
                map[key.child_value()] = convert(value);
        return map;
    }
    if (kind == "array") {
        Value::List list;
        for (const auto& element : node.children())
            list.push_back(convert(element));
        return list;
    }
    if (kind == "true" || kind == "false")
        return kind == "true";
    // Numbers are read by way of their text; a tag that isn't known here stays text, just as
    // "string" does.
    const Value text(node.child_value());
    if (kind == "integer")
        return text.toInt64();
    return kind == "real" ? Value(text.toDouble()) : text;
}
} // namespace

Value parsePropertyList(std::string_view text)
{
    pugi::xml_document document;
    // An empty text is a value too: "<string> </string>" keeps its blank.
    const auto result =
        document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
    const auto root = document.child("plist").first_child();
    if (!result || !root) {
        log("A property list is broken: %s", result ? "it has no content" : result.description());
        return Value::Map{};
    }
    return convert(root);
}

Value readPropertyList(std::string_view fileName)
{
    std::string text;
    return files::readText(fileName, text) ? parsePropertyList(text) : Value(Value::Map{});
}

} // namespace engine
