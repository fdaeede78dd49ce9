/*
 * Shows options as a grid of chips and keeps a working copy of the selection. Load copies each
 * cell's state into m_choices, and Apply writes it back. setOpen collects the visible options in
 * m_shown and sizes the box; showChips then binds the chips in m_chips to the rows in view, and
 * showStates repaints them after a change. FixSize has to run before setOpen and showChips, as
 * MaxCol starts at 0 and both divide by it.
 */
#include "ui/search/UISearchPicker.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "platform/input/ScrollView.h"
#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"
#include "storage/queries/db_inter.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

#include <QSet>

QString UISearchPicker::CellData::GetName() const { return Seq < 0 ? Name : CategoryName(); }

QString UISearchPicker::CellData::CategoryName() const
{
    return db_inter::Find_Eq_Category_Name(QString::number(Seq));
}

UISearchPicker::Cells UISearchPicker::CellsOf(const QStringList &Names)
{
    Cells cells;
    for (const QString &name : Names)
        cells.append(std::make_shared<CellData>(CellData{.Name = name}));
    return cells;
}

UISearchPicker *UISearchPicker::Load(const QString &Title, const Cells &Data, bool SupportSelectAll,
                                     bool Multiselect, bool AllowSwitchOff)
{
    auto *picker = UIBase::Load<UISearchPicker>();
    Graphics::setText(picker->TitleTXT, Title);
    picker->m_choices.reserve(size_t(Data.size()));
    for (const auto &cell : Data)
        picker->m_choices.push_back({cell, cell->IsOn});
    picker->SelectAllBTN->setActive(SupportSelectAll && Multiselect);
    picker->m_multiselect = Multiselect;
    picker->m_allowSwitchOff = Multiselect || AllowSwitchOff;
    return picker;
}

void UISearchPicker::onCreate()
{
    listen(IOSDevices::OnOrientationChanged, [this] { FixSize(); });
    MoreBTN->component<Button>()->onClick.add([this] { setOpen(!IsOpen); });
    SelectAllBTN->component<Button>()->onClick.add([this] {
        // The button alternates by its own last action, so its first tap selects all even if some
        // options are on already.
        setAllOn(!m_selectAll);
        if (OnValueChanged)
            OnValueChanged();
    });
}

void UISearchPicker::onStart()
{
    UIBase::onStart();
    // A move only requests the next late frame. There onLateFrame stops listening and calls
    // showChips once, however many moves came before.
    const auto look = [this] { listenToFrames(true); };
    connect(node(), &QQuickItem::yChanged, this, look);
    if (const auto *view = node()->componentAbove<ScrollView>())
        connect(view->content(), &QQuickItem::yChanged, this, look);
}

void UISearchPicker::onLateFrame()
{
    listenToFrames(false);
    showChips();
}

void UISearchPicker::FixSize()
{
    m_margin = Extensions::ToPixel(30, true, 6, false);
    const float width = IOSDevices::WidthPX() - float(2 * m_margin);
    const float gap = Extensions::ToPixel(6.f, true, 6, false);
    // For example, a width of 700 and a chip of 300 pixels give rint(2.33) = 2 columns. With a gap
    // of 12 a cell is 712 / 2 = 356 wide and its chip 344, so two chips and one gap fill the 700.
    MaxCol = std::max(1, int(std::rint(width / Extensions::ToPixel(150.f, true, 6))));
    m_cell =
        QSizeF(double((width + gap) / float(MaxCol)), double(Extensions::ToPixel(30.f, true, 6) + gap / 2));
    m_gap = {double(gap), double(gap / 2)};

    const QSizeF screen = Stage::root()->size(); // the screen may be rotated
    // The extra row is needed when the rows at the top and bottom are both partly visible.
    const int rows = int(std::ceil(std::max(screen.width(), screen.height()) / m_cell.height())) + 1;
    m_chips.resize(std::max(m_chips.size(), size_t(rows * MaxCol)));
    const auto hidden = m_choices.begin() + std::min(MaxCol, int(m_choices.size()));
    setOpen(IsOpen || std::any_of(hidden, m_choices.end(), [](const Choice &choice) { return choice.isOn; }));
}

QList<int> UISearchPicker::GetSelectedChild() const
{
    QList<int> seqs;
    for (const Choice &choice : m_choices) {
        if (choice.isOn)
            seqs.append(choice.cell->Seq);
    }
    return seqs;
}

void UISearchPicker::SetActiveChildren(const QList<int> &Childs)
{
    const QSet<int> allowed(Childs.begin(), Childs.end());
    for (Choice &choice : m_choices) {
        // Options with a name have Seq -1, so they are hidden unless the list contains -1.
        // Deselecting calls the cell's callback but not the picker's.
        choice.allowed = allowed.contains(choice.cell->Seq);
        if (!choice.allowed)
            setOn(choice, false);
    }
    setOpen(true);
}

void UISearchPicker::ActiveAllChild()
{
    for (Choice &choice : m_choices)
        choice.allowed = true;
    setOpen(true);
}

void UISearchPicker::Reset()
{
    // Must be read before setAllOn clears the selection.
    const bool wasOn = !GetSelectedChild().isEmpty();
    setAllOn(false);
    setOpen(false);
    if (wasOn && OnValueChanged)
        OnValueChanged();
}

bool UISearchPicker::Apply()
{
    bool changed = false;
    // The |= doesn't short-circuit, so the remaining cells are still written after the first
    // difference.
    for (const Choice &choice : m_choices)
        changed |= std::exchange(choice.cell->IsOn, choice.isOn) != choice.isOn;
    return changed;
}

void UISearchPicker::setOn(Choice &choice, bool on)
{
    if (std::exchange(choice.isOn, on) != on && choice.cell->OnValueChanged)
        choice.cell->OnValueChanged(on, *choice.cell, this);
}

void UISearchPicker::onTap(Choice &choice, bool on)
{
    // A refused tap only repaints the chips from m_choices and reports nothing.
    if (!on && !m_allowSwitchOff)
        return showStates();
    // In single selection the others go off first, so their callbacks run before that of the new
    // option.
    for (Choice &other : m_choices) {
        if (on && !m_multiselect && &other != &choice)
            setOn(other, false);
    }
    setOn(choice, on);
    showStates();
    if (OnValueChanged)
        OnValueChanged();
}

void UISearchPicker::setAllOn(bool on)
{
    m_selectAll = on;
    Graphics::setText(SelectAllBTN, Translator::Translate(on ? "[[全不選]]" : "[[全選]]"));
    for (Choice &choice : m_choices)
        setOn(choice, on && choice.allowed);
    showStates();
}

void UISearchPicker::setOpen(bool open)
{
    IsOpen = open;
    Graphics::setText(m_moreText, Translator::Translate(open ? "[[收合]]" : "[[更多]]"));
    Tweens::turn(ArrowRT, open ? 90 : -90, {.seconds = 0.2});

    // These pointers stay valid because m_choices isn't resized after Load.
    m_shown.clear();
    for (Choice &choice : m_choices) {
        if (choice.allowed)
            m_shown.push_back(&choice);
    }
    MoreBTN->setActive(int(m_shown.size()) > MaxCol);
    if (!IsOpen)
        m_shown.resize(std::min(m_shown.size(), size_t(MaxCol)));
    // Rounds up: 7 options in 3 columns give (7 + 2) / 3 = 3 rows. The last row needs no gap below
    // it, and an empty group gets height 0.
    const auto rows = double((int(m_shown.size()) + MaxCol - 1) / MaxCol);
    BoxGLG->component<LayoutElement>()->setMinHeight(std::max(0.0, rows * m_cell.height() - m_gap.y()));
    // The places now refer to another m_shown, so showChips has to bind the chips anew.
    for (Chip &chip : m_chips)
        chip.place = -1;
    showChips();
}

int UISearchPicker::topRow() const
{
    const auto *view = node()->componentAbove<ScrollView>();
    if (!view)
        return 0;
    // How far the top of the view lies below the top of the box. With cells 66 high, 250 gives row
    // 3; a negative value, when the box starts further down, gives row 0.
    const double above = view->content()->parentNode()->mapToItem(BoxGLG, QPointF()).y();
    return std::max(0, int(above / m_cell.height()));
}

// Creates chips for all options, but at most as many as fit on the screen.
void UISearchPicker::showChips()
{
    const int count = int(m_chips.size()), choices = int(m_shown.size());
    const int rowsBelow = (choices - count + MaxCol - 1) / MaxCol; // rows without chips
    const int first = std::clamp(topRow(), 0, std::max(0, rowsBelow)) * MaxCol;
    // With 12 chips, 3 columns and 15 options, scrolling down one row gives places 3 to 14: places
    // 12 to 14 take over chips 0 to 2, and the other chips stay bound.
    for (int place = first; place < first + count; ++place) {
        Chip &chip = m_chips[size_t(place % count)];
        if (place < choices) {
            if (chip.place != place)
                bind(place % count, place);
        } else if (chip.item) {
            // Only bind activates a chip, so its place is cleared too; otherwise it would stay
            // hidden when that place returns.
            chip.item->SetIsActive(false);
            chip.place = -1;
        }
    }
}

void UISearchPicker::bind(int chip, int place)
{
    auto &[item, bound] = m_chips[size_t(chip)];
    const Choice &choice = *m_shown[size_t(place)];
    bound = place;
    if (!item) {
        // Captures the index because the chip is reused for other places and m_chips may be
        // reallocated; the option is looked up at the time of the tap.
        const auto tapped = [this, chip](bool on) {
            onTap(*m_shown[size_t(m_chips[size_t(chip)].place)], on);
        };
        item = UISearchItem::Load({}, false, tapped);
        item->node()->setParentNode(BoxGLG);
    }
    item->SetText(choice.cell->GetName());
    item->SetIsOn(choice.isOn);
    item->SetIsActive(true);
    const QPointF at(m_margin + place % MaxCol * m_cell.width(), place / MaxCol * m_cell.height());
    item->node()->setRectangle({0, 1}, {0, 1}, {0, 1}, {at.x(), -std::round(at.y())},
                               {m_cell.width() - m_gap.x(), m_cell.height() - m_gap.y()});
}

void UISearchPicker::showStates()
{
    for (const Chip &chip : m_chips) {
        if (chip.item && chip.item->IsActive())
            chip.item->SetIsOn(m_shown[size_t(chip.place)]->isOn);
    }
}
