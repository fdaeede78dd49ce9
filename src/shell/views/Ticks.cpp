/*
 * Keeps the marks of rows, the marks of their parts and a header button in step. Show gives the
 * rows a handler, and both this handler and the box for all rows end in _CheckSendButton. TakeOver
 * only sets flags and redraws nothing, so it belongs before the new rows are shown.
 */
#include "shell/views/Ticks.h"

#include "shell/pages/PageBase.h"

void Ticks::Show(UIPageLoopMSList *list, const Items &rows, UIStateLable *strip, const QString &btn)
{
    Show<UIPageLoopMSList>(list, rows, strip,
                           [list, btn] { _CheckSendButton(list, btn, list->Metadatas()); });
}

void Ticks::SetState(UIPageLoopMSList *list, const Items::value_type &row, TickBox::Mark state)
{
    row->IsOn = state == TickBox::Tick;
    row->MinusMode = state == TickBox::Minus;
    // Both flags are set before the redraw. The handler comes from Show, so the row must have
    // passed through it; with MinusMode set it leaves the parts as they are.
    list->Refresh();
    row->OnValueChanged(row->IsOn);
}

void Ticks::TakeOver(const Items &before, const Items &now)
{
    QSet<std::pair<QString, QString>> ticked; // keys of rows and their parts
    for (const auto &row : before) {
        if (row->IsOn)
            ticked.insert({row->Key, {}});
        for (const auto &part : row->Childs) {
            if (part->IsOn)
                ticked.insert({row->Key, part->Key});
        }
    }
    for (const auto &row : now) {
        int on = 0, boxes = 0;
        for (const auto &part : row->Childs) {
            part->IsOn = part->EnableCheck && ticked.contains({row->Key, part->Key});
            boxes += part->EnableCheck;
            on += part->IsOn;
        }
        const TickBox::Mark mark = TickBox::of(on, boxes);
        // The parts decide if at least one can be ticked: with 2 of 3 ticked, the row is not on.
        // Its own earlier tick counts only where boxes is 0.
        row->IsOn = row->EnableCheck && (boxes > 0 ? mark == TickBox::Tick : ticked.contains({row->Key, {}}));
        row->MinusMode = row->EnableCheck && mark == TickBox::Minus;
    }
}

static bool isTicked(const UIPageLoopMSList::Items::value_type &row)
{
    // A partly selected row counts too, so one ticked part is enough for the button and for
    // Chosen.
    return row->EnableCheck && (row->IsOn || row->MinusMode);
}

QList<std::shared_ptr<UISelectorCell::Data>> Ticks::Chosen(const Items &rows)
{
    QList<std::shared_ptr<UISelectorCell::Data>> chosen;
    for (const auto &row : rows) {
        if (isTicked(row))
            std::ranges::copy_if(row->Childs, std::back_inserter(chosen),
                                 [](const auto &part) { return part->IsOn && part->EnableCheck; });
    }
    return chosen;
}

void Ticks::_CheckSendButton(UIPageLoop *PageLoop, const QString &btn, const Items &Metadatas)
{
    PageLoop->Refresh();
    if (UIStatusBarItem *button = PageBase::Target().StatusGroup->GetButton(btn))
        button->SetInteractable(std::ranges::any_of(Metadatas, isTicked));
}
