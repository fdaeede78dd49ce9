#pragma once

#include "storage/sqlite/SQLiteConnection.h"

// Opens a database of what the server has too: it doesn't wait for the disk, and a damaged one gives way to
// an empty one.
std::unique_ptr<SQLiteConnection> openCopy(const QString &path,
                                           std::initializer_list<const RecordType *> tables);
