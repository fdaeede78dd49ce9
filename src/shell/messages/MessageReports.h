#pragma once

#include "storage/database/Database.h"

// The repair reports that messages are about. A message can arrive while its report can't be downloaded:
// without a connection, or while the other module is open. Until the next download, the report on this device
// may be missing or outdated.
struct MessageReports {
    // Notes that a new message about a report has arrived. `message` is its key.
    static void expect(Database &database, const QString &message);
    static bool areDue(Database &database); // false after reports were downloaded since then

    // Waits for a running synchronisation, and then synchronises these tables, unless the reports were due
    // and have been downloaded meanwhile. False if the reports themselves couldn't be downloaded.
    static TaskOf<bool> download(std::shared_ptr<Database> database, Database::Schemes tables);
};
