#pragma once

#include <QtGlobal>

// Holds one of a database's locks until the end of the scope.
class SyncLock {
public:
    explicit SyncLock(bool &lock) : m_lock(lock) { m_lock = true; }
    ~SyncLock() { m_lock = false; }
    Q_DISABLE_COPY_MOVE(SyncLock)

private:
    bool &m_lock;
};
