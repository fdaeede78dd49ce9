#pragma once

#include <QColor>
#include <QString>

struct DB_Rsc_Post;

// Texts, colours and photo addresses of repair reports.
namespace ReportTexts {

struct Coloured {
    QString color; // "F0AD4E" from source(), "#f0ad4e" or "black" from badge()
    QString text;  // translated
};

// Untranslated names of states, such as "執行". The name for an unknown state of a report is "none".
QString status(int f_status);
QString progress(int progress); // state of a vendor's work; empty if unknown

Coloured source(int f_type); // such as "住戶公領域"; in asterisks for private areas
Coloured badge(int f_type);  // the character in front of an author's name

// The address of a small version of a photo.
QString thumbnail(const DB_Rsc_Post &post, const QString &name);

QString orNone(const QString &text); // replaces an empty text by the translated "[[無]]"

} // namespace ReportTexts
