#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

namespace engine {
class EditBox;
}

// Keep a Ludo game on one device for later? Either way the game is left.
class SaveDialog : public OpeningDialog {
public:
    static RefPtr<SaveDialog> createInstance();
    static std::string getTimeString(); // the name of a save that gets no other

    // A game that came from a save goes back into it, or takes its place as a new one.
    void setAsNewSave(bool asNewSave) { m_asNewSave = asNewSave; }

    void onTimelineEnded(const std::string& name) override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onYes();
    void onNo();

    Node* m_nameNode = nullptr;
    EditBox* m_nameBox = nullptr;
    std::string m_name; // while nobody types another
    bool m_asNewSave = false;
};
