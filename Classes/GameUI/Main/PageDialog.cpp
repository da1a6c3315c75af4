#include "GameUI/Main/PageDialog.h"

#include "Service/Platform/StatisticsService.h"

void PageDialog::countPage(PageType type) { StatisticsService::getInstance()->statisticsUI(page(), type); }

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
