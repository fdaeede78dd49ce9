#pragma once

#include "core/VYAB.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Templates.h"

#include <QQmlListProperty>

namespace TessaroUI {

// The base of all widgets. The static Load of its class creates a widget without a parent, and AddChild adds
// it to a container.
//
// The look of class UILine is the template "_tessaroui/UILine.qml", which carries the component UILine.
class UIBase : public Component {
    Q_OBJECT
    Q_PROPERTY(QQmlListProperty<Node> lines READ lines)

public:
    // Creates a widget from its template, for the Load of each class: UIBase::Load<UILine>(). Throws if there
    // is no template. Null if the template doesn't have the class. For a class with several templates, their
    // names end with the variant.
    template<class T> static T *Load(const QString &variant = {})
    {
        static const QString path = VYAB::_tessaroui + ('/' + Templates::nameOf<T>());
        demandTemplate(path + variant);
        return Templates::load<T>(path + variant);
    }

    // A hidden widget keeps its place and doesn't receive touches.
    virtual bool IsVisible() const { return CG()->alpha() > 0; }
    virtual void SetIsVisible(bool visible);
    virtual bool Interactable() const { return CG()->interactable(); }
    virtual void SetInteractable(bool interactable) { CG()->setInteractable(interactable); }
    virtual bool BlocksRaycasts() const { return CG()->blocksRaycasts(); }
    virtual void SetBlocksRaycasts(bool blocks) { CG()->setBlocksRaycasts(blocks); }

    bool IsActive() const { return node()->active(); }
    void SetIsActive(bool active) { node()->setActive(active); }
    Node *RT() const { return node(); }

    void ShowInnerLines(bool show);
    QRectF RectTransformToScreenSpace() const; // y up

    virtual void FixSize() {} // called at the start, and whenever the size must be updated

    std::function<void()> OnDestroyComplete;

protected:
    CanvasGroup *CG() const; // created if the template has none
    void onStart() override { FixSize(); }
    void onDestroy() override;

private:
    static void demandTemplate(const QString &path);
    QQmlListProperty<Node> lines() { return {this, &m_lines}; }

    QList<Node *> m_lines; // inner separators
};

} // namespace TessaroUI
