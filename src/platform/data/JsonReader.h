// JSON into records, by populating an object that exists: members are set one by one, lists appended, the
// entries of maps set by key. Members that the record lacks are ignored.
//
//     JsonReader reader(JsonReader::Replies);
//     J_Token token;
//     if (!reader.read(text, token))
//         …                                       // nothing could be read
//     for (const QString &error : reader.errors()) // each names the member, never its value
//         Debug2::Log(error);
//
// A number may be given as text and a text as number; an empty text is no number and no date, so it counts as
// null; an empty list is an empty map as well.
#pragma once

#include "platform/data/ValueTypes.h"

#include <QStringList>

struct FieldInfo;

class JsonReader {
public:
    enum Rules {
        Settings, // null is skipped; the first error ends the reading, what was set before stays
        Replies,  // null is skipped; a member that fails is skipped; dates that begin with "0000" are unset
        Rows,     // as replies, but the first error ends the reading
        Records,  // null is set; the first error ends the reading
    };

    explicit JsonReader(Rules rules) : m_rules(rules) {}

    // False if nothing, or under Settings and Records not everything, could be read.
    template<class T> bool read(QByteArrayView json, T &value) { return read(json, valueType<T>(), &value); }
    bool read(QByteArrayView json, const ValueType &type, void *value);
    bool read(QByteArrayView json, const RecordType &type, void *record);

    // The same from parsed JSON. Fields of type boost::json::value take over their part of it.
    template<class T> bool readParsed(boost::json::value &&json, T &value)
    {
        return readParsed(std::move(json), valueType<T>(), &value);
    }
    bool readParsed(boost::json::value &&json, const ValueType &type, void *value);
    bool readParsed(boost::json::value &&json, const RecordType &type, void *record);

    // One member, by the same rules as within its record.
    bool readMember(boost::json::value &&json, const RecordType &type, const FieldInfo &field, void *record);

    const QStringList &errors() const { return m_errors; }

private:
    std::optional<boost::json::value> parse(QByteArrayView text);
    bool readValue(boost::json::value &json, const ValueType &type, void *value);
    bool readRecord(boost::json::value &json, const RecordType &type, void *record);
    bool readEntries(boost::json::value &json, const ValueType &type, void *value);
    bool fail(const char *expected, const boost::json::value &found);

    Rules m_rules;
    std::pair<const RecordType *, const FieldInfo *> m_place; // for the errors
    QStringList m_errors;
};
