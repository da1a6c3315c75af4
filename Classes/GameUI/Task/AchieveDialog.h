#pragma once

#include "Data/AchievementData.h"
#include "GameUI/Main/PageDialog.h"

class AchievementInfo;

namespace engine {
class TableView;
}

// What the player has achieved, and what comes next.
class AchieveDialog : public PageDialog {
    SCREEN(AchieveDialog)

public:
    void onEnter() override;
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(bool waitsForData) { m_waitsForData = waitsForData; }
    void onBack() override { returnHome(); }
    void initScrollData();
    void updateData(int id); // its reward has come
    void celebrate(const AchievementInfo& achievement);

    Node* m_place = nullptr;
    TableView* m_table = nullptr;
    RecordList<AchievementData> m_achievements;
    bool m_waitsForData = false;
    bool m_isRowClaimed = false; // and still to be seen
};
