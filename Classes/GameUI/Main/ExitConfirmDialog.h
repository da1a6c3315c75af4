#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// A question, and what to do about it: to destroy something is red, what leads on is green. When nothing
// waits for the yes, it is whether to quit the app.
class ExitConfirmDialog : public OpeningDialog {
    SCREEN(ExitConfirmDialog)

    void bind(LayoutBinder&) override;
    void onCreated(int kind, std::function<void()> onYes = {}, std::function<void()> onNo = {});
    void onOkay();
    void onBack() override { answer(m_onNo); }
    void answer(const std::function<void()>& callback);

    Label* m_question = nullptr;
    // For a question that destroys, and for one that leads on.
    std::array<Node*, 2> m_faces{};
    std::array<Sprite*, 2> m_icons{};
    std::array<Label*, 2> m_yes{};
    std::array<Label*, 2> m_no{};
    std::function<void()> m_onYes;
    std::function<void()> m_onNo;
};
