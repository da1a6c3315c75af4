#pragma once

#include "Problem.h"

#include <functional>
#include <rapidjson/document.h>

// A JSON file that knows on which line each of its texts stands.
class JsonFile {
public:
    explicit JsonFile(const std::filesystem::path& file); // throws when it is missing or broken

    const std::filesystem::path& file() const { return m_file; }
    const std::string& text() const { return m_text; }
    const rapidjson::Document& root() const { return m_document; }

    // Walks every member of every object, outer ones first.
    using Visitor = std::function<void(std::string_view key, const rapidjson::Value& value)>;
    void visit(const Visitor& visitor) const { visit(m_document, visitor); }

    Problem problem(const rapidjson::Value& text, std::string_view what) const;

private:
    static void visit(const rapidjson::Value& value, const Visitor& visitor);

    std::filesystem::path m_file;
    std::string m_text;
    std::string m_parsed; // the document's texts lie in here, at the places where the file has them
    rapidjson::Document m_document;
};
