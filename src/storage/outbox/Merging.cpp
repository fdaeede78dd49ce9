// Merges changes that several people made to the same row.
#include "storage/outbox/Outbox.h"

#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/JsonParts.h"
#include "storage/outbox/PhotoPlaces.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

QByteArray Columns::text(const FieldInfo &column, const void *record)
{
    return JsonWriter::write(*column.type, column.at(record));
}

void Columns::copy(const FieldInfo &column, const void *from, void *to)
{
    if (column.type->kind == ValueType::Text) { // a null text would become "null"
        column.value<QString>(to) = column.value<QString>(from);
        return;
    }
    auto value = parseJson(JsonWriter::write(*column.type, column.at(from), JsonWriter::KeepNulls));
    JsonReader(JsonReader::Records).readParsed(std::move(*value), *column.type, column.at(to));
}

QStringList Columns::changed(const RecordType &type, const void *before, const void *now)
{
    QStringList changed;
    for (const FieldInfo &column : type.fields) {
        if (column.name != "UUID" && text(column, before) != text(column, now))
            changed.append(column.name);
    }
    return changed;
}

QString Columns::state(const RecordType &type, const void *record)
{
    for (const FieldInfo &column : type.fields) {
        if (column.marker<TableMarkers::ByStep>())
            return QString::fromLatin1(text(column, record));
    }
    return {};
}

bool Columns::isDeleted(const RecordType &type, const void *record)
{
    if (const FieldInfo *mark = type.field(u"deleted_at"))
        return mark->value<DateTime>(record).isSet();
    const FieldInfo *mark = type.field(u"is_del");
    static const QList<QByteArray> isNot{"0", "\"0\"", "\"\"", "null"};
    return mark && !isNot.contains(text(*mark, record));
}

std::shared_ptr<void> Columns::copyOf(const RecordType &type, const void *record)
{
    const std::shared_ptr<void> copy = type.create();
    for (const FieldInfo &column : type.fields)
        Columns::copy(column, record, copy.get());
    return copy;
}

// For columns with the name of one photo: true if others have changed the photo, so that theirs is kept. See
// PhotoPlaces.
static bool isTaken(const FieldInfo &column, const void *before, const void *mine, const void *theirs)
{
    if (!column.marker<TableMarkers::OnePhoto>())
        return false;
    const QString photo = column.value<QString>(mine);
    PhotoPlaces places(1);
    places.put(1, column.value<QString>(theirs));
    PhotoChange change{.removes = photo.isEmpty(), .seen = column.value<QString>(before)};
    if (!change.removes)
        change.own = {photo};
    return places.targets({change})[0].place == 0;
}

static bool hasParts(const FieldInfo &column)
{
    return column.marker<TableMarkers::Lines>() || column.marker<TableMarkers::Parts>();
}

static QString mergedParts(const FieldInfo &column, const void *before, const void *mine, const void *theirs)
{
    const auto merge = column.marker<TableMarkers::Lines>() ? JsonParts::mergedLines : JsonParts::merged;
    return merge(column.value<QString>(before), column.value<QString>(mine), column.value<QString>(theirs));
}

static bool isSame(const RecordType &type, const void *a, const void *b)
{
    return Columns::changed(type, a, b).isEmpty();
}

std::shared_ptr<void> Outbox::merged(const RecordType &type, const void *before, const void *mine,
                                     const void *theirs, const QStringList &touched)
{
    const QStringList own = touched + (before ? Columns::changed(type, before, mine) : QStringList());
    const std::shared_ptr<void> merged = type.create();
    for (const FieldInfo &column : type.fields) {
        const auto *step = column.marker<TableMarkers::ByStep>();
        const bool hasEnded = step && step->End >= 0 && column.value<int>(theirs) == step->End;
        const bool isOwn =
            column.name == "UUID" ||
            (!hasEnded && !column.marker<TableMarkers::NoUpload>() &&
             (!before || (own.contains(column.name) && !isTaken(column, before, mine, theirs))));
        Columns::copy(column, isOwn ? mine : theirs, merged.get());
        if (isOwn && before && hasParts(column))
            column.value<QString>(merged.get()) = mergedParts(column, before, mine, theirs);
    }
    return merged;
}

std::shared_ptr<void> Outbox::restored(const RecordType &type, const void *before, const void *mine,
                                       const void *theirs)
{
    const std::shared_ptr<void> missing = Columns::copyOf(type, before);
    bool isComplete = true;
    for (const FieldInfo &column : type.fields) {
        const QByteArray was = Columns::text(column, before);
        if (column.name == "UUID" || column.marker<TableMarkers::NoUpload>() ||
            Columns::text(column, mine) == was)
            continue;
        if (column.type->kind == ValueType::Text && column.value<QString>(mine).isNull())
            continue; // it was left out of the request
        const bool isThere = hasParts(column) ? JsonParts::isSame(mergedParts(column, before, mine, theirs),
                                                                  column.value<QString>(theirs))
                                              : Columns::text(column, theirs) != was;
        if (isThere)
            continue;
        Columns::copy(column, mine, missing.get());
        isComplete = false;
    }
    if (isComplete)
        return nullptr;
    const std::shared_ptr<void> restored = merged(type, before, missing.get(), theirs);
    Columns::copy(*type.field(u"UUID"), theirs, restored.get());
    return restored;
}

std::shared_ptr<void> Outbox::withoutWaiting(const RecordType &type, const void *record)
{
    std::shared_ptr<void> placed;
    for (const FieldInfo &column : type.fields) {
        if (!column.marker<TableMarkers::Parts>() ||
            JsonParts::waiting(column.value<QString>(record)).isEmpty())
            continue;
        if (!placed)
            placed = Columns::copyOf(type, record);
        column.value<QString>(placed.get()) = JsonParts::withoutWaiting(column.value<QString>(record));
    }
    return placed;
}

std::shared_ptr<void> Outbox::basis(const RecordType &type, const DB_Edit &changes,
                                    const std::shared_ptr<void> &before, const void *row)
{
    DB_NewData tried;
    tried.Content = changes.Tried;
    const auto sent = before && !changes.Tried.isEmpty() ? tried.Record(type) : nullptr;
    const bool isThere = sent && isSame(type, merged(type, before.get(), sent.get(), row).get(), row);
    return isThere ? sent : before;
}

// The OneRowFor columns, whose values identify a row.
static std::vector<const FieldInfo *> thingOf(const RecordType &type)
{
    std::vector<const FieldInfo *> thing;
    for (const FieldInfo &column : type.fields) {
        if (column.marker<TableMarkers::OneRowFor>())
            thing.push_back(&column);
    }
    return thing;
}

bool Outbox::isOneOf(const RecordType &type, const void *record)
{
    return !thingOf(type).empty() && TableMapping::of(type).key(record).isEmpty();
}

std::shared_ptr<void> Outbox::rowFor(const RecordType &type, const void *record) const
{
    const TableMapping &mapping = TableMapping::of(type);
    const auto thing = thingOf(type);
    auto rows = m_database.GetItems(
        type, {QString("select * from %1 where \"%2\" = ?").arg(mapping.TableName, thing[0]->name),
               {thing[0]->value<int>(record)}});
    // Rows that the server has accepted, but which haven't been downloaded yet.
    const SqlBuilder newRows(
        R"(select * from "DB_Accepted" where "Table" = ? and "Content" is not null and "Before" is null)",
        {type.name});
    for (const auto &accepted : m_database.GetItems<DB_Accepted>(newRows)) {
        DB_NewData sent;
        sent.Content = accepted->Content;
        const auto row = sent.Record(type);
        if (!row || SqlValue(accepted->Key).isEmpty() || accepted->Key == "0")
            continue;
        mapping.setKey(row.get(), accepted->Key);
        rows.append(row);
    }
    const auto isSame = [&](const std::shared_ptr<void> &row) {
        return !Columns::isDeleted(type, row.get()) &&
               std::ranges::all_of(thing, [&](const FieldInfo *column) {
                   return Columns::text(*column, row.get()) == Columns::text(*column, record);
               });
    };
    const auto found = std::ranges::find_if(rows, isSame);
    return found == rows.end() ? nullptr : *found;
}

std::shared_ptr<DB_NewData> Outbox::join(const RecordType &type, std::shared_ptr<DB_NewData> entry)
{
    const auto record = entry->Record(type);
    const auto row = isOneOf(type, record.get()) ? rowFor(type, record.get()) : nullptr;
    if (!row)
        return entry;
    // Empty fields and default values don't overwrite the existing row.
    const auto known = changes(entry->UUID2);
    const auto before = basis(type, known ? *known : DB_Edit(), type.create(), row.get());
    const auto now = merged(type, before.get(), record.get(), row.get());
    QString &UUID = type.field(u"UUID")->value<QString>(now.get());
    UUID = type.field(u"UUID")->value<QString>(row.get());

    Transaction together(m_database.connection());
    DB_Accepted accepted; // for pages that still show the record without its key
    accepted.UUID = accepted.UUID2 = entry->UUID2;
    accepted.Table = type.name;
    accepted.Key = TableMapping::of(type).key(row.get()).toString();
    m_database.connection().InsertOrReplace(recordType<DB_Accepted>(), &accepted);
    drop(*entry);
    std::shared_ptr<DB_NewData> edit;
    if (!isSame(type, now.get(), row.get())) {
        m_database.PutItem(type, now.get(), UUID);
        keepSaver(UUID, *entry);
        edit = find(UUID);
    }
    together.commit();
    return edit;
}
