/*
 * Shows the news text and, on the button, asks for the event by posting mainlayerOpenActivity. The
 * dialog closes itself only after that message has been dealt out.
 */
#include "GameUI/Main/WhatsNewDialog.h"

#include "Data/Messages.h"
#include "Service/Game/Screens.h"

static const Answers<WhatsNewDialog> door{screens::whatsNew};

void WhatsNewDialog::bind(LayoutBinder& layout)
{
    layout.member("newContentsTextDisplayNode", m_area);
    layout.click("onToEvent", &WhatsNewDialog::onToEvent);
}

void WhatsNewDialog::onToEvent()
{
    const RefPtr<WhatsNewDialog> keep(this); // the event's screen may take this one's place
    post(messages::mainlayerOpenActivity);
    removeMyFromParent(true);
}
