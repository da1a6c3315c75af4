#pragma once

#include "LibZelkor/Engine.h"
#include "controls/TableView.h"

#include <functional>

// A list whose rows are layout cells. The screen says how many there are and fills one; rows are used again.
class MyTableView : public TableView {
public:
    template <class Row>
    static RefPtr<TableView> create(
        Size view, float rowHeight, std::function<int()> count, std::function<void(Row*, int index)> fill)
    {
        Source source;
        source.count = std::move(count);
        source.sizeAt = [view, rowHeight](int) { return Size{view.width, rowHeight}; };
        source.cellAt = [fill = std::move(fill)](TableView* table, int index) {
            auto cell = table->freeCell();
            if (!cell) {
                cell = TableCell::create();
                if (auto row = Row::createInstance())
                    cell->addChild(row, 1, rowTag);
            }
            if (auto* row = cell->template child<Row>(rowTag))
                fill(row, index);
            return cell;
        };
        return TableView::create(view, std::move(source));
    }

    static constexpr int rowTag = 100;
};
