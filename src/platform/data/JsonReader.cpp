/*
 * Walks through parsed JSON and the description of a C++ type side by side and stores each value
 * at its place in memory. Text is parsed first, then readValue() chooses by the kind of the type
 * and calls readRecord() and readEntries() for nested data, which come back to it for their
 * members and entries. Failures are collected as messages, and the rules decide at each level
 * whether reading goes on after one. What was set before a failure stays set.
 */
#include "platform/data/JsonReader.h"

#include "platform/data/JsonText.h"
#include "platform/data/RecordType.h"

#include <cmath>
#include <memory>

namespace json = boost::json;

namespace {
QByteArrayView textOf(const json::value &json)
{
    return {json.get_string().data(), qsizetype(json.get_string().size())};
}

std::optional<double> realNumber(const json::value &json)
{
    if (json.is_number())
        return json.to_number<double>();
    if (!json.is_string())
        return {};
    bool isNumber = false;
    const double number = textOf(json).toDouble(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

std::optional<qint64> wholeNumber(const json::value &json)
{
    // Taken directly, because a double would lose digits beyond 2^53. The same goes for the text
    // below. Only what remains, such as 5.0 or "1e3", goes through realNumber().
    if (json.is_int64())
        return json.get_int64();
    if (json.is_string()) {
        bool isNumber = false;
        const qint64 number = textOf(json).toLongLong(&isNumber);
        if (isNumber)
            return number;
    }
    const std::optional<double> real = realNumber(json);
    // 5.0 passes and 5.5 doesn't. The limit is strict because 2^63 itself doesn't fit into a
    // qint64. It also stops infinity, while NaN fails the comparison with itself.
    return real && std::trunc(*real) == *real && std::abs(*real) < 0x1p63 ? std::optional(qint64(*real))
                                                                          : std::nullopt;
}

// Servers send an empty text for a missing number or date.
bool isNothing(const json::value &json, const ValueType &type)
{
    if (type.kind == ValueType::Optional)
        return isNothing(json, *type.held);
    // Depends on the order of the kinds in ValueType: those before Text take an empty text as
    // nothing. For a Text it is a value like any other.
    return json.is_null() || (json.is_string() && json.get_string().empty() &&
                              (type.kind < ValueType::Text || type.kind == ValueType::Date));
}

bool hasNull(const ValueType &type)
{
    // In a list or map, a null entry of these types is kept as an empty one. For other types
    // readEntries() leaves it out.
    return type.kind == ValueType::Text || type.kind == ValueType::Bytes || type.kind == ValueType::Json ||
           type.kind == ValueType::Optional;
}

// Repairs truncated JSON: cuts it at the last comma and closes all open brackets.
QByteArray wholePart(QByteArrayView text)
{
    // Holds the closing brackets still needed, innermost first. {"a":1,"b":[2,3 is cut after the
    // 2, where "]}" was open, and becomes {"a":1,"b":[2]}. The 3 is given up because it may be the
    // start of a longer number. Brackets and commas within quotes don't count, and a backslash
    // hides the character after it. Without a comma, the result is empty.
    QByteArray open, openAtComma;
    qsizetype comma = 0;
    bool quoted = false;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (quoted && c == '\\') {
            ++i;
        } else if (c == '"') {
            quoted = !quoted;
        } else if (quoted) {
            continue;
        } else if (c == '{' || c == '[') {
            open.prepend(c == '{' ? '}' : ']');
        } else if (c == '}' || c == ']') {
            open.remove(0, 1);
        } else if (c == ',') {
            comma = i;
            openAtComma = open;
        }
    }
    return text.first(comma).toByteArray() + openAtComma;
}
} // namespace

bool JsonReader::read(QByteArrayView text, const ValueType &type, void *value)
{
    // Errors of earlier calls stay in the list, so only new ones tell whether this text was parsed
    // whole. readValue() comes before isWhole in the result, so that a repaired text still sets
    // what it contains.
    const qsizetype known = m_errors.size();
    std::optional<json::value> json = parse(text);
    const bool isWhole = m_errors.size() == known;
    return json && readValue(*json, type, value) && isWhole;
}

bool JsonReader::read(QByteArrayView text, const RecordType &type, void *record)
{
    const qsizetype known = m_errors.size();
    std::optional<json::value> json = parse(text);
    const bool isWhole = m_errors.size() == known;
    return json && readRecord(*json, type, record) && isWhole;
}

bool JsonReader::readParsed(json::value &&json, const ValueType &type, void *value)
{
    return readValue(json, type, value);
}

bool JsonReader::readParsed(json::value &&json, const RecordType &type, void *record)
{
    return readRecord(json, type, record);
}

std::optional<json::value> JsonReader::parse(QByteArrayView text)
{
    QString error;
    std::optional<json::value> json = parseJson(text, &error);
    if (json)
        return json;
    // Recorded even if the repair succeeds, which makes read() return false for a truncated file
    // although its values are set.
    m_errors.append(error);
    // A truncated settings file is read as far as it goes.
    return m_rules == Settings ? parseJson(wholePart(text), &error) : std::nullopt;
}

bool JsonReader::readValue(json::value &json, const ValueType &type, void *value)
{
    switch (type.kind) {
    case ValueType::Bool:
        if (json.is_bool())
            return type.setInteger(value, json.get_bool());
        if (json.is_string() && (json.get_string() == "true" || json.get_string() == "false"))
            return type.setInteger(value, json.get_string() == "true");
        // A Bool may also come as a number, such as 0 or "1".
        [[fallthrough]];
    case ValueType::UInt8:
    case ValueType::Int:
    case ValueType::UInt:
    case ValueType::Int64:
    case ValueType::Enum: {
        const std::optional<qint64> number = wholeNumber(json);
        // A number that setInteger() refuses is reported like a value that isn't a number.
        return (number && type.setInteger(value, *number)) || fail("a whole number", json);
    }
    case ValueType::Float:
    case ValueType::Double: {
        const std::optional<double> number = realNumber(json);
        if (!number)
            return fail("a number", json);
        if (type.kind == ValueType::Float)
            *static_cast<float *>(value) = float(*number);
        else
            *static_cast<double *>(value) = *number;
        return true;
    }
    case ValueType::Text: {
        if (json.is_object() || json.is_array())
            return fail("a text", json);
        auto &text = *static_cast<QString *>(value);
        // A number or a boolean is stored as it is written in JSON.
        text = json.is_string() ? QString::fromUtf8(textOf(json)) : QString::fromUtf8(jsonText(json));
        return true;
    }
    case ValueType::Bytes: {
        if (!json.is_string())
            return fail("Base64", json);
        // Any invalid character fails the whole value instead of being skipped. An empty result is
        // stored as an empty array that isn't null, so that it differs from a missing value.
        const auto decoded = QByteArray::fromBase64Encoding(textOf(json).toByteArray(),
                                                            QByteArray::AbortOnBase64DecodingErrors);
        if (!decoded)
            return fail("Base64", json);
        *static_cast<QByteArray *>(value) = decoded.decoded.isNull() ? QByteArray("") : decoded.decoded;
        return true;
    }
    case ValueType::Date: {
        if (!json.is_string())
            return fail("a date", json);
        const QString text = QString::fromUtf8(textOf(json));
        // DateTime::parse() refuses the year 0, so "0000-00-00" would otherwise be an error.
        const bool unset = (m_rules == Replies || m_rules == Rows) && text.startsWith(u"0000");
        const std::optional<DateTime> time = unset ? DateTime() : DateTime::parse(text);
        if (!time)
            return fail("a date", json);
        *static_cast<DateTime *>(value) = *time;
        return true;
    }
    case ValueType::Json: {
        // Assigning would copy it into the memory resource of the old value.
        auto *kept = static_cast<json::value *>(value);
        // Built anew in the same place, so the value takes over the memory resource of the JSON it
        // comes from. Nothing may come between the two calls, as `value` holds no object there.
        std::destroy_at(kept);
        std::construct_at(kept, std::move(json));
        return true;
    }
    case ValueType::Record:
        return readRecord(json, type.record(), value);
    case ValueType::List:
        if (!json.is_array())
            return fail("a list", json);
        return readEntries(json, type, value);
    case ValueType::Map:
        // An empty list has no entries, so readEntries() leaves the map as it is. Other lists are
        // refused because their entries have no keys.
        if (!json.is_object() && !(json.is_array() && json.get_array().empty()))
            return fail("an object", json);
        return readEntries(json, type, value);
    case ValueType::Optional:
        return type.add(value, {}, [&](void *held) { return readValue(json, *type.held, held); });
    }
    return false;
}

bool JsonReader::readRecord(json::value &json, const RecordType &type, void *record)
{
    if (!json.is_object())
        return fail("an object", json);
    for (auto &&[key, member] : json.get_object()) {
        const FieldInfo *field = type.jsonField(key);
        // With Replies, a failed member leaves its message in the list and the loop goes on to the
        // next one.
        if (field && !readMember(std::move(member), type, *field, record) && m_rules != Replies)
            return false;
    }
    return true;
}

bool JsonReader::readMember(json::value &&json, const RecordType &type, const FieldInfo &field, void *record)
{
    if (isNothing(json, *field.type)) {
        // Only Records lets null erase a value. Otherwise the field keeps what it had before
        // reading.
        if (m_rules == Records)
            field.type->reset(field.at(record));
        return true;
    }
    // Restored after the value, because nested records set their own place. An error in a later
    // entry of a list would otherwise be blamed on a field of the record before it.
    const std::pair outer = std::exchange(m_place, {&type, &field});
    const bool ok = readValue(json, *field.type, field.at(record));
    m_place = outer;
    return ok;
}

bool JsonReader::readEntries(json::value &json, const ValueType &type, void *value)
{
    json::value *entry = nullptr;
    // Called by type.add() with the memory of the new entry. It reads whatever `entry` points to,
    // so `entry` must be set before each call. A null leaves the new entry untouched.
    const ValueType::Fill fill = [&](void *held) {
        return isNothing(*entry, *type.held) || readValue(*entry, *type.held, held);
    };
    const auto add = [&](const QString &key, json::value &next) {
        if (isNothing(next, *type.held) && !hasNull(*type.held))
            return true;
        entry = &next;
        const qsizetype errors = m_errors.size();
        if (type.add(value, key, fill))
            return true;
        // If no message was added, reading the value wasn't what failed, so add() must have
        // refused the key.
        if (m_errors.size() == errors)
            fail("a number as key", next);
        // With Replies, the remaining entries are still read.
        return m_rules == Replies;
    };
    if (json.is_array()) {
        for (json::value &next : json.get_array()) {
            if (!add({}, next))
                return false;
        }
    } else {
        for (auto &&[key, next] : json.get_object()) {
            if (!add(QString::fromUtf8(key.data(), qsizetype(key.size())), next))
                return false;
        }
    }
    return true;
}

bool JsonReader::fail(const char *expected, const json::value &json)
{
    const std::string_view found = json::to_string(json.kind());
    QString error = QStringLiteral("expected %1, found %2")
                        .arg(QLatin1String(expected), QLatin1String(found.data(), found.size()));
    // Gives messages such as "Token.expires: expected a date, found string". Outside of any field
    // there is no place to name.
    if (m_place.second)
        error.prepend(m_place.first->name + QLatin1Char('.') + m_place.second->name + QLatin1String(": "));
    m_errors.append(error);
    // Lets callers report and give up in one statement.
    return false;
}
