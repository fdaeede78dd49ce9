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
    list->Refresh();
    row->OnValueChanged(row->IsOn);
}

// Rows and their parts are known by what they show.
void Ticks::TakeOver(const Items &before, const Items &now)
{
    QSet<QString> ticked;
    for (const auto &row : before) {
        const QString name = row->Text0.Text + '\n' + row->Text1 + '\n';
        if (row->IsOn)
            ticked.insert(name);
        for (const auto &part : row->Childs) {
            if (part->IsOn)
                ticked.insert(name + part->Text);
        }
    }
    for (const auto &row : now) {
        const QString name = row->Text0.Text + '\n' + row->Text1 + '\n';
        int on = 0, boxes = 0;
        for (const auto &part : row->Childs) {
            part->IsOn = part->EnableCheck && ticked.contains(name + part->Text);
            boxes += part->EnableCheck;
            on += part->IsOn;
        }
        const TickBox::Mark mark = TickBox::of(on, boxes);
        row->IsOn = row->EnableCheck && (boxes > 0 ? mark == TickBox::Tick : ticked.contains(name));
        row->MinusMode = row->EnableCheck && mark == TickBox::Minus;
    }
}

static bool isTicked(const UIPageLoopMSList::Items::value_type &row)
{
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
