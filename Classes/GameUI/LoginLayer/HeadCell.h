/*
 * Shows one avatar and reports a tap on it through onSelect, passing itself so that the receiver
 * can read getFileName.
 */
#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

class HeadNameInfo;

// An avatar to choose.
class HeadCell : public LayoutCell {
    SCREEN(HeadCell, "LoginHeadCell")

public:
    const std::string& getFileName() const { return m_fileName; }
    void setClickEnable(bool enabled); // not for the chosen one
    // Has to be set before the cell can be tapped, since onChooseHead calls it as it is.
    std::function<void(HeadCell*)> onSelect;

private:
    void bind(LayoutBinder&) override;
    void onCreated(HeadNameInfo* row);
    void onChooseHead() { onSelect(this); }

    Sprite* m_picture = nullptr;
    Button* m_button = nullptr;
    std::string m_fileName;
};
