#pragma once

#include "GameUI/Main/Activity/XmasTaskCell.h"
#include "GameUI/Main/Activity/XmasTaskRewardCell.h"
#include "GameUI/Main/PageDialog.h"

// Christmas: three tasks a day bring gingerbread, and gingerbread opens the two rewards of each step.
class XmasTasksDialog : public PageDialog {
    SCREEN(XmasTasksDialog, "XmasTasksDialog", "TasksDialog")

public:
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(bool waitsForList); // the list has only been asked for
    std::string page() const override { return "XmasTasksDialog"; }

    void showAll();
    void showHead();
    void showClaimed(int id);

    Sprite* m_barPicture = nullptr;
    ProgressNode* m_bar = nullptr;
    std::array<XmasTaskCell*, 3> m_tasks{};
    std::array<XmasTaskRewardCell*, 2> m_rewards{}; // by kind
    std::vector<ActivityData*> m_shownTasks, m_shownRewards;
};
