#pragma once

#include <QString>

#include <stdexcept>

// Whatever the database refuses. Result is SQLite's code.
class SQLiteException : public std::runtime_error {
public:
    SQLiteException(int result, const QString &message)
        : std::runtime_error(message.toStdString()), Result(result)
    {}

    const int Result;
};
