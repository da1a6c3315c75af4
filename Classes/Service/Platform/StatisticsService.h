/*
 * Declares the one shared object through which screens report pages and events. It remembers the
 * last state of each page, so showing and hiding alternate in what is sent.
 */
#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <map>
#include <string>

// The numbers themselves are sent with the page's name, so changing them changes the reports'
// meaning.
enum class PageType { Shown = 0, Hidden = 1 };

// Counts which pages and buttons players use.
class StatisticsService : public Ref {
public:
    static StatisticsService* getInstance();

    void statisticsUI(const std::string& page, PageType type);
    void statisticsMainLayer(PageType type) { statisticsUI("MainLayer", type); }
    void statisticsOther(
        const std::string& name, EM_GAME_MODE mode, EM_GAME_TYPE gameType, int count, PageType type);
    void onEvent(int id, const std::string& a, const std::string& b);
    void onEvent(
        int id, const std::string& a, const std::string& b, const std::string& c, const std::string& d);
    void beginLogPageView(const std::string& page);
    void endLogPageView(const std::string& page);

private:
    // The last type sent for each page name.
    std::map<std::string, PageType> m_reported;
};
