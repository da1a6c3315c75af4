#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

class CountryInfo;

// A country to choose, or the chosen one.
class CountryCell : public LayoutCell {
    SCREEN(CountryCell, "LoginCountryCell")

public:
    void initWithData(CountryInfo* country);
    std::function<void(CountryInfo*)> onSelect; // none while no country is shown

private:
    void bind(LayoutBinder&) override;
    void onChooseCountry();

    Label* m_name = nullptr;
    Sprite* m_flag = nullptr;
    CountryInfo* m_country = nullptr; // a row of the package's table
};
