#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/data/RecordType.h"
#include "storage/sqlite/SqlValue.h"

#include <QStringList>

#include <map>

// Implicit markers: a field "Id" is the primary key (ImplicitPK), fields that end in "Id" are indexed
// (ImplicitIndex), and missing keys are generated (AutoIncPK).
enum class CreateFlags { None = 0, ImplicitPK = 1, ImplicitIndex = 2, AllImplicit = 3, AutoIncPK = 4 };

// The table of a record class, with a column for each field. All names are in double quotes, because some are
// SQL keywords.
class TableMapping {
public:
    // Only the flags of the first call for a type have an effect.
    static const TableMapping &of(const RecordType &type, CreateFlags flags = CreateFlags::None);

    const RecordType &type;
    const QString Name;
    const QString TableName; // in quotes
    std::vector<const FieldInfo *> Columns;
    const FieldInfo *PK = nullptr;
    QString KeyName;
    bool HasAutoPK = false; // missing keys are generated: a number or a GUID

    QString createTable;
    TextMap<QString> declarations;  // by column, in lower case
    TextMap<QString> createIndexes; // by name
    QString insertOrReplace;
    QString selectAll;

    static SqlValue valueOf(const FieldInfo &column, const void *record); // a text or a whole number
    SqlValue key(const void *record) const;                               // the value of PK
    void setKey(void *record, const QString &key) const;      // converts the text to the type of PK
    const FieldInfo *FindColumn(std::string_view name) const; // case-sensitive; null if there is none

    static QString quoted(const QString &name);

private:
    TableMapping(const RecordType &type, CreateFlags flags);
    void addColumn(const FieldInfo &field, int flags);
    void addIndexes(int flags);

    std::map<std::string, const FieldInfo *, std::less<>> m_columns;
};
