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

// The named colours: the roles of the current theme, the fixed palette and the colours of a packaged file.
// Templates use Theme.primary for the role PrimaryColor and Theme.page for a colour of the file, and are
// updated when the theme changes. As a component, it colours the graphics of its node in a role.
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

    // Transparent black if there is no such colour.
    static QColor Color(ColorToolEnum Color);
    static QColor Color(IColorEnum IColor);
    static QColor Color(const QString &Name);

    static QString Paint(const QString &text, ColorToolEnum Color); // wraps the text in a colour tag

    static QString Theme();
    static void SetTheme(const QString &theme);   // ignores unknown names
    static const TextMap<bool> &Themes();         // name → true for the current one
    static const TextMap<QString> &ThemeColors(); // role → "#RRGGBB" or "#RRGGBBAA"
    static const TextMap<ColorData> &Colors();

    static QObject *makeTheme(QQmlEngine *engine, QJSEngine *); // creates the object `Theme` of templates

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
