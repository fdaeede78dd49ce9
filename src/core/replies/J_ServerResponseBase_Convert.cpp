/*
 * Reads JSON into a value from whichever encoding the string view holds, by converting the text to
 * UTF-8 first.
 */
#include "core/replies/J_ServerResponseBase_Convert.h"

#include "core/tools/Debug2.h"
#include "platform/data/JsonReader.h"

// Wraps the bytes without copying them, so the result is valid only while the viewed text lives.
static QByteArray utf8(QUtf8StringView text) { return QByteArray::fromRawData(text.data(), text.size()); }

static QByteArray utf8(QStringView text) { return text.toUtf8(); }

static QByteArray utf8(QLatin1StringView text) { return QString(text).toUtf8(); }

bool J_ServerResponseBase_Convert::populate(QAnyStringView json, const ValueType &type, void *value)
{
    JsonReader reader(JsonReader::Replies);
    const bool isRead = reader.read(json.visit([](auto text) { return utf8(text); }), type, value);
    // Errors are logged after a successful read too, since skipped members don't make it fail.
    for (const QString &error : reader.errors())
        Debug2::Log(error);
    return isRead;
}
