/*
 * Adds a separator where two parts lack one, or drops the leading ones of the second. An empty
 * path has none, so "" and "b" give "/b".
 */
#include "core/tools/mPath.h"

#include <algorithm>

static bool isSeparator(QChar c) { return c == '/' || c == '\\'; }

void mPath::append(QString &path, const QString &part)
{
    const bool ends = !path.isEmpty() && isSeparator(path.back());
    const bool begins = !part.isEmpty() && isSeparator(part.front());
    if (!ends && !begins)
        path += '/';
    auto rest = part.cbegin();
    if (ends)
        rest = std::find_if_not(rest, part.cend(), isSeparator);
    path.append(rest, part.cend() - rest);
}
