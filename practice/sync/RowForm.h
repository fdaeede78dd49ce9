#pragma once

#include "practice/Visit.h"

#include "platform/data/RecordType.h"

#include <optional>

// A row as a form brings it: "EqCategory[name]" and so on, each column once and in its order.
class RowForm {
public:
    // Reads from the form's field `first` on. `type` names the columns and says which stay on the device.
    RowForm(Visit &visit, const RecordType &type, QString prefix, size_t first);

    QString uuid() const;
    std::optional<int> number(QStringView column) const; // as it came, if it did

    // Sets what came. False if a value is none of its column; it is noted.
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
