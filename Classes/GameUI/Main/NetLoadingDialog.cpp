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
