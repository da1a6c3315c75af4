/*
 * Shows a long list with cells for the visible rows only. `reload` asks the source for the sizes
 * and sums them up; setting the content size then leads to `scrolled`, which frees the rows that
 * left the window and has `show` fetch the missing ones. Freed cells wait in `m_free` until the
 * source takes them by `freeCell`.
 */
#include "controls/TableView.h"

namespace engine {

RefPtr<TableCell> TableCell::create() { return createObject<TableCell>(); }

RefPtr<TableView> TableView::create(Size view, Source source)
{
    auto table = createObject<TableView>();
    if (!table)
        return {};
    table->m_source = std::move(source);
    table->setViewSize(view);
    table->reload();
    return table;
}

RefPtr<TableCell> TableView::freeCell()
{
    if (m_free.empty())
        return {};
    auto cell = std::move(m_free.back());
    m_free.pop_back();
    return cell;
}

TableCell* TableView::shownCell(int index) const
{
    const auto found = m_shown.find(index);
    return found == m_shown.end() ? nullptr : found->second.get();
}

void TableView::release(int index)
{
    const auto found = m_shown.find(index);
    if (found == m_shown.end())
        return;
    // Holds the cell while it leaves both the map and its parent.
    auto cell = std::move(found->second);
    m_shown.erase(found);
    cell->removeFromParent();
    cell->m_index = -1;
    m_free.push_back(std::move(cell));
}

void TableView::reload()
{
    // Comes first, so that the source finds these cells free when it is asked for rows again.
    while (!m_shown.empty())
        release(m_shown.begin()->first);
    m_tops.assign(1, 0);
    const int count = m_source.count ? m_source.count() : 0;
    float width = viewSize().width;
    for (int index = 0; index < count; ++index) {
        const Size size = m_source.sizeAt(index);
        width = std::max(width, size.width);
        // Heights of 40 and 60 give 0, 40, 100.
        m_tops.push_back(m_tops.back() + size.height);
    }
    setContentSize({width, m_tops.back()});
}

void TableView::show(int index)
{
    auto cell = m_source.cellAt(this, index);
    // Checked after the call, since the source is handed the table and may have reloaded it with
    // fewer rows.
    if (!cell || index + 1 >= int(m_tops.size()))
        return;
    const float height = m_tops[index + 1] - m_tops[index];
    cell->m_index = index;
    cell->setSize({contentSize().width, height});
    // Positions count from the bottom: with heights of 40 and 60, row 0 lies at 60 and row 1 at 0.
    cell->setPosition(0, m_tops.back() - m_tops[index + 1]);
    m_shown[index] = cell;
    addToContent(cell);
}

void TableView::scrolled()
{
    RefPtr<TableView> self(this);
    // Distances from the content's top between which a row shows.
    const float from = m_tops.back() + offset().y - viewSize().height;
    // Rows of 500 in a view of 300 at offset -150 show from 50 to 350.
    const float to = from + viewSize().height;
    const auto shows = [&](int index) { return m_tops[index + 1] > from && m_tops[index] < to; };

    // Collected first, because `release` erases from the map that is being walked.
    std::vector<int> gone;
    for (const auto& [index, cell] : m_shown)
        if (!shows(index))
            gone.push_back(index);
    for (int index : gone)
        release(index);

    // With tops of 0, 40, 100 and `from` at 50, the first edge beyond is 100, so row 1 is the
    // first. Pulled past the top, `from` is negative and row 0 comes out.
    const auto first = std::upper_bound(m_tops.begin() + 1, m_tops.end(), from) - m_tops.begin() - 1;
    for (int index = int(first); index + 1 < int(m_tops.size()) && shows(index); ++index)
        if (!shownCell(index))
            show(index);
    ScrollView::scrolled();
}

void TableView::tapped(const Touch& touch)
{
    RefPtr<TableView> self(this);
    const Vec2 point = touch.pointIn(*content());
    for (const auto& [index, cell] : m_shown)
        if (cell->boundingBox().contains(point)) {
            // The handler may reload the table, so the cell is held here, and the loop ends
            // without touching the map again.
            RefPtr<TableCell> touched = cell;
            if (const auto handler = m_source.touched)
                handler(this, touched);
            return;
        }
}

} // namespace engine
