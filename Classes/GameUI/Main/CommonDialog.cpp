/*
 * Shows a notice sized to its text and closes it after some seconds or at a touch, whichever comes
 * first; both ways end in close().
 */
#include "GameUI/Main/CommonDialog.h"

#include "Service/Game/Screens.h"
#include "text/Label.h"

static const Answers<CommonDialog> door{screens::notice};

void CommonDialog::onCreated(const std::string& text, float seconds, std::function<void()> onClose)
{
    setString(text);
    m_seconds = seconds;
    m_onClose = std::move(onClose);
}

void CommonDialog::bind(LayoutBinder& layout)
{
    layout.member("noticePanel", m_panel);
    layout.member("dialogTextLabel", m_text);
}

void CommonDialog::setString(const std::string& text)
{
    constexpr float aside = 48, above = 28;
    if (!m_text || !m_panel)
        return;
    m_text->setText(text);
    const Size size = m_text->size();
    m_panel->setSize({size.width + 2 * aside, size.height + 2 * above});
}

void CommonDialog::onOpened()
{
    once("removeDialog", m_seconds, [this] { close(); });
}

void CommonDialog::close()
{
    // The flag cleared below lets the callback run once, even if a touch and the timer both get
    // here.
    if (!isClick())
        return;
    setIsClick(false);
    // The callback may drop the last other reference to this dialog, which removeFromParent()
    // still needs.
    RefPtr<Node> alive(this);
    if (m_onClose)
        m_onClose();
    removeFromParent();
}
