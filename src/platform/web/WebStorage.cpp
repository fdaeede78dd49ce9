#include "platform/web/WebStorage.h"

#include "platform/tree/Templates.h"

#include <QCoreApplication>
#include <QDir>
#include <QQmlComponent>
#include <QQmlEngine>

namespace {

QString s_folder = "web";
std::shared_ptr<QObject> s_profile;

// The engine writes its files with a delay and while it shuts down. A new folder after each clear() ensures
// that cleared data doesn't come back, even if the app is killed.
int newest()
{
    int newest = 0;
    for (const QString &name : QDir(s_folder).entryList(QDir::Dirs | QDir::NoDotAndDotDot))
        newest = std::max(newest, name.toInt());
    return newest;
}

void keepOnly(int number)
{
    QDir folder(s_folder);
    folder.mkpath(QString::number(number));
    for (const QString &name : folder.entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        if (name != QString::number(number))
            QDir(folder.filePath(name)).removeRecursively();
    }
}

} // namespace

void WebStorage::setFolder(const QString &folder) { s_folder = folder; }

std::shared_ptr<QObject> WebStorage::profile()
{
    if (s_profile)
        return s_profile;
    const int number = newest();
    keepOnly(number);
    QQmlComponent type(&Templates::engine());
    type.setData("import QtWebEngine\nWebEngineProfile {\n"
                 "persistentCookiesPolicy: WebEngineProfile.ForcePersistentCookies\n"
                 "httpCacheType: WebEngineProfile.MemoryHttpCache\n" // the portal's responses contain secrets
                 "property int pendingDownloads\n"
                 // After a connection has broken off, the engine requests the file again, with the same id.
                 "property int lastDownload: -1\n"
                 "onDownloadRequested: file => {\n"
                 "    pendingDownloads += file.id > lastDownload\n"
                 "    lastDownload = Math.max(lastDownload, file.id)\n"
                 "    file.accept()\n"
                 "}\n"
                 "onDownloadFinished: --pendingDownloads\n"
                 "}",
                 {});
    const QString path = QDir(s_folder).absoluteFilePath(QString::number(number));
    s_profile.reset(type.createWithInitialProperties({{"storageName", QString::number(number)},
                                                      {"persistentStoragePath", path},
                                                      {"downloadPath", downloads}}));
    if (s_profile)
        s_profile->setProperty("offTheRecord", false); // only possible once the storage has its name
    else
        qCritical().noquote() << "There is no web engine:" << type.errorString();
    static bool ends = false;
    if (!std::exchange(ends, true))
        qAddPostRoutine([] { s_profile.reset(); }); // before the engine itself
    return s_profile;
}

// The next start uses the newest folder, and deletes the others.
void WebStorage::keepAfterExit(bool keeps)
{
    if (!s_profile)
        return;
    const QString next = QString::number(s_profile->property("storageName").toInt() + 1);
    if (keeps)
        QDir(s_folder).rmdir(next);
    else
        QDir(s_folder).mkpath(next);
}

void WebStorage::clear()
{
    s_profile.reset();
    if (const int last = newest(); QDir(s_folder).exists())
        keepOnly(last + 1);
}
