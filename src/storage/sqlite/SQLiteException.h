#pragma once

#include <QString>

#include <sqlite3.h>

#include <stdexcept>

// An error of the database. Result is SQLite's error code.
class SQLiteException : public std::runtime_error {
public:
    SQLiteException(int result, const QString &message)
        : std::runtime_error(message.toStdString()), Result(result)
    {}

    const int Result;

    bool lacksRoom() const // true if the disk is full
    {
        const int result = Result & 0xff;
        return result == SQLITE_FULL || result == SQLITE_IOERR;
    }
};
