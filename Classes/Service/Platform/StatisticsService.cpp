#include "Service/Platform/StatisticsService.h"

StatisticsService* StatisticsService::getInstance()
{
    static RefPtr<StatisticsService> service(new StatisticsService);
    return service;
}

void StatisticsService::statisticsUI(const std::string&, PageType) { }
void StatisticsService::statisticsOther(const std::string&, EM_GAME_MODE, EM_GAME_TYPE, int, PageType) { }
void StatisticsService::onEvent(int, const std::string&, const std::string&) { }
void StatisticsService::onEvent(
    int, const std::string&, const std::string&, const std::string&, const std::string&)
{
}
void StatisticsService::beginLogPageView(const std::string&) { }
void StatisticsService::endLogPageView(const std::string&) { }
