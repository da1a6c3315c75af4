#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Screens.h"

// Five ways to bring friends into a room: four that share its link, and the list of buddies.
class InviteFriendsDialog : public LayoutDialog {
    SCREEN(InviteFriendsDialog)

public:
    void onCreated(EM_GAME_TYPE gameType, const std::string& roomCode);

    void onTouchEnded(const Touch& touch) override; // beside the panel it closes the dialog

private:
    enum class Way {
        Share = 1,
        Facebook = 2,
        WhatsApp = 3,
        Messenger = 4
    }; // as the app's Java part knows them

    void bind(LayoutBinder&) override;
    void onShare() { share(Way::Share, "SystemInvite", "5"); }
    void onFacebookInvite() { share(Way::Facebook, "FacebookInvite", "2"); }
    void onWhatsAppInvite() { share(Way::WhatsApp, "WhatsAppInvite", "3"); }
    void onMessengerInvite() { share(Way::Messenger, "MessengerInvite", "1"); }
    void onBuddiesInvite();
    void share(Way way, const char* name, const char* number);
    static void count(const char* name, const char* number);

    Node* m_panel = nullptr;
    Label* m_code = nullptr;
    EM_GAME_TYPE m_gameType = Ludo;
    std::string m_roomCode;
};
