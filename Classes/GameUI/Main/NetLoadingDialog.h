#pragma once

#include "LibZelkor/Interface/CommonInterface.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Notices.h"

// Covers the screen while the game waits for the server. The shared one belongs to the request queue; screens
// put up their own through `Notices::showLoading`.
class NetLoadingDialog : public LayoutDialog, public CommonInterface {
    SCREEN(NetLoadingDialog, "ConnectionLoadingLayer")

public:
    static NetLoadingDialog* getInstance(); // none when its layout is missing
    // On a page whose list is on its way: everything round it stays bright and takes touches.
    static void showOn(Node* page, bool show, int tag = 110);
    // Touches wait from the first moment on, but an answer that comes at once needs no flash.
    static void appearLate(const Node& cover);

    void show() override;
    void hide() override { remove(); }
    void remove();

private:
    void bind(LayoutBinder&) override;
    void onEnter() override;
    void onCreated(const std::string& text = {});

    Node* m_middleNode = nullptr;
    Label* m_text = nullptr;
    Node* m_plate = nullptr; // under the text
};
