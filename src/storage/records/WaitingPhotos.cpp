/*
 * Describes pending photo changes by the text of their outbox keys, and reads those keys and
 * photos back. replace() builds a key and changeOf() splits it, so both must agree on the order of
 * the parts. A new change of a picture takes over the file names of the earlier ones before their
 * entries are deleted; the first name is the current photo's file, which pathOf() relies on. The
 * caller has to store the key that replace() returns.
 */
#include "storage/records/WaitingPhotos.h"

#include "platform/data/UUID.h"
#include "platform/data/WholeFile.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/DB_WatchedPhoto.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sqlite/TableMapping.h"

#include <QFileInfo>

static const QString addition = "add", removal = "delpic";

PhotoChange WaitingPhotos::changeOf(const QString &key)
{
    // "facility/71/3/add/…/…/UUID"; earlier versions wrote "facility/71/3/add/UUID" and "property/8/UUID".
    const QStringList parts = key.mid(s_begin.size()).split('/');
    // The prefix is cut off by length without a check, so the key must begin with it. split()
    // returns at least one part, but the record may be missing.
    PhotoChange change{.folder = parts[0], .record = parts.value(1), .key = key};
    if (parts.size() > 4) {
        change.place = parts[2].toInt();
        change.removes = parts[3] == removal;
        change.file = fileOf(key);
    }
    // "photo:facility/71/3/add/P/a+b/U" has seven parts: place 3, file U, seen P, and own names a
    // and b. Shorter keys leave `seen` and `own` empty.
    if (parts.size() > 6) {
        change.seen = parts[4];
        change.own = parts[5].split('+', Qt::SkipEmptyParts);
    }
    return change;
}

QString WaitingPhotos::fileOf(const QString &key) { return key.section('/', -1); }

QList<PhotoChange> WaitingPhotos::changesOf(const QStringList &keys)
{
    QList<PhotoChange> changes;
    for (const QString &key : keys)
        changes.append(changeOf(key));
    return changes;
}

template<class Entry> static QStringList keysOf(Database &database, const QString &begin)
{
    // '0' follows '/' in the character order, so the range holds just the keys that start with
    // `begin` and a slash. Record 7 covers "…/7/3/add" but not "…/71/3/add", which sorts after
    // "…/70".
    const SqlBuilder sql("select \"UUID2\" from " + TableMapping::of(recordType<Entry>()).TableName +
                             " where \"UUID2\" > ? and \"UUID2\" < ? order by rowid",
                         {begin + '/', begin + QChar('/' + 1)});
    QStringList keys;
    for (const auto &entry : database.GetItems<Entry>(sql))
        keys.append(entry->UUID2);
    return keys;
}

QStringList WaitingPhotos::keys(Database &database, const QString &folder, const QString &record)
{
    return keysOf<DB_NewData>(database, s_begin + folder + (record.isEmpty() ? "" : '/' + record));
}

QString WaitingPhotos::pictureAt(const QString &address) { return QFileInfo(address).completeBaseName(); }

QString WaitingPhotos::replace(Database &database, PhotoChange change, const QString &address,
                               const NewPhoto &photo)
{
    change.seen = pictureAt(address);
    // The user changes a photo that is itself still pending. The new change inherits the place and
    // the picture that was seen on the server, and counts the pending photo's names among its own.
    if (isAddress(address)) {
        const PhotoChange shown = changeOf(address);
        change.place = shown.place;
        change.seen = shown.seen;
        change.own = shown.own + QStringList(shown.file);
    }
    for (const QString &key : keys(database, change.folder, change.record)) {
        const PhotoChange earlier = changeOf(key);
        // Entries belong to the same picture only if both the place and the seen picture agree.
        if (earlier.place != change.place || earlier.seen != change.seen)
            continue;
        // The names must be collected before the deletion, because only the key holds them.
        change.own += earlier.own + QStringList(earlier.file);
        database.Execute({"delete from \"DB_NewData\" where \"UUID2\" = ?", {key}});
    }
    // A sent photo that the user replaces or deletes isn't sent again if others overwrite it.
    for (const QString &key :
         keysOf<DB_WatchedPhoto>(database, s_begin + change.folder + '/' + change.record)) {
        // Until the device has seen a photo on the server, only its own name for the picture is known.
        QStringList pictures = changeOf(key).own.mid(0, 1);
        pictures += database.Find<DB_WatchedPhoto>("UUID2", key)->Picture;
        // An empty `seen` stands for an empty place. Without this check it could match an entry
        // whose picture is empty too.
        const bool isSeen = !change.seen.isEmpty() && pictures.contains(change.seen);
        if (isSeen || change.own.contains(fileOf(key)))
            database.Execute({"delete from \"DB_WatchedPhoto\" where \"UUID2\" = ?", {key}});
    }
    // The newest name goes first, since pathOf() opens the first one. A removal has no name, so
    // the earlier names just move along.
    if (!photo.name.isEmpty())
        change.own.prepend(photo.name);
    // A pending photo that is replaced is added twice, from its address and from its outbox entry.
    // The first occurrence stays, which keeps the newest name in front.
    change.own.removeDuplicates();
    // Empty parts are kept, as in "…/3/add//N/U" for an empty place, so changeOf() still counts
    // seven. Names must not contain '/' or '+'.
    return s_begin + QStringList{change.folder,
                                 change.record,
                                 QString::number(change.place),
                                 photo.name.isEmpty() ? removal : addition,
                                 change.seen,
                                 change.own.join('+'),
                                 newUUID()}
                         .join('/');
}

QString WaitingPhotos::pathOf(const QString &key)
{
    // Keys without own names use their last part as the file's name.
    return PhotoFiles::ofEntry(changeOf(key).own.value(0, fileOf(key)));
}

QByteArray WaitingPhotos::read(const QString &address)
{
    if (const auto photo = WholeFile::read(pathOf(address)))
        return *photo;
    // Entries of earlier versions contain the photo until they are sent.
    const bool isFacility = address.startsWith(s_begin + "facility/");
    // Facility photos wait in one database, those of all other folders in the other.
    const auto database = isFacility ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
    const QString photo = database->connection().ExecuteScalar<QString>(
        {"select json_extract(\"Content\", '$.upload_img') from \"DB_NewData\" where \"UUID2\" = ?",
         {address}});
    return QByteArray::fromBase64(photo.toLatin1());
}

QStringList WaitingPhotos::all(SQLiteConnection &connection)
{
    QStringList keys;
    for (const char *table : {"DB_NewData", "DB_WatchedPhoto"}) {
        // An earlier version may have created the database without the second table.
        if (!connection.hasTable(table))
            continue;
        // A table name can't be a bound parameter, so it is inserted into the text. Only the key
        // is selected, so DB_NewData can hold the rows of both tables.
        for (const auto &entry : connection.Query<DB_NewData>(
                 {QString("select \"UUID2\" from \"%1\" where \"UUID2\" > ? and \"UUID2\" < ?").arg(table),
                  {s_begin, s_begin + QChar(0xffff)}}))
            keys.append(entry->UUID2);
    }
    return keys;
}
