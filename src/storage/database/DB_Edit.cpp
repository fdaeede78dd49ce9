/*
 * Compares records column by column and merges an unsent edit with a newer row of the server.
 * Set() stores which columns differ and what the row was before. Follow() later uses both: it
 * takes other columns from the new row and keeps the user's own. Values are compared and copied as
 * JSON, because the type of a column is only known at run time.
 */
#include "storage/database/DB_Edit.h"

#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/Reflect.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/JsonParts.h"

REFLECT(DB_Edit)

static QByteArray textOf(const FieldInfo &column, const void *record)
{
    return JsonWriter::write(*column.type, column.at(record));
}

void DB_Edit::Copy(const FieldInfo &column, const void *from, void *to)
{
    if (column.type->kind == ValueType::Text) { // one that is null would be read as "null"
        column.value<QString>(to) = column.value<QString>(from);
        return;
    }
    auto value = parseJson(JsonWriter::write(*column.type, column.at(from), JsonWriter::KeepNulls));
    JsonReader(JsonReader::Records).readParsed(std::move(*value), *column.type, column.at(to));
}

// Others took a photo since, in place of the one that this record deletes.
static bool deletesAnother(const FieldInfo &column, const void *record, const void *before, const void *row)
{
    // If the record deleted "a.jpg" and the row now has "b.jpg", this is true and Follow() keeps
    // the new photo. If the row still has "a.jpg", the deletion stands.
    return before && column.marker<TableMarkers::OnePhoto>() && column.value<QString>(record).isEmpty() &&
           column.value<QString>(before) != column.value<QString>(row);
}

void DB_Edit::Follow(const RecordType &type, void *record, const void *row) const
{
    // If `Columns` is empty but not null, no name matches, so the record takes over the whole row
    // except its UUID.
    const QStringList own = Columns.split('\n');
    const auto before = RowBefore(type);
    for (const FieldInfo &column : type.fields) {
        const auto *step = column.marker<ByStep>();
        // Once the server's row has reached the final state of a step, that state replaces the one
        // in the record, even if the user has changed it.
        const bool hasEnded = step && column.value<int>(row) == step->End;
        if (column.name == "UUID")
            continue;
        if (hasEnded || deletesAnother(column, record, before.get(), row) ||
            !(Columns.isNull() || own.contains(column.name)))
            Copy(column, row, record);
        else if (before && column.marker<Parts>())
            column.value<QString>(record) =
                JsonParts::merged(column.value<QString>(before.get()), column.value<QString>(record),
                                  column.value<QString>(row));
    }
}

// Names that are already in `columns` stay there, even if the record has the same value as the row
// again.
QString DB_Edit::Joined(const QString &columns, const RecordType &type, const void *row, const void *record)
{
    QStringList joined = columns.split('\n', Qt::SkipEmptyParts);
    for (const FieldInfo &column : type.fields) {
        if (column.name != "UUID" && !joined.contains(column.name) &&
            textOf(column, record) != textOf(column, row))
            joined.append(column.name);
    }
    return joined.isEmpty() ? "" : joined.join('\n');
}

void DB_Edit::Set(const RecordType &type, const void *row, const void *record)
{
    Columns = Joined({}, type, row, record);
    // A temporary entry is used so that `Before` has the same format as the content of an outbox
    // entry, which RowBefore() relies on.
    DB_NewData before;
    before.SetRecord(type, row);
    Before = before.Content;
}

std::shared_ptr<void> DB_Edit::RowBefore(const RecordType &type) const
{
    DB_NewData before;
    before.Content = Before;
    return Before.isEmpty() ? nullptr : before.Record(type);
}

// Returns the first column that is marked as a state, for example "3", or null if the type has
// none.
QString DB_Edit::StateOf(const RecordType &type, const void *record)
{
    for (const FieldInfo &column : type.fields) {
        if (column.marker<ByStep>())
            return QString::fromLatin1(textOf(column, record));
    }
    return {};
}
