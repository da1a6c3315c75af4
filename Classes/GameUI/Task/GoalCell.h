#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"
#include "Service/Game/TaskService.h"
#include "draw/ProgressNode.h"

// A row that says what to do and how far the player is, and leads to where it is done or to the reward.
class GoalCell : public LayoutCell {
public:
    void onNodeLoaded() override;

    void stamp(); // it has just been claimed
    void invite(); // to be claimed next, if it can
    Node* reward() const { return m_coins; }

protected:
    void bind(LayoutBinder&) override; // the buttons
    void bindTask(LayoutBinder&); // all, as rows of tasks name it
    // `deed` is what the row counts: an event of tasks or achievements.
    template <class Record, class Row>
    void showGoal(EM_TASK_OR_ACHIEVEMENT list, int deed, const Record& record, const Row& row)
    {
        m_goal = {list, deed, record.getId(), record.getValue(), row.getTargetValue(),
            record.getCanReceive() == 1, record.getReceived() == 1};
        showProgress(row.getNewName());
    }
    static void showIcon(Sprite* sprite, const std::string& icon);

    Label* m_text = nullptr;
    Sprite* m_barPicture = nullptr;
    Label* m_count = nullptr;
    Label* m_coins = nullptr; // none for other rewards
    Node* m_finished = nullptr;

private:
    void onClaim();
    void onGoTo();
    void showProgress(const std::string& name);
    void settle();
    void showButtons();

    struct Goal {
        EM_TASK_OR_ACHIEVEMENT list = DailyTask;
        int deed = 0;
        int id = 0;
        int value = 0;
        int target = 0;
        bool canReceive = false;
        bool isReceived = false;
    };
    Goal m_goal;
    RefPtr<ProgressNode> m_bar;
    float m_tickSize = 1;
    Button* m_claim = nullptr;
    Button* m_goTo = nullptr;
};
