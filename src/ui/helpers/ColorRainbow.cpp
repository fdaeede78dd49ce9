/*
 * Looks colours up in tables that are read from packaged JSON files on first use, and offers them
 * to templates as properties of one object. The current theme's name selects the file of role
 * colours, so ThemeColors() first goes through Theme() and Themes(). SetTheme() empties the role
 * table, which makes the next lookup load the new file, and then refreshes the templates' object
 * and the active components.
 */
#include "ui/helpers/ColorRainbow.h"

#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Resources.h"

#include <QMetaEnum>
#include <QPointer>
#include <QQmlComponent>
#include <QQmlEngine>

REFLECT(ColorData)

// Loads a packaged file at the first call.
template<class Table> static const Table &loaded(Table &table, const QString &path)
{
    // An empty table counts as not loaded. SetTheme() relies on this when it clears s_themeColors.
    if (table.isEmpty()) {
        const QString text = Resources::Load<QString>("ColorTool/" + path);
        if (!text.isNull())
            JsonReader(JsonReader::Settings).read(text.toUtf8(), table);
    }
    return table;
}

static QPointer<QObject> inTemplates; // the object `Theme` of templates

// All colours by their names in templates, where PrimaryColor is "primary".
static QHash<QByteArray, QColor> named()
{
    QHash<QByteArray, QColor> named;
    const auto add = [&named](const QByteArray &name, const QColor &color) {
        // The first letter becomes lower case, so the name must not be empty.
        named[name.first(1).toLower() + name.sliced(1)] = color;
    };
    for (const auto &[name, color] : ColorRainbow::Colors())
        add(name.toUtf8(), ColorRainbow::Color(name));
    // Roles come after the colours of the file, so a role replaces a file colour with the same
    // template name. PrimaryLightColor loses "Color" and ends as "primaryLight".
    const auto roles = QMetaEnum::fromType<ColorToolEnum>();
    for (int i = 0; i < roles.keyCount(); ++i)
        add(QByteArray(roles.key(i)).replace("Color", ""),
            ColorRainbow::Color(ColorToolEnum(roles.value(i))));
    return named;
}

static void fillTheme()
{
    // Null until makeTheme() has run, and again once the object has been destroyed.
    if (!inTemplates)
        return;
    for (const auto &[name, color] : named().asKeyValueRange())
        inTemplates->setProperty(name, color);
}

// "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a colour's name.
static QColor parse(const QString &text)
{
    if (!text.startsWith('#'))
        return QColor::isValidColor(text) ? QColor(text) : QColor(Qt::transparent);
    // The limit of 5 includes the '#', so both short forms have their digits doubled: "#1af"
    // becomes "11aaff", and then "11aaffff" with the opaque alpha.
    QString digits;
    for (const QChar digit : text.sliced(1))
        digits += QString(text.size() <= 5 ? 2 : 1, digit);
    if (digits.size() == 6)
        digits += "ff";
    bool isNumber = false;
    const uint rgba = digits.toUInt(&isNumber, 16);
    if (digits.size() != 8 || !isNumber)
        return Qt::transparent;
    // Moves alpha from the last byte to the first, where fromRgba() expects it: 11223380 becomes
    // 80112233.
    return QColor::fromRgba(rgba >> 8 | rgba << 24);
}

QColor ColorRainbow::Color(ColorToolEnum Color)
{
    // The theme files use the enumerators' names as keys, so renaming one here cuts it off from
    // its colour.
    const char *role = QMetaEnum::fromType<ColorToolEnum>().valueToKey(Color);
    const QString *text = ThemeColors().find(role);
    return text ? parse(*text) : QColor(Qt::transparent);
}

QColor ColorRainbow::Color(IColorEnum IColor) { return IColor::Colors.value(IColor, Qt::transparent); }

QColor ColorRainbow::Color(const QString &Name)
{
    const ColorData *color = Colors().find(Name);
    // The channels are passed by name because ColorData declares b before g.
    return color ? QColor(color->r, color->g, color->b, color->a) : QColor(Qt::transparent);
}

QString ColorRainbow::Paint(const QString &text, ColorToolEnum Color)
{
    // name() gives "#rrggbb", so the tag carries no alpha.
    return "<color=" + ColorRainbow::Color(Color).name() + ">" + text + "</color>";
}

QString ColorRainbow::Theme()
{
    // The first theme marked true wins. If there is none, the name stays empty and the next call
    // searches again.
    if (s_theme.isEmpty()) {
        for (const auto &[name, chosen] : Themes()) {
            if (chosen && s_theme.isEmpty())
                s_theme = name;
        }
    }
    return s_theme;
}

void ColorRainbow::SetTheme(const QString &theme)
{
    // Themes() also loads s_themes, which the loop below updates.
    if (!Themes().contains(theme))
        return;
    // Must come before fillTheme() and Redraw(), as both would otherwise still find the colours of
    // the previous theme.
    s_themeColors.clear();
    s_theme = theme;
    for (const QString &name : s_themes.keys())
        s_themes.insert(name, name == theme);
    fillTheme();
    for (const auto &painter : Living::active<ColorRainbow>())
        painter->Redraw();
}

const TextMap<bool> &ColorRainbow::Themes() { return loaded(s_themes, "Themes"); }

const TextMap<QString> &ColorRainbow::ThemeColors() { return loaded(s_themeColors, "Theme/" + Theme()); }

const TextMap<ColorData> &ColorRainbow::Colors() { return loaded(s_colors, "MyColors"); }

// Writes the source of a QtObject with a line such as "property color primary" for each name,
// creates it and then fills in the values. Each name must therefore be a valid QML property name.
QObject *ColorRainbow::makeTheme(QQmlEngine *engine, QJSEngine *)
{
    QByteArray properties; // twice as fast for templates as a QQmlPropertyMap
    for (const QByteArray &name : named().keys())
        properties += "property color " + name + '\n';
    QQmlComponent theme(engine);
    theme.setData("import QtQuick\nQtObject {\n" + properties + '}', {});
    inTemplates = theme.create();
    fillTheme();
    return inTemplates;
}

void ColorRainbow::Redraw()
{
    // Without theme colours the role would be transparent and the graphic would vanish, so it
    // keeps its own colour.
    if (!ThemeColors().isEmpty())
        Graphics::setColor(node(), Color(ColorKey));
}
