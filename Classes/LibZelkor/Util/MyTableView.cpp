/*
 * Animates the removal of a row: it is taken out of its cell, the caller rearranges and reloads,
 * then the row slides away over the table while its followers move up. If the cell isn't shown,
 * only the rearranging happens.
 */
#include "LibZelkor/Util/MyTableView.h"

void MyTableView::sendOff(TableView* table, int index, const std::function<void()>& rearrange)
{
    constexpr float seconds = 0.25f, late = 0.04f;
    const TableCell* cell = table->shownCell(index);
    // Holds the row once it has left its cell. Place and height are noted too, before the reload
    // can change the cell.
    const RefPtr<Node> row(cell ? cell->child(rowTag) : nullptr);
    const Vec2 place = cell ? cell->position() : Vec2{};
    const Vec2 way{table->viewSize().width, 0}, below{0, cell ? -cell->size().height : 0};
    if (row)
        row->removeFromParent();
    rearrange();
    if (!row)
        return;
    row->setPosition(place);
    row->run(action::sequence(
        action::together(action::moveBy(seconds, way).eased("sineInOut"), action::rotateTo(seconds, 5)),
        action::removeSelf()));
    table->addToContent(row, 1);
    // After the reload this index holds the row that came next. Each follower starts one cell
    // height lower, waits 0.04 and ends at 0.25 seconds, together with the leaving row.
    for (int next = index; const TableCell* following = table->shownCell(next); ++next)
        if (Node* moving = following->child(rowTag)) {
            moving->stopAllActions();
            moving->setPosition(below);
            moving->run(
                action::sequence(action::wait(late), action::moveTo(seconds - late, {}).eased("quadInOut")));
        }
}
