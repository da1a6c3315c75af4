#include "GameUI/Main/PageDialog.h"

#include "Service/Platform/StatisticsService.h"

void PageDialog::onEnter()
{
    OpeningDialog::onEnter();
    StatisticsService::getInstance()->statisticsUI(pageBelow(), PageType::Hidden);
    StatisticsService::getInstance()->statisticsUI(getClassName(), PageType::Shown);
}

void PageDialog::onExit()
{
    OpeningDialog::onExit();
    StatisticsService::getInstance()->statisticsUI(getClassName(), PageType::Hidden);
    StatisticsService::getInstance()->statisticsUI(pageBelow(), PageType::Shown);
}
