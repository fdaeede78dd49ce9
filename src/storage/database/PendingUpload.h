#pragma once

#include "platform/time/Task.h"

#include <QtGlobal>

class Database;

// An upload that hasn't been answered, until the end of the scope. It may outlast its Database: the user can
// open another community and return meanwhile. The next synchronisation of the same file then waits for it,
// because the server might otherwise receive the newer changes first, and overwrite them with the older ones.
class PendingUpload {
public:
    explicit PendingUpload(const Database &database);
    ~PendingUpload();
    Q_DISABLE_COPY_MOVE(PendingUpload)

    // Waits for the uploads of earlier Database objects of this file. Closing `database` ends the waiting.
    static Task waitForEarlier(const Database &database);

private:
    const Database &m_database;
    const std::shared_ptr<const bool> m_ended; // true after the task that sends it has ended
};
