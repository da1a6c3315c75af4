#include "GameUI/WinAndLose/LocalRanking.h"

#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"

#include <algorithm>

std::vector<RankedPlayer> rankPlayers(const std::array<int, 6>& points)
{
    const auto* game = GameService::getInstance();
    const auto pointsOf = [&points](const RankedPlayer& entry) {
        return points[std::size_t(entry.player->getPlayerNum() - 1)];
    };
    std::vector<RankedPlayer> ranking;
    for (int number : rules::playersInGame(game->getSeatOrder(), game->getRealNum()))
        if (const PlayerData* player = game->getPlayerData(number))
            ranking.push_back({player, 1});
    std::ranges::stable_sort(ranking, std::ranges::greater(), pointsOf);
    for (std::size_t i = 1; i < ranking.size(); ++i)
        ranking[i].place =
            pointsOf(ranking[i]) == pointsOf(ranking[i - 1]) ? ranking[i - 1].place : int(i) + 1;
    return ranking;
}

void showMedal(Sprite* medal, Label* number, int place)
{
    constexpr int plain = 4;
    medal->setFrame(StringUtil::getGString("RankIcon_0%d.png", std::min(place, plain)));
    number->setText(std::to_string(place));
    number->setVisible(place >= plain);
}
