#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Is this the account that shall get the player's prizes? Yes sends it to the server, for good.
class LudoFestivalAccountConfirmDialog : public LayoutDialog {
    SCREEN(LudoFestivalAccountConfirmDialog)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& account);
    void onYes();
    void onNo();

    Label* m_accountLabel = nullptr;
    std::string m_account;
};
