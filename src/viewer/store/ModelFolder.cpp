#include "viewer/store/ModelFolder.h"

#include "core/settings/MainSetting.h"
#include "platform/data/WholeFile.h"

#include <QDir>
#include <QDirIterator>
#include <QFile>

namespace {

bool discard(const QString &folder) { return !QDir(folder).exists() || QDir(folder).removeRecursively(); }

} // namespace

ModelFolder::ModelFolder(const QString &community)
    : path(community + "/CompDef"), next(path + ".next"), m_last(path + ".last")
{}

ModelFolder ModelFolder::ofCommunity() { return ModelFolder(MainSetting::LocalDataPath_Company()); }

bool ModelFolder::open() const
{
    if (QDir(m_last).exists()) {
        // If the app was killed during replace(), there are the old and the new folder, but no model.
        if (!QDir(path).exists() && QDir(next).exists())
            QDir().rename(next, path);
        discardLast();
    }
    return WholeFile::createFolder(path);
}

bool ModelFolder::begin() const { return open() && forgetNext() && QDir().mkpath(next); }

bool ModelFolder::replace() const
{
    if (!open() || !QDir().rename(path, m_last))
        return false;
    if (!QDir().rename(next, path)) {
        QDir().rename(m_last, path);
        return false;
    }
    discardLast();
    return true;
}

// After a power failure, the new model must have its name if the old one is gone.
void ModelFolder::discardLast() const
{
    if (WholeFile::flush(QFileInfo(path).path()))
        discard(m_last);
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
        if (!WholeFile::flush(entries.next()))
            return false;
    }
    return WholeFile::flush(folder);
}
