/*
 * Writes C++ values as JSON by following their type descriptions. writeValue() chooses by kind and
 * passes records to writeRecord(), which sends fields and computed values through writeMember()
 * back to writeValue(). All of them append to m_text and leave a comma behind each item for
 * closeJson() to replace. The void pointers are cast unchecked, so they must point to exactly the
 * described type.
 */
#include "platform/data/JsonWriter.h"

#include "platform/data/JsonText.h"
#include "platform/data/RecordType.h"

QByteArray JsonWriter::write(const ValueType &type, const void *value, Nulls nulls)
{
    JsonWriter writer(nulls);
    writer.writeValue(type, value);
    return writer.m_text;
}

QByteArray JsonWriter::write(const RecordType &type, const void *record, Nulls nulls)
{
    JsonWriter writer(nulls);
    writer.writeRecord(type, record);
    return writer.m_text;
}

void JsonWriter::writeValue(const ValueType &type, const void *value)
{
    switch (type.kind) {
    case ValueType::Bool:
        m_text += type.integer(value) ? "true" : "false";
        break;
    case ValueType::UInt8:
    case ValueType::Int:
    case ValueType::UInt:
    case ValueType::Int64:
    case ValueType::Enum:
        m_text += QByteArray::number(type.integer(value));
        break;
    case ValueType::Float:
        appendJson(m_text, *static_cast<const float *>(value));
        break;
    case ValueType::Double:
        appendJson(m_text, *static_cast<const double *>(value));
        break;
    case ValueType::Text: {
        const auto &text = *static_cast<const QString *>(value);
        // Null and empty differ: an empty string is written as "" and therefore stays even with
        // SkipNulls.
        if (text.isNull())
            m_text += "null";
        else
            appendJson(m_text, text);
        break;
    }
    case ValueType::Bytes: {
        const auto &bytes = *static_cast<const QByteArray *>(value);
        m_text += bytes.isNull() ? QByteArray("null") : '"' + bytes.toBase64() + '"';
        break;
    }
    case ValueType::Date:
        appendJson(m_text, static_cast<const DateTime *>(value)->toString());
        break;
    case ValueType::Json:
        appendJson(m_text, *static_cast<const boost::json::value *>(value));
        break;
    case ValueType::Record:
        writeRecord(type.record(), value);
        break;
    case ValueType::List:
        m_text += '[';
        // Nulls in lists and maps are kept in either mode, since only writeMember() drops them.
        // The items of a list so keep their positions.
        type.each(value, [&](const QString &, const void *held) {
            writeValue(*type.held, held);
            m_text += ',';
        });
        closeJson(m_text, ']');
        break;
    case ValueType::Map:
        m_text += '{';
        type.each(value, [&](const QString &key, const void *held) {
            appendJson(m_text, key);
            m_text += ':';
            writeValue(*type.held, held);
            m_text += ',';
        });
        closeJson(m_text, '}');
        break;
    case ValueType::Optional: {
        const qsizetype before = m_text.size();
        type.each(value, [&](const QString &, const void *held) { writeValue(*type.held, held); });
        // Every kind writes at least one character, so an unchanged length means that the optional
        // held nothing.
        if (m_text.size() == before)
            m_text += "null";
        break;
    }
    }
}

void JsonWriter::writeRecord(const RecordType &type, const void *record)
{
    m_text += '{';
    for (const FieldInfo &field : type.fields)
        writeMember(field.jsonName, *field.type, field.at(record));
    for (const ComputedInfo &computed : type.computed) {
        // The offset leads to the base class part that declares the method. The computed value
        // exists only during the callback, so it is written inside it.
        computed.get(static_cast<const char *>(record) + computed.offset,
                     [&](const void *value) { writeMember(computed.jsonName, *computed.type, value); });
    }
    closeJson(m_text, '}');
}

// Writes the member first and takes it back if its value came out as null, which covers null
// strings, empty optionals and infinite numbers alike. In `{"a":1,"b":null` the text is cut back
// to `{"a":1,`, whose comma serves the next member or closeJson(). A string with the text null has
// quotes and stays.
void JsonWriter::writeMember(const std::string &name, const ValueType &type, const void *value)
{
    const qsizetype before = m_text.size();
    ((m_text += '"') += name.c_str()) += "\":";
    const qsizetype begin = m_text.size();
    writeValue(type, value);
    if (m_nulls == SkipNulls && QByteArrayView(m_text).sliced(begin) == "null")
        m_text.truncate(before);
    else
        m_text += ',';
}
