#include "GameUI/LoadLayer/LoadDialog.h"

#include "Constants/ScreenNames.h"
#include "Data/UserDao.h"
#include "GameUI/LoadLayer/LoadCell.h"
#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/GameService.h"
#include "Service/Platform/StatisticsService.h"
#include "controls/ScrollBar.h"

static const LayoutLayerLoader<LoadDialog> loader{"LocalLoadDialog"};

RefPtr<LoadDialog> LoadDialog::createInstance()
{
    auto dialog = SceneFactory::getLayer<LoadDialog>("LocalLoadDialog");
    StatisticsService::getInstance()->statisticsUI(kLoadDialogName, PageType::Shown);
    return dialog;
}

void LoadDialog::bind(LayoutBinder& layout)
{
    layout.member("savedFileDisplayNode", m_listNode);
    layout.member("emptyNode", m_emptyText);
    layout.click("onBack", &LoadDialog::onBack);
}

void LoadDialog::onNodeLoaded()
{
    OpeningDialog::onNodeLoaded();
    closeWith("onBack");
    readSaves();
    createView();
}

void LoadDialog::readSaves()
{
    m_saves.clear();
    for (SaveData* save : UserDao::getInstance()->getAllSaveData())
        if (save->getPlayMode() == GameService::getInstance()->getPlayMode())
            m_saves.emplace_back(save);
    m_emptyText->setVisible(m_saves.empty());
}

void LoadDialog::createView()
{
    const auto deleted = [this] {
        readSaves();
        m_table->reload();
    };
    const auto table = MyTableView::create<LoadCell>(
        m_listNode->size(), LoadCell::height, [this] { return int(m_saves.size()); },
        [this, deleted](LoadCell* row, int index) {
            row->initWithData(m_saves[std::size_t(index)]);
            row->setDeleteCallback(deleted);
        });
    m_listNode->addChild(table);
    m_table = table;
    const auto bar = ScrollBar::create(table, "SwitchTank_Nation_2.png", "SwitchButton.png");
    bar->setPosition(m_listNode->size().width + 12, m_listNode->size().height / 2);
    m_listNode->addChild(bar);
}

void LoadDialog::removeMyFromParent(bool remove)
{
    auto* statistics = StatisticsService::getInstance();
    statistics->statisticsUI(kLoadDialogName, PageType::Hidden);
    statistics->statisticsUI(kLocalMultiChooseDialogName, PageType::Shown);
    OpeningDialog::removeMyFromParent(remove);
}
