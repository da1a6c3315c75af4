/*
 * Takes a room code from an edit box, turns a complete one into capitals and saves it in the
 * profile. The box's events go through code(), which answers "" until the text is valid, so
 * half-typed text is neither rewritten nor saved.
 */
#include "GameUI/SelectLayer/RoomCodeBox.h"

#include "Data/Texts.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Profile.h"

void RoomCodeBox::create(Node* place, std::function<void()> onChange)
{
    m_box = EditBox::create(place->size());
    m_box->setPlacedByCorner(true);
    m_box->setMaxLength(length);
    m_box->setAlign(Align::Center);
    m_box->setTextColor(Color3{255, 255, 255});
    m_box->setFont("", 84);
    m_box->setPlaceholder(Texts::getNameByNode("enterRoomCode"));
    m_box->setPlaceholderFont("", 40);
    m_box->onEvent = [this, onChange = std::move(onChange)](EditBox*, EditBox::Event event) {
        if (event != EditBox::Event::Changed && event != EditBox::Event::Ended)
            return;
        if (const std::string typed = code(); !typed.empty())
            setText(typed);
        // Called for incomplete text too, so the listener also learns when a code is no longer
        // valid.
        if (onChange)
            onChange();
    };
    place->addChild(m_box);
}

std::string RoomCodeBox::code() const
{
    std::string code = text();
    if (code.size() != length || !CommandHandler::isRoomCode(code))
        return "";
    // Only a to z change: "ab1c" becomes "AB1C".
    for (char& c : code)
        c = c >= 'a' && c <= 'z' ? char(c - 'a' + 'A') : c;
    return code;
}

void RoomCodeBox::setText(const std::string& text)
{
    m_box->setText(text);
    if (!code().empty())
        Profile::saveRoomCode(code());
}
