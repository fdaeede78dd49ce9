/*
 * Opens a sheet with a list of choices to tick and reports the ticked ones when it is closed.
 * Load() turns each choice into a row, and the close button passes the result of chosen() to the
 * caller before the sheet goes down.
 */
#include "repair/board/UIChecklistPanel.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "shell/views/Ticks.h"
#include "ui/widgets/pages/Sheet.h"

static QString letterOf(int role)
{
    static const QMap<int, QString> letters{{0, "[[住]]"}, {1, "[[管]]"}, {2, "[[建]]"}, {4, "[[設]]"}};
    // Roles that aren't in the map, such as 3, get the fallback text.
    return '[' + Translator::Translate(letters.value(role, "[[未知?]]")) + ']';
}

void UIChecklistPanel::Load(CanvasGroup *PreCanvas, const QString &Title, const QList<Choice> &choices,
                            const std::function<void(const QSet<int> &)> &OnClose)
{
    // Only one panel can be open at a time. A second call returns without a panel, and its OnClose
    // is never called.
    if (Instance)
        return;
    auto *panel = UIBase::Load<UIChecklistPanel>();
    Instance = panel;
    Graphics::setText(panel->Text0, Title);
    panel->PageLoop = UIPageLoopEmail::Load();
    panel->PageLoop->node()->setParentNode(panel->m_listArea);
    auto *strip =
        UIStateLable::Load({.Text = Translator::Translate("[[全選]]") + QString(" (%1)").arg(choices.size()),
                            .OnValueChanged = [](bool) {}});
    strip->node()->setParentNode(panel->m_strip);

    UIPageLoopEmail::Items rows;
    for (const Choice &choice : choices)
        rows.append(std::make_shared<UISelector3::Metadata>(UISelector3::Metadata{
            .Text0 = choice.name, .Text1 = letterOf(choice.role), .IsOn = choice.isOn}));
    Ticks::Show(panel->PageLoop, rows, strip, [] {});

    panel->CloseBTN->component<Button>()->onClick.add([panel, OnClose] {
        OnClose(panel->chosen());
        panel->node()->component<Sheet>()->fall();
    });
    panel->node()->component<Sheet>()->rise(PreCanvas);
}

// Returns positions, not names. The rows were added in the order of the choices, so with the first
// and third of three ticked, the result is {0, 2}; with none ticked it is empty.
QSet<int> UIChecklistPanel::chosen() const
{
    QSet<int> chosen;
    for (int i = 0; i < PageLoop->Metadatas().size(); ++i) {
        if (PageLoop->Metadatas()[i]->IsOn)
            chosen.insert(i);
    }
    return chosen;
}
