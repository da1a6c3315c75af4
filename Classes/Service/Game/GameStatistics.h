#pragma once

#include "Service/Game/GameProperty.h"

#include <array>

enum class PageType;

// What is counted of the running game, and what the analytics hear of it.
class GameStatistics : public GameProperty {
public:
    void statisticsSettlementData();
    void statisticsSettlementWin(EM_GAMEOVER_TYPE over);
    void statisticsGameLayer(PageType page);
    void statisticsSettlementLayer(PageType page);
    void pageDeep(int depth);

    void setThrowCountAdd(int more) { m_counts.throws += more; }
    const std::array<int, 6>& pointCounts() const { return m_counts.points; } // how often each face fell

protected:
    struct Counts {
        std::array<int, 6> points{};
        int throws = 0;
        int rounds = 0; // the user's turns
        int beaten = 0; // the user's pawns that were captured
        int home = 0; // and those that got home
    };

    void statisticsSettlementStart();
    virtual int farthestStep() const = 0; // of the user's pawns

    Counts m_counts;

private:
    void statisticsQuitGame(int kind);
};
