#pragma once

#include <QStringList>

// Where a text of several lines may break: between the words of any language, not in them.
namespace Words {

QString joined(const QString &text); // its words held together by characters that aren't seen

QStringList of(const QString &joined); // what stays on one line

} // namespace Words
