/*
 * Puts dates and names into text for display, with the words for weekdays and halves of the day
 * translated.
 */
#include "ui/notifications/UIUtility.h"

#include "core/texts/Translator.h"

QString UIUtility::Weekday(const DateTime &DT)
{
    static const QStringList days{"[[週一]]", "[[週二]]", "[[週三]]", "[[週四]]",
                                  "[[週五]]", "[[週六]]", "[[週日]]"};
    return Translator::Translate(days[DT.dayOfWeek() - Qt::Monday]);
}

QString UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(const DateTime &DT, bool ShowTime)
{
    if (!DT.isSet())
        return {};
    QStringList parts{DT.toString(u"yyyy/MM/dd"), Weekday(DT),
                      Translator::Translate(DT.hour() < 12 ? "[[上午]]" : "[[下午]]")};
    // Turns 24 hours into 12: 0 gives 11 % 12 + 1 = 12, 12 gives 23 % 12 + 1 = 12, and 15 gives 26
    // % 12 + 1 = 3, written as 03.
    if (ShowTime)
        parts << QString("%1").arg((DT.hour() + 11) % 12 + 1, 2, 10, QChar('0')) + DT.toString(u":mm:ss");
    return parts.join(' ');
}

QString UIUtility::ToString_Other(const QString &STR)
{
    return STR.isEmpty() ? Translator::Translate("[[未分類]]") : STR;
}
