#pragma once

#include <QColor>
#include <QString>

struct DB_Rsc_Post;

// How the repair pages call what reports, vendors and sources are, and in which colours.
namespace ReportTexts {

struct Coloured {
    QString color; // as in the app's tags
    QString text;  // translated, unless said otherwise
};

// Names of states, not translated: "執行". A report without one that is known is "none".
QString status(int f_status);
QString progress(int progress); // of a vendor; empty if unknown

Coloured source(int f_type); // "住戶公領域"; private ones stand between asterisks
Coloured badge(int f_type);  // the letter before an author

QString photo(const DB_Rsc_Post &post, const QString &name); // its address, or the path of one that waits
QString thumbnail(const DB_Rsc_Post &post, const QString &name);

QString orNone(const QString &text); // "[[無]]" for an empty one

} // namespace ReportTexts
