/*
 * Plays a claimed row's farewell: stamp, reward dialogs, then removal and an invitation from the
 * row that follows. celebrate starts it, and closing the coin dialog leads on to makeRoom.
 */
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
    // Taken before sendOff, because rearrange changes the list; the same index then finds the next
    // stage, if a row is shown there.
    const int index = find();
    MyTableView::sendOff(table, index, rearrange);
    table->once("invite", untilItStands, [table = table, index] {
        if (GoalCell* next = rowAt(*table, index))
            next->invite();
    });
}

// The dialog is there at once, but the row is seen first.
static LayoutDialog* delay(LayoutLayer* opened)
{
    constexpr float untilItIsRead = 0.3f;
    auto* dialog = dynamic_cast<LayoutDialog*>(opened);
    if (dialog)
        dialog->comeAfter(untilItIsRead);
    return dialog;
}

void ClaimedRow::celebrate(int coins, int frame) const
{
    constexpr float untilInThePurse = 0.9f;
    if (GoalCell* row = rowAt(*table, find())) {
        row->stamp();
        if (frame == 0) // else the bag comes later
            CoinFlight::hop(row->reward()->toStage({}));
    }
    auto* dialog = delay(screens::coinsReceived(coins));
    if (frame > 0)
        delay(screens::frameReceived(frame));
    // Without a dialog nothing would ever call back, so the list is refilled at once.
    if (!dialog)
        return rearrange();
    // Holds a copy of this object, which may be a temporary, and watches the table weakly: if it
    // has left the stage, the rest is dropped.
    dialog->setLeaveCallback([row = *this, list = WeakPtr<TableView>(table)] {
        if (list && list->isOnStage())
            list->once("makeRoom", untilInThePurse, [row] { row.makeRoom(); });
    });
}
