/*
 * Supplies what the widgets share: colours by name, parts built from templates, sprites and the
 * viewer's locale. LoadSprite fills a common cache, which DestroySelf empties. An icon is first
 * turned into its name and then takes the same path as other sprites. Weekday relies on
 * GetCulture, which maps the current language code to a locale.
 */
#include "bimkit/kit/ui_helper.h"

#include "core/texts/Lexical.h"
#include "core/tools/Debug2.h"
#include "platform/data/DateTime.h"

#include <QLocale>

using namespace ui_corvane;

// Keys match exactly, case included. Reading an unknown key with value() gives an invalid QColor.
const QHash<QString, QColor> ui_helper::ColorBox{
    {"ui_item_EnableColor", {37, 200, 255}},
    {"ui_item_DisableColor", {155, 155, 155}},
    {"ui_item_switch_Off", {146, 146, 146}},
    {"ui_item_switch_On", {54, 255, 139}},
    {"ui_nest_head", {255, 255, 101}},
    {"ui_nest", {255, 100, 100}},
    {"ui_group", {100, 185, 255}},
    {"ui_panel", {100, 255, 100}},
    {"ui_item", {255, 174, 101}},
    {"ui_item_textbox", {170, 255, 100}},
    {"ui_item_lable", {176, 100, 255}},
    {"ui_item_switch", {255, 124, 186}},
    {"ui_map", {195, 183, 85}},
    {"ui_image_set", {192, 79, 12}},
    {"ui_page", {12, 192, 184}},
    {"DEBUG", {0, 255, 80}},
    {"ui_panel_head", {184, 106, 7}},
    {"ui_page_head", {100, 200, 36}},
    {"ui_image_view", {99, 236, 225}},
    {"ui_toggle_check", {80, 161, 59}},
    {"ui_toggle_color", {142, 106, 152}},
    {"ui_item_icon", {98, 130, 68}},
    {"ui_item_num", {230, 196, 62}},
    {"ui_fold_page", {181, 196, 157}},
    {"ui_detail_content", {132, 240, 215}},
    {"ui_detail_full_content", {197, 149, 219}},
    {"ui_detail_fold_group", {215, 142, 249}},
    {"ui_panel_head_arrow", {151, 140, 255}},
    {"BIMMessage_Exam", {233, 255, 131}},
    {"BIMMessage_Normal", {220, 220, 220}},
    {"HighlightColor", {150, 255, 149}},
    {"ModePanel_DefaultColor", {46, 46, 46}},
    {"ModePanel_HighlightColor", {0, 0, 0}},
    {"ModePanel_IconColor", {35, 96, 158}},
};

static QHash<QString, Sprite> sprites;

QString ui_corvane::toString(EnumICON icon)
{
#define ICON(name) #name,
    // ICONS applies the macro to its icons and so yields their names as strings. The enum's value
    // is the index, so both must keep the same order.
    static const char *const names[] = {ICONS(ICON)};
#undef ICON
    return QString::fromUtf8(names[int(icon)]);
}

Node *ui_helper::Load(const QString &Path)
{
    Node *part = Templates::load("ui_bim/" + Path);
    if (!part)
        Debug2::LogWarning("Path: ui_bim/" + Path + " 不存在!");
    return part;
}

Sprite ui_helper::LoadSprite(const QString &Name)
{
    if (!sprites.contains(Name)) {
        // "_svg/" comes first and wins: if both folders have the name, the second find isn't
        // stored.
        for (const char *folder : {"_svg/", "Image/"}) {
            if (const QList<Sprite> found = Sprite::at(folder + Name);
                !found.isEmpty() && !sprites.contains(Name))
                sprites[Name] = found.constFirst();
        }
    }
    // An unknown name gives a default Sprite and isn't cached, so the folders are searched again
    // at the next call.
    return sprites.value(Name);
}

void ui_helper::DestroySelf() { sprites.clear(); }

// "TRUE" and "1" are true; an empty text, "yes" or " 1" is false.
bool ui_helper::IsTrue(const QString &str) { return str == "1" || str.toLower() == "true"; }

QString ui_helper::GetCulture()
{
    static const QHash<QString, QString> cultures{{"zhtw", "zh-TW"}, {"zhcn", "zh-CN"}, {"vi", "vi-VN"}};
    // The code must match a key exactly: "zhtw" gives "zh-TW", one that isn't listed gives
    // "en-US".
    return cultures.value(Lexical::Instance().Lang(), "en-US");
}

QString ui_helper::Weekday(const DateTime &time)
{
    // QLocale counts days from 1 for Monday to 7 for Sunday and has an empty name for other
    // numbers.
    return QLocale(GetCulture()).dayName(time.dayOfWeek(), QLocale::ShortFormat);
}
