#pragma once

#include "controls/ScrollView.h"

#include <functional>
#include <map>
#include <vector>

namespace engine {

// A row of a table; keeps its children when it is used again for another index.
class TableCell : public Node {
public:
    TableCell() { setPlacedByCorner(true); }
    static RefPtr<TableCell> create();
    int index() const { return m_index; }

private:
    friend class TableView;
    int m_index = -1;
};

// A scroll view that makes only the rows that show. Index 0 is on top.
class TableView : public ScrollView {
public:
    struct Source {
        std::function<int()> count;
        std::function<Size(int index)> sizeAt;
        std::function<RefPtr<TableCell>(TableView*, int index)>
            cellAt; // takes `freeCell()` when there is one
        std::function<void(TableView*, TableCell*)> touched; // may be empty
    };

    static RefPtr<TableView> create(Size view, Source source); // asks the source at once

    RefPtr<TableCell> freeCell();
    TableCell* shownCell(int index) const;
    void reload(); // the distance from the top stays, within range

protected:
    void scrolled() override;
    void tapped(const Touch&) override;

private:
    void show(int index);
    void release(int index);

    Source m_source;
    // Distance of each row's upper edge from the content's top, and at the end the whole height.
    std::vector<float> m_tops{0};
    std::map<int, RefPtr<TableCell>> m_shown;
    std::vector<RefPtr<TableCell>> m_free;
};

} // namespace engine
