/*
 * Builds tappable rows for a record's history and adds them to a SubPage. addJump and addCount
 * wrap their action in a lambda that logs first, fill a HistoryRow and hand it to addTo, then
 * close the section in their own way, with a gap or a rule.
 */
#include "shell/views/HistoryRow.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/pages/RegionTable.h"
#include "ui/notifications/UIUtility.h"
#include "ui/widgets/rows/TextRow.h"
#include "ui/widgets/rows/UITextTextXL.h"

void HistoryRow::addTo(SubPage &page) const
{
    // The callback is copied into the widget, because the HistoryRow is often a temporary that is
    // gone before the tap. OnClick must be set, since it is called without a test.
    const auto *row = page.add(UITextTextXL::Load({.Left = Left,
                                                   .Right = Right,
                                                   .AlignmentRight = TextAnchor::MiddleRight,
                                                   .Icon = HasArrow ? VYAB::Icon("New_ArrowR") : Sprite(),
                                                   .OnClick = [tapped = OnClick](auto) { tapped(); }}));
    if (Right.isEmpty())
        TextRow(row->node()).dropValue();
}

void HistoryRow::addJump(SubPage &page, const QString &Label, const QString &Right, RegionEnum_all Region,
                         int Area, int ID)
{
    // Leaves before the gap is added too, so a region that isn't offered leaves no empty section
    // behind.
    if (!RegionTable::IsOffered(Region))
        return;
    const auto jump = [=] {
        Debug2::Log("移至" + NameOf(Region) + QString::number(ID));
        RegionTable::JumpTo(Region, Area, ID);
    };
    HistoryRow{Translator::Translate(Label), Right, true, jump}.addTo(page);
    page.gap();
}

void HistoryRow::addCount(SubPage &page, const QString &State, const DateTime &Date, int ID,
                          const std::function<void()> &OnOpen)
{
    const auto open = [=] {
        Debug2::Log("顯示已盤點資訊" + QString::number(ID));
        OnOpen();
    };
    HistoryRow{Translator::Translate(State), UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(Date, false), true, open}
        .addTo(page);
    page.rule();
}
