#pragma once

#include "shell/lists/UIPageLoopMSList.h"
#include "ui/widgets/bars/UIStateLable.h"

// Connects selectable rows with the check box for all of them and the header's button, which needs at least
// one selected row.
class Ticks {
public:
    using Items = UIPageLoopMSList::Items;

    // Shows the rows. Selecting a row also selects its parts.
    static void Show(UIPageLoopMSList *list, const Items &rows, UIStateLable *strip, const QString &btn);
    // For other lists: `changed` is called after each change of the selection.
    template<class List>
    static void Show(List *list, const typename List::Items &rows, UIStateLable *strip,
                     const std::function<void()> &changed);

    // Transfers the selection to rows that were read again. Rows are matched by key.
    static void TakeOver(const Items &before, const Items &now);

    // Updates the row after the selection of its parts has changed.
    static void SetState(UIPageLoopMSList *list, const Items::value_type &row, TickBox::Mark state);

    // The selected parts of all rows.
    static QList<std::shared_ptr<UISelectorCell::Data>> Chosen(const Items &rows);
    template<class Obj> static QList<Obj> Chosen(const Items &rows) // the objects of the selected parts
    {
        QList<Obj> chosen;
        for (const auto &part : Chosen(rows))
            chosen.append(std::any_cast<Obj>(part->Obj));
        return chosen;
    }

    // Enables the header's button while at least one row or part is selected.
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
    // The common state of all rows, if they have one. It avoids updates when a cell shows another row.
    const auto common = std::make_shared<std::optional<TickBox::Mark>>();
    for (const auto &row : rows) {
        // Also called when a cell shows the row.
        row->OnValueChanged = [list, strip, changed, common, row = row.get()](bool) {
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
