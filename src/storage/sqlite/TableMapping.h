#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/data/RecordType.h"
#include "storage/sqlite/SqlValue.h"

#include <QStringList>

#include <map>

// Markers that fields get by their names: an Id is the key, others that end in Id are indexed; and the key is
// numbered.
enum class CreateFlags { None = 0, ImplicitPK = 1, ImplicitIndex = 2, AllImplicit = 3, AutoIncPK = 4 };

// The table of a record class: its columns are the fields, each by its own name. Every name stands in double
// quotes, because some are words of SQL.
class TableMapping {
public:
    // Who asks first decides on the flags.
    static const TableMapping &of(const RecordType &type, CreateFlags flags = CreateFlags::None);

    const RecordType &type;
    const QString Name;
    const QString TableName; // in quotes
    std::vector<const FieldInfo *> Columns;
    const FieldInfo *PK = nullptr;
    QString KeyName;
    bool HasAutoPK = false; // numbered, or a GUID

    QString createTable;
    TextMap<QString> declarations;  // by column, in lower case
    TextMap<QString> createIndexes; // by name
    QString insertOrReplace;
    QString selectAll;

    SqlValue key(const void *record) const;                   // its value of PK
    void setKey(void *record, const QString &key) const;      // from its text
    const FieldInfo *FindColumn(std::string_view name) const; // exactly this name, or null

    static QString quoted(const QString &name);

private:
    TableMapping(const RecordType &type, CreateFlags flags);
    void addColumn(const FieldInfo &field, int flags);
    void addIndexes(int flags);

    std::map<std::string, const FieldInfo *, std::less<>> m_columns;
};
