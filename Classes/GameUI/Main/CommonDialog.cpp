#include "GameUI/Main/CommonDialog.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "text/Label.h"

static const LayoutLayerLoader<CommonDialog> loader{"CommonDialog"};

RefPtr<CommonDialog> CommonDialog::createInstance(
    const std::string& text, float seconds, std::function<void()> onClose)
{
    auto dialog = SceneFactory::getLayer<CommonDialog>("CommonDialog");
    if (!dialog)
        return {};
    dialog->setString(text);
    dialog->m_seconds = seconds;
    dialog->m_onClose = std::move(onClose);
    return dialog;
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

void CommonDialog::onTimelineEnded(const std::string& name)
{
    if (name == "TlDialogIn")
        once("removeDialog", m_seconds, [this] { close(); });
}

void CommonDialog::close()
{
    if (!isClick())
        return;
    setIsClick(false);
    RefPtr<Node> alive(this);
    if (m_onClose)
        m_onClose();
    removeFromParent();
}
