#pragma once

#include "storage/database/Database.h"

class SQLiteException;

// Replaces a database file that can't be read completely.
struct DamagedFile {
    static bool isCauseOf(const SQLiteException &error);
    static bool isDamaged(const QString &path); // reads the whole file: don't call it on the main thread

    // Replaces the file by a new one with the readable outbox entries, and keeps it beside the new one. The
    // database must be closed. Returns false if the disk is full: the damaged file then stays, because it may
    // contain unsent records.
    static bool replace(const Database &database);
};
