#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

#include <array>
#include <initializer_list>
#include <map>

// What the rows of the package's tables share.
namespace row {

using Cells = std::map<std::string, std::string>;

// The text of the player's language, the first one when no language is chosen.
const std::string& inPlayersLanguage(const std::array<const std::string*, 6>& texts);

// Fills a row from the texts of its columns. A missing column reads as an empty text.
void setValue(ModelBase& row, std::initializer_list<const char*> columns, Cells& cells);

} // namespace row

// A text in six languages: the English column, and five whose names begin with the language. `getNewName`
// answers the one to show; an empty column shows nothing.
#define LOCALISED(English, key, Suffix)                                                                      \
    FIELD(std::string, English, key)                                                                         \
    FIELD(std::string, Indonesian##Suffix, "Indonesian" #Suffix)                                             \
    FIELD(std::string, Marathi##Suffix, "Marathi" #Suffix)                                                   \
    FIELD(std::string, Hindi##Suffix, "Hindi" #Suffix)                                                       \
    FIELD(std::string, Gujarati##Suffix, "Gujarati" #Suffix)                                                 \
    FIELD(std::string, Tamil##Suffix, "Tamil" #Suffix)                                                       \
    const std::string& getNewName() const                                                                    \
    {                                                                                                        \
        return row::inPlayersLanguage({&m_##English, &m_Indonesian##Suffix, &m_Marathi##Suffix,              \
            &m_Hindi##Suffix, &m_Gujarati##Suffix, &m_Tamil##Suffix});                                       \
    }

// `setValue` takes these columns from texts.
#define COLUMNS(...)                                                                                         \
    void setValue(row::Cells& cells) { row::setValue(*this, {__VA_ARGS__}, cells); }
