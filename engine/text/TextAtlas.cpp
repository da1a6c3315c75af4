/*
 * Packs pictures of painted text into shared textures. A page is cut into rows from the top down,
 * and each row keeps a list of its free stretches; `take` finds or makes room, `giveBack` returns
 * it. TextPicture ties both to its lifetime: the constructor tries the pages in order and adds one
 * when none has room, the destructor gives the place back and drops a page that became empty,
 * unless it is the last.
 */
#include "text/TextAtlas.h"

#include "stage/Stage.h"

namespace engine {

namespace {
constexpr int heightStep = 8; // rows of nearly the same height serve each other
constexpr int maxWaste = 16;

std::vector<RefPtr<TextPage>>& pages()
{
    static std::vector<RefPtr<TextPage>> pages = [] {
        Stage::onClose([] { engine::pages().clear(); });
        return std::vector<RefPtr<TextPage>>();
    }();
    return pages;
}
} // namespace

// Looks first for a row at most 16 higher than needed, then opens a new one, and settles for a
// taller row when there is no space left below. A picture 33 high asks for 40 and so accepts used
// rows from 40 to 56.
TextPage::Corner TextPage::take(int width, int height)
{
    height = (height + heightStep - 1) / heightStep * heightStep;
    const auto findRow = [&](int tallest) -> Corner {
        for (std::size_t i = 0; i < m_rows.size(); ++i) {
            const bool wasEmpty = m_rows[i].isEmpty();
            // An empty row is never too tall: what is not needed is split off below.
            if (m_rows[i].height < height || (m_rows[i].height > tallest && !wasEmpty))
                continue;
            auto span = std::find_if(m_rows[i].free.begin(), m_rows[i].free.end(),
                [&](const Span& span) { return span.width >= width; });
            if (span == m_rows[i].free.end())
                continue;
            const Corner corner{span->x, m_rows[i].y};
            span->x += width;
            span->width -= width;
            if (span->width == 0)
                m_rows[i].free.erase(span);
            if (wasEmpty && m_rows[i].height > height + maxWaste)
                splitRow(i, height);
            return corner;
        }
        return {};
    };
    if (const Corner corner = findRow(height + maxWaste))
        return corner;
    return findRow(addRow(height) ? height : TextPage::height);
}

bool TextPage::addRow(int height)
{
    const int top = m_rows.empty() ? 0 : m_rows.back().y + m_rows.back().height;
    if (top + height > TextPage::height)
        return false;
    m_rows.push_back({top, height, {{0, width}}});
    return true;
}

// The row was empty and taller than what it just took: the rest becomes a row of its own.
void TextPage::splitRow(std::size_t row, int height)
{
    const Row rest{m_rows[row].y + height, m_rows[row].height - height, {{0, width}}};
    m_rows[row].height = height;
    m_rows.insert(m_rows.begin() + std::ptrdiff_t(row) + 1, rest);
}

void TextPage::giveBack(Corner corner, int width)
{
    // A row with something in it is neither moved nor joined, so its y still finds it.
    auto row = std::find_if(m_rows.begin(), m_rows.end(), [&](const Row& row) { return row.y == corner.y; });
    auto& free = row->free;
    auto next = std::find_if(free.begin(), free.end(), [&](const Span& span) { return span.x > corner.x; });
    next = free.insert(next, {corner.x, width});
    // With 0 to 100 and 300 to 2048 free, giving back 200 pixels at 100 first grows to 100 to
    // 2048, then melts into the stretch before it: the row is empty.
    if (auto after = next + 1; after != free.end() && next->x + next->width == after->x) {
        next->width += after->width;
        free.erase(after);
    }
    if (next != free.begin())
        if (auto before = next - 1; before->x + before->width == next->x) {
            before->width += next->width;
            free.erase(next);
        }
    if (row->isEmpty())
        joinEmptyRows();
}

void TextPage::joinEmptyRows()
{
    for (std::size_t i = 1; i < m_rows.size();)
        if (m_rows[i - 1].isEmpty() && m_rows[i].isEmpty()) {
            m_rows[i - 1].height += m_rows[i].height;
            m_rows.erase(m_rows.begin() + std::ptrdiff_t(i));
        } else {
            ++i;
        }
    // Neighbours are joined by now, so at most one empty row is left at the end. Without it a page
    // that holds nothing has no rows, which is what `isEmpty` asks.
    if (!m_rows.empty() && m_rows.back().isEmpty())
        m_rows.pop_back();
}

TextPicture::TextPicture(const Image& image)
    : m_width(image.width)
{
    auto& all = pages();
    for (std::size_t i = 0; !m_corner; ++i) {
        if (i == all.size())
            all.push_back(makeRef<TextPage>());
        m_page = all[i];
        m_corner = m_page->take(image.width, image.height);
    }
    m_page->texture()->update(m_corner.x, m_corner.y, image);
    const auto [x, y] = m_corner;
    m_area = {float(x + margin) / TextPage::width, float(y + margin) / TextPage::height,
        float(x + image.width - margin) / TextPage::width,
        float(y + image.height - margin) / TextPage::height};
}

TextPicture::~TextPicture()
{
    if (!m_page)
        return;
    m_page->giveBack(m_corner, m_width);
    if (m_page->isEmpty() && pages().size() > 1)
        std::erase(pages(), m_page);
}

} // namespace engine
