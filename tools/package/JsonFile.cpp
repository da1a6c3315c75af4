/*
 * Parses a copy of the text in place, so that a string's address in the copy gives its offset in
 * the file and thus its line.
 */
#include "JsonFile.h"

#include <rapidjson/error/en.h>

JsonFile::JsonFile(const std::filesystem::path& file)
    : m_file(file)
    , m_text(readFile(file))
    , m_parsed(m_text)
{
    // Overwrites the copy while decoding, so lines are counted in m_text.
    m_document.ParseInsitu(m_parsed.data());
    if (m_document.HasParseError())
        throw Problem(
            file, lineAt(m_text, m_document.GetErrorOffset()), GetParseError_En(m_document.GetParseError()));
}

void JsonFile::visit(const rapidjson::Value& value, const Visitor& visitor)
{
    if (value.IsArray())
        for (const auto& element : value.GetArray())
            visit(element, visitor);
    if (value.IsObject())
        for (const auto& member : value.GetObject()) {
            visitor({member.name.GetString(), member.name.GetStringLength()}, member.value);
            visit(member.value, visitor);
        }
}

Problem JsonFile::problem(const rapidjson::Value& text, std::string_view what) const
{
    return Problem(
        m_file, text.IsString() ? lineAt(m_text, std::size_t(text.GetString() - m_parsed.data())) : 1, what);
}
