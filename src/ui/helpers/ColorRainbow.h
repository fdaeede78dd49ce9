#pragma once

#include "core/tools/IColor.h"
#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"
#include "platform/tree/Component.h"

class QJSEngine;
class QQmlEngine;

struct ColorData {
    RECORD(ColorData)
    FIELD(quint8, r);
    FIELD(quint8, b);
    FIELD(quint8, g);
    FIELD(quint8, a);
};

// Gives every colour that has a name: the roles of the chosen theme, the fixed palette and the colours of a
// packaged file. Templates write Theme.primary for the role PrimaryColor and Theme.page for a colour of the
// file, and follow a change of the theme. On a node it paints whatever graphics are there in one role, again
// whenever the theme changes.
class ColorRainbow : public Component {
    Q_OBJECT
    Q_PROPERTY(ColorToolEnum colorKey MEMBER ColorKey)

public:
    enum ColorToolEnum {
        PrimaryColor,
        PrimaryLightColor,
        PrimaryDarkColor,
        SecondaryColor,
        SecondaryLightColor,
        SecondaryDarkColor,
        PrimaryTextColor,
        SecondaryTextColor,
    };
    Q_ENUM(ColorToolEnum)

    // Transparent black where there is no such colour.
    static QColor Color(ColorToolEnum Color);
    static QColor Color(IColorEnum IColor);
    static QColor Color(const QString &Name);

    static QString Paint(const QString &text, ColorToolEnum Color); // with the tag of coloured texts

    static QString Theme();
    static void SetTheme(const QString &theme);   // a name that isn't listed is ignored
    static const TextMap<bool> &Themes();         // name → whether it is the chosen one
    static const TextMap<QString> &ThemeColors(); // role → "#RRGGBB" or "#RRGGBBAA"
    static const TextMap<ColorData> &Colors();

    static QObject *makeTheme(QQmlEngine *engine, QJSEngine *); // what templates call Theme

    ColorToolEnum ColorKey = PrimaryColor;
    void Redraw();

protected:
    void onCreate() override { Redraw(); }

private:
    static inline TextMap<bool> s_themes;
    static inline QString s_theme;
    static inline TextMap<QString> s_themeColors;
    static inline TextMap<ColorData> s_colors;
};

using ColorToolEnum = ColorRainbow::ColorToolEnum;
