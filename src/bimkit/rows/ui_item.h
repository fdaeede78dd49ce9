#pragma once

#include "bimkit/kit/PressGuard.h"
#include "bimkit/kit/ui_highlight.h"
#include "bimkit/pictures/ui_image_set.h"
#include "platform/input/PressHandler.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// A row that can be tapped.
class ui_item : public ui_image_set, public PressHandler {
    Q_OBJECT

public:
    using IconOptions = QList<IconOption>;

    Event<ui_item *> OnClick;
    void RemoveAllListeners() override { OnClick.clear(); }

    bool Highlight = false; // a ripple under the finger
    QColor highlightColor0{3, 148, 244, 51};
    QColor highlightColor1{129, 234, 255, 255};

    void SetDestroyLine(bool destroy); // removes the line below the row
    void ChangeLineColor(bool IsEnable);
    void Set_IconAttribute(const IconOptions &options);
    static QColor colorOf(bool enabled); // of an icon or a line

    struct Attribute : ui_image_set::Attribute {
        static AttributeOption DestroyLine(bool destroy) { return {8, &ui_item::SetDestroyLine, destroy}; }
        static AttributeOption Highlight(bool on) { return {9, &ui_item::Highlight, on}; }
        static AttributeOption OnClick(const std::function<void(ui_item *)> &Action)
        {
            return {10, &ui_item::OnClick, Action};
        }
        static AttributeOption Set_IconAttribute(const IconOptions &options)
        {
            return {11, &ui_item::Set_IconAttribute, options};
        }
    };

    void onPointerDown(const PointerEvent &event) override;
    void onPointerUp(const PointerEvent &event) override;
    void onPointerExit(const PointerEvent &event) override;
    void onPointerClick(const PointerEvent &event) override;

protected:
    void onDisable() override;
    virtual void tapped() { OnClick.raise(this); }

    // Colours the icon and the line as enabled or disabled. An icon with a colour of its own keeps it.
    void Interactable_Switch() override;
    void DestroyHighlight();

    bool IconColorChanged = false;

private:
    Node *line() const;

    Ref<ui_highlight> m_highlight;
    PressGuard m_guard;
};

} // namespace ui_corvane
