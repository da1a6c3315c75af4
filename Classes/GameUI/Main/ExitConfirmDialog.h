#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// A question with yes and no. When nothing waits for the yes, it is whether to quit the app.
class ExitConfirmDialog : public OpeningDialog {
    SCREEN(ExitConfirmDialog)

    void bind(LayoutBinder&) override;
    void onCreated(int kind, std::function<void()> onYes = {}, std::function<void()> onNo = {});
    void onOkay();
    void onBack() override { answer(m_onNo); }
    void answer(const std::function<void()>& callback);

    Label* m_question = nullptr;
    std::function<void()> m_onYes;
    std::function<void()> m_onNo;
};
