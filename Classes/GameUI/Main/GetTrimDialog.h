#pragma once

#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The player has got an avatar frame, and wears it at once.
class GetTrimDialog : public LayoutDialog {
    SCREEN(GetTrimDialog)

private:
    void bind(LayoutBinder&) override;
    void onCreated(int trimId) { show(trimId); }
    using LayoutDialog::show;
    void show(int trimId);
    void onOk();

    TrimCell* m_trim = nullptr;
    Sprite* m_head = nullptr;
};
