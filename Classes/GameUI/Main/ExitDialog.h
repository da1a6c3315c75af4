#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// Leave the running game? A game on one device can be saved first, one against the computer saves itself.
class ExitDialog : public OpeningDialog {
    SCREEN(ExitDialog, "EndGameConfirmDialog")

    void onNodeLoaded() override;
    void bind(LayoutBinder&) override;
    void onOkay();

    Node* m_leaveNode = nullptr;
    Node* m_resultNode = nullptr; // in its place once the user has beaten computers: the way to the result
    Label* m_place = nullptr;
    Sprite* m_medal = nullptr;
};
