/*
 * Reports a dialog to the statistics as it comes and goes, and limits the wait for its list.
 * Entering hides the page below before this one is shown, and leaving does the reverse. A dialog
 * that calls awaitList must call listHasCome when the data arrives, or the timer reports a lost
 * line.
 */
#include "GameUI/Main/PageDialog.h"

#include "Service/Game/Notices.h"
#include "Service/Platform/StatisticsService.h"

void PageDialog::countPage(PageType type) { StatisticsService::getInstance()->statisticsUI(page(), type); }

void PageDialog::awaitList(bool isMissing)
{
    constexpr float patience = 5;
    Notices::showLoading(isMissing);
    if (isMissing)
        once("list", patience, Notices::tellLineLost);
}

void PageDialog::listHasCome()
{
    Notices::showLoading(false);
    cancel("list");
}

void PageDialog::onEnter()
{
    OpeningDialog::onEnter();
    StatisticsService::getInstance()->statisticsUI(pageBelow(), PageType::Hidden);
    countPage(PageType::Shown);
}

void PageDialog::onExit()
{
    OpeningDialog::onExit();
    countPage(PageType::Hidden);
    StatisticsService::getInstance()->statisticsUI(pageBelow(), PageType::Shown);
}
