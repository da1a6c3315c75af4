/*
 * Fills the festival dialog's pages from m_record and handles the prize account. The init methods
 * run again for each record that is shown, so they have to cope with widgets that already hold
 * something: labels are overwritten, the prize table is reloaded, and the rules are left as they
 * are. An account goes from the edit box through onSubmit to the confirm dialog, and is shown here
 * once that has sent it.
 */
#include "GameUI/Main/Activity/LudoFestivalDialog.h"

#include "Constants/Events.h"
#include "Data/Texts.h"
#include "GameUI/Main/Activity/LudoFestivalAccountConfirmDialog.h"
#include "GameUI/Main/Activity/LudoFestivalRecordCell.h"
#include "GameUI/Main/Activity/LudoFestivalWinnerRankCell.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/ScrolledText.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/MyTableView.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "controls/EditBox.h"

// The pool, the first prize and the number of attendees each stand in two labels, which must show
// the same text.
static void write(const std::array<Label*, 2>& labels, const std::string& text)
{
    for (Label* label : labels)
        label->setText(text);
}

void LudoFestivalDialog::initUiLabel()
{
    constexpr int countedOut = 10'000;
    // The first winner's part of the pool: a total of 1,000,000 shows 200,000 as first prize.
    constexpr double firstShare = 0.2;
    const auto date = [](int seconds) { return TimeUtil::GetYearMonDay(seconds, "/"); };
    write(m_pool, StringUtil::formatIntComma(m_record->getTotalAmount()));
    write(m_firstPrize, StringUtil::formatFloatComma(float(m_record->getTotalAmount() * firstShare)));
    // 9,999 is written out, while 10,000 and more become "10,000+".
    write(m_attendees,
        m_record->getAttendess() < countedOut ? StringUtil::formatIntComma(m_record->getAttendess())
                                              : "10,000+");
    m_tickets->setText(std::to_string(m_record->getMyTicket()));
    m_dates->setText(date(m_record->getTimeLimtStart()) + "-" + date(m_record->getTimeLimtStop()));
    m_lastWon->setText(StringUtil::formatFloatComma(m_record->getMyNowPrize()));
    m_wonSoFar->setText(StringUtil::formatFloatComma(m_record->getMyTotalPrize()));
    // Writes the countdown at once instead of leaving the old text until the next tick; the
    // seconds it returns are not needed here.
    showTime();
}

// --- The winners

void LudoFestivalDialog::initWinners()
{
    const RecordList<PlayerWinnersNet>& winners = m_record->getWinnerslist();
    for (std::size_t i = 0; i < m_winners.size(); ++i) {
        // Shifted by one, as winners[0] has its own labels. With three winners, rows 0 and 1 show
        // winners[1] and winners[2], and the other three rows are hidden.
        const bool hasWinner = i + 1 < winners.size();
        m_winners[i]->setVisible(hasWinner);
        if (hasWinner)
            m_winners[i]->initWithData(*winners[i + 1]);
    }
    // Before the draw the list may be empty, and front() must not be called then.
    if (winners.empty())
        return;
    showPlayerName(m_firstName, winners.front()->getName());
    m_firstTrim->setTrimCell(winners.front()->getTrimId());
    showHead(m_firstHead, *winners.front());
}

// --- The player's own prizes

void LudoFestivalDialog::initMyWinList()
{
    m_prizes = m_record->getMyWinners();
    m_noPrizes->setVisible(m_prizes.empty());
    // The table is built once; a later record only replaces m_prizes, which is assigned above, and
    // reloads it.
    if (m_prizeTable)
        return m_prizeTable->reload();
    m_prizeTable = MyTableView::create<LudoFestivalRecordCell>(m_prizesPlace, m_prizes,
        [](LudoFestivalRecordCell* row, const RefPtr<WinnersNet>& prize) { row->initWithData(*prize); });
}

void LudoFestivalDialog::createEditBox()
{
    const auto box = EditBox::create(m_accountPlace->size());
    box->setPlacedByCorner(true);
    box->setMaxLength(50);
    m_accountPlace->addChild(box);
    // Only a plain pointer is kept, so the box has to stay under m_accountPlace for as long as
    // onSubmit may read it.
    m_accountBox = box.get();
}

void LudoFestivalDialog::initPaytmSubmit(const std::string& account)
{
    // Exactly one of the two nodes is visible: an empty account brings up the part that asks for
    // one.
    m_accountKnown->setVisible(!account.empty());
    m_accountMissing->setVisible(account.empty());
    m_accountName->setText(account);
}

void LudoFestivalDialog::onSubmit()
{
    // Kept in the member because the text is needed again when submitPaytmSuccess arrives.
    m_account = m_accountBox->text();
    StringUtil::trim(m_account);
    // Input of nothing but blanks is empty after trimming, and no confirmation opens.
    if (m_account.empty())
        return;
    PlatformService::getInstance()->onEventOneByOne(events::festivalAccountEntered, {"1", "1"});
    SceneManager::open<LudoFestivalAccountConfirmDialog>(m_account);
}

void LudoFestivalDialog::onRegisterPaytm()
{
    PlatformService::getInstance()->openOtherUrl(GMConfigData::getDataForKey("paytmRegisterUrl"));
}

// --- Rules, and the way to more tickets

void LudoFestivalDialog::initRules()
{
    // Built for the first record only; later ones find a child here and leave text and period
    // alone.
    if (m_rulesPlace->childCount())
        return;
    const auto date = [](int seconds) { return TimeUtil::GetYearMonDay(seconds, "."); };
    const std::string period =
        date(m_record->getTimeLimtStart()) + " 00:00 to " + date(m_record->getTimeLimtStop()) + " 24:00";
    showScrolledText(m_rulesPlace, Texts::getNameByNode("ludoFestivalRules", period));
}

void LudoFestivalDialog::onGoTo()
{
    // Without a connection the player stays in the dialog and no game is chosen.
    if (!Notices::checkInternet())
        return;
    PlatformService::getInstance()->onEventOneByOne(events::festivalGameWanted, {"1", "1"});
    GameProperty::choose(Ludo, FriendsRoom);
    screens::friendsRoom(Ludo, FromHome);
}
