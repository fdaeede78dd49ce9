/*
 * Replaces functions of the C library with versions that ask refuse() first, then report an error
 * or carry on. The overload for file descriptors looks up the path and hands it to the other one,
 * which records the call and decides. `current` connects these free functions with the living
 * DiskErrors object; without one, no call is refused.
 */
#include "DiskErrors.h"

#include <QFileInfo>

#include <fcntl.h>
#include <mutex>
#include <sys/syscall.h>
#include <unistd.h>

static std::mutex turn; // other threads write, too
static DiskErrors *current = nullptr;

// The folder must exist, or canonicalFilePath() is empty and any path matches. Links are resolved
// because /proc also names open files by their resolved paths.
DiskErrors::DiskErrors(const QString &folder, int number, Duration duration)
    : m_folder(QFile::encodeName(QFileInfo(folder).canonicalFilePath())), m_number(number),
      m_duration(duration)
{
    const std::lock_guard lock(turn);
    current = this;
}

DiskErrors::~DiskErrors()
{
    const std::lock_guard lock(turn);
    current = nullptr;
}

QStringList DiskErrors::calls() const
{
    const std::lock_guard lock(turn);
    return m_calls;
}

bool DiskErrors::refuse(const char *call, const QByteArray &path)
{
    const std::lock_guard lock(turn);
    if (!current || !path.startsWith(current->m_folder))
        return false;
    current->m_calls << QString(call) + ' ' + QFile::decodeName(path.mid(current->m_folder.size() + 1));
    const auto number = int(current->m_calls.size());
    // With number 3, Once fails only call 3, while ForGood fails 3, 4 and so on. With 0, calls are
    // only recorded.
    const bool fails = current->m_number > 0 && (current->m_duration == Once ? number == current->m_number
                                                                             : number >= current->m_number);
    if (fails)
        errno = EIO;
    return fails;
}

bool DiskErrors::refuse(const char *call, int file)
{
    if (!current)
        return false;
    char path[PATH_MAX];
    const std::string link = "/proc/self/fd/" + std::to_string(file);
    const ssize_t size = readlink(link.c_str(), path, sizeof path);
    // readlink() adds no final zero, so the size is passed on. If it fails, the call isn't
    // refused.
    return size > 0 && refuse(call, QByteArray(path, size));
}

extern "C" {

ssize_t write(int file, const void *data, size_t size)
{
    // Calling write() here would end up in this function again.
    return DiskErrors::refuse("write", file) ? -1 : syscall(SYS_write, file, data, size);
}

ssize_t pwrite64(int file, const void *data, size_t size, off64_t offset)
{
    return DiskErrors::refuse("write", file) ? -1 : syscall(SYS_pwrite64, file, data, size, offset);
}

int ftruncate64(int file, off64_t size) noexcept
{
    return DiskErrors::refuse("truncate", file) ? -1 : int(syscall(SYS_ftruncate, file, size));
}

int rename(const char *from, const char *to) noexcept
{
    return DiskErrors::refuse("rename", QByteArray(to)) ? -1 : renameat(AT_FDCWD, from, AT_FDCWD, to);
}

// Names a new file: Qt creates files without a name, so that a crash leaves nothing behind.
int linkat(int from, const char *name, int to, const char *path, int flags) noexcept
{
    return DiskErrors::refuse("rename", QByteArray(path))
               ? -1
               : int(syscall(SYS_linkat, from, name, to, path, flags));
}

// Without a real flush: see main.cpp.
int fsync(int file) { return DiskErrors::refuse("flush", file) ? -1 : 0; }
int fdatasync(int file) { return DiskErrors::refuse("flush", file) ? -1 : 0; }
}
