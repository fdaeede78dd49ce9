/*
 * Converts records to the JSON of outbox entries and back. SetRecord() writes the type, content
 * and key, and shortens photo paths to start with "temp". RecordIn() reverses this with the
 * present data folder, removes time zones and fills a record. Both directions use withPhotosIn(),
 * which works on the JSON text and not on parsed values.
 */
#include "storage/database/DB_NewData.h"

#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/Reflect.h"
#include "storage/database/PhotoFolders.h"
#include "storage/sqlite/TableMapping.h"

REFLECT(DB_NewData)

// Photo paths are stored relative to the data folder, because a restored backup may be in another folder.
// Entries of earlier versions contain absolute paths.
static QString withPhotosIn(const QString &folder, QString content)
{
    constexpr QStringView temp = u"temp";
    // The folder is inserted into JSON text, where a backslash has to be doubled.
    const QString name = QString(folder).replace('\\', "\\\\");
    const QStringList folders = PhotoFolders::names();
    // Each match is examined once. A match can't be at position 0, where the JSON has its opening
    // brace.
    for (qsizetype at = 0; (at = content.indexOf(u"temp/", at)) > 0; at += temp.size()) {
        const QStringView below = QStringView(content).mid(at + temp.size() + 1);
        if (std::ranges::none_of(folders, [&](const QString &photos) { return below.startsWith(photos); }))
            continue;
        const qsizetype begin = content.lastIndexOf(u'"', at) + 1;
        const QStringView path = QStringView(content).mid(begin, at - begin);
        if (path.contains(u'\\') || !(path.isEmpty() || path.endsWith(u'/')))
            continue; // text that a user has typed, not a path
        // For the folder "temp", "/old/temp" before a photo folder becomes "temp". `path` and
        // `below` are views of `content` and must not be used after this.
        content.replace(begin, path.size() + temp.size(), name);
        // The loop adds the length of "temp", so the search continues right after the inserted
        // folder, which is not examined again.
        at = begin + name.size() - temp.size();
    }
    return content;
}

// Times are stored as the local time that the user saw, even if the device changes its time zone.
static void dropZones(boost::json::value &content, const RecordType &type)
{
    boost::json::object *members = content.if_object();
    for (const FieldInfo &field : type.fields) {
        boost::json::value *date =
            members && field.type->kind == ValueType::Date ? members->if_contains(field.jsonName) : nullptr;
        if (!date || !date->is_string())
            continue;
        boost::json::string &text = date->get_string();
        // The search starts at position 10 to skip the hyphens of the date:
        // "2024-05-01T08:30:00+02:00" becomes "2024-05-01T08:30:00". Without a zone, the text
        // keeps its length.
        text.resize(std::min(text.size(), std::string_view(text).find_first_of("Z+-", 10)));
    }
}

void DB_NewData::SetRecord(const DB_TableBase &record)
{
    const RecordType &type = record.ownType();
    _Type = type.name;
    Content =
        withPhotosIn("temp", QString::fromUtf8(JsonWriter::write(type, &record, JsonWriter::KeepNulls)));
    Key = keyOf(record);
}

QString DB_NewData::keyOf(const DB_TableBase &record)
{
    const TableMapping &mapping = TableMapping::of(record.ownType());
    const QString key = mapping.PK ? mapping.key(&record).toString() : QString();
    return key.isNull() ? "" : key; // entries with null are completed by Database::CheckDB()
}

// Fills `record` if one is given, otherwise a new one of this type. Null means that the content is
// empty or can't be read; only the latter is logged.
std::shared_ptr<DB_TableBase> DB_NewData::RecordIn(const QString &content, const RecordType &type,
                                                   std::shared_ptr<DB_TableBase> record)
{
    if (content.isEmpty())
        return nullptr;
    const QByteArray text = withPhotosIn(MainSetting::TempPath(), content).toUtf8();
    std::optional<boost::json::value> parsed = parseJson(text);
    if (!record)
        record = DB_TableBase::create(type);
    JsonReader reader(JsonReader::Records);
    if (parsed) {
        // Zones must be removed before reading, which takes over the parsed value.
        dropZones(*parsed, type);
        if (reader.readParsed(std::move(*parsed), type, record.get()))
            return record;
    }
    Debug2::LogWarning("Outbox entry of " + type.name + " can't be read: " + reader.errors().join(", "));
    return nullptr;
}
