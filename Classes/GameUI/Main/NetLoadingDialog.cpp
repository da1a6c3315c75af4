/*
 * Makes the loading cover in three ways: as a tagged child of the scene, as one shared dialog that
 * show and remove put up and take down, and as an overlay inside a single page. onCreated fits the
 * plate to the text, and onEnter starts the parts unseen and fades them in.
 */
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
    // The static reference keeps the dialog alive while it is off the scene. If creation failed,
    // the next call tries again.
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
    // A page that already has an overlay under this tag gets no second one, so repeated calls with
    // show are harmless.
    const auto overlay = page->child(tag) ? nullptr : createInstance();
    if (!overlay)
        return;
    overlay->setSwallow(false);
    overlay->setAdjust(false); // its page is fitted to the screen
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
    layout.member("loadingTextPlate", m_plate);
}

void NetLoadingDialog::onCreated(const std::string& text)
{
    constexpr float aside = 40;
    m_text->setVisible(!text.empty());
    m_text->setText(text);
    m_plate->setVisible(!text.empty());
    // Needs the text to be set first, as it reads its width: a text 200 wide gets a plate of 280.
    m_plate->setSize({m_text->size().width + 2 * aside, m_plate->size().height});
    playTimeline("TlCommonLoading");
}

void NetLoadingDialog::onEnter()
{
    LayoutDialog::onEnter();
    appearLate(*this);
}

void NetLoadingDialog::appearLate(const Node& cover)
{
    constexpr float aMoment = 0.4f, untilSeen = 0.2f;
    constexpr int appearing = 1;
    for (const auto& part : cover.children()) {
        // Ends a fade still running from an earlier call, so the wait starts anew. A part is fully
        // seen after 0.6 seconds.
        part->stopAction(appearing);
        part->setOpacity(0);
        part->run(action::sequence(action::wait(aMoment), action::fadeIn(untilSeen)), appearing);
    }
}

void NetLoadingDialog::show()
{
    if (!parent())
        SceneManager::getInstance()->addNodeToScene(screenName.view, this);
}

void NetLoadingDialog::remove() { SceneManager::getInstance()->removeCurrentView(this, false); }
