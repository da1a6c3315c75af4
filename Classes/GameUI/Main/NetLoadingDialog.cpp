#include "GameUI/Main/NetLoadingDialog.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "Service/Game/SceneManager.h"
#include "text/Label.h"

static const LayoutLayerLoader<NetLoadingDialog> loader{"ConnectionLoadingLayer"};

RefPtr<NetLoadingDialog> NetLoadingDialog::createInstance(const std::string& text)
{
    auto dialog = SceneFactory::getLayer<NetLoadingDialog>("ConnectionLoadingLayer");
    if (!dialog)
        return {};
    dialog->initWithData(text);
    dialog->playTimeline("TlCommonLoading");
    return dialog;
}

NetLoadingDialog* NetLoadingDialog::getInstance()
{
    static RefPtr<NetLoadingDialog> shared;
    if (!shared) {
        shared = createInstance();
        setLoadingDelegate(shared);
    }
    return shared;
}

void NetLoadingDialog::showOn(Node* page, bool show, int tag)
{
    constexpr int abovePage = 99;
    if (!show)
        return page->removeChildByTag(tag);
    const auto overlay = page->child(tag) ? nullptr : createInstance();
    if (!overlay)
        return;
    overlay->setSwallow(false);
    if (Node* backdrop = overlay->child(backdropTag))
        backdrop->setVisible(false);
    overlay->setPosition(
        (page->size().width - overlay->size().width) / 2, (page->size().height - overlay->size().height) / 2);
    page->addChild(overlay, abovePage, tag);
}

void NetLoadingDialog::bind(LayoutBinder& layout)
{
    layout.member("middleNode", m_middleNode);
    layout.member("loadingTextLabel", m_text);
}

void NetLoadingDialog::initWithData(const std::string& text)
{
    if (!m_text)
        return;
    m_text->setVisible(!text.empty());
    m_text->setText(text);
}

void NetLoadingDialog::show()
{
    if (!parent())
        SceneManager::getInstance()->addNodeToScene("NetLoadingDialog", this);
}

void NetLoadingDialog::remove() { SceneManager::getInstance()->removeCurrentView(this, false); }
