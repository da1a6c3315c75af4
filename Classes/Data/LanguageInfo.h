#pragma once

#include "Data/TableRow.h"

// One text of the screens in all languages.
class LanguageInfo : public ModelBase {
    RECORD(LanguageInfo)
    FIELD(int, Id, "id")
    FIELD(std::string, NodeName, "nodeName") // its key
    LOCALISED(English, "English", )
};
