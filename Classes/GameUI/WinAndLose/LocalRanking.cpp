/*
 * Ranks the players of the running game by points and writes the ranking into rows of medal, pawn
 * and name. rankPlayers yields entries in the order in which RankingRows::show draws them, so a
 * dialog can pass its result straight on after binding the rows.
 */
#include "GameUI/WinAndLose/LocalRanking.h"

#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"

#include <algorithm>

std::vector<RankedPlayer> rankPlayers(const std::array<int, 6>& points)
{
    const auto* game = GameService::getInstance();
    const auto pointsOf = [&points](const RankedPlayer& entry) {
        // Player numbers count from 1, array places from 0.
        return points[std::size_t(entry.player->getPlayerNum() - 1)];
    };
    std::vector<RankedPlayer> ranking;
    for (int number : rules::playersInGame(game->getSeatOrder(), game->getRealNum()))
        if (const PlayerData* player = game->getPlayerData(number))
            ranking.push_back({player, 1});
    // Stable, so that players with equal points keep the order in which playersInGame named them.
    std::ranges::stable_sort(ranking, std::ranges::greater(), pointsOf);
    // Equal points take over the place above, otherwise the position counts: 9, 7, 7, 4 points
    // give 1, 2, 2 and then 4, not 3.
    for (std::size_t i = 1; i < ranking.size(); ++i)
        ranking[i].place =
            pointsOf(ranking[i]) == pointsOf(ranking[i - 1]) ? ranking[i - 1].place : int(i) + 1;
    return ranking;
}

// The first three places have medals of their own, the others one with a number.
static void showMedal(Sprite* medal, Label* number, int place)
{
    constexpr int plain = 4;
    // Place 5 gets the picture RankIcon_04.png with a 5 written on it.
    medal->setFrame(StringUtil::getGString("RankIcon_0%d.png", std::min(place, plain)));
    number->setText(std::to_string(place));
    number->setVisible(place >= plain);
}

void RankingRows::bind(LayoutBinder& layout, std::string_view rowPattern)
{
    layout.members(rowPattern, m_rows);
    layout.members("rank%dSprite", m_medals);
    layout.members("rank%dLabel", m_places);
    layout.members("playerColor%dSprite", m_pawns);
    layout.members("rankPlayerName%dLabel", m_names);
    layout.member("groundSlice", m_ground);
    layout.member("footerNode", m_footer);
}

// The ranking may hold six entries at most, as many as there are rows to index.
void RankingRows::show(const std::vector<RankedPlayer>& ranking)
{
    for (std::size_t row = 0; row < ranking.size(); ++row) {
        const auto& [player, place] = ranking[row];
        showMedal(m_medals[row], m_places[row], place);
        m_pawns[row]->setFrame(StringUtil::getGString("LudoPawn_%d.png", player->getColorIndex()));
        m_names[row]->setText(player->getName());
    }
    UIUtil::showRows(m_rows, ranking.size(), m_ground, m_footer);
}
