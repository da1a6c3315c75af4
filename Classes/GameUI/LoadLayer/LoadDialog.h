#pragma once

#include "Data/SaveData.h"
#include "LibZelkor/ObjectBase/OpeningDialog.h"

namespace engine {
class TableView;
} // namespace engine

// The saved Ludo games on one device that were played by the rules now chosen.
class LoadDialog : public OpeningDialog {
    SCREEN(LoadDialog, "LocalLoadDialog")

public:
    void onNodeLoaded() override;
    void removeMyFromParent(bool remove) override;

private:
    void bind(LayoutBinder&) override;
    void onCreated();
    void readSaves();

    Node* m_listNode = nullptr;
    Node* m_emptyText = nullptr;
    TableView* m_table = nullptr;
    std::vector<RefPtr<SaveData>> m_saves;
};
