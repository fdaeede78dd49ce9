// How the work of several people on one row becomes one row.
#include "storage/outbox/Outbox.h"

#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/JsonParts.h"

QByteArray Columns::text(const FieldInfo &column, const void *record)
{
    return JsonWriter::write(*column.type, column.at(record));
}

void Columns::copy(const FieldInfo &column, const void *from, void *to)
{
    if (column.type->kind == ValueType::Text) { // one that is null would be read as "null"
        column.value<QString>(to) = column.value<QString>(from);
        return;
    }
    auto value = parseJson(JsonWriter::write(*column.type, column.at(from), JsonWriter::KeepNulls));
    JsonReader(JsonReader::Records).readParsed(std::move(*value), *column.type, column.at(to));
}

QStringList Columns::changed(const RecordType &type, const void *before, const void *now)
{
    QStringList changed;
    for (const FieldInfo &column : type.fields) {
        if (column.name != "UUID" && text(column, before) != text(column, now))
            changed.append(column.name);
    }
    return changed;
}

QString Columns::state(const RecordType &type, const void *record)
{
    for (const FieldInfo &column : type.fields) {
        if (column.marker<TableMarkers::ByStep>())
            return QString::fromLatin1(text(column, record));
    }
    return {};
}

bool Columns::isDeleted(const RecordType &type, const void *record)
{
    if (const FieldInfo *mark = type.field(u"deleted_at"))
        return mark->value<DateTime>(record).isSet();
    const FieldInfo *mark = type.field(u"is_del");
    static const QList<QByteArray> isNot{"0", "\"0\"", "\"\"", "null"};
    return mark && !isNot.contains(text(*mark, record));
}

// Others took a photo since, in place of the one that was deleted here.
static bool deletesAnother(const FieldInfo &column, const void *before, const void *mine, const void *theirs)
{
    return column.marker<TableMarkers::OnePhoto>() && column.value<QString>(mine).isEmpty() &&
           column.value<QString>(before) != column.value<QString>(theirs);
}

std::shared_ptr<void> Outbox::merged(const RecordType &type, const void *before, const void *mine,
                                     const void *theirs, const QStringList &touched)
{
    const QStringList own = touched + (before ? Columns::changed(type, before, mine) : QStringList());
    const std::shared_ptr<void> merged = type.create();
    for (const FieldInfo &column : type.fields) {
        const auto *step = column.marker<TableMarkers::ByStep>();
        const bool hasEnded = step && step->End >= 0 && column.value<int>(theirs) == step->End;
        const bool isOwn =
            column.name == "UUID" ||
            (!hasEnded &&
             (!before || (own.contains(column.name) && !deletesAnother(column, before, mine, theirs))));
        Columns::copy(column, isOwn ? mine : theirs, merged.get());
        if (isOwn && before && column.marker<TableMarkers::Parts>())
            column.value<QString>(merged.get()) = JsonParts::merged(
                column.value<QString>(before), column.value<QString>(mine), column.value<QString>(theirs));
    }
    return merged;
}
