/*
 * Chooses a row's text by language and fills a row from named cells.
 */
#include "Data/TableRow.h"

#include "Data/Texts.h"

const std::string& row::inPlayersLanguage(const std::array<const std::string*, 6>& texts)
{
    const int language = Texts::getLanguage();
    // Language 4 reads texts[3]; 0 or 7 reads texts[0].
    return *texts[std::size_t(Texts::isLanguage(language) ? language - 1 : 0)];
}

void row::setValue(ModelBase& row, std::initializer_list<const char*> columns, Cells& cells)
{
    for (const char* column : columns)
        row.setPropertyText(column, cells[column]);
}
