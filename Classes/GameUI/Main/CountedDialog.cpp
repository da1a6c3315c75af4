/*
 * Reports the dialog's class name to the statistics, as shown after entering and as hidden before
 * leaving.
 */
#include "GameUI/Main/CountedDialog.h"

#include "Service/Platform/StatisticsService.h"

void CountedDialog::onEnter()
{
    LayoutDialog::onEnter();
    StatisticsService::getInstance()->statisticsUI(getClassName(), PageType::Shown);
}

void CountedDialog::onExit()
{
    StatisticsService::getInstance()->statisticsUI(getClassName(), PageType::Hidden);
    LayoutDialog::onExit();
}
