/*
 * Translates the numeric codes of a report into names, colours and badges, and builds the address
 * of small photos. The lookups have a fallback for unknown numbers, except progress(), which hands
 * on what codeName() returns.
 */
#include "repair/texts/ReportTexts.h"

#include "core/settings/MainSetting.h"
#include "core/texts/Translator.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/PhotoFiles.h"
#include "storage/views/inter_DB_Rsc_Equip.h"

using Status = DB_Rsc_Post::f_statusEnum;

QString ReportTexts::status(int f_status)
{
    // The cast accepts any number, so a code without a name is noticed only by the null text.
    const QString name = codeName(Status(f_status));
    return name.isNull() ? codeName(Status::none) : name;
}

QString ReportTexts::progress(int progress) { return codeName(DB_Rsc_Post::f_progressEnum(progress)); }

ReportTexts::Coloured ReportTexts::source(int f_type)
{
    static const QMap<int, QString> colors{{3, "F0AD4E"},  {4, "F0AD4E"},  {5, "D9534F"},  {6, "D9534F"},
                                           {11, "5CB85C"}, {12, "5CB85C"}, {21, "337AB7"}, {22, "337AB7"}};
    const QString name =
        Translator::Translate(codeKey<DB_Rsc_Post::f_typeEnum>(QString::number(f_type)).value_or(QString()));
    // The types come in pairs whose odd number is the private one: 5 is put in asterisks, 6 isn't.
    const bool isPrivate = f_type % 2 == 1;
    return {colors.value(f_type, "5bc0de"), isPrivate ? '*' + name + '*' : name};
}

ReportTexts::Coloured ReportTexts::badge(int f_type)
{
    // Both types of a pair share a badge, as private areas aren't marked here. Type 2 has an entry
    // in this table only; source() gives it the default colour, which is the same blue.
    static const QMap<int, Coloured> badges{
        {2, {"#5bc0de", "[[管]]"}},  {3, {"#f0ad4e", "[[代]]"}},  {4, {"#f0ad4e", "[[代]]"}},
        {5, {"#d9534f", "[[住]]"}},  {6, {"#d9534f", "[[住]]"}},  {11, {"#5cb85c", "[[建]]"}},
        {12, {"#5cb85c", "[[建]]"}}, {21, {"#337ab7", "[[設]]"}}, {22, {"#337ab7", "[[設]]"}}};
    // An unknown type gets black and an empty text.
    const Coloured badge = badges.value(f_type, {"black", ""});
    return {badge.color, Translator::Translate(badge.text)};
}

QString ReportTexts::thumbnail(const DB_Rsc_Post &post, const QString &name)
{
    // The address is built by the ImageDetail of the equipment records, from the file name, comid
    // and threadid, with 256 as the requested size.
    return inter_DB_Rsc_Equip::ImageDetail{name, QString::number(post.comid), post.threadid}.GetUrl(256);
}

QString ReportTexts::orNone(const QString &text)
{
    return text.isEmpty() ? Translator::Translate("[[無]]") : text;
}
