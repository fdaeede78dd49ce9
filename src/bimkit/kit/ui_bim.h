#pragma once

#include "bimkit/kit/AttributeOption.h"
#include "platform/tree/Component.h"

#include <QMap>
#include <QVariant>

class CanvasGroup;

namespace ui_corvane {

class ui_panel;

// The base of the widgets in the viewer's panels. A widget is made by ui_helper::Load, gets its options by
// one SetAttribute, and is known by its id from when a parent took it until it is destroyed.
class ui_bim : public Component {
    Q_OBJECT
    Q_PROPERTY(QString ui_id MEMBER ui_id)

public:
    QString ui_id;
    QVariant data; // of the caller

    // The living widgets by their ids.
    static inline QMap<QString, ui_bim *> LibID;
    static void INIT(); // finds those that stand in a scene
    static ui_bim *Find(const QString &ui_id);
    template<class T> static T *Find(const QString &ui_id) { return dynamic_cast<T *>(Find(ui_id)); }
    static QMap<QString, ui_panel *> FindAllPanel();
    static void SwitchLanguage();

    static inline bool MultiTouch = false; // else one widget at a time is touched
    static inline QString TouchID = "@ui_bim";

    bool interactable() const { return m_interactable; }
    virtual void SetInteractable(bool interactable);
    bool isVisible() const { return m_isVisible; }
    virtual void SetIsVisible(bool visible);
    virtual QString ui_Headtext() const { return m_headText; }
    virtual void SetHeadtext(const QString &text) { m_headText = text; }

    // With RemoveKey all ids below are free at once, else when the widgets end.
    virtual void DestroySelf(bool RemoveKey);
    virtual void DestroyImmediateSelf(bool RemoveKey);
    virtual void DestroyAllContentChild() {}
    virtual void RemoveAllListeners() {}
    virtual void _SwitchLanguage(); // of texts that were given as words

    // Options of the base classes count first, those of one class in their order. Foreign ones are ignored.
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
    void catchTouches(bool wanted = true) const; // only what is shown and can be used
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
