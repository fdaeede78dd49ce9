#pragma once

#include <QColor>
#include <QString>

struct DB_Rsc_Post;

// Texts and colours for the states and sources of reports, and for vendors.
namespace ReportTexts {

struct Coloured {
    QString color; // in the format of the app's tags
    QString text;  // translated, unless said otherwise
};

// Untranslated names of states, such as "執行". An unknown state of a report is "none".
QString status(int f_status);
QString progress(int progress); // state of a vendor; empty if unknown

Coloured source(int f_type); // "住戶公領域"; private ones are in asterisks
Coloured badge(int f_type);  // the letter in front of an author

QString photo(const DB_Rsc_Post &post, const QString &name); // address of a photo, or path of a pending one
QString thumbnail(const DB_Rsc_Post &post, const QString &name);

QString orNone(const QString &text); // replaces an empty text by "[[無]]"

} // namespace ReportTexts
