/*
 * Lets the user switch components on and off, and shows those that are on as chips. The list keeps
 * its order and size after Load(), so the picker and the chips can refer to a component by its
 * index. The flags in the list are what counts: GetOn() reads them, not the chips.
 */
#include "repair/equipment/UIComponentView.h"

#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "repair/equipment/UIComponent.h"
#include "ui/pickers/UIPicker.h"

UIComponentView *UIComponentView::Load(const QString &Left, const Choices &Components,
                                       const std::function<void()> &OnChanged)
{
    auto *view = UIBase::Load<UIComponentView>();
    Graphics::setText(view->LeftTXT, Left);
    view->Components = Components;
    for (int i = 0; i < Components.size(); ++i) {
        if (Components[i].isOn)
            view->addChip(i);
    }
    view->m_onChanged = OnChanged;
    view->PlusBTN->component<Button>()->onClick.add([view] { view->offerMore(); });
    return view;
}

void UIComponentView::addChip(int index)
{
    Components[index].isOn = true;
    const auto drop = [this, index] {
        Components[index].isOn = false;
        m_onChanged();
    };
    UIComponent::Load(Components[index].name, drop)->node()->setParentNode(Container);
}

void UIComponentView::offerMore()
{
    // Translates the picker's index back to one in Components. If 0 and 2 of four components are
    // on, the picker offers 1 and 3, and its index 1 stands for component 3.
    QList<int> others;
    QStringList names;
    for (int i = 0; i < Components.size(); ++i) {
        if (!Components[i].isOn) {
            others.append(i);
            names.append(Components[i].name);
        }
    }
    if (others.isEmpty())
        return;
    UIPicker::OpenNew(names, [others, view = Ref(this)](bool chosen, const QString &, int index) {
        if (!view || !chosen)
            return;
        view->addChip(others.at(index));
        view->m_onChanged();
    });
}

db_inter::List<DB_Eq_Component> UIComponentView::GetOn() const
{
    db_inter::List<DB_Eq_Component> chosen;
    for (const Choice &choice : Components) {
        if (choice.isOn)
            chosen.append(choice.component);
    }
    return chosen;
}
