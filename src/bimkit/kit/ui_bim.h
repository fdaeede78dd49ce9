#pragma once

#include "bimkit/kit/AttributeOption.h"
#include "platform/tree/Component.h"

#include <QMap>
#include <QVariant>

class CanvasGroup;

namespace ui_corvane {

class ui_panel;

// The base of the widgets in the viewer's panels. ui_helper::Load creates a widget and SetAttribute sets its
// options. Its id is registered from when it is added to a parent until it is destroyed.
class ui_bim : public Component {
    Q_OBJECT
    Q_PROPERTY(QString ui_id MEMBER ui_id)

public:
    QString ui_id;
    QVariant data; // for use by the caller

    // The registered widgets by id.
    static inline QMap<QString, ui_bim *> LibID;
    static void INIT(); // registers the widgets in the template of a scene
    static ui_bim *Find(const QString &ui_id);
    template<class T> static T *Find(const QString &ui_id) { return dynamic_cast<T *>(Find(ui_id)); }
    static QMap<QString, ui_panel *> FindAllPanel();
    static void SwitchLanguage();

    static inline bool MultiTouch = false; // if false, only one widget can be touched at a time
    static inline QString TouchID = "@ui_bim";

    bool interactable() const { return m_interactable; }
    virtual void SetInteractable(bool interactable);
    bool isVisible() const { return m_isVisible; }
    virtual void SetIsVisible(bool visible);
    virtual QString ui_Headtext() const { return m_headText; }
    virtual void SetHeadtext(const QString &text) { m_headText = text; }

    // With RemoveKey the ids of the widget and its descendants can be reused at once, otherwise after their
    // destruction.
    virtual void DestroySelf(bool RemoveKey);
    virtual void DestroyImmediateSelf(bool RemoveKey);
    virtual void DestroyAllContentChild() {}
    virtual void RemoveAllListeners() {}
    virtual void _SwitchLanguage(); // updates texts that were set as words

    // Applies options of base classes first, and those of the same class in their order. Ignores options of
    // other classes.
    virtual void SetAttribute(const AttributeOptions &Options);

    struct Attribute {
        static AttributeOption ui_id(const QString &ui_id) { return {21, &ui_bim::ui_id, ui_id}; }
        static AttributeOption data(const QVariant &data) { return {22, &ui_bim::data, data}; }
    };
    using OnClickAction = std::function<void(ui_bim *)>;

protected:
    virtual void Interactable_Switch() {}
    void onDestroy() override;

    CanvasGroup *myCanvasGroup() const;
    // Has an effect only while the widget is visible and interactable.
    void catchTouches(bool wanted = true) const;
    static void _DestroyAllContentChild(Node *RT);
    template<class T> static QList<T *> living(const QList<Ref<T>> &widgets)
    {
        QList<T *> found;
        for (const auto &widget : widgets) {
            if (widget)
                found << widget.get();
        }
        return found;
    }

private:
    void unregister() const;

    QString m_headText;
    bool m_interactable = true;
    bool m_isVisible = true;
};

} // namespace ui_corvane
