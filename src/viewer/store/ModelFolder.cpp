#include "viewer/store/ModelFolder.h"

#include "core/settings/MainSetting.h"

#include <QDir>
#include <QDirIterator>
#include <QFile>

#include <fcntl.h>
#include <unistd.h>

namespace {

bool flushEntry(const QString &path)
{
    const int entry = ::open(QFile::encodeName(path).constData(), O_RDONLY | O_CLOEXEC);
    if (entry < 0)
        return false;
    const bool isSafe = ::fsync(entry) == 0;
    ::close(entry);
    return isSafe;
}

bool discard(const QString &folder) { return !QDir(folder).exists() || QDir(folder).removeRecursively(); }

} // namespace

ModelFolder::ModelFolder(const QString &community)
    : path(community + "/CompDef"), next(path + ".next"), m_last(path + ".last")
{}

ModelFolder ModelFolder::ofCommunity() { return ModelFolder(MainSetting::LocalDataPath_Company()); }

bool ModelFolder::open() const
{
    // If the app was killed during replace(), there are the old and the new folder, but no model.
    if (!QDir(path).exists() && QDir(m_last).exists() && QDir(next).exists())
        QDir().rename(next, path);
    discard(m_last);
    return QDir().mkpath(path);
}

bool ModelFolder::begin() const { return open() && forgetNext() && QDir().mkpath(next); }

bool ModelFolder::replace() const
{
    const QString community = QFileInfo(path).path();
    if (!open() || !QDir().rename(path, m_last))
        return false;
    if (!QDir().rename(next, path)) {
        QDir().rename(m_last, path);
        return false;
    }
    flushEntry(community);
    discard(m_last);
    return true;
}

bool ModelFolder::remove() const
{
    return forgetNext() && discard(m_last) && (!QDir(path).exists() || QDir().rename(path, m_last)) &&
           discard(m_last);
}

bool ModelFolder::forgetNext() const { return discard(next); }

bool ModelFolder::flush(const QString &folder)
{
    QDirIterator entries(folder, QDir::AllEntries | QDir::NoDotAndDotDot, QDirIterator::Subdirectories);
    while (entries.hasNext()) {
        if (!flushEntry(entries.next()))
            return false;
    }
    return flushEntry(folder);
}
