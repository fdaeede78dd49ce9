/*
 * Runs a single search sheet, from opening to the report of the new filter. Load() stores the
 * arguments and raises the sheet, and build() then adds the keyword box and the pickers over
 * several frames. Choosing a class narrows the systems on offer. The cells and the category map
 * are shared with the page through pointers, so what is written on confirming reaches the page
 * directly; the keyword reaches it in the Filter. OnChanged is called only if something differs.
 */
#include "ui/search/UISearchPanel.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/input/Button.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Eq_Category.h"
#include "ui/widgets/pages/Sheet.h"

#include <QSet>

void UISearchPanel::Load(const Arguments &arguments)
{
    // The caller hands over its buttons. An open sheet does not take them in, so they are
    // destroyed here instead of being left without a place.
    if (Instance) {
        for (const UIStatusBarItem *button : arguments.Buttons)
            button->node()->destroy();
        return;
    }
    Instance = UIBase::Load<UISearchPanel>();
    // build() goes on in later frames and needs this copy, as the caller's arguments may be gone
    // by then.
    Instance->m_arguments = arguments;
    Instance->OnDestroyComplete = arguments.OnClosed;
    for (const UIStatusBarItem *button : arguments.Buttons)
        button->node()->setParentNode(Instance->ButtonGroupRT);
    Instance->node()->component<Sheet>()->rise(arguments.PreCanvas);
}

void UISearchPanel::Close() { FadeOut(); }

void UISearchPanel::AddChild(const UIBase *Child, std::optional<int> Index)
{
    if (!Instance)
        return;
    Child->node()->setParentNode(Instance->ContentRT);
    // build() may still be adding groups, so the index refers to the children present now.
    if (Index)
        Child->node()->setSiblingIndex(*Index);
}

// Without an open sheet, OnComplete is not called.
void UISearchPanel::FadeOut(std::function<void()> OnComplete)
{
    if (Instance)
        Instance->node()->component<Sheet>()->fall(std::move(OnComplete));
}

void UISearchPanel::onCreate()
{
    // Despite its name, this button takes over the selection; Close() is the way out that changes
    // nothing.
    CancelBTN->component<Button>()->onClick.add([this] { OnOKCancelClicked(); });
    m_clear->component<Button>()->onClick.add([this] {
        // The box is null until build() has started.
        if (Keyword)
            Keyword->SetTextInput({});
        for (UISearchPicker *picker : std::as_const(m_pickers))
            picker->Reset();
    });
}

// Creates one group per frame, so that the opening animation stays smooth.
Task UISearchPanel::build()
{
    Keyword = UISearchBox::Load(m_arguments.KEY_WORD, m_arguments.Placeholder);
    Keyword->node()->setParentNode(ContentRT);
    // Without conditions the classes and systems are left out too, even if ClassSystem is given.
    if (m_arguments.Conditions.isEmpty())
        co_return;
    if (m_arguments.ClassSystem && !m_arguments.ClassSystem->isEmpty()) {
        addClassesAndSystems();
        co_await nextFrame();
        // The handler was attached only after the pickers were filled, so a selection from the
        // page's state needs this first call.
        if (!m_classes->GetSelectedChild().isEmpty())
            restrictSystems();
        co_await nextFrame();
    }
    for (const auto &[title, cells] : m_arguments.Conditions) {
        addPicker(title, cells);
        co_await nextFrame();
    }
}

void UISearchPanel::addClassesAndSystems()
{
    const auto add = [this](const QString &title, const QList<int> &seqs) {
        UISearchPicker::Cells cells;
        for (const int seq : seqs) {
            const bool isOn = m_arguments.ClassSystem->value(seq);
            cells.append(std::make_shared<UISearchPicker::CellData>(
                UISearchPicker::CellData{.Seq = seq, .IsOn = isOn}));
        }
        // Shares the cell objects with the picker, so applyCategories() sees the state that the
        // picker leaves in them.
        m_categories += cells;
        return addPicker(Translator::Translate(title), cells);
    };
    m_systemsOfClass = db_inter::Find_ClassSysnameGroup();
    QList<int> systems;
    for (const auto &[seq, ofClass] : m_systemsOfClass)
        systems += ofClass;
    m_classes = add("[[類別]]", m_systemsOfClass.keys());
    m_systems = add("[[系統]]", systems);
    m_classes->OnValueChanged = [this] { restrictSystems(); };
}

UISearchPicker *UISearchPanel::addPicker(const QString &Title, const UISearchPicker::Cells &Data)
{
    // Clearing and confirming reach the pickers through this list, so each picker must be added to
    // it.
    m_pickers.append(UISearchPicker::Load(Title, Data, !Data.isEmpty()));
    m_pickers.last()->node()->setParentNode(ContentRT);
    return m_pickers.last();
}

void UISearchPanel::restrictSystems()
{
    QList<int> allowed;
    const QList<int> classes = m_classes->GetSelectedChild();
    for (const int seq : classes)
        allowed += m_systemsOfClass.value(seq);
    // No selected class means no restriction. Otherwise the systems of the chosen classes are
    // joined: with 1 → {11, 12} and 2 → {21}, choosing both allows 11, 12 and 21.
    if (classes.isEmpty())
        m_systems->ActiveAllChild();
    else
        m_systems->SetActiveChildren(allowed);
}

// A selected category that no longer exists has no chip and is deselected.
bool UISearchPanel::applyCategories() const
{
    // The copy is needed for the comparison at the end, because the page's map is overwritten in
    // place. The method can be const, as it changes the shared map and not the pointer.
    const ClassSystemMap before = *m_arguments.ClassSystem;
    ClassSystemMap &now = *m_arguments.ClassSystem;
    for (const int seq : before.keys())
        now.insert(seq, false);
    for (const auto &category : m_categories)
        now.insert(category->Seq, category->IsOn);
    // With 5 and 7 selected before and chips only for 5 and 8, both on, the map ends with 5 and 8
    // on and 7 off. The result is true because of 7.
    return std::ranges::any_of(before, [&](const auto &each) { return each.value && !now.value(each.key); });
}

void UISearchPanel::OnOKCancelClicked()
{
    bool changed = false;
    // Unlike ||, the operator |= does not skip its right side, so Apply() runs for each picker
    // even after a change was found.
    for (UISearchPicker *picker : std::as_const(m_pickers))
        changed |= picker->Apply();
    // Must follow Apply(), since it reads the cells. If the category pickers were not built,
    // m_categories is empty and the call would deselect everything, hence the check.
    changed |= m_classes && applyCategories();
    // Spaces at the ends don't count: " pump " and "pump" are the same keyword.
    if (Keyword && Keyword->TextInput().trimmed() != m_arguments.KEY_WORD.trimmed()) {
        m_arguments.KEY_WORD = Keyword->TextInput().trimmed();
        changed = true;
    }
    FadeOut();
    if (!changed) {
        Debug2::LogWarning("!無變更");
        return;
    }
    // The conditional yields a temporary map, which the reference keeps alive until the end of the
    // method.
    const auto &classSystem = m_arguments.ClassSystem ? *m_arguments.ClassSystem : ClassSystemMap();
    const Filter filter = PackgeOnChanged(m_arguments.KEY_WORD, classSystem, m_arguments.Conditions);
    if (m_arguments.OnChanged)
        m_arguments.OnChanged(filter);
}

UISearchPanel::Filter UISearchPanel::PackgeOnChanged(const QString &KEY_WORD,
                                                     const ClassSystemMap &ClassSystem,
                                                     const ConditionMap &Conditions)
{
    Debug2::LogWarning("開始搜尋...");
    Filter filter{.Keyword = KEY_WORD};
    for (const auto &[seq, chosen] : ClassSystem) {
        // Categories are keyed by the number as text; a chosen one that isn't found is left out of
        // the filter.
        const auto category = chosen ? db_inter::Eq_Categorys().value(QString::number(seq)) : nullptr;
        if (category)
            (category->level == 1 ? filter.Classes : filter.Systems).append(seq);
    }
    for (const auto &[title, cells] : Conditions) {
        // Creates the entry even if no option is on, so each title appears in the filter, possibly
        // with an empty list.
        QStringList &names = filter.Conditions[title];
        for (const auto &cell : cells) {
            if (cell->IsOn)
                names.append(cell->Name);
        }
    }
    return filter;
}
