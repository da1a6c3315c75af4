#include "Data/TableRow.h"

#include "Service/Game/UiService.h"

const std::string& row::inPlayersLanguage(const std::array<const std::string*, 6>& texts)
{
    int language = UiService::getInstance()->getLanguage();
    return *texts[language >= 1 && language <= 6 ? language - 1 : 0];
}

void row::setValue(ModelBase& row, std::initializer_list<const char*> columns, Texts& texts)
{
    for (const char* column : columns)
        row.setPropertyText(column, texts[column]);
}
