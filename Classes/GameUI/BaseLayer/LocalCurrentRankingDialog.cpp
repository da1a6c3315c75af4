#include "GameUI/BaseLayer/LocalCurrentRankingDialog.h"

#include "GameUI/Setting/RuleDialog.h"
#include "GameUI/WinAndLose/LocalRanking.h"
#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/PlatformService.h"

static const LayoutLayerLoader<LocalCurrentRankingDialog> loader{"LocalCurrentRankingDialog"};

RefPtr<LocalCurrentRankingDialog> LocalCurrentRankingDialog::createInstance()
{
    return SceneFactory::getLayer<LocalCurrentRankingDialog>("LocalCurrentRankingDialog");
}

void LocalCurrentRankingDialog::bind(LayoutBinder& layout)
{
    layout.members("rankPlayer%dNode", m_rows);
    layout.members("rank%dSprite", m_medals);
    layout.members("rank%dLabel", m_places);
    layout.members("playerColor%dSprite", m_pawns);
    layout.members("rankPlayerName%dLabel", m_names);
    layout.members("rankScorePlayer%dLabel", m_scores);
    layout.member("groundSlice", m_ground);
    layout.member("footerNode", m_footer);
    layout.click("onOkay", &LocalCurrentRankingDialog::onOkay);
    layout.click("onLocalScoreInfo", &LocalCurrentRankingDialog::onLocalScoreInfo);
}

void LocalCurrentRankingDialog::onNodeLoaded()
{
    const auto& scores = GameService::getInstance()->localScores();
    const auto ranking = rankPlayers(scores);
    for (std::size_t row = 0; row < ranking.size(); ++row) {
        const auto& [player, place] = ranking[row];
        showMedal(m_medals[row], m_places[row], place);
        m_pawns[row]->setFrame(StringUtil::getGString("LudoPawn_%d.png", player->getColorIndex()));
        m_names[row]->setText(player->getName());
        m_scores[row]->setText(std::to_string(scores[std::size_t(player->getPlayerNum() - 1)]));
    }
    UIUtil::showRows(m_rows, ranking.size(), m_ground, m_footer);
}

void LocalCurrentRankingDialog::onLocalScoreInfo()
{
    constexpr int localGames = 3;
    PlatformService::getInstance()->onEventOneByOne(9004, {"other", "3"});
    SceneManager::getInstance()->addNodeToScene("RuleDialog", RuleDialog::createInstance(localGames));
}
