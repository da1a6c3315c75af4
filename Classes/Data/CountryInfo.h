#pragma once

#include "Data/TableRow.h"

// A country that players can choose.
class CountryInfo : public ModelBase {
    RECORD(CountryInfo)
    FIELD(int, Id, "id")
    FIELD(int, CountryId, "countryId") // what the profile stores; number of the flag
    LOCALISED(Name, "name", Name)
    COLUMNS("id", "name", "countryId")
};
