#include "storage/sqlite/TableMapping.h"

#include "platform/data/OrderedMap.h"
#include "storage/schema/TableMarkers.h"

static QString sqlType(const FieldInfo &column)
{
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
        return "varchar";
    case ValueType::Date:
        return "datetime";
    case ValueType::Bytes:
        return "blob";
    default:
        throw std::logic_error("Don't know about " + column.name.toStdString());
    }
}

const TableMapping &TableMapping::of(const RecordType &type)
{
    static std::unordered_map<const RecordType *, std::unique_ptr<TableMapping>> mappings;
    std::unique_ptr<TableMapping> &mapping = mappings[&type];
    if (!mapping)
        mapping.reset(new TableMapping(type));
    return *mapping;
}

TableMapping::TableMapping(const RecordType &type) : type(type), TableName(quoted(type.name))
{
    QStringList columns, declarations;
    TextMap<QStringList> indexes;
    for (const FieldInfo &field : type.fields) {
        columns.append(quoted(field.name));
        declarations.append(declaration(field));
        if (field.marker<TableMarkers::PrimaryKey>())
            PK = &field;
        for (const Marker &marker : field.markers) {
            if (const auto *indexed = marker.as<TableMarkers::Indexed>()) {
                const QString name =
                    indexed->Name ? QString::fromUtf8(indexed->Name) : type.name + u'_' + field.name;
                indexes[name].append(columns.last());
            }
        }
        m_columns.emplace(field.name.toStdString(), &field);
    }

    createTable = QString("create table if not exists %1(\n%2)").arg(TableName, declarations.join(",\n"));
    for (const auto &[name, indexed] : indexes)
        createIndexes.insert(name, QString("create index if not exists %1 on %2(%3)")
                                       .arg(quoted(name), TableName, indexed.join(u',')));
    insertOrReplace = QString("insert or replace into %1(%2) values (%3)")
                          .arg(TableName, columns.join(u','), QStringList(columns.size(), "?").join(u','));
    const QString order = PK && !type.marker<TableMarkers::OldestFirst>() ? quoted(PK->name) : "rowid";
    selectAll = QString("select * from %1 order by %2").arg(TableName, order);
}

QString TableMapping::quoted(const QString &name) { return u'"' + name + u'"'; }

QString TableMapping::declaration(const FieldInfo &column)
{
    const QString declaration = quoted(column.name) + u' ' + sqlType(column) + u' ';
    return column.marker<TableMarkers::PrimaryKey>() ? declaration + "primary key " : declaration;
}

SqlValue TableMapping::key(const void *record) const
{
    if (PK->type->kind == ValueType::Text)
        return PK->value<QString>(record);
    return PK->type->integer(PK->at(record));
}

void TableMapping::setKey(void *record, const QString &key) const
{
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
