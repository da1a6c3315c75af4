#pragma once

#include "Data/TaskData.h"
#include "GameUI/Main/PageDialog.h"
#include "draw/ProgressNode.h"

#include <set>

class ActiveInfo;
class TaskCell;
class TaskChestCell;
class TaskNet;

namespace engine {
class TableView;
}

// The day's tasks, and the rewards for the points that they bring: five a day, three chests a week.
class TasksDialog : public PageDialog {
    SCREEN(TasksDialog)

public:
    void onEnter() override;
    void onExit() override;

private:
    enum class Reward { Unknown, Ahead, Due, Taken };

    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(bool waitsForData) { m_waitsForData = waitsForData; }
    void onBack() override { returnHome(); }
    void onActivityReward(Ref* button);

    void observeNews();
    void initScrollData();
    void initActivity();
    void endLoading();
    void claimed(int task);
    void sendStar(const TaskCell* row);
    void morePoints();

    // --- Points, by the number of their reward: 1 to 5 of the day, 6 to 8 of the week
    static TaskNet* stateOf(const ActiveInfo& reward);
    Reward look(int id) const;
    void refreshDayActivity();
    void refreshWeekActivity();
    void getActiveReward(int id);
    void updateDialog(); // the one that was asked for has come

    template <class T> using OfDay = std::array<T*, 5>;
    template <class T> using OfWeek = std::array<T*, 3>;
    OfDay<Button> m_dayButtons{};
    OfDay<Label> m_dayCoins{};
    OfDay<Node> m_dayRays{};
    OfDay<Node> m_dayCovers{};
    OfDay<Node> m_dayTicks{};
    OfWeek<TaskChestCell> m_chests{};
    OfWeek<Node> m_chestCovers{};
    OfWeek<Node> m_chestTicks{};
    Node* m_star = nullptr; // where the day's bar begins
    Sprite* m_barPicture = nullptr;
    RefPtr<ProgressNode> m_bar;
    Node* m_place = nullptr;
    TableView* m_table = nullptr;
    RecordList<TaskData> m_tasks;
    int m_pendingReward = 0; // claimed a moment ago: one at a time
    std::set<int> m_claimedRewards; // whose answers have not come
    bool m_waitsForData = false;
};
