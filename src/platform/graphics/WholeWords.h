#pragma once

#include <QStringList>

// Prevents line breaks inside words, also in languages that are written without spaces.
namespace WholeWords {

QString joined(const QString &text); // adds invisible characters that prevent breaks

QStringList of(const QString &joined); // the parts that can't be broken

} // namespace WholeWords
