#pragma once

#include "storage/database/Database.h"

class SQLiteException;

// Replaces a database file that can't be read completely.
struct DamagedFile {
    static bool isCauseOf(const SQLiteException &error);
    static bool isDamaged(const QString &path); // reads the whole file: don't call it on the main thread

    // Moves the file out of the way and creates a new one with the readable outbox entries. The file must be
    // closed.
    static void replace(Database &database);
};
