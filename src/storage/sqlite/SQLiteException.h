#pragma once

#include <QString>

#include <sqlite3.h>

#include <stdexcept>

// Whatever the database refuses. Result is SQLite's code.
class SQLiteException : public std::runtime_error {
public:
    SQLiteException(int result, const QString &message)
        : std::runtime_error(message.toStdString()), Result(result)
    {}

    const int Result;

    bool lacksRoom() const // on the disk
    {
        const int result = Result & 0xff;
        return result == SQLITE_FULL || result == SQLITE_IOERR;
    }
};
