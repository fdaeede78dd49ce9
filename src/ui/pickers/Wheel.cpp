/*
 * Maps a scroll offset to a selected entry and draws the few rows around it. Show() and Filter()
 * build m_shown, the list indices on display, and layOut() scrolls to the one in m_focus.
 * Scrolling calls turn(), which selects the middle row through choose(), and snap() aligns the
 * offset at rest. A tap selects first and scrolls afterwards, while m_tapped holds choose() back.
 * m_shown has to stay in ascending order, as the searches in it are binary.
 */
#include "ui/pickers/Wheel.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/CanvasPoint.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/scaling/Extensions.h"

constexpr int reach = 4; // rows to each side of the middle

void Wheel::onCreate()
{
    m_scroll = node()->component<ScrollView>();
    for (int i = 0; i < 2 * reach + 1; ++i) {
        m_rows << Templates::load("_tessaroui/WheelRow");
        m_rows.last()->setParentNode(m_scroll->content());
    }
    m_scroll->onScroll.add([this] { turn(); });
    m_scroll->onRest.add([this] { snap(); });
}

double Wheel::row() const { return double(Extensions::ToPixel(m_rowHeight)); }

int Wheel::middle() const { return int(std::rint(m_scroll->offset().y() / row())); }

std::optional<int> Wheel::Focus() const
{
    return m_focused && !empty() ? std::optional(m_focus) : std::nullopt;
}

void Wheel::Show(const QStringList &list, int focus)
{
    m_list = list;
    m_shown.clear();
    for (int i = 0; i < list.size(); ++i)
        m_shown << i;
    // Keeps an unselected position just outside the list: with 5 entries, 9 becomes 5 and -3
    // becomes -1.
    m_focus = std::clamp(focus, -1, int(list.size()));
    m_focused = focus >= 0 && focus < list.size();
    layOut();
}

void Wheel::Filter(const QString &keyword)
{
    m_shown.clear();
    for (int i = 0; i < m_list.size(); ++i) {
        if (m_list[i].contains(keyword, Qt::CaseInsensitive))
            m_shown << i;
    }
    if (!empty()) {
        // Keeps the focused entry if it is still shown, else takes the nearest one before it: with
        // 2, 5 and 9 shown, focus 7 moves to 5, and focus 1 to 2, the first.
        const auto after = std::ranges::upper_bound(m_shown, m_focus);
        m_focus = after == m_shown.begin() ? m_shown.first() : *std::prev(after);
        m_focused = true;
    }
    layOut();
}

void Wheel::layOut()
{
    emit shownChanged();
    const auto place = std::ranges::lower_bound(m_shown, m_focus) - m_shown.begin();
    const double rows = std::max(0, int(m_shown.size()) - 1) * row();
    m_laidOut = {}; // forces a new layout
    // The height of the view is added so that both the first and the last row can reach the
    // middle. While m_laidOut is unset, turn() ignores scrolling caused by this.
    m_scroll->content()->setSizeDelta({0, node()->height() + rows});
    m_laidOut = node()->size();
    m_scroll->setOffset({0, (m_focus < 0 ? -1 : double(place)) * row()});
    draw();
}

void Wheel::turn()
{
    if (node()->size() != m_laidOut)
        return;
    if (middle() != m_drawn) {
        // A drag takes over from a tap, so the rows that pass the middle count again.
        m_tapped &= !m_scroll->dragged();
        choose();
    }
    // After the mouse wheel there is no end of a drag, so snap to a row after a pause.
    Tweens::run(node(), "settle", {.seconds = 0.15, .done = [this] { snap(); }}, {});
}

// Selects the row in the middle, unless the wheel is moving to a tapped one.
void Wheel::choose()
{
    const int place = middle();
    if (!m_tapped && place >= 0 && place < m_shown.size()) {
        m_focus = m_shown[place];
        m_focused = true;
    }
    draw();
}

// Selects the tapped row immediately, and ignores the rows that pass the middle.
void Wheel::onPointerClick(const PointerEvent &event)
{
    const double above = CanvasPoint::fromMiddle(node(), event.position).y();
    // Rows are counted downwards: with rows of 40 and row 5 in the middle, a tap 85 above it gives
    // 5 - 2 = 3.
    const int place = middle() - int(std::rint(above / row()));
    if (place < 0 || place >= m_shown.size())
        return;
    m_focus = m_shown[place];
    m_focused = m_tapped = true;
    draw();
    m_scroll->scrollTo({0, place * row()}, {.seconds = 0.2, .done = [this] { m_tapped = false; }});
}

void Wheel::snap()
{
    const int place = std::clamp(middle(), 0, std::max(0, int(m_shown.size()) - 1));
    const QPointF rest(0, place * row());
    if (m_scroll->dragged() || m_scroll->moving())
        return;
    if (std::exchange(m_tapped, false)) // another movement interrupted that to the tapped row
        choose();
    // Without a selection the wheel stays where it is, so resting alone doesn't choose an entry.
    if (m_focused && m_scroll->offset() != rest)
        m_scroll->scrollTo(rest, {.seconds = 0.2, .ease = QEasingCurve::OutBack});
}

void Wheel::draw()
{
    const int middle = m_drawn = this->middle();
    for (int place = middle - reach; place <= middle + reach; ++place) {
        const auto count = m_rows.size();
        // Nine rows serve nine neighbouring places without a clash, and adding count keeps
        // negative places valid: -4 gives (-4 + 9) % 9 = 5.
        Node *row = m_rows[(place % count + count) % count];
        row->setActive(place >= 0 && place < m_shown.size());
        if (!row->active())
            continue;
        const int entry = m_shown[place], distance = std::abs(place - middle);
        const bool focused = m_focused && entry == m_focus;
        row->setAnchoredPosition({0, -node()->height() / 2 - place * this->row()});
        Label *label = Graphics::label(row);
        QFont font = label->font();
        font.setBold(focused);
        label->setFont(font);
        label->setText(m_list[entry]);
        label->setColor(focused ? ColorRainbow::Color(ColorToolEnum::PrimaryColor)
                                : ColorRainbow::Color(ColorToolEnum::SecondaryTextColor));
        Tweens::scale(row, focused ? 1.2 : 0.9 - 0.1 * std::max(distance, 1),
                      {.seconds = 0.1, .ease = QEasingCurve::Linear});
    }
}
