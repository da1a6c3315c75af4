#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// So much gingerbread for a task of Christmas.
class XmasGetGingerDialog : public LayoutDialog {
    SCREEN(XmasGetGingerDialog)

    void bind(LayoutBinder&) override;
    void onCreated(int count);
    void onClaim() { removeMyFromParent(true); }

    Node* m_place = nullptr;
};
