#include "storage/database/DB_NewData.h"

#include "core/tools/Debug2.h"
#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"

#include <boost/json/parse.hpp>

REFLECT(DB_NewData)

std::shared_ptr<void> DB_NewData::Record(const RecordType &type) const
{
    const std::shared_ptr<void> record = type.create();
    JsonReader reader(JsonReader::Records);
    boost::json::error_code broken;
    reader.readParsed(boost::json::parse(Content.toStdString(), broken), type, record.get());
    for (const QString &error : reader.errors())
        Debug2::LogWarning("Outbox entry of " + type.name + ": " + error);
    return record;
}
