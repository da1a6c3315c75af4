/*
 * Stands in for the shown table and takes no time. What would follow an animation or a tap is put
 * in a queue, and each call of goOn() runs the oldest entry, which may add more. A test thus leads
 * a match from throw to choice to move at its own pace. lay() has to be called before the game
 * makes its table.
 */
#include "QuietTable.h"

#include "Data/Messages.h"
#include "Service/Game/GameService.h"
#include "base/Random.h"

// Lets goOn() reach the table without owning it. It is null while there is none.
static QuietTable* s_table = nullptr;

QuietTable::QuietTable()
    : m_ear(makeRef<Ref>())
{
    s_table = this;
    // Players and computers throw alike. The game goes on only if it accepts the throw.
    const auto throwDice = [this] {
        m_waiting.push_back({[] {
            if (GameService::getInstance()->throwPoint(0))
                post(messages::moveWithPoint);
        }});
    };
    observe(m_ear.get(), messages::throwEnable, throwDice);
    observe(m_ear.get(), messages::aiThrow, throwDice);
}

QuietTable::~QuietTable() { s_table = nullptr; }

void QuietTable::lay()
{
    Table::lay = [](bool) -> std::unique_ptr<Table> { return std::make_unique<QuietTable>(); };
}

bool QuietTable::goOn()
{
    if (!s_table || s_table->m_waiting.empty())
        return false;
    // The entry is taken out before it runs, because it can add entries or, through place(), erase
    // some. Left in the queue, it could be destroyed while running.
    const Then next = std::move(s_table->m_waiting.front().then);
    s_table->m_waiting.pop_front();
    next();
    return true;
}

// Squares to fly from on large boards, and some snakes and ladders.
void QuietTable::markBoard(rules::Board& board)
{
    constexpr rules::Step flySquare = 18;
    // A Ludo board gets its marks only with more than four seats, one for each seat at its own
    // step 18. On the other board a pair such as 4 and 25 leads up, and 30 and 7 leads down.
    if (board.isLudo())
        for (int seat = 1; seat <= board.seats() && board.seats() > 4; ++seat)
            board.mark(board.squareAt(seat, flySquare), {.flySeat = seat});
    else
        for (const auto& [from, to] :
            {std::pair{4, 25}, {21, 39}, {43, 76}, {63, 80}, {30, 7}, {47, 15}, {73, 51}, {98, 28}})
            board.mark(from, {.jumpTarget = to});
}

void QuietTable::showThrow(int, int)
{
    m_waiting.push_back({[] { post(messages::moveWithPoint); }});
}

void QuietTable::choose(const rules::Verdict& verdict, int)
{
    if (GameService::getInstance()->isComputer(verdict.player))
        return;
    m_waiting.push_back({[] {
        // The choice is read when the entry runs, not when it was queued, as it may have changed
        // or lapsed by then. Without pawns nothing is chosen.
        const rules::Verdict& choice = GameService::getInstance()->choice();
        if (!choice.pawns.empty())
            GameService::getInstance()->choosePawn({choice.player,
                choice.pawns[std::size_t(engine::random::number(0, int(choice.pawns.size()) - 1))]});
    }});
}

void QuietTable::move(const rules::Move&, Then landed, Then still)
{
    // Landing has to come before standing still. Both are marked as parts of a move so that
    // place() can find them.
    m_waiting.push_back({std::move(landed), true});
    m_waiting.push_back({std::move(still), true});
}

// A position that is set outright makes the rest of a move stale, so only those entries go.
// Waiting throws and choices stay.
void QuietTable::place(const rules::Position&) { std::erase_if(m_waiting, &Waiting::isOfMove); }

// The delay is ignored: the entry runs when its turn in the queue comes.
void QuietTable::once(const char*, float, Then then) { m_waiting.push_back({std::move(then)}); }
