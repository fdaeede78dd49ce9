/*
 * Builds form rows that show a label and a value and open a picker when tapped. The Load() with
 * `Ask` requests its list at each tap, so the choices may change while the form is open. The other
 * Load() keeps one translated list in shared state and hands over callbacks that read and update
 * it.
 */
#include "shell/forms/ChoiceRow.h"

#include "core/texts/Translator.h"
#include "ui/pickers/UIPicker.h"

QString ChoiceRow::label(const QString &Label, bool Required)
{
    return (Required ? "<color=#ff0000>*</color>" : "") + Translator::Translate(Label);
}

UITextTextXL *ChoiceRow::Load(const QString &Label, bool Required, const QString &Value,
                              const std::function<List()> &Ask, const std::function<void(int)> &OnChosen)
{
    const auto open = [=](UITextTextXL *row) {
        const List list = Ask();
        // Tested before the dropdown is marked open, as without a picker nothing would mark it
        // closed again.
        if (list.Choices.isEmpty())
            return;
        row->SetOpenDropdown(true);
        UIPicker::Open(
            list.Choices, list.Index,
            [=, row = Ref(row)](bool changed, const QString &, int index) {
                // The row can be destroyed while the picker is still open.
                if (!row)
                    return;
                row->SetOpenDropdown(false);
                if (changed)
                    OnChosen(index);
            },
            list.UseSearch);
    };
    return UITextTextXL::Load({.Left = label(Label, Required),
                               .Right = Value,
                               .OnClick = Ask ? std::function<void(UITextTextXL *)>(open) : nullptr,
                               .ShowDropdown = bool(Ask),
                               .SupportRichTextL = true,
                               .SupportRichTextR = false});
}

UITextTextXL *ChoiceRow::Load(const Arguments &arguments)
{
    struct State {
        Ref<UITextTextXL> row;
        List list;
    };
    // Created before the row because both callbacks capture it, which keeps it alive after this
    // method returns.
    const auto state = std::make_shared<State>();
    state->list = {{}, arguments.Index, arguments.UseSearch};
    for (const QString &choice : arguments.Choices)
        state->list.Choices.append(Translator::Translate(choice));
    const auto ask = [state] { return state->list; };
    const auto chosen = [state, OnChosen = arguments.OnChosen](int index) {
        state->list.Index = index;
        state->row->SetRightTXT(state->list.Choices.at(index));
        if (OnChosen)
            OnChosen(index);
    };
    // value() gives an empty text for index -1. With a single choice no `Ask` is passed, so the
    // row gets neither a tap action nor an arrow.
    state->row = Load(arguments.Label, arguments.Required, state->list.Choices.value(arguments.Index),
                      arguments.Choices.size() > 1 ? std::function<List()>(ask) : nullptr, chosen);
    return state->row.get();
}
