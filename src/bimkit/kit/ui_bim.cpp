/*
 * Keeps the registry of widgets by id and handles what widgets have in common: visibility,
 * touches, destruction and options. INIT() rebuilds LibID from the living widgets, Find() and
 * SwitchLanguage() read it, and a widget leaves it in DestroySelf() or at the latest in
 * onDestroy(). Visibility and touches both act on the canvas group of the widget's node.
 */
#include "bimkit/kit/ui_bim.h"

#include "bimkit/kit/ui_fix_text.h"
#include "core/tools/Debug2.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Living.h"
#include "ui/helpers/WelmarUtility.h"

using namespace ui_corvane;

void ui_bim::INIT()
{
    LibID.clear();
    for (const auto &widget : Living::all<ui_bim>()) {
        if (widget->ui_id.isEmpty())
            continue;
        // The first widget found keeps the id; a later one stays alive, but Find() doesn't return
        // it.
        if (LibID.contains(widget->ui_id))
            Debug2::LogWarningFormat("ui_id({0})重複!", {widget->ui_id});
        else
            LibID[widget->ui_id] = widget.get();
    }
}

ui_bim *ui_bim::Find(const QString &ui_id) { return LibID.value(ui_id); }

void ui_bim::SwitchLanguage()
{
    for (ui_bim *widget : LibID.values())
        widget->_SwitchLanguage();
}

void ui_bim::_SwitchLanguage()
{
    for (ui_fix_text *text : node()->componentsBelow<ui_fix_text>())
        text->SwitchLanguage();
}

CanvasGroup *ui_bim::myCanvasGroup() const { return node()->component<CanvasGroup>(); }

void ui_bim::SetInteractable(bool interactable)
{
    if (std::exchange(m_interactable, interactable) == interactable)
        return;
    catchTouches();
    Interactable_Switch();
}

void ui_bim::SetIsVisible(bool visible)
{
    m_isVisible = visible;
    myCanvasGroup()->setAlpha(visible);
    catchTouches();
}

void ui_bim::catchTouches(bool wanted) const
{
    myCanvasGroup()->setBlocksRaycasts(wanted && m_isVisible && m_interactable);
}

// The id may belong to another widget, if this one was a duplicate and never added.
void ui_bim::unregister() const
{
    if (Find(ui_id) == this)
        LibID.remove(ui_id);
}

void ui_bim::onDestroy() { unregister(); }

void ui_bim::DestroySelf(bool RemoveKey)
{
    // onDestroy() calls unregister() again later; by then the id may belong to a new widget, which
    // the check there leaves in place.
    if (RemoveKey) {
        for (const ui_bim *widget : node()->componentsBelow<ui_bim>())
            widget->unregister();
    }
    node()->destroy();
}

void ui_bim::DestroyImmediateSelf(bool) { node()->destroyNow(); }

void ui_bim::_DestroyAllContentChild(Node *RT) { Welmar::Utility::DestroyImmediateAllChild(RT); }

void ui_bim::SetAttribute(const AttributeOptions &Options)
{
    QList<const QMetaObject *> classes;
    // Collects the classes from the base down: a class derived directly from ui_bim gives ui_bim,
    // then itself.
    for (const QMetaObject *type = metaObject(); type != &Component::staticMetaObject;
         type = type->superClass())
        classes.prepend(type);
    for (const QMetaObject *type : std::as_const(classes)) {
        for (const AttributeOption &option : Options) {
            // The option casts the pointer from void back to QObject, so it must be passed as
            // exactly that; with multiple inheritance the address of the widget may differ.
            if (option.owner == type)
                option.apply(static_cast<QObject *>(this));
        }
    }
}
