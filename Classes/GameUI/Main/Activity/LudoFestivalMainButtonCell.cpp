/*
 * Puts the festival's button on the home screen and opens the festival when a record arrives. A
 * tap does not open the dialog itself: it asks for the record, which comes back as one of the two
 * messages observed here. Since the messages do the opening, a request made elsewhere opens the
 * dialog as well.
 */
#include "GameUI/Main/Activity/LudoFestivalMainButtonCell.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/Main/Activity/LudoFestivalDialog.h"
#include "GameUI/Main/EventLight.h"
#include "Service/Game/Festival.h"
#include "Service/Game/Notices.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/PlatformService.h"

void LudoFestivalMainButtonCell::bind(LayoutBinder& layout)
{
    layout.member("millionPrizeControl", m_button);
    layout.click("onMillionPrize", &LudoFestivalMainButtonCell::onMillionPrize);
}

void LudoFestivalMainButtonCell::onNodeLoaded()
{
    // The two messages differ only in the flag, which tells the dialog whether the draw is under
    // way.
    observe(this, messages::initLudoFestivalData, [](LudoFestivalNet& record) { open(record, false); });
    observe(this, messages::openingPrize, [](LudoFestivalNet& record) { open(record, true); });
}

void LudoFestivalMainButtonCell::onEnter()
{
    LayoutCell::onEnter();
    eventLight::show(m_button, eventLight::Turn::Event, 1.5f);
}

void LudoFestivalMainButtonCell::onMillionPrize()
{
    if (Notices::checkInternet()) {
        PlatformService::getInstance()->onEventOneByOne(events::festivalButton, {"1", "1"});
        Festival::sendLudoFestivalData(false, "");
    }
    // Runs even without a connection, and may be left unset.
    if (m_onTap)
        m_onTap();
}

// An open one hears of the record by itself.
void LudoFestivalMainButtonCell::open(LudoFestivalNet& record, bool isDrawing)
{
    // Prevents a second dialog when the open one's own timer has asked for a record, as that
    // answer reaches this cell too.
    if (!SceneManager::isNodeAlreadyAdded<LudoFestivalDialog>())
        SceneManager::open<LudoFestivalDialog>(record, isDrawing);
}
