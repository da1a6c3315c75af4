#pragma once

#include "GameUI/Shop/StoreDialog.h"

// The store of a channel of distribution: its packs and gifts in a list.
class TolvaStoreLayer : public StoreDialog {
    SCREEN(TolvaStoreLayer, "TolvaStoreLayer", "ShopLayer")

    void bind(LayoutBinder&) override;
    void onCreated(Closed onClosed);

    Node* m_display = nullptr;
};
