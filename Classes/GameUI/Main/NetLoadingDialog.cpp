#include "GameUI/Main/NetLoadingDialog.h"

#include "Service/Game/Screens.h"
#include "text/Label.h"

static const Answers<NetLoadingDialog> door{
    screens::loading, [](screens::Text text, int tag) -> LayoutLayer* {
        constexpr int aboveEverything = 99999;
        const auto overlay = NetLoadingDialog::createInstance(text);
        if (overlay)
            Stage::get().scene()->addChild(overlay, aboveEverything, tag);
        return overlay.get();
    }};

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

void NetLoadingDialog::onCreated(const std::string& text)
{
    m_text->setVisible(!text.empty());
    m_text->setText(text);
    playTimeline("TlCommonLoading");
}

void NetLoadingDialog::show()
{
    if (!parent())
        SceneManager::getInstance()->addNodeToScene(screenName.view, this);
}

void NetLoadingDialog::remove() { SceneManager::getInstance()->removeCurrentView(this, false); }
