#pragma once

#include "platform/tree/Component.h"

#include <QVariant>

namespace Welmar::UI {

// The base of the viewer family's widgets: an id by which they can be found, data of the caller, and their
// removal.
class UIBase : public Component {
    Q_OBJECT

public:
    ~UIBase() override;

    QString ID;
    QVariant Data;
    std::function<void()> OnDestroySelf;

    // Removes the node immediately or after a delay in seconds, then calls OnDestroySelf.
    virtual void DestroySelf(float Delay = 0);

    // All widgets with that id, including hidden ones. Nullopt if there are none.
    static std::optional<QList<UIBase *>> Find(const QString &ID);

private:
    using Farewell = std::shared_ptr<std::function<void()>>;
    static Task leaveLater(QPointer<UIBase> widget, Farewell farewell, float delay);

    Farewell m_farewell; // keeps OnDestroySelf if the widget is destroyed before the delay is over
};

} // namespace Welmar::UI
