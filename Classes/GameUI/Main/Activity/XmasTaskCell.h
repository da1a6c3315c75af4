#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

class ActivityData;

namespace engine {
class ProgressNode;
}

// One of the day's three Christmas tasks: to do, done, or its gingerbread taken.
class XmasTaskCell : public LayoutCell {
    SCREEN(XmasTaskCell)

public:
    void initWithData(ActivityData* task);
    std::function<void(ActivityData&)> onClaimed; // the player wants the gingerbread

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onClaim() { onClaimed(*m_task); }
    void onGoTo();

    Label* m_gingerbread = nullptr;
    Label* m_text = nullptr;
    Sprite* m_barPicture = nullptr;
    ProgressNode* m_bar = nullptr;
    Label* m_count = nullptr;
    Button* m_claim = nullptr;
    Button* m_goTo = nullptr;
    Node* m_check = nullptr;
    RefPtr<ActivityData> m_task;
};
