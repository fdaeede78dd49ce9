/*
 * Holds a condition together with its values; Set() replaces both, so that marks and values keep
 * matching.
 */
#include "storage/sqlite/WhereString.h"

#include <QStringList>

void WhereString::Set(const QString &text, const QList<SqlValue> &values)
{
    QueryString = text;
    QueryParam = values;
}

void WhereString::Clear() { Set("", {}); }

// Gives, for example, "QueryString:f.area = ?, (5)".
QString WhereString::ToString() const
{
    QStringList values;
    for (const SqlValue &value : QueryParam)
        values.append(value.toString());
    return "QueryString:" + QueryString + ", (" + values.join(u", ") + u')';
}
