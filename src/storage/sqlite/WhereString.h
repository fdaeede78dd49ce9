#pragma once

#include "storage/sqlite/SqlValue.h"

#include <QList>

// One condition with its parameters, in the order of its "?" marks: WhereString("f.area = ?", {area}).
struct WhereString {
    WhereString() = default;
    explicit WhereString(const QString &text, const QList<SqlValue> &values = {})
        : QueryString(text), QueryParam(values)
    {}

    void Set(const QString &text, const QList<SqlValue> &values);
    void Clear();
    QString ToString() const;

    QString QueryString;
    QList<SqlValue> QueryParam;
};
