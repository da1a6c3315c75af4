/*
 * Lists the saved games whose play mode is the current one, or a text if there are none. Each row
 * gets its save and a callback, through which a deletion makes the dialog read the saves again and
 * reload the table.
 */
#include "GameUI/LoadLayer/LoadDialog.h"

#include "Constants/ScreenNames.h"
#include "GameUI/LoadLayer/LoadCell.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/GameService.h"
#include "Service/Platform/StatisticsService.h"

void LoadDialog::onCreated()
{
    StatisticsService::getInstance()->statisticsUI(kLoadDialogName, PageType::Shown);
}

void LoadDialog::bind(LayoutBinder& layout)
{
    layout.member("savedFileDisplayNode", m_listNode);
    layout.member("emptyNode", m_emptyText);
}

void LoadDialog::onNodeLoaded()
{
    readSaves();
    // Uses m_table only when a row is deleted, and by then the assignment below has been made.
    const auto deleted = [this] {
        readSaves();
        m_table->reload();
    };
    m_table = MyTableView::create<LoadCell>(m_listNode, m_saves, [deleted](LoadCell* row, SaveData* save) {
        row->initWithData(save);
        row->setDeleteCallback(deleted);
    });
}

void LoadDialog::readSaves()
{
    // This runs again after a deletion, so the old entries must go first.
    m_saves.clear();
    for (SaveData* save : Catalogue::getAllSaveData())
        if (save->getPlayMode() == GameService::getInstance()->getPlayMode())
            m_saves.emplace_back(save);
    m_emptyText->setVisible(m_saves.empty());
}

void LoadDialog::removeMyFromParent(bool remove)
{
    auto* statistics = StatisticsService::getInstance();
    statistics->statisticsUI(kLoadDialogName, PageType::Hidden);
    statistics->statisticsUI(kLocalMultiChooseDialogName, PageType::Shown);
    OpeningDialog::removeMyFromParent(remove);
}
