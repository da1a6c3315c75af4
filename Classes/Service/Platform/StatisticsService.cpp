/*
 * Reports which pages come and go, to the account requests and to the platform alike, and hands
 * numbered events to the platform alone. Page reports all pass through statisticsUI, which drops
 * one that repeats the page's last state.
 */
#include "Service/Platform/StatisticsService.h"

#include "LibZelkor/Util/GameLog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Platform/PlatformService.h"

StatisticsService* StatisticsService::getInstance()
{
    static RefPtr<StatisticsService> service(new StatisticsService);
    return service;
}

void StatisticsService::statisticsUI(const std::string& page, PageType type)
{
    // try_emplace leaves an entry that exists as it is, so the old type can still be compared.
    // Shown, Shown, Hidden for one page sends two reports; the first report of a page goes out
    // whatever its type.
    auto [reported, isNew] = m_reported.try_emplace(page, type);
    if (!isNew && reported->second == type)
        return;
    reported->second = type;
    GAME_LOG("%s==%d", page.c_str(), int(type));
    AccountRequests::sendStatisticsUI(page, int(type));
    auto* platform = PlatformService::getInstance();
    type == PageType::Shown ? platform->onPageStart(page) : platform->onPageEnd(page);
}

void StatisticsService::statisticsOther(
    const std::string& name, EM_GAME_MODE mode, EM_GAME_TYPE gameType, int count, PageType type)
{
    // Each combination counts as a page of its own: "Room" with 1, 2 and 4 becomes "Room_1_2_4".
    statisticsUI(StringUtil::getGString("%s_%d_%d_%d", name.c_str(), mode, gameType, count), type);
}

void StatisticsService::onEvent(int id, const std::string& a, const std::string& b)
{
    PlatformService::getInstance()->onEventOneByOne(id, {a, b});
}

void StatisticsService::onEvent(
    int id, const std::string& a, const std::string& b, const std::string& c, const std::string& d)
{
    PlatformService::getInstance()->onEventNum(id, 0, {a, b, c, d});
}

void StatisticsService::beginLogPageView(const std::string& page) { GAME_LOG("PageStart==%s", page.c_str()); }
void StatisticsService::endLogPageView(const std::string& page) { GAME_LOG("PageEnd==%s", page.c_str()); }
