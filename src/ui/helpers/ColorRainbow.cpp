#include "ui/helpers/ColorRainbow.h"

#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Resources.h"

#include <QMetaEnum>
#include <QPointer>
#include <QQmlEngine>
#include <QQmlPropertyMap>

REFLECT(ColorData)

// Reads a packaged file into the table, unless that is filled already.
template<class Table> static const Table &loaded(Table &table, const QString &path)
{
    if (table.isEmpty()) {
        const QString text = Resources::Load<QString>("ColorTool/" + path);
        if (!text.isNull())
            JsonReader(JsonReader::Settings).read(text.toUtf8(), table);
    }
    return table;
}

static QPointer<QQmlPropertyMap> inTemplates; // there it is called Theme

static void fillTheme()
{
    QVariantHash colors;
    for (const auto &[name, color] : ColorRainbow::Colors())
        colors[name] = ColorRainbow::Color(name);
    const auto roles = QMetaEnum::fromType<ColorToolEnum>();
    for (int i = 0; i < roles.keyCount(); ++i) {
        QString name = QString(roles.key(i)).remove("Color");
        name[0] = name[0].toLower();
        colors[name] = ColorRainbow::Color(ColorToolEnum(roles.value(i)));
    }
    inTemplates->insert(colors);
}

// "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a colour's name.
static QColor parse(const QString &text)
{
    if (!text.startsWith('#'))
        return QColor::isValidColor(text) ? QColor(text) : QColor(Qt::transparent);
    QString digits;
    for (const QChar digit : text.sliced(1))
        digits += QString(text.size() <= 5 ? 2 : 1, digit);
    if (digits.size() == 6)
        digits += "ff";
    bool isNumber = false;
    const uint rgba = digits.toUInt(&isNumber, 16);
    if (digits.size() != 8 || !isNumber)
        return Qt::transparent;
    return QColor::fromRgba(rgba >> 8 | rgba << 24);
}

QColor ColorRainbow::Color(ColorToolEnum Color)
{
    const char *role = QMetaEnum::fromType<ColorToolEnum>().valueToKey(Color);
    const QString *text = ThemeColors().find(role);
    return text ? parse(*text) : QColor(Qt::transparent);
}

QColor ColorRainbow::Color(IColorEnum IColor) { return IColor::Colors.value(IColor, Qt::transparent); }

QColor ColorRainbow::Color(const QString &Name)
{
    const ColorData *color = Colors().find(Name);
    return color ? QColor(color->r, color->g, color->b, color->a) : QColor(Qt::transparent);
}

QString ColorRainbow::Paint(const QString &text, ColorToolEnum Color)
{
    return "<color=" + ColorRainbow::Color(Color).name() + ">" + text + "</color>";
}

QString ColorRainbow::Theme()
{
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
    if (!Themes().contains(theme))
        return;
    s_themeColors.clear();
    s_theme = theme;
    for (const QString &name : s_themes.keys())
        s_themes.insert(name, name == theme);
    if (inTemplates)
        fillTheme();
    for (const auto &painter : Living::active<ColorRainbow>())
        painter->Redraw();
}

const TextMap<bool> &ColorRainbow::Themes() { return loaded(s_themes, "Themes"); }

const TextMap<QString> &ColorRainbow::ThemeColors() { return loaded(s_themeColors, "Theme/" + Theme()); }

const TextMap<ColorData> &ColorRainbow::Colors() { return loaded(s_colors, "MyColors"); }

QObject *ColorRainbow::makeTheme(QQmlEngine *engine, QJSEngine *)
{
    inTemplates = new QQmlPropertyMap(engine);
    fillTheme();
    return inTemplates;
}

void ColorRainbow::Redraw()
{
    if (!ThemeColors().isEmpty())
        Graphics::setColor(node(), Color(ColorKey));
}
