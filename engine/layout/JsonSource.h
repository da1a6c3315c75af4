#pragma once

#include <rapidjson/document.h>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A parsed JSON file that can still tell the line on which each of its members stands.
class JsonSource {
public:
    bool load(std::string_view fileName); // false when missing or broken, which it reports
    const std::string& fileName() const { return m_fileName; }
    const rapidjson::Value& root() const { return m_document; }
    // Of a member's name or a text value: both still lie where they stood in the file.
    int lineOf(const rapidjson::Value& text) const;
    int lineOfObject(const rapidjson::Value& object) const;

private:
    int lineAt(std::size_t offset) const;

    std::string m_fileName;
    std::string m_text; // texts are unescaped in place
    std::vector<std::size_t> m_lineEnds;
    rapidjson::Document m_document;
};

// Says what is wrong with a layout, once for each place.
void reportLayoutProblem(const std::string& file, int line, const std::string& message);

} // namespace engine
