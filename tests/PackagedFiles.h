/*
 * Writes the given files to a temporary folder along with a list of them, has Qt's rcc compile
 * these into one binary package, and registers it. The destructor's body unregisters the package
 * before the folder that holds it is deleted with the members.
 */
#pragma once

#include <QDir>
#include <QLibraryInfo>
#include <QMap>
#include <QProcess>
#include <QResource>
#include <QTemporaryDir>

// Adds files to the packaged resources while the object exists: path below ":/" → content.
class PackagedFiles {
public:
    explicit PackagedFiles(const QMap<QString, QByteArray> &files)
    {
        QByteArray list = "<RCC><qresource prefix=\"/\">";
        for (auto it = files.cbegin(); it != files.cend(); ++it) {
            // QFile creates no folders, so for "a/b.txt" the folder "a" must exist first.
            QDir(folder.path()).mkpath(QFileInfo(it.key()).path());
            write(it.key(), it.value());
            list += "<file>" + it.key().toUtf8() + "</file>";
        }
        write("files.qrc", list + "</qresource></RCC>");
        QProcess::execute(QLibraryInfo::path(QLibraryInfo::LibraryExecutablesPath) + "/rcc",
                          {"--binary", folder.filePath("files.qrc"), "-o", package});
        // This also fails if rcc has produced no package.
        if (!QResource::registerResource(package))
            qFatal("The test's files could not be packaged.");
    }
    ~PackagedFiles() { QResource::unregisterResource(package); }
    Q_DISABLE_COPY_MOVE(PackagedFiles)

private:
    void write(const QString &name, const QByteArray &content)
    {
        QFile file(folder.filePath(name));
        if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size())
            qFatal("The test's folder can't be written to.");
    }

    // Must stay declared before the package, whose path is computed from it.
    QTemporaryDir folder;
    const QString package = folder.filePath("files.rcc");
};
