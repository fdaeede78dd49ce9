/*
 * Writes records as JSON, either as bare lists of values to go with one list of column names, or
 * as objects with names. All three writers go through eachColumn(), which fixes the order and
 * leaves out UUID, so that the nth value belongs to the nth name. This holds only if columnNames()
 * gets the same type as the record's ownType().
 */
#include "practice/sync/RowText.h"

#include "platform/data/JsonText.h"
#include "platform/data/ValueTypes.h"

namespace {

void appendValue(QByteArray &text, const FieldInfo &column, const DB_TableBase &record)
{
    const void *value = column.at(&record);
    switch (column.type->kind) {
    case ValueType::Text:
        // A null text becomes null, while an empty one goes to appendJson() as a text.
        if (const QString &words = *static_cast<const QString *>(value); words.isNull())
            text += "null";
        else
            appendJson(text, words);
        break;
    case ValueType::Date: {
        const DateTime &time = *static_cast<const DateTime *>(value);
        // Newer tables use null instead of a date of zeros.
        if (!time.isSet() && column.name.endsWith("_at"))
            text += "null";
        else
            text += '"' + RowText::date(time) + '"';
        break;
    }
    case ValueType::Double:
        appendJson(text, *static_cast<const double *>(value));
        break;
    default:
        text += QByteArray::number(column.type->integer(value));
    }
}

template<class Append> void eachColumn(const RecordType &type, Append append)
{
    for (const FieldInfo &column : type.fields) {
        if (column.name != "UUID")
            append(column);
    }
}

} // namespace

QByteArray RowText::columnNames(const RecordType &type)
{
    QByteArray text = "[";
    eachColumn(type, [&](const FieldInfo &column) { text += '"' + column.jsonName + "\","; });
    closeJson(text, ']');
    return text;
}

void RowText::appendValues(QByteArray &text, const DB_TableBase &record)
{
    text += '[';
    eachColumn(record.ownType(), [&](const FieldInfo &column) {
        appendValue(text, column, record);
        text += ',';
    });
    closeJson(text, ']');
}

void RowText::appendObject(QByteArray &text, const DB_TableBase &record)
{
    text += '{';
    eachColumn(record.ownType(), [&](const FieldInfo &column) {
        text += '"' + column.jsonName + "\":";
        appendValue(text, column, record);
        text += ',';
    });
    closeJson(text, '}');
}

QByteArray RowText::date(const DateTime &time)
{
    if (!time.isSet())
        return "0000-00-00 00:00:00";
    // The separators and leading zeros are already in place, so write() only puts in digits from
    // the right, starting at the last index of each part. Month 5 sets index 6 and leaves the 0 at
    // index 5; an hour of 0 writes nothing.
    QByteArray text = "0000-00-00 00:00:00";
    const auto write = [&](int number, int end) {
        for (; number > 0; number /= 10)
            text[end--] = char('0' + number % 10);
    };
    write(time.year(), 3);
    write(time.month(), 6);
    write(time.day(), 9);
    write(time.hour(), 12);
    write(time.minute(), 15);
    write(time.second(), 18);
    return text;
}
