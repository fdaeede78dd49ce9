// Reads JSON into an existing record: it sets members one by one, appends to lists and sets the entries of
// maps by key. Members that the record doesn't have are ignored.
//
//     JsonReader reader(JsonReader::Replies);
//     J_Token token;
//     if (!reader.read(text, token))
//         …                                       // nothing could be read
//     for (const QString &error : reader.errors()) // each names the member, but not its value
//         Debug2::Log(error);
//
// Numbers may be given as text and vice versa. An empty text counts as null for a number or a date, and an
// empty list as an empty map.
#pragma once

#include "platform/data/ValueTypes.h"

#include <QStringList>

struct FieldInfo;

class JsonReader {
public:
    enum Rules {
        Settings, // null is skipped; reading stops at the first error and keeps what it has set
        Replies,  // null is skipped; a member that fails is skipped; dates that begin with "0000" are unset
        Rows,     // as Replies, but reading stops at the first error
        Records,  // null is set; reading stops at the first error
    };

    explicit JsonReader(Rules rules) : m_rules(rules) {}

    // Returns false if nothing could be read. With Settings and Records, also if a part couldn't.
    template<class T> bool read(QByteArrayView json, T &value) { return read(json, valueType<T>(), &value); }
    bool read(QByteArrayView json, const ValueType &type, void *value);
    bool read(QByteArrayView json, const RecordType &type, void *record);

    // Reads parsed JSON. Its parts are moved into fields of type boost::json::value.
    template<class T> bool readParsed(boost::json::value &&json, T &value)
    {
        return readParsed(std::move(json), valueType<T>(), &value);
    }
    bool readParsed(boost::json::value &&json, const ValueType &type, void *value);
    bool readParsed(boost::json::value &&json, const RecordType &type, void *record);

    bool readMember(boost::json::value &&json, const RecordType &type, const FieldInfo &field, void *record);

    const QStringList &errors() const { return m_errors; }

private:
    std::optional<boost::json::value> parse(QByteArrayView text);
    bool readValue(boost::json::value &json, const ValueType &type, void *value);
    bool readRecord(boost::json::value &json, const RecordType &type, void *record);
    bool readEntries(boost::json::value &json, const ValueType &type, void *value);
    bool fail(const char *expected, const boost::json::value &found);

    Rules m_rules;
    std::pair<const RecordType *, const FieldInfo *> m_place; // where an error occurred
    QStringList m_errors;
};
