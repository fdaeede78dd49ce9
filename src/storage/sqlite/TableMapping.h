#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/data/RecordType.h"
#include "storage/sqlite/SqlValue.h"

#include <QStringList>

#include <map>

// The table of a record class: its name is the class name, its columns are the fields. Every name stands in
// double quotes, because some are words of SQL.
class TableMapping {
public:
    static const TableMapping &of(const RecordType &type);

    const RecordType &type;
    const FieldInfo *PK = nullptr;
    QString TableName;

    QString createTable;
    TextMap<QString> createIndexes; // by name
    QString insertOrReplace;
    QString selectAll;

    SqlValue key(const void *record) const;                   // its value of PK
    void setKey(void *record, const QString &key) const;      // from its text
    const FieldInfo *FindColumn(std::string_view name) const; // exactly this name, or null

    static QString quoted(const QString &name);
    static QString declaration(const FieldInfo &column);

private:
    explicit TableMapping(const RecordType &type);

    std::map<std::string, const FieldInfo *, std::less<>> m_columns;
};
