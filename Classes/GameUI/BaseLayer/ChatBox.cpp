/*
 * Puts an edit box into a given node and hands out its trimmed text; create must come first, since
 * take reads the box it made.
 */
#include "GameUI/BaseLayer/ChatBox.h"

#include "Data/Texts.h"
#include "LibZelkor/Util/StringUtil.h"

void ChatBox::create(Node* place, int longest)
{
    const auto box = EditBox::create(place->size());
    box->setPlacedByCorner(true);
    box->setPlaceholder(Texts::getNameByNode("ENTERTEXT"));
    box->setMaxLength(longest);
    place->addChild(box);
    m_box = box.get();
}

std::string ChatBox::take()
{
    std::string text = m_box->text();
    StringUtil::trim(text);
    if (!text.empty())
        m_box->setText("");
    return text;
}
