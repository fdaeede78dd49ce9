#pragma once

#include "platform/tree/Component.h"

#include <QVariant>

namespace Welmar::UI {

// What every widget of the viewer's family shares: an identity by which it is found, a payload of the caller,
// and its own removal.
class UIBase : public Component {
    Q_OBJECT

public:
    ~UIBase() override;

    QString ID;
    QVariant Data;
    std::function<void()> OnDestroySelf;

    // Removes the node at once or after some seconds, then calls OnDestroySelf.
    virtual void DestroySelf(float Delay = 0);

    // All widgets of that identity, hidden ones too; nothing when there is none.
    static std::optional<QList<UIBase *>> Find(const QString &ID);

private:
    using Farewell = std::shared_ptr<std::function<void()>>;
    static Task leaveLater(QPointer<UIBase> widget, Farewell farewell, float delay);

    Farewell m_farewell; // takes OnDestroySelf over when the widget goes before its time
};

} // namespace Welmar::UI
