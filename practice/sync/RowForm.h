#pragma once

#include "practice/Visit.h"

#include "platform/data/RecordType.h"

#include <optional>

// A row in a form. Each column is a field such as "EqCategory[name]", once and in the order of the columns.
class RowForm {
public:
    // Reads the fields from `first` on. `type` defines the columns and which of them devices don't send.
    RowForm(Visit &visit, const RecordType &type, QString prefix, size_t first);

    QString uuid() const;
    std::optional<int> number(QStringView column) const; // nullopt if the form doesn't have the column

    // Sets the columns of the form. Returns false and notes it if a value is invalid.
    bool fill(void *record) const;

private:
    struct Value {
        const FieldInfo *column;
        QString text;
    };

    void checkMissing() const;

    Visit &m_visit;
    const RecordType &m_type;
    QList<Value> m_values;
};
