#pragma once

#include "Data/SaveData.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

// One saved game: what it is called, who plays, and the buttons that go on with it or delete it.
class LoadCell : public LayoutCell {
    SCREEN(LoadCell, "LocalSavedCell")

public:
    void initWithData(SaveData* save);
    void setDeleteCallback(std::function<void()> callback) { m_onDeleted = std::move(callback); }

private:
    void bind(LayoutBinder&) override;
    void onLoad();
    void onDelete();

    Label* m_name = nullptr;
    Label* m_date = nullptr;
    Label* m_playerCount = nullptr;
    std::array<Node*, 6> m_playerNodes{};
    std::array<Label*, 6> m_playerNames{};
    std::array<Sprite*, 6> m_colors{};
    RefPtr<SaveData> m_save;
    std::function<void()> m_onDeleted;
};
