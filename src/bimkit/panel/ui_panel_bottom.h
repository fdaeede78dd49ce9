#pragma once

#include "bimkit/kit/ui_bim.h"

namespace ui_corvane {

class ui_icon_base;

// The bar of icons at the bottom of a panel. Icons are placed side by side from one end. Those after a hidden
// icon move up, but only behind a visible one. If the first icon is hidden, the others keep their places.
class ui_panel_bottom : public ui_bim {
    Q_OBJECT

public:
    enum class STYLE { AlignedLeft, AlignedRight };
    enum class ICON_NAME { Wifi, Gyro, Mag, Pos, Download, Loading, UploadMail }; // parts of the icons' names

    QList<ui_icon_base *> Icons() const; // in the order in which they were added
    bool AddChild(ui_icon_base *Child);
    bool DestroyChild(const QString &ui_id);
    void DestroyAllContentChild() override;

    void SetIconEnable(ICON_NAME Name, bool IsEnable);
    void SetIconsEnable(bool IsEnable);
    void SetStyle(STYLE style);
    void SetSpacing(float spacing);
    int Height() const;
    void SetHeight(int height);
    void Requeue();

    void SetAttribute(const AttributeOptions &Options) override; // ignores the options of base classes

    struct Attribute : ui_bim::Attribute {
        using Bar = ui_panel_bottom;
        static AttributeOption Height(int height) { return {180, &Bar::SetHeight, height}; }
        static AttributeOption Style(STYLE style) { return {181, &Bar::SetStyle, style}; }
        static AttributeOption SetIconEnable(ICON_NAME Name, bool on)
        {
            return {182, &Bar::SetIconEnable, Name, on};
        }
        static AttributeOption SetIconsEnable(bool on) { return {183, &Bar::SetIconsEnable, on}; }
        static AttributeOption Spacing(float spacing) { return {184, &Bar::SetSpacing, spacing}; }
    };

private:
    double direction() const { return m_style == STYLE::AlignedLeft ? 1 : -1; }

    QList<Ref<ui_icon_base>> m_icons;
    STYLE m_style = STYLE::AlignedLeft;
    float m_spacing = 0;
};

} // namespace ui_corvane
