/*
 * Builds and parses the keys of waiting photos, and finds and reads their outbox entries. Lists
 * only need the keys; the large content is loaded by read() when a photo is shown.
 */
#include "storage/views/WaitingPhotos.h"

#include "storage/database/DB_NewData.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"

#include <QUuid>

QString WaitingPhotos::newKey(const QStringList &subject)
{
    return s_begin + subject.join('/') + '/' + QUuid::createUuid().toString(QUuid::WithoutBraces);
}

QStringList WaitingPhotos::subjectOf(const QString &key)
{
    // The last part is the random id that newKey() appended. Parts of a subject must not contain
    // '/', or they would be split here.
    QStringList subject = key.mid(s_begin.size()).split('/');
    subject.removeLast();
    return subject;
}

QStringList WaitingPhotos::keys(Database &database, const QStringList &subject)
{
    const QString begin = s_begin + subject.join('/');
    // The character after '/' is '0', so "facility/7" selects all keys from "facility/7/" up to
    // "facility/70", but none of facility 71.
    const SqlBuilder sql(
        "select \"UUID2\" from \"DB_NewData\" where \"UUID2\" > ? and \"UUID2\" < ? order by rowid",
        {begin + '/', begin + QChar('/' + 1)});
    QStringList keys;
    for (const auto &entry : database.GetItems<DB_NewData>(sql))
        keys.append(entry->UUID2);
    return keys;
}

QByteArray WaitingPhotos::read(const QString &address)
{
    const bool isFacility = address.startsWith(s_begin + "facility/");
    const auto database = isFacility ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
    const QString photo = database->connection().ExecuteScalar<QString>(
        {"select json_extract(\"Content\", '$.upload_img') from \"DB_NewData\" where \"UUID2\" = ?",
         {address}});
    return QByteArray::fromBase64(photo.toLatin1());
}
