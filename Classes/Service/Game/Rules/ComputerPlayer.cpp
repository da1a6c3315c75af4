#include "Service/Game/Rules/ComputerPlayer.h"

#include "Service/Game/Rules/Moves.h"
#include "base/Random.h"

#include <algorithm>

namespace rules {

namespace {

bool flipCoin() { return engine::random::number(0, 1) == 1; }

int anyOf(const std::vector<int>& pawns)
{
    return pawns[std::size_t(engine::random::number(0, int(pawns.size()) - 1))];
}

// A pawn and its throw, and what the computer sees around them.
class Prospect {
public:
    Prospect(const Position& position, PawnId pawn, int point)
        : m_position(position)
        , m_pawn(pawn)
        , m_point(point)
        , m_from(position.step(pawn))
        , m_to(rules::walk(position, pawn, point).back())
    {
    }

    // The better, the higher; 0 when the move would pass a rival and leave it behind.
    int score() const
    {
        const Step target = m_from + m_point;
        if (target == m_position.board.home())
            return 10000 + m_point + 1;
        if (captures())
            return 1800 + m_from;
        if (m_from == 0)
            return 1500;
        if (endsSafely())
            return 1300 + target;
        const Ahead ahead = lookAhead();
        if (ahead.isPassed)
            return 0;
        if (ahead.chased)
            return 1000 + ahead.chased;
        return (isChased() ? 700 : 100) + target;
    }

private:
    struct Ahead {
        bool isPassed = false; // a rival within the throw
        Step chased = 0; // how far the farthest rival has come that will be within reach afterwards
    };

    bool captures() const
    {
        Position after = m_position;
        return !move(after, m_pawn, m_point).allBeaten().empty();
    }

    bool endsSafely() const
    {
        const Board& board = m_position.board;
        const int square = board.squareAt(m_position.player(m_pawn.player).seat, m_to);
        return board.square(square).isSafe || m_to > board.lastOnRing() + 1
            || (m_position.pawnsOn(square).size() >= 2 && flipCoin());
    }

    Ahead lookAhead() const
    {
        Ahead ahead;
        for (int distance = 1; distance <= 6; ++distance)
            if (const Step rival = loneRivalAt(m_from + distance)) {
                ahead.isPassed = ahead.isPassed || distance <= m_point;
                ahead.chased = rival;
            }
        return ahead;
    }

    bool isChased() const
    {
        if (m_position.board.square(m_position.squareOf(m_pawn)).isSafe)
            return false;
        for (int distance = 1; distance <= 6; ++distance)
            if (loneRivalAt(m_from - distance))
                return true;
        return false;
    }

    // How far a rival has come who has one pawn on that square of the mover's way; 0 without one.
    Step loneRivalAt(Step step) const
    {
        const auto pawns =
            m_position.pawnsOn(m_position.board.squareAt(m_position.player(m_pawn.player).seat, step));
        for (const PawnId& pawn : pawns)
            if (m_position.areRivals(m_pawn.player, pawn.player)
                && std::ranges::count(pawns, pawn.player, &PawnId::player) == 1)
                return m_position.step(pawn);
        return 0;
    }

    const Position& m_position;
    PawnId m_pawn;
    int m_point;
    Step m_from;
    Step m_to;
};

} // namespace

int choosePawn(const Position& position, const Verdict& verdict, int point, bool isSmart)
{
    std::vector<int> candidates = verdict.pawns;
    if (position.isHomeClosed(verdict.player)) // no pawn goes round again while another can move
        std::erase_if(candidates, [&](int pawn) {
            return position.step({verdict.player, pawn}) + point > position.board.lastOnRing();
        });
    int best = -1;
    int bestScore = 0;
    for (int pawn : candidates)
        if (const int score = isSmart ? Prospect(position, {verdict.player, pawn}, point).score() : 0;
            score > bestScore) {
            best = pawn;
            bestScore = score;
        }
    return best >= 0 ? best : anyOf(candidates.empty() ? verdict.pawns : candidates);
}

} // namespace rules
