#include "GameUI/Task/ClaimedRow.h"

#include "GameUI/Main/CoinFlight.h"
#include "GameUI/Task/GoalCell.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/Screens.h"

static GoalCell* rowAt(const TableView& table, int index)
{
    const TableCell* cell = table.shownCell(index);
    return cell ? cell->child<GoalCell>(MyTableView::rowTag) : nullptr;
}

void ClaimedRow::makeRoom() const
{
    constexpr float untilItStands = 0.35f;
    const int index = find();
    MyTableView::sendOff(table, index, rearrange);
    table->once("invite", untilItStands, [table = table, index] {
        if (GoalCell* next = rowAt(*table, index))
            next->invite();
    });
}

void ClaimedRow::celebrate(int coins) const
{
    constexpr float untilInThePurse = 0.9f;
    if (GoalCell* row = rowAt(*table, find())) {
        constexpr float flat = 0.05f, upAgain = 0.1f;
        Node* cell = row->parent();
        cell->setAnchor({0.5f, 0.5f});
        cell->run(action::sequence(action::scaleTo(flat, 1.02f, 0.95f), action::scaleTo(upAgain, 1)));
        row->stamp();
        CoinFlight::hop(row->reward()->toStage({}));
    }
    auto* dialog = dynamic_cast<LayoutDialog*>(screens::coinsReceived(coins));
    if (!dialog)
        return rearrange();
    dialog->comeAfter(untilCoins);
    dialog->setLeaveCallback([row = *this, list = WeakPtr<TableView>(table)] {
        if (list && list->isOnStage())
            list->once("makeRoom", untilInThePurse, [row] { row.makeRoom(); });
    });
}
