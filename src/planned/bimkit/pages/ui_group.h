#pragma once

#include "bimkit/pages/ui_page_group_action.h"

namespace ui_corvane {

// A block of widgets in a page, which may contain other groups. The derived classes have different heads.
class ui_group : public ui_page_group_action {
    Q_OBJECT

public:
    bool autoFix = true; // adds a gap below the last widget

    QList<ui_bim *> L_Childs() const; // the widgets added by AddChild, without selectors
    QList<ui_bim *> text() const;     // all widgets
    bool AddChild(ui_bim *child) override;
    bool DestroyChild(const QString &ui_id) override;

    void SetLayoutGroup(int Left, int Right, int Top, int Bottom, float Spacing);
    QColor BackgroundColor() const;
    void SetBackgroundColor(const QColor &color);

    struct Attribute : ui_page_group_action::Attribute {
        static AttributeOption SetLayoutGroup(int Left, int Right, int Top, int Bottom, float Spacing)
        {
            return {185, &ui_group::SetLayoutGroup, Left, Right, Top, Bottom, Spacing};
        }
        static AttributeOption BackgroundColor(const QColor &color)
        {
            return {186, &ui_group::SetBackgroundColor, color};
        }
        static AttributeOption autoFix(bool fix) { return {187, &ui_group::autoFix, fix}; }
    };

protected:
    static constexpr int roomBelow = 10;

private:
    QList<Ref<ui_bim>> m_childs;
};

} // namespace ui_corvane
