/*
 * Fills records from JSON text, BSON bytes or an already parsed table row. Each overload picks its
 * own reader mode and throws the reader's last error if reading fails. Only the text overload also
 * logs the errors that remain after a successful read.
 */
#include "core/replies/J_ServerResponse.h"

#include "core/replies/Bson.h"
#include "core/tools/Debug2.h"
#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"

#include <stdexcept>

namespace Tovrin {

REFLECT(J_ServerResponse)

static void raiseLast(const JsonReader &reader)
{
    // Call this only after a failed read, because last() needs a list that isn't empty.
    throw std::runtime_error(reader.errors().last().toStdString());
}

void J_ServerResponseBase_Convert::populate(const QString &json, const RecordType &type, void *record)
{
    JsonReader reader(JsonReader::Replies);
    if (!reader.read(json.toUtf8(), type, record))
        raiseLast(reader);
    for (const QString &error : reader.errors())
        Debug2::Log(error);
}

void J_ServerResponseBase_Convert::populate(const QByteArray &bson, const RecordType &type, void *record)
{
    JsonReader reader(JsonReader::Records);
    // readBson() throws by itself for an invalid document, before the reader sees anything.
    if (!reader.readParsed(readBson(bson), type, record))
        raiseLast(reader);
}

void J_ServerResponseBase_Convert::populate(boost::json::value &&row, const RecordType &type, void *record)
{
    JsonReader reader(JsonReader::Rows);
    if (!reader.readParsed(std::move(row), type, record))
        raiseLast(reader);
}

} // namespace Tovrin
