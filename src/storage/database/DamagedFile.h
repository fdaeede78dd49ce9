#pragma once

#include "storage/database/Database.h"

class SQLiteException;

// A database file that can't be read any more, or not everywhere.
struct DamagedFile {
    static bool isCauseOf(const SQLiteException &error);
    static bool isDamaged(const QString &path); // reads all of it: not for the main thread

    // While nobody has it open: moves it out of the way and begins a new one with what can still be read of
    // its outbox.
    static void replace(Database &database);
};
