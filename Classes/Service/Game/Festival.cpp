/*
 * Asks the server for the festival and remembers, in memory, whether the latest request was meant
 * to open it by itself. Apart from that it keeps a mark in the settings that a finished game sets
 * and the next question clears.
 */
#include "Service/Game/Festival.h"

#include "Data/NetValue.h"
#include "Data/UserSettings.h"
#include "Service/Game/Notices.h"
#include "Service/Game/SendRequest.h"
#include "Service/Game/Switches.h"

static constexpr const char* hasPlayed = "ludo_festival_task"; // 1: a game of the festival was finished

static bool opensByItself = false;

bool Festival::sendLudoFestivalData(bool autoOpen, const std::string& data, bool coversScreen)
{
    opensByItself = autoOpen;
    if (data.empty() && coversScreen)
        Notices::showLoading(true, "", FestivalLoading);
    auto account = NetValue::createInstance(DataType::String);
    account->setStringValue(data);
    return requests::send(4006, account);
}

void Festival::completeFestivalTask() { settings::save(hasPlayed, 1); }

bool Festival::completedYesterday()
{
    if (!settings::number(hasPlayed))
        return false;
    // The mark is spent before the switch is asked, so a closed festival uses it up too: the next
    // call answers false until another game is finished.
    settings::save(hasPlayed, 0);
    return Switches::isOpenBySwitch(Switches::festival);
}

bool Festival::getIsAtutoOpenFestival() { return opensByItself; }
