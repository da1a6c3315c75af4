#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

namespace engine {
class EditBox;
}

// Keep a Ludo game on one device for later? Either way the game is left.
class SaveDialog : public OpeningDialog {
    SCREEN(SaveDialog, "LocalSaveDialog")

public:
    static std::string getTimeString();
    static std::string proposedName(); // of a save that gets no other

private:
    void bind(LayoutBinder&) override;
    void onOpened() override;
    // A game that came from a save goes back into it, or takes its place as a new one.
    void onCreated(bool asNewSave = false);
    void onNodeLoaded() override;
    void onYes();
    void onNo();

    Node* m_nameNode = nullptr;
    EditBox* m_nameBox = nullptr;
    std::string m_name; // while nobody types another
    bool m_asNewSave = false;
};
