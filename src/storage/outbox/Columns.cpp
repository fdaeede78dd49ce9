/*
 * Compares and copies columns of any type by their JSON notation, with special cases for dates and
 * texts. text() gives the notation on which changed(), isStored(), state() and isDeleted() rest.
 * copy() writes a value as JSON and reads it into the other record, and copyOf() does so for a
 * whole record.
 */
#include "storage/outbox/Columns.h"

#include "platform/data/DateTime.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "storage/schema/TableMarkers.h"

// The server stores times in whole seconds.
QByteArray Columns::text(const FieldInfo &column, const DB_TableBase &record)
{
    // Fractions of a second are cut off, so 08:15:30.250 and 08:15:30.900 count as the same time.
    if (column.type->kind == ValueType::Date)
        return column.value<DateTime>(&record).toString(u"yyyy-MM-dd HH:mm:ss").toUtf8();
    return JsonWriter::write(*column.type, column.at(&record));
}

void Columns::copy(const FieldInfo &column, const DB_TableBase &from, DB_TableBase &to)
{
    if (column.type->kind == ValueType::Text) { // a null text would become "null"
        column.value<QString>(&to) = column.value<QString>(&from);
        return;
    }
    auto value = parseJson(JsonWriter::write(*column.type, column.at(&from), JsonWriter::KeepNulls));
    JsonReader(JsonReader::Records).readParsed(std::move(*value), *column.type, column.at(&to));
}

static QString lettersOf(QString text)
{
    // Tests single UTF-16 units, so both halves of an emoji are dropped. "Wall, 2 m" and "Wall 2m"
    // both become "Wall2m".
    return text.removeIf([](QChar character) { return !character.isLetterOrNumber(); });
}

bool Columns::isStored(const FieldInfo &column, const DB_TableBase &sent, const DB_TableBase &row)
{
    switch (column.type->kind) {
    case ValueType::Date:
    case ValueType::Double:
        return true;
    case ValueType::Text: {
        const QString &text = column.value<QString>(&sent);
        return text.isNull() || lettersOf(text) == lettersOf(column.value<QString>(&row));
    }
    default:
        return text(column, sent) == text(column, row);
    }
}

QStringList Columns::changed(const DB_TableBase &before, const DB_TableBase &now)
{
    Q_ASSERT(&before.ownType() == &now.ownType());
    QStringList changed;
    for (const FieldInfo &column : now.ownType().fields) {
        // Both records are read with the columns of `now`, so they must be of the same class.
        if (column.name != "UUID" && text(column, before) != text(column, now))
            changed.append(column.name);
    }
    return changed;
}

QString Columns::state(const DB_TableBase &record)
{
    for (const FieldInfo &column : record.ownType().fields) {
        if (column.marker<TableMarkers::ByStep>())
            return QString::fromLatin1(text(column, record));
    }
    return {};
}

bool Columns::isDeleted(const DB_TableBase &record)
{
    const RecordType &type = record.ownType();
    // If a class has deleted_at, is_del isn't looked at. A record with neither column doesn't
    // count as deleted.
    if (const FieldInfo *mark = type.field(u"deleted_at"))
        return mark->value<DateTime>(&record).isSet();
    const FieldInfo *mark = type.field(u"is_del");
    // The mark may be a number or a text, so zero is listed in both notations.
    static const QList<QByteArray> isNot{"0", "\"0\"", "\"\"", "null"};
    return mark && !isNot.contains(text(*mark, record));
}

std::shared_ptr<DB_TableBase> Columns::copyOf(const DB_TableBase &record)
{
    const std::shared_ptr<DB_TableBase> copy = DB_TableBase::create(record.ownType());
    for (const FieldInfo &column : record.ownType().fields)
        Columns::copy(column, record, *copy);
    return copy;
}
