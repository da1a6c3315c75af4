#pragma once

#include "LibZelkor/ObjectBase/LayoutBinder.h"

#include <array>
#include <vector>

class PlayerData;

// A player of a game on one device by points.
struct RankedPlayer {
    const PlayerData* player;
    int place; // players with the same points share it: 1, 2, 2, 4
};

// The players of the running game, best first. The points stand by player number.
std::vector<RankedPlayer> rankPlayers(const std::array<int, 6>& points);

// The rows in which dialogs list them: medal, pawn and name. The points are the dialog's own.
class RankingRows {
public:
    void bind(LayoutBinder& layout, std::string_view rowPattern);
    void show(const std::vector<RankedPlayer>& ranking);

private:
    template <class T> using Rows = std::array<T*, 6>;
    Rows<Node> m_rows{};
    Rows<Sprite> m_medals{};
    Rows<Label> m_places{};
    Rows<Sprite> m_pawns{};
    Rows<Label> m_names{};
    Node* m_ground = nullptr;
    Node* m_footer = nullptr;
};
