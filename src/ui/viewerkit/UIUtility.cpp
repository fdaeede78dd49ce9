/*
 * Formats dates in the locale's manner and supplies small text helpers for labels and type names.
 */
#include "ui/viewerkit/UIUtility.h"

#include "core/texts/Translator.h"

#include <QLocale>

static QChar dateSeparator(const QLocale &locale)
{
    // The first separator in the locale's short format wins: "dd.MM.yy" gives a dot.
    for (const QChar c : locale.dateFormat(QLocale::ShortFormat)) {
        if (c == '/' || c == '.' || c == '-')
            return c;
    }
    return '/';
}

QString UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(const DateTime &DT, bool ShowTime)
{
    const QLocale locale;
    const auto number = [](int value) { return QStringLiteral("%1").arg(value, 2, 10, QChar('0')); };
    const QStringList date{number(DT.year()), number(DT.month()), number(DT.day())};
    const QString halfOfDay = DT.hour() < 12 ? locale.amText() : locale.pmText();
    QStringList parts{date.join(dateSeparator(locale)), locale.dayName(DT.dayOfWeek(), QLocale::ShortFormat),
                      halfOfDay};
    // Hours run from 12 through 11: 0 gives 11 % 12 + 1 = 12, and 13 gives 24 % 12 + 1 = 1.
    if (ShowTime)
        parts << QStringList{number((DT.hour() + 11) % 12 + 1), number(DT.minute()), number(DT.second())}
                     .join(':');
    return parts.join(' ');
}

QString UIUtility::ToString_Other(const QString &STR)
{
    return STR.isEmpty() ? Translator::Translate("[[未分類]]") : STR;
}

// Keeps what follows the last "::", so "A::B" becomes "B".
QString UIUtility::simpleName(const QMetaObject &type) { return QString(type.className()).section("::", -1); }
