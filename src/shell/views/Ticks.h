#pragma once

#include "shell/lists/UIPageLoopMSList.h"
#include "ui/widgets/bars/UIStateLable.h"

// Rows to tick, the box in the strip that stands for all of them, and the button in the header that needs at
// least one.
class Ticks {
public:
    using Items = UIPageLoopMSList::Items;

    // Shows the rows. Ticking one ticks its parts too.
    static void Show(UIPageLoopMSList *list, const Items &rows, UIStateLable *strip, const QString &btn);
    // For any other list: `changed` is called whenever a row was ticked, or all were.
    template<class List>
    static void Show(List *list, const typename List::Items &rows, UIStateLable *strip,
                     const std::function<void()> &changed);

    // For rows that were read again: what was ticked before stays so, if it still can be. Their keys tell
    // which is which.
    static void TakeOver(const Items &before, const Items &now);

    // The parts of a row were ticked one by one.
    static void SetState(UIPageLoopMSList *list, const Items::value_type &row, TickBox::Mark state);

    // What is ticked, row by row.
    static QList<std::shared_ptr<UISelectorCell::Data>> Chosen(const Items &rows);
    template<class Obj> static QList<Obj> Chosen(const Items &rows) // what those parts stand for
    {
        QList<Obj> chosen;
        for (const auto &part : Chosen(rows))
            chosen.append(std::any_cast<Obj>(part->Obj));
        return chosen;
    }

    // Lets the header's button be used exactly while a row is ticked, or a part of it.
    static void _CheckSendButton(UIPageLoop *PageLoop, const QString &btn, const Items &Metadatas);

private:
    template<class Row> static void tickParts(const Row &row)
    {
        if constexpr (requires { row.Childs; }) {
            for (const auto &part : row.Childs) {
                if (!row.MinusMode)
                    part->IsOn = row.IsOn && part->EnableCheck;
            }
        }
    }
    template<class Row> static TickBox::Mark stateOf(const Row &row)
    {
        if constexpr (requires { row.MinusMode; }) {
            if (row.MinusMode)
                return TickBox::Minus;
        }
        return row.IsOn ? TickBox::Tick : TickBox::None;
    }
};

template<class List>
void Ticks::Show(List *list, const typename List::Items &rows, UIStateLable *strip,
                 const std::function<void()> &changed)
{
    // The state of all rows, while they share one: a row that is bound then tells nothing new.
    const auto common = std::make_shared<std::optional<TickBox::Mark>>();
    for (const auto &row : rows) {
        row->OnValueChanged = [list, strip, changed, common, row = row.get()](bool) { // also when it is bound
            if (*common == stateOf(*row))
                return;
            common->reset();
            tickParts(*row);
            strip->SetStatus(List::_Check012(list->Metadatas()));
            changed();
        };
    }
    strip->SetOnValueChanged([list, changed, common](bool on) {
        *common = on ? TickBox::Tick : TickBox::None;
        for (const auto &row : list->Metadatas()) {
            row->IsOn = on;
            if constexpr (requires { row->MinusMode; })
                row->MinusMode = false;
            tickParts(*row);
        }
        list->Refresh();
        changed();
    });
    list->Renew(rows);
}
