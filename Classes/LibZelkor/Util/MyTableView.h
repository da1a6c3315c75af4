#pragma once

#include "LibZelkor/Engine.h"
#include "LibZelkor/Util/UIUtil.h"
#include "controls/TableView.h"

#include <functional>

// A list whose rows are layout cells: a row for each item, and a scroll bar. Rows are used again, so `fill`
// sets every part of one.
class MyTableView : public TableView {
public:
    static constexpr int rowTag = 100;

    // As large as the layout's node that it stands in. Reload it when the items have changed.
    template <class Row, class Items>
    static TableView* create(
        Node* place, const Items& items, std::function<void(Row*, const typename Items::value_type&)> fill)
    {
        const auto first = Row::createInstance();
        Source source;
        source.count = [&items] { return int(items.size()); };
        source.sizeAt = [size = first ? first->size() : Size()](int) { return size; };
        source.cellAt = [&items, fill = std::move(fill)](TableView* table, int index) {
            auto cell = table->freeCell();
            if (!cell)
                cell = TableCell::create();
            if (!cell->child(rowTag))
                if (auto row = Row::createInstance())
                    cell->addChild(row, 1, rowTag);
            if (auto* row = cell->template child<Row>(rowTag)) {
                row->setPosition(0, 0); // it may have been taken away while it moved up
                fill(row, items[std::size_t(index)]);
            }
            return cell;
        };
        const auto table = TableView::create(place->size(), std::move(source));
        place->addChild(table);
        UIUtil::addScrollBar(table);
        return table.get();
    }

    // The row leaves to the right, and those below it move up. `rearrange` moves its item and reloads.
    static void sendOff(TableView* table, int index, const std::function<void()>& rearrange);
};
