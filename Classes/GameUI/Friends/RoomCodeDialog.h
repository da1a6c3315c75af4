#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"
#include "Service/Game/Screens.h"

enum class PageType;

// Base of the dialogs that know a friends' room by its code alone: the server hears of it on entering.
class RoomCodeDialog : public OpeningDialog {
public:
    void removeMyFromParent(bool remove) override;

protected:
    explicit RoomCodeDialog(const char* page)
        : m_page(page)
    {
    }

    void open(EM_GAME_TYPE gameType, screens::Then onBack);
    void enter(const std::string& roomCode);

private:
    void countPage(PageType type);

    const char* m_page; // as the statistics know it
    EM_GAME_TYPE m_gameType = Ludo;
    screens::Then m_onBack;
};
