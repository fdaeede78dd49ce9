#pragma once

#include "practice/Visit.h"

#include "storage/schema/DB_TableBase.h"

// A row in a form. Each column is a field such as "EqCategory[name]", once and in any order.
class RowForm {
public:
    // `type` defines the columns and which of them devices don't send. `others` are the fields of the form
    // that belong to no column.
    RowForm(Visit &visit, const RecordType &type, QString prefix, const QStringList &others);

    QString uuid() const;

    // Sets the columns of the form. Returns false and notes it if a value is invalid.
    bool fill(DB_TableBase &record) const;

private:
    struct Value {
        const FieldInfo *column;
        QString text;
    };

    const Value *find(QStringView column) const; // null if the form doesn't have it
    void checkMissing() const;

    Visit &m_visit;
    const RecordType &m_type;
    QList<Value> m_values;
};
