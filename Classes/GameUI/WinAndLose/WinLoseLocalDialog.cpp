#include "GameUI/WinAndLose/WinLoseLocalDialog.h"

#include "GameUI/LoadLayer/SaveDialog.h"
#include "GameUI/WinAndLose/LocalRanking.h"
#include "GameUI/WinAndLose/ResultDialog.h"
#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/StatisticsService.h"

static const LayoutLayerLoader<WinLoseLocalDialog> loader{"WinLoseLocalDialog"};

static GameService& game() { return *GameService::getInstance(); }

RefPtr<WinLoseLocalDialog> WinLoseLocalDialog::createInstance()
{
    return SceneFactory::getLayer<WinLoseLocalDialog>("WinLoseLocalDialog");
}

void WinLoseLocalDialog::bind(LayoutBinder& layout)
{
    layout.members("rank%dNode", m_rows);
    layout.members("rank%dSprite", m_medals);
    layout.members("rank%dLabel", m_places);
    layout.members("playerColor%dSprite", m_pawns);
    layout.members("rankPlayerName%dLabel", m_names);
    layout.members("rankCurrentScore%dLabel", m_scores);
    layout.members("rankTotalScore%dLabel", m_totals);
    layout.member("groundSlice", m_ground);
    layout.member("footerNode", m_footer);
    layout.click("onBackToMenu", &WinLoseLocalDialog::onBackToMenu);
    layout.click("onContinue", &WinLoseLocalDialog::onContinue);
}

void WinLoseLocalDialog::onEnter()
{
    LayoutDialog::onEnter();
    showPlayers();
    game().statisticsSettlementLayer(PageType::Shown);
    game().statisticsSettlementWin(Won);
    game().statisticsSettlementData();
    ResultDialog::showAdvertisement();
}

void WinLoseLocalDialog::showPlayers()
{
    const auto ranking = rankPlayers(game().localTotalScores());
    for (std::size_t row = 0; row < ranking.size(); ++row) {
        const auto& [player, place] = ranking[row];
        const auto seat = std::size_t(player->getPlayerNum() - 1);
        showMedal(m_medals[row], m_places[row], place);
        m_pawns[row]->setFrame(StringUtil::getGString("LudoPawn_%d.png", player->getColorIndex()));
        m_names[row]->setText(player->getName());
        m_scores[row]->setText("+" + std::to_string(game().localScores()[seat]));
        m_totals[row]->setText(std::to_string(game().localTotalScores()[seat]));
    }
    UIUtil::showRows(m_rows, ranking.size(), m_ground, m_footer);
    if (!ranking.empty())
        GameHelper::getInstance()->onEventLocalRank(
            ranking.back().player->getDirection(), int(ranking.size()));
}

// The table stays beneath the question whether to save: closing that leads back here.
void WinLoseLocalDialog::onBackToMenu()
{
    setIsBackKeyReleased(false);
    game().statisticsSettlementLayer(PageType::Hidden);
    if (const auto dialog = SaveDialog::createInstance()) {
        dialog->setAsNewSave(true);
        SceneManager::getInstance()->addNodeToScene("SaveDialog", dialog);
    }
}

void WinLoseLocalDialog::onContinue()
{
    game().statisticsSettlementLayer(PageType::Hidden);
    game().continuePlaying();
}
