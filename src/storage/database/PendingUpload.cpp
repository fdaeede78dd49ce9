/*
 * Each PendingUpload is registered in a static list during its lifetime, and waitForEarlier()
 * waits for the tasks behind matching entries until the list has no more of them.
 */
#include "storage/database/PendingUpload.h"

#include "platform/time/Tasks.h"
#include "storage/database/Database.h"

static QList<const PendingUpload *> pending;

PendingUpload::PendingUpload(const Database &database)
    : m_database(database), m_ended(Tasks::current().ended())
{
    pending.append(this);
}

PendingUpload::~PendingUpload() { pending.removeOne(this); }

Task PendingUpload::waitForEarlier(const Database &database)
{
    constexpr double interval = 0.25; // seconds until a closed database is noticed
    const auto isEarlier = [&](const PendingUpload *upload) {
        // Uploads of this very object don't count. The path shows whether another object uses the
        // same file.
        return &upload->m_database != &database && upload->m_database.DBPath == database.DBPath;
    };
    while (!database.isClosed()) {
        const auto earlier = std::ranges::find_if(pending, isEarlier);
        if (earlier == pending.end())
            co_return;
        co_await ended((*earlier)->m_ended, interval);
    }
}
