#pragma once

#include "platform/data/RecordType.h"
#include "platform/data/ValueTypes.h"
#include "storage/sqlite/SqlValue.h"

#include <memory>
#include <string_view>

struct sqlite3_stmt;

// A prepared statement in use. The destructor resets it for the next use.
class SQLiteStatement {
public:
    explicit SQLiteStatement(sqlite3_stmt *handle) : m_handle(handle) {}
    ~SQLiteStatement();
    SQLiteStatement(const SQLiteStatement &) = delete;

    void bind(const QList<SqlValue> &values);
    // Binds these fields except `without`. The record must not change until the statement has run.
    void bind(const std::vector<const FieldInfo *> &fields, const void *record, const FieldInfo *without);

    bool step(); // false if there are no more rows

    int columns() const;
    std::string_view columnName(int column) const; // the first column is 0
    void read(int column, const ValueType &type, void *value) const;
    template<class T> T read(int column) const
    {
        T value{};
        read(column, valueType<T>(), &value);
        return value;
    }

private:
    sqlite3_stmt *m_handle;
    std::unique_ptr<char[]> m_texts; // the record's texts in UTF-8
};
