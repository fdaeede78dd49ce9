/*
 * Derives the SQL of a table from the fields and markers of a record class. The constructor first
 * turns fields into columns, then builds the indexes from them, and finally the statements for
 * creating, inserting and selecting. Each mapping is made once and shared by all callers. Its
 * names come from the LocalName marker if there is one, otherwise from the class or field.
 */
#include "storage/sqlite/TableMapping.h"

#include "platform/data/OrderedMap.h"
#include "storage/schema/TableMarkers.h"

#include <mutex>

static QString localName(const QString &name, const TableMarkers::LocalName *local)
{
    return local ? QString::fromUtf8(local->Name) : name;
}

static QString nameOf(const FieldInfo &field)
{
    return localName(field.name, field.marker<TableMarkers::LocalName>());
}

static QString sqlType(const FieldInfo &column)
{
    // SQLite doesn't enforce the length of a varchar. A "datetime" column has numeric affinity,
    // but the text of a date isn't a number and is stored unchanged. A kind that isn't listed
    // makes the first call of TableMapping::of() for its class fail.
    switch (column.type->kind) {
    case ValueType::Bool:
    case ValueType::UInt8:
    case ValueType::Int:
    case ValueType::Enum:
        return "integer";
    case ValueType::UInt:
    case ValueType::Int64:
        return "bigint";
    case ValueType::Float:
    case ValueType::Double:
        return "float";
    case ValueType::Text:
        if (const auto *longest = column.marker<TableMarkers::MaxLength>())
            return QString("varchar(%1)").arg(longest->Length);
        return "varchar";
    case ValueType::Date:
        return "datetime";
    case ValueType::Bytes:
        return "blob";
    default:
        throw std::logic_error("Don't know about " + column.name.toStdString());
    }
}

// Mappings are found by the address of the type and never removed, so the returned reference stays
// valid. The lock is held while a mapping is built, so the constructor must not call of() itself.
// If it throws, the entry stays null and the next call tries again.
const TableMapping &TableMapping::of(const RecordType &type, CreateFlags flags)
{
    static std::mutex oneAtATime;
    static std::unordered_map<const RecordType *, std::unique_ptr<TableMapping>> mappings;
    const std::lock_guard lock(oneAtATime);
    std::unique_ptr<TableMapping> &mapping = mappings[&type];
    if (!mapping)
        mapping.reset(new TableMapping(type, flags));
    return *mapping;
}

TableMapping::TableMapping(const RecordType &type, CreateFlags flags)
    : type(type), Name(localName(type.name, type.marker<TableMarkers::LocalName>())), TableName(quoted(Name))
{
    for (const FieldInfo &field : type.fields) {
        if (!field.marker<TableMarkers::Ignored>())
            addColumn(field, int(flags));
    }
    // Needs Columns and PK, so all columns must have been added before.
    addIndexes(int(flags));

    QStringList columns, declared;
    // Going through Columns keeps the names, declarations and "?" marks in field order. Values for
    // insertOrReplace must be bound in that order: columns a and b give ("a","b") values (?,?).
    for (const FieldInfo *column : Columns) {
        columns.append(quoted(nameOf(*column)));
        declared.append(declarations.value(nameOf(*column).toLower()));
    }
    createTable = QString("create table if not exists %1(\n%2)").arg(TableName, declared.join(",\n"));
    insertOrReplace = QString("insert or replace into %1(%2) values (%3)")
                          .arg(TableName, columns.join(u','), QStringList(columns.size(), "?").join(u','));
    // Without a key, or with the OldestFirst marker, rows are sorted by rowid instead.
    selectAll = QString("select * from %1 order by %2")
                    .arg(TableName, PK && !type.marker<TableMarkers::OldestFirst>() ? KeyName : "rowid");
}

void TableMapping::addColumn(const FieldInfo &field, int flags)
{
    const QString name = nameOf(field);
    // There may be only one key: a second one would replace PK here, and SQLite rejects a table
    // with two "primary key" columns.
    const bool isKey =
        field.marker<TableMarkers::PrimaryKey>() ||
        (flags & int(CreateFlags::ImplicitPK) && name.compare(u"id", Qt::CaseInsensitive) == 0);
    const bool isAuto =
        isKey && (field.marker<TableMarkers::Numbered>() || flags & int(CreateFlags::AutoIncPK));
    // A generated text key can't use autoincrement, so it gets the 36 characters of a GUID. For
    // example, a numbered key "id" becomes "id" integer primary key autoincrement not null, but as
    // a text it becomes "id" varchar(36) primary key not null.
    const bool isGuid = isAuto && field.type->kind == ValueType::Text;
    if (isKey) {
        PK = &field;
        KeyName = quoted(name);
        HasAutoPK = isAuto;
    }
    // SQLite only supports autoincrement for the exact type "integer".
    QString declaration = quoted(name) + u' ' +
                          (isGuid   ? "varchar(36)"
                           : isAuto ? "integer"
                                    : sqlType(field)) +
                          u' ';
    if (isKey)
        declaration += "primary key ";
    if (isAuto && !isGuid)
        declaration += "autoincrement ";
    if (isKey || field.marker<TableMarkers::NotNull>())
        declaration += "not null ";
    if (const auto *collation = field.marker<TableMarkers::Collation>())
        declaration += "collate " + QString(collation->Name) + u' ';
    // Declarations are found by the name in lower case, but m_columns keeps its case for
    // FindColumn().
    declarations.insert(name.toLower(), declaration);
    Columns.push_back(&field);
    m_columns.emplace(name.toStdString(), &field);
}

// Collects the columns by index name first, because fields that use the same name share one index.
// With "ix" on a (Order 2) and on b (Order 1), the result is an index "ix" on ("b","a"). A marker
// without a name gives an index of its own, called after table and column.
void TableMapping::addIndexes(int flags)
{
    struct Part {
        QString column;
        TableMarkers::Indexed indexed;
    };
    TextMap<QList<Part>> indexes;
    for (const FieldInfo *field : Columns) {
        const QString name = nameOf(*field);
        const auto add = [&](const TableMarkers::Indexed &indexed) {
            const QString index = indexed.Name ? QString::fromUtf8(indexed.Name) : Name + u'_' + name;
            indexes[index].append({quoted(name), indexed});
        };
        // A field can have several of these markers and so be part of several indexes.
        for (const Marker &marker : field->markers) {
            if (const auto *indexed = marker.as<TableMarkers::Indexed>())
                add(*indexed);
        }
        // An explicit marker takes precedence over the implicit index. The key is left out,
        // because SQLite already finds rows by it.
        if (flags & int(CreateFlags::ImplicitIndex) && field != PK &&
            !field->marker<TableMarkers::Indexed>() && name.endsWith(u"id", Qt::CaseInsensitive))
            add({});
    }
    for (auto [name, parts] : indexes) {
        // The sort is stable, so columns with the same Order stay in field order.
        std::ranges::stable_sort(parts, {}, [](const Part &part) { return part.indexed.Order; });
        const bool isUnique = parts.first().indexed.Unique;
        QStringList columns;
        for (const Part &part : parts) {
            if (part.indexed.Unique != isUnique)
                throw std::logic_error("All the columns in an index must have the same value for their "
                                       "Unique Field");
            columns.append(part.column);
        }
        createIndexes.insert(
            name, QString("create %1index if not exists %2 on %3(%4)")
                      .arg(isUnique ? "unique " : "", quoted(name), TableName, columns.join(u',')));
    }
}

QString TableMapping::quoted(const QString &name) { return u'"' + name + u'"'; }

// Anything but a text is read as an integer, so this suits keys, not fractions or bytes.
SqlValue TableMapping::valueOf(const FieldInfo &column, const void *record)
{
    if (column.type->kind == ValueType::Text)
        return column.value<QString>(record);
    return column.type->integer(column.at(record));
}

SqlValue TableMapping::key(const void *record) const { return valueOf(*PK, record); }

void TableMapping::setKey(void *record, const QString &key) const
{
    // PK must not be null here or in key(). For a numeric key, text that isn't a number becomes 0.
    if (PK->type->kind == ValueType::Text)
        PK->value<QString>(record) = key;
    else
        PK->type->setInteger(PK->at(record), key.toLongLong());
}

const FieldInfo *TableMapping::FindColumn(std::string_view name) const
{
    const auto column = m_columns.find(name);
    return column == m_columns.end() ? nullptr : column->second;
}
