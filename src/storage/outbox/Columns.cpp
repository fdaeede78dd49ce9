#include "storage/outbox/Columns.h"

#include "platform/data/DateTime.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "storage/schema/TableMarkers.h"

// The server stores times in whole seconds.
QByteArray Columns::text(const FieldInfo &column, const void *record)
{
    if (column.type->kind == ValueType::Date)
        return column.value<DateTime>(record).toString(u"yyyy-MM-dd HH:mm:ss").toUtf8();
    return JsonWriter::write(*column.type, column.at(record));
}

void Columns::copy(const FieldInfo &column, const void *from, void *to)
{
    if (column.type->kind == ValueType::Text) { // a null text would become "null"
        column.value<QString>(to) = column.value<QString>(from);
        return;
    }
    auto value = parseJson(JsonWriter::write(*column.type, column.at(from), JsonWriter::KeepNulls));
    JsonReader(JsonReader::Records).readParsed(std::move(*value), *column.type, column.at(to));
}

static QString lettersOf(QString text)
{
    return text.removeIf([](QChar character) { return !character.isLetterOrNumber(); });
}

bool Columns::isStored(const FieldInfo &column, const void *sent, const void *row)
{
    switch (column.type->kind) {
    case ValueType::Date:
    case ValueType::Double:
        return true;
    case ValueType::Text: {
        const QString &text = column.value<QString>(sent);
        return text.isNull() || lettersOf(text) == lettersOf(column.value<QString>(row));
    }
    default:
        return text(column, sent) == text(column, row);
    }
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

std::shared_ptr<void> Columns::copyOf(const RecordType &type, const void *record)
{
    const std::shared_ptr<void> copy = type.create();
    for (const FieldInfo &column : type.fields)
        Columns::copy(column, record, copy.get());
    return copy;
}
