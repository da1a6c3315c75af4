/*
 * Loads a JSON file and keeps its text beside the parsed document, because the names and texts of
 * the document point into that buffer and their position there gives their line.
 */
#include "layout/JsonSource.h"

#include "files/Files.h"

#include <rapidjson/error/en.h>

namespace engine {

bool JsonSource::load(std::string_view fileName)
{
    m_fileName = fileName;
    if (!files::readText(fileName, m_text)) {
        reportLayoutProblem(m_fileName, 0, "is missing");
        return false;
    }
    // Collected before the parse, which rewrites the buffer: an unescaped \n would otherwise count
    // as a line end.
    m_lineEnds.clear();
    for (std::size_t at = m_text.find('\n'); at != std::string::npos; at = m_text.find('\n', at + 1))
        m_lineEnds.push_back(at);
    m_document.ParseInsitu<rapidjson::kParseIterativeFlag>(m_text.data());
    if (m_document.HasParseError()) {
        reportLayoutProblem(m_fileName, lineAt(m_document.GetErrorOffset()),
            rapidjson::GetParseError_En(m_document.GetParseError()));
        return false;
    }
    if (!m_document.IsObject()) {
        reportLayoutProblem(m_fileName, 1, "is no JSON object");
        return false;
    }
    return true;
}

int JsonSource::lineAt(std::size_t offset) const
{
    return 1 + int(std::lower_bound(m_lineEnds.begin(), m_lineEnds.end(), offset) - m_lineEnds.begin());
}

int JsonSource::lineOf(const rapidjson::Value& text) const
{
    return lineAt(std::size_t(text.GetString() - m_text.data()));
}

int JsonSource::lineOfObject(const rapidjson::Value& object) const
{
    return object.MemberCount() ? lineOf(object.MemberBegin()->name) : 0;
}

} // namespace engine
