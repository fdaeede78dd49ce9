// Records as JSON text, in field order and without blanks:
//
//     const QByteArray text = JsonWriter::write(token);                          // null members are left out
//     const QByteArray text = JsonWriter::write(facility, JsonWriter::KeepNulls); // or written as null
//     const QByteArray text = JsonWriter::write(companies);                       // also a list, a map, …
//
// Numbers are written as the shortest decimals that read back as the same value of the field's type: 0.5,
// 0.2. Bytes are written as Base64, dates as ISO 8601, enums as numbers, and the keys of maps as text.
#pragma once

#include "platform/data/ValueTypes.h"

class JsonWriter {
public:
    enum Nulls { SkipNulls, KeepNulls };

    template<class T> static QByteArray write(const T &value, Nulls nulls = SkipNulls)
    {
        return write(valueType<T>(), &value, nulls);
    }
    static QByteArray write(const ValueType &type, const void *value, Nulls nulls = SkipNulls);
    static QByteArray write(const RecordType &type, const void *record, Nulls nulls = SkipNulls);

private:
    explicit JsonWriter(Nulls nulls) : m_nulls(nulls) {}

    void writeValue(const ValueType &type, const void *value);
    void writeRecord(const RecordType &type, const void *record);
    void writeMember(const std::string &name, const ValueType &type, const void *value);

    QByteArray m_text;
    Nulls m_nulls;
};
