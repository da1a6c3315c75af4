/*
 * Asks for a name under which to save the running game, and leaves the game whether the answer is
 * yes or no. onNodeLoaded proposes a name as the placeholder of the edit box, and onYes falls back
 * on it when nothing is typed.
 */
#include "GameUI/LoadLayer/SaveDialog.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Platform/PlatformService.h"
#include "controls/EditBox.h"

#include <array>

std::string SaveDialog::getTimeString()
{
    static constexpr std::array days{"Sun", "Mon", "Tue", "Wed", "Thur", "Fri", "Sat"};
    static constexpr std::array months{
        "Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sept", "Oct", "Nov", "Dec"};
    const std::tm now = TimeUtil::currentTime();
    // Seconds since midnight: 13:05:09 gives (13 * 60 + 5) * 60 + 9 = 47109.
    const int seconds = (now.tm_hour * 60 + now.tm_min) * 60 + now.tm_sec;
    return StringUtil::getGString("%s, %d %s %d %s", days[std::size_t(now.tm_wday)], now.tm_mday,
        months[std::size_t(now.tm_mon - 1)], now.tm_year, TimeUtil::GetTime(seconds).c_str());
}

std::string SaveDialog::proposedName()
{
    const SaveData* save = GameService::getInstance()->getSaveData();
    // A game that has a save keeps its name; otherwise the present time serves as one.
    return save ? save->getName() : getTimeString();
}

void SaveDialog::bind(LayoutBinder& layout)
{
    layout.registerAs("SaveDialog");
    layout.member("saveFileNameNode", m_nameNode);
    layout.click("onYes", &SaveDialog::onYes, BNTStauts::Lock);
    layout.click("onNo", &SaveDialog::onNo, BNTStauts::Lock);
}

void SaveDialog::onNodeLoaded()
{
    // Fetched once and kept, so the name saved is the one the player saw, even if time has passed
    // since.
    m_name = proposedName();
    const auto box = EditBox::create(m_nameNode->size());
    box->setAnchor({0, 0});
    box->setPlaceholder(m_name);
    // Limits what is typed. The proposed name goes from m_name to the save without passing through
    // the box.
    box->setMaxLength(20);
    m_nameNode->addChild(box);
    m_nameBox = box;
}

void SaveDialog::onCreated(bool asNewSave)
{
    m_asNewSave = asNewSave;
    guardAnswers();
}

void SaveDialog::onOpened()
{
    OpeningDialog::onOpened();
    constexpr int nameIt = 1;
    auto* guide = GuideService::getInstance();
    if (GameService::getInstance()->getIsEnd() && guide->checkGuide(SaveGuide, nameIt))
        guide->showGuide(SaveGuide, nameIt);
}

void SaveDialog::onYes()
{
    PlatformService::getInstance()->onEventOneByOne(events::gameSaved, {kEventKeyLudoData, "1"});
    auto* game = GameService::getInstance();
    std::string typed = m_nameBox->text();
    StringUtil::trim(typed);
    // Spaces alone count as nothing typed. The date is taken now, not when the dialog opened.
    game->saveLocalGame(typed.empty() ? m_name : typed, getTimeString(), m_asNewSave);
    // Leaving comes after saving, which needs the game still running.
    game->leaveTheGame();
}

void SaveDialog::onNo()
{
    PlatformService::getInstance()->onEventOneByOne(events::gameNotSaved, {kEventKeyLudoData, "1"});
    GameService::getInstance()->leaveTheGame();
}
