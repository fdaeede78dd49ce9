#include "shell/lists/UIPageLoop.h"

#include "platform/time/Guard.h"
#include "platform/tree/Stage.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/SpinnerHelper.h"
#include "ui/widgets/buttons/UIBottomButton.h"

Node *UIPageLoop::LoadGO() { return Templates::load(VYAB::_tessaroui + QString("/UIPageLoop")); }

void UIPageLoop::onCreate()
{
    m_box = MakeBox();
    m_box->node()->setParentNode(SR()->content()->parentNode());
    m_box->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {0, 0}, {0, 0});
    SR()->onScroll.add([this] { Show(); });
    listen(IOSDevices::OnOrientationChanged, [this] {
        if (running()) // the screen may be turned back before the list is visible again
            refit();
    });
}

void UIPageLoop::onDestroy()
{
    m_ready = false; // can be called while a cell is being updated
    UIBase::onDestroy();
}

void UIPageLoop::Restart()
{
    DropCells();
    m_rowHeight = CellHeight();
    m_columns = Columns();
    SetContentHeight(Rows() * m_rowHeight);
    if (Count() > 0)
        m_sizing = start(INIT());
}

// Creates other cells if the turned screen has a different number of columns, or if its points have another
// size. The item that was at the top stays there.
void UIPageLoop::refit()
{
    if (Count() == 0 || m_rowHeight == 0)
        return;
    if (m_rowHeight == CellHeight() && m_columns == Columns())
        return Refresh();
    const double first = First();
    Restart();
    ShowFrom(first);
}

double UIPageLoop::First() const
{
    const double offset = SR()->offset().y();
    if (offset == m_firstOffset.value_or(offset))
        return m_first;
    const double place = std::max(0.0, offset) / m_rowHeight, row = std::floor(place);
    return row * m_columns + place - row;
}

double UIPageLoop::OffsetOf(double item) const
{
    const int whole = int(item);
    return (whole / m_columns + item - whole) * m_rowHeight;
}

void UIPageLoop::ShowFrom(double item)
{
    m_first = item;
    m_firstOffset.reset();
    SR()->setOffset({0, OffsetOf(item)});
    if (m_ready)
        settle();
}

// The view's size is only known after its layout, and the list may end before the item can be at the top.
void UIPageLoop::settle()
{
    if (m_firstOffset)
        return;
    if (m_first > 0)
        SR()->setOffset({0, std::min(OffsetOf(m_first), SR()->furthest().y())});
    m_firstOffset = SR()->offset().y();
}

Task UIPageLoop::INIT()
{
    const std::function<bool()> laidOut = [this] { return node()->width() > 0 && node()->height() > 0; };
    co_await until(laidOut);
    co_await endOfFrame();
    if (!m_settled)
        co_await seconds(0.1);
    m_settled = true;
    const QSizeF screen = Stage::root()->size(); // the screen may be rotated, and the list may become larger
    const int rows = int(std::ceil(std::max(screen.width(), screen.height()) / CellHeight())) + 1;
    const int count = std::min(Count(), rows * Columns());
    for (int i = 0; i < count; ++i) {
        m_cells << MakeCell();
        m_cells.last()->transform()->setParentNode(m_box->node());
    }
    m_ready = true;
    settle();
    Show();
}

void UIPageLoop::DropCells()
{
    m_sizing.stop();
    m_ready = false;
    m_top = -1;
    for (const ILoopCell *cell : std::exchange(m_cells, {}))
        cell->transform()->destroy(); // deferred, because the caller may be one of these cells
    if (Node *placard = node()->child("NoData"))
        placard->destroy();
}

void UIPageLoop::SetContentHeight(double height) { SR()->content()->setSizeDelta({0, height}); }

void UIPageLoop::Clear()
{
    Forget();
    DropCells();
    SetContentHeight(0);
    ShowFrom(0);
    InfoCtrl::Hang(node(), nullptr);
}

void UIPageLoop::Refresh()
{
    if (m_binding) // pages may call Refresh() when a cell is updated, which would never end
        return;
    m_top = -1;
    listenToFrames(true);
}

void UIPageLoop::onFrame()
{
    listenToFrames(false);
    Show();
}

void UIPageLoop::Show()
{
    if (!m_ready || m_binding)
        return;
    const double offset = SR()->offset().y();
    const double inside = std::clamp(offset, 0.0, SR()->furthest().y());
    const int top = std::min(int(inside / CellHeight()), Rows() - 1);
    m_box->node()->setAnchoredPosition({0, std::round(offset) - top * CellHeight()});
    const int before = std::exchange(m_top, top);
    const int size = int(m_cells.size());
    const int moved = (top - before) * Columns();
    if (before < 0 || std::abs(moved) >= size)
        return Bind(0, size);
    Turn(moved);
    if (moved > 0)
        Bind(size - moved, size);
    else
        Bind(0, -moved);
}

// Moves cells that have left the view to the other end.
void UIPageLoop::Turn(int cells)
{
    const int last = int(m_cells.size()) - 1;
    for (; cells > 0; --cells) {
        m_cells.move(0, last);
        m_cells[last]->transform()->setSiblingIndex(last);
    }
    for (; cells < 0; ++cells) {
        m_cells.move(last, 0);
        m_cells[0]->transform()->setSiblingIndex(0);
    }
}

void UIPageLoop::Bind(int from, int to)
{
    m_binding = true;
    const int first = m_top * Columns();
    for (int i = from; i < to && m_ready; ++i) { // updating a cell may replace the items
        const bool filled = first + i < Count();
        m_cells[i]->SetVisible(filled);
        if (filled)
            guarded("A row", [&] { m_cells[i]->UpdateData(Item(first + i)); });
    }
    m_binding = false;
}

void UIPageLoop::AddInfo(const QString &Text, int From, int To, int Focus,
                         std::function<void()> OnClick_LeftBTN, std::function<void()> OnClick_RightBTN)
{
    InfoCtrl::Hang(node(), InfoCtrl::Load(Text, From, To, Focus, std::move(OnClick_LeftBTN),
                                          std::move(OnClick_RightBTN)));
}

void UIPageLoop::INITSpinner(std::function<void()> OnLoading)
{
    SpinnerHelper::INIT(node(), std::move(OnLoading));
}

void UIPageLoop::StopSpinner() const
{
    if (auto *spinner = node()->component<SpinnerHelper>())
        spinner->StopLoading();
}

void UIPageLoop::FadeIn()
{
    SetIsActive(true);
    SetIsVisible(true);
    node()->setSiblingIndex(0);
}

void UIPageLoop::FadeOut()
{
    SetIsActive(false);
    SetIsVisible(false);
}

Node *UIPageLoop::AddChild(UIBottomButton *button)
{
    button->node()->setParentNode(node());
    return button->node();
}
