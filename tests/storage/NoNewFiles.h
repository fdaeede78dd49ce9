#pragma once

#include "FullDisk.h"

#include <cerrno>
#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

// Simulates a full disk on which SQLite can't even create an empty file. Some file systems, such as XFS, need
// room for that.
class NoNewFiles {
public:
    NoNewFiles() { replaceOpen(reinterpret_cast<sqlite3_syscall_ptr>(open)); }
    ~NoNewFiles() { replaceOpen(nullptr); }
    Q_DISABLE_COPY_MOVE(NoNewFiles)

private:
    static void replaceOpen(sqlite3_syscall_ptr function) // null restores the original
    {
        sqlite3_vfs *files = sqlite3_vfs_find(nullptr);
        files->xSetSystemCall(files, "open", function);
    }
    static int open(const char *path, int flags, int mode)
    {
        if (!(flags & O_CREAT) || ::access(path, F_OK) == 0)
            return ::open(path, flags, mode);
        errno = ENOSPC;
        return -1;
    }

    const FullDisk m_full{0};
};
