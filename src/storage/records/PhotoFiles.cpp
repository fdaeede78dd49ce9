#include "storage/records/PhotoFiles.h"

#include "core/pictures/CachedPicture.h"
#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "platform/data/WholeFile.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/SQLiteConnection.h"

#include <QDirIterator>
#include <QRegularExpression>

// Adds the file names in a record's JSON, including those in columns that contain JSON themselves.
static void addNames(const QString &content, QSet<QString> &names)
{
    static const QRegularExpression lastPart(R"(([^/\\"]+)\\*")");
    for (auto it = lastPart.globalMatch(content); it.hasNext();)
        names.insert(it.next().captured(1));
}

bool PhotoFiles::save(const QString &path, const QByteArray &photo, QString *error)
{
    WholeFile::createFolder(QFileInfo(path).path());
    return WholeFile::write(path, photo, error);
}

PhotoFiles::State PhotoFiles::stateOf(const QString &path)
{
    const QString folder = MainSetting::TempPath();
    const QFileInfo file(QFileInfo(path).canonicalFilePath());
    if (!file.exists()) { // or it can't be reached
        if (!QDir::cleanPath(path).startsWith(QDir::cleanPath(folder) + '/'))
            return Foreign;
        return WholeFile::isMissing(path) ? Lost : There;
    }
    if (!file.isFile() || !file.filePath().startsWith(QFileInfo(folder).canonicalFilePath() + '/'))
        return Foreign;
    return file.size() > 0 ? There : Lost;
}

QSet<QString> PhotoFiles::needed()
{
    QSet<QString> names;
    for (const Held *held : std::as_const(s_held)) {
        for (const QString &path : held->paths)
            names.insert(QFileInfo(path).fileName());
    }
    // Earlier versions saved the photos themselves in entries of these two types, which takes long to read.
    // The files of entries with a photo of their own are found by their keys below.
    const SqlBuilder entries(
        "select \"Content\" from \"DB_NewData\" where \"_Type\" not in (?, ?)",
        {recordType<DB_Facility_Pic_NewPost>().name, recordType<DB_Asset_Pic_NewPost>().name});
    QDirIterator databases(SettingFile::LocalDataPath, {"rsc.sqlite", "ast.sqlite"}, QDir::Files,
                           QDirIterator::Subdirectories);
    while (databases.hasNext()) {
        SQLiteConnection connection(databases.next());
        if (!connection.hasTable("DB_NewData"))
            continue; // the disk was full when the file was created
        for (const auto &entry : connection.Query<DB_NewData>(entries))
            addNames(entry->Content, names);
        for (const QString &key : WaitingPhotos::all(connection))
            names.insert(QFileInfo(WaitingPhotos::pathOf(key)).fileName());
        // A record may stay unsent after its photos were uploaded, for example because others have deleted
        // what it belongs to. The server may then delete these photos.
        if (!connection.hasTable("DB_SentPhoto"))
            continue; // this version hasn't opened the database yet
        const SqlBuilder ifAnyWaits(
            R"(select * from "DB_SentPhoto" where exists (select 1 from "DB_NewData"))");
        for (const auto &sent : connection.Query<DB_SentPhoto>(ifAnyWaits)) {
            if (names.contains(QFileInfo(sent->Name).fileName()))
                names.insert(QFileInfo(sent->Photo).fileName());
        }
    }
    return names;
}

void PhotoFiles::clean(const QStringList &folders)
{
    QSet<QString> names;
    try {
        names = needed();
    } catch (const std::exception &error) { // the photos may still be needed
        Debug2::LogWarning(QString("Photos stay: ") + error.what());
        return;
    }
    for (const QString &folder : folders) {
        QDirIterator files(folder, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            const QString file = files.next();
            if (!CachedPicture::isName(files.fileName()) && !names.contains(files.fileName()) &&
                !QFile::remove(file))
                Debug2::LogWarning(file + " can't be deleted");
        }
    }
}
