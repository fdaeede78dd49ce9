/*
 * Shows a long list with only the rows near the visible area, while an empty node in the page's
 * content holds the full height for scrolling. Scrolling, a new size or a changed box height calls
 * follow, which waits for the end of the frame. Then show makes and measures rows until no height
 * changes, and sets the full height. The rows are in m_box beside the content, so place has to
 * move them when the page scrolls.
 */
#include "ui/widgets/pages/LazyRows.h"

#include "platform/rect/Layout.h"

constexpr double around = 0.5; // rows exist up to this distance above and below the visible area, in screens

LazyRows *LazyRows::add(TessaroUI::UIPage *page, int count, Make make)
{
    Node *room = page->AddChild(Node::create("Rows"));
    auto *rows = room->add<LazyRows>();
    rows->m_make = std::move(make);
    rows->m_heights.resize(size_t(count));
    rows->m_view = page->SR();
    rows->listen(page->SR()->onScroll, [rows] {
        rows->place();
        rows->follow();
    });
    const Node *content = page->SR()->content();
    rows->m_box = UIVerticalLayout::Load(0);
    rows->m_box->node()->setParentNode(content->parentNode(), content->siblingIndex() + 1);
    rows->m_box->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {}, {});
    connect(rows->m_box->node(), &QQuickItem::heightChanged, rows, &LazyRows::follow);
    return rows;
}

void LazyRows::onDestroy()
{
    m_box->node()->destroyNow(); // a delayed deletion would leave it above the new content for a frame
}

void LazyRows::follow()
{
    m_changed = true;
    // m_box is still null if a component event comes before add has finished. While the task runs,
    // the flag alone makes its loop go round again.
    if (m_box && !m_task.running())
        m_task = start(afterLayout());
}

Task LazyRows::afterLayout()
{
    while (std::exchange(m_changed, false)) {
        co_await endOfFrame();
        show();
    }
}

void LazyRows::show()
{
    Node *content = m_view->content();
    const double screen = content->parentNode()->height();
    if (!running() || screen <= 0 || node()->width() <= 0 || m_heights.empty())
        return;
    if (m_usual == 0)
        m_usual = screen / 4; // until heights are known
    bool isNew = true;
    while (isNew) { // new rows may be lower than expected, so that more of them fit
        const double seen = m_view->offset().y() - node()->y();
        const int kept = rowAt(seen);
        // Taken before heights change. If the rows above the kept one grow by 30, keepPlace gets
        // 30, so that the visible rows don't jump.
        const double before = topOf(kept);
        // Texts can wrap differently at a new width, so heights are forgotten, except the 0 of
        // deleted rows.
        if (std::exchange(m_width, node()->width()) != node()->width())
            std::ranges::replace_if(m_heights, [](auto height) { return height != 0; }, std::nullopt);
        makeRows(rowAt(seen - screen * around), rowAt(seen + screen * (1 + around)));
        isNew = measure();
        m_view->keepPlace(topOf(kept) - before);
    }
    if (const double height = topOf(int(m_heights.size())); node()->height() != height) {
        node()->setSizeDelta({node()->sizeDelta().x(), height});
        Layout::rebuildNow(content); // otherwise the next frame would limit scrolling to the old height
    }
    place();
}

// Rows 3 to 9 with a new range of 5 to 12 lose 3 and 4 and get 10 to 12. Without an overlap the
// list becomes empty and starts again at from.
void LazyRows::makeRows(int from, int to)
{
    const auto last = [this] { return m_first + int(m_rows.size()) - 1; };
    const auto before = std::pair(m_first, last());
    while (!m_rows.isEmpty() && (m_first < from || last() > to)) {
        const bool isFirst = m_first < from;
        const Ref<Node> left = isFirst ? m_rows.takeFirst() : m_rows.takeLast();
        m_first += isFirst;
        if (left)
            left->destroyNow();
    }
    // A null result stays in m_rows, because a row's index is m_first plus its position there.
    const auto make = [this](int row, int index) {
        Node *made = m_heights[size_t(row)] == 0 ? nullptr : m_make(row); // 0: the record was deleted
        if (made)
            made->setParentNode(m_box->node(), index);
        return Ref(made);
    };
    if (m_rows.isEmpty())
        m_first = from;
    while (m_first > from)
        m_rows.prepend(make(--m_first, 0));
    while (last() < to)
        m_rows.append(make(last() + 1, -1));
    // New rows need a layout before measure reads their heights.
    if (std::pair(m_first, last()) != before)
        Layout::rebuildNow(m_box->node());
}

bool LazyRows::measure()
{
    bool isNew = false;
    for (int i = 0; i < m_rows.size(); ++i) {
        const double height = m_rows[i] ? m_rows[i]->height() : 0;
        isNew |= std::exchange(m_heights[size_t(m_first + i)], height) != height;
    }
    double sum = 0;
    int known = 0;
    for (const auto &height : m_heights) {
        sum += height.value_or(0);
        known += height.has_value();
    }
    // Unknown rows don't count: 40 and 60 give 50, however many others there are.
    if (isNew && sum > 0)
        m_usual = sum / known;
    return isNew;
}

void LazyRows::place()
{
    const double above = node()->y() + topOf(m_first);
    // With an offset of 500 and the first row at 450, the box begins 50 above the visible area.
    m_box->node()->setAnchoredPosition({0, std::round(m_view->offset().y()) - above});
}

double LazyRows::topOf(int row) const
{
    double top = 0;
    for (int above = 0; above < row; ++above)
        top += heightOf(above);
    return top;
}

// A negative y gives row 0 and a y below the list the last row. There must be at least one row,
// which show checks.
int LazyRows::rowAt(double y) const
{
    const int last = int(m_heights.size()) - 1;
    int row = 0;
    for (double bottom = heightOf(0); bottom <= y && row < last; bottom += heightOf(row))
        ++row;
    return row;
}
