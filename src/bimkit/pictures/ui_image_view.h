/*
 * Adds a scrollbar and three colours to the picture container that it derives from. The colours
 * are not stored in members: getters and setters work on the nodes themselves.
 */
#pragma once

#include "bimkit/pictures/ui_image_view_action.h"

namespace ui_corvane {

// A strip of pictures that scrolls sideways.
class ui_image_view : public ui_image_view_action {
    Q_OBJECT
    Q_PROPERTY(Node *view MEMBER m_view)
    Q_PROPERTY(Node *scrollbar MEMBER m_scrollbar)

public:
    QColor BackgroundColor() const;
    void SetBackgroundColor(const QColor &color);
    QColor ScrollbarColor() const;
    void SetScrollbarColor(const QColor &color);
    QColor HandleColor() const;
    void SetHandleColor(const QColor &color);

    struct Attribute : ui_image_view_action::Attribute {
        using View = ui_image_view;
        static AttributeOption BackgroundColor(const QColor &color)
        {
            return {177, &View::SetBackgroundColor, color};
        }
        static AttributeOption ScrollbarColor(const QColor &color)
        {
            return {178, &View::SetScrollbarColor, color};
        }
        static AttributeOption HandleColor(const QColor &color)
        {
            return {179, &View::SetHandleColor, color};
        }
    };

protected:
    void onStart() override;

private:
    Node *handle() const;
    // Uses anchors as fractions of the bar, so the handle needs no pixel sizes.
    void placeHandle() const;

    // Both must be set before onStart or a colour method runs, as neither is checked for null. The
    // view node needs a ScrollView component, and the bar's first child serves as the handle.
    Node *m_view = nullptr, *m_scrollbar = nullptr;
};

} // namespace ui_corvane
