#include "ui/search/UISearchPicker.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/tree/Graphics.h"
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
    for (const auto &cell : Data)
        picker->m_choices.push_back({cell, cell->IsOn});
    picker->SelectAllBTN->setActive(SupportSelectAll && Multiselect);
    picker->m_multiselect = Multiselect;
    picker->m_allowSwitchOff = Multiselect || AllowSwitchOff;
    return picker;
}

void UISearchPicker::onCreate()
{
    m_listener = IOSDevices::OnOrientationChanged.add([this] { FixSize(); });
    MoreBTN->component<Button>()->onClick.add([this] { setOpen(!IsOpen); });
    SelectAllBTN->component<Button>()->onClick.add([this] {
        setAllOn(!m_selectAll);
        if (OnValueChanged)
            OnValueChanged();
    });
}

void UISearchPicker::onDestroy()
{
    IOSDevices::OnOrientationChanged.remove(m_listener);
    UIBase::onDestroy();
}

void UISearchPicker::FixSize()
{
    const int margin = Extensions::ToPixel(30, true, 6, false);
    const float width = IOSDevices::WidthPX() - float(2 * margin);
    MaxCol = std::max(1, int(std::rint(width / Extensions::ToPixel(150.f, true, 6))));

    auto *grid = BoxGLG->component<GridLayoutGroup>();
    const float gap = Extensions::ToPixel(6.f, true, 6, false);
    grid->setColumns(MaxCol);
    grid->setPaddingLeft(margin);
    grid->setSpacing({double(gap), double(gap / 2)});
    grid->setCellSize(QSizeF(double((width - gap * float(MaxCol - 1)) / float(MaxCol)),
                             double(Extensions::ToPixel(30.f, true, 6))));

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
    const bool wasOn = !GetSelectedChild().isEmpty();
    setAllOn(false);
    if (wasOn && OnValueChanged)
        OnValueChanged();
}

bool UISearchPicker::Apply()
{
    bool changed = false;
    for (const Choice &choice : m_choices)
        changed |= std::exchange(choice.cell->IsOn, choice.isOn) != choice.isOn;
    return changed;
}

void UISearchPicker::setOn(Choice &choice, bool on)
{
    const bool changed = std::exchange(choice.isOn, on) != on;
    if (choice.chip)
        choice.chip->SetIsOn(on);
    if (changed && choice.cell->OnValueChanged)
        choice.cell->OnValueChanged(on, *choice.cell, this);
}

void UISearchPicker::onTap(Choice &choice, bool on)
{
    if (!on && !m_allowSwitchOff)
        return choice.chip->SetIsOn(true);
    for (Choice &other : m_choices) {
        if (on && !m_multiselect && &other != &choice)
            setOn(other, false);
    }
    setOn(choice, on);
    if (OnValueChanged)
        OnValueChanged();
}

void UISearchPicker::setAllOn(bool on)
{
    m_selectAll = on;
    Graphics::setText(SelectAllBTN, Translator::Translate(on ? "[[全不選]]" : "[[全選]]"));
    for (Choice &choice : m_choices)
        setOn(choice, on && choice.allowed);
}

void UISearchPicker::setOpen(bool open)
{
    IsOpen = open;
    Graphics::setText(m_moreText, Translator::Translate(open ? "[[收合]]" : "[[更多]]"));
    Tweens::turn(ArrowRT, open ? 90 : -90, {.seconds = 0.2});
    showChips();
}

void UISearchPicker::showChips()
{
    int allowed = 0, made = 0;
    for (Choice &choice : m_choices) {
        allowed += choice.allowed;
        const bool show = choice.allowed && (IsOpen || allowed <= MaxCol);
        if (show && !choice.chip)
            makeChip(choice)->node()->setParentNode(BoxGLG, made);
        if (choice.chip) {
            choice.chip->SetIsActive(show);
            ++made;
        }
    }
    MoreBTN->setActive(allowed > MaxCol);
}

UISearchItem *UISearchPicker::makeChip(Choice &choice)
{
    choice.chip = UISearchItem::Load(choice.cell->GetName(), choice.isOn,
                                     [this, &choice](bool on) { onTap(choice, on); });
    return choice.chip;
}
