#pragma once

#include "LibZelkor/Engine.h"
#include "controls/EditBox.h"

// A field for the code of a friends' room: four letters or digits.
class RoomCodeBox {
public:
    static constexpr int length = 4;

    // As large as the node that it stands in. `onChange` hears when the player has typed.
    void create(Node* place, std::function<void()> onChange = {});
    std::string code() const; // in capitals, as all devices write it; "" while it is none
    void setText(const std::string& text);
    const std::string& text() const { return m_box->text(); }

private:
    RefPtr<EditBox> m_box;
};
