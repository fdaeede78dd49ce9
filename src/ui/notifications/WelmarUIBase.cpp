/*
 * Removes widgets, at once or after a delay, and finds them by id. During a delay the callback has
 * to outlive the widget, so the destructor hands it to a holder that the waiting task shares. The
 * task calls it from there if the widget is already gone.
 */
#include "ui/notifications/WelmarUIBase.h"

#include "platform/time/Tasks.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"

using Welmar::UI::UIBase;

UIBase::~UIBase()
{
    if (m_farewell)
        *m_farewell = std::move(OnDestroySelf);
}

void UIBase::DestroySelf(float Delay)
{
    if (Delay > 0) {
        m_farewell = std::make_shared<std::function<void()>>();
        Tasks::start(Stage::root(), leaveLater(this, m_farewell, Delay));
        return;
    }
    node()->destroyNow();
    if (OnDestroySelf)
        OnDestroySelf();
}

Task UIBase::leaveLater(QPointer<UIBase> widget, Farewell farewell, float delay)
{
    co_await seconds(double(delay));
    if (widget)
        widget->UIBase::DestroySelf();
    else if (*farewell)
        (*farewell)();
}

std::optional<QList<UIBase *>> UIBase::Find(const QString &ID)
{
    QList<UIBase *> found;
    for (const auto &widget : Living::all<UIBase>()) {
        // QString treats null and empty as equal, so isNull() has to tell them apart.
        if (widget->ID == ID && widget->ID.isNull() == ID.isNull())
            found << widget.get();
    }
    return found.isEmpty() ? std::nullopt : std::optional(found);
}
