/*
 * Merges translation files into one JSON table. Each file's members are checked and turned into
 * rows, the rows of all files meet in one sorted map, and the table is written from that map at
 * the end. A bad or conflicting text throws before anything is written.
 */
#include "Texts.h"

#include "Folders.h"
#include "JsonFile.h"

#include <array>
#include <map>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

namespace fs = std::filesystem;

// The order here is the order of the texts in the source files, and the names become member names
// in the table. The first entry is the one that the others are measured against.
constexpr std::array languages{"English", "Indonesian", "Marathi", "Hindi", "Gujarati", "Tamil"};
using Texts = std::array<std::string, languages.size()>;

struct Row {
    Texts texts;
    // File and line of the first appearance, taken from a problem with no text, for the message
    // about a later conflict.
    std::string where;
};

// The values that a text takes, in order: "%d%s". Every other sign stands for itself.
static std::string valuesIn(std::string_view text)
{
    std::string values;
    // "%d of %s, 50%" gives "%d%s": behind the last sign there is nothing, so the substring is
    // empty and matches neither letter.
    for (auto at = text.find('%'); at != text.npos; at = text.find('%', at + 1))
        if (auto kind = text.substr(at + 1, 1); kind == "d" || kind == "s")
            values += '%' + std::string(kind);
    return values;
}

static Texts readTexts(const JsonFile& file, const rapidjson::Value& key, const rapidjson::Value& list)
{
    if (!list.IsArray() || list.Size() != languages.size())
        throw file.problem(key, "needs six texts: English, Indonesian, Marathi, Hindi, Gujarati, Tamil");
    Texts texts;
    for (unsigned i = 0; i < languages.size(); ++i) {
        // An empty string is reported at its own place, anything that is no string at the key.
        if (!list[i].IsString() || !list[i].GetStringLength())
            throw file.problem(list[i].IsString() ? list[i] : key, std::string(languages[i]) + " is missing");
        texts[i] = list[i].GetString();
        // Order counts as well: "%s%d" is refused where the first text has "%d%s", since the
        // values are handed over by position.
        if (valuesIn(texts[i]) != valuesIn(texts[0]))
            throw file.problem(list[i], std::string(languages[i]) + " takes other values than English");
    }
    return texts;
}

static std::map<std::string, Row> readFolder(const fs::path& folder)
{
    std::map<std::string, Row> rows;
    for (const auto& path : filesBelow(folder, ".json")) {
        JsonFile file(path);
        for (const auto& member : file.root().GetObject()) {
            Row row{readTexts(file, member.name, member.value), file.problem(member.name, "").what()};
            // The first row stays in the map. A repeat with equal texts changes nothing.
            auto [known, isNew] = rows.try_emplace(member.name.GetString(), row);
            if (!isNew && known->second.texts != row.texts)
                throw file.problem(
                    member.name, "\"" + known->first + "\" has other texts at " + known->second.where);
        }
    }
    return rows;
}

void makeLanguageTable(const fs::path& output, const fs::path& folder)
{
    auto rows = readFolder(folder);
    rapidjson::StringBuffer text;
    rapidjson::Writer json(text);
    json.StartObject();
    json.Key("type");
    json.Int(0);
    json.Key("count");
    json.Int(int(rows.size()));
    json.Key("data");
    json.StartArray();
    int id = 0;
    // The map is sorted by key, so ids do not depend on the order of the files: "back" gets 1 and
    // "play" 2. Adding "help" later moves "play" to 3.
    for (const auto& [key, row] : rows) {
        json.StartObject();
        json.Key("id");
        json.Int(++id);
        json.Key("nodeName");
        json.String(key);
        for (unsigned i = 0; i < languages.size(); ++i) {
            json.Key(languages[i]);
            json.String(row.texts[i]);
        }
        json.EndObject();
    }
    json.EndArray();
    json.EndObject();
    writeFile(output, text.GetString());
}
