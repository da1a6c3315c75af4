/*
 * Runs the given action on yes and then closes itself; no just closes, leaving the room as it was.
 */
#include "GameUI/SelectLayer/OnlineQuitRoomDialog.h"

void OnlineQuitRoomDialog::bind(LayoutBinder& layout)
{
    layout.click("onYes", &OnlineQuitRoomDialog::onYes);
    layout.click("onNo", &OnlineQuitRoomDialog::onNo);
}

void OnlineQuitRoomDialog::onYes()
{
    const RefPtr<Node> alive(this); // the room's screen may go at once
    if (m_onYes)
        m_onYes();
    removeMyFromParent(true);
}
