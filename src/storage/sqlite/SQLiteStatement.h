#pragma once

#include "platform/data/RecordType.h"
#include "platform/data/ValueTypes.h"
#include "storage/sqlite/SqlValue.h"

#include <memory>
#include <string_view>

struct sqlite3_stmt;

// A prepared statement in use. At the end of the scope it is ready for the next use.
class SQLiteStatement {
public:
    explicit SQLiteStatement(sqlite3_stmt *handle) : m_handle(handle) {}
    ~SQLiteStatement();
    SQLiteStatement(const SQLiteStatement &) = delete;

    void bind(const QList<SqlValue> &values);
    // These fields, but one; the record must stay as it is.
    void bind(const std::vector<const FieldInfo *> &fields, const void *record, const FieldInfo *without);

    bool step(); // false: there are no more rows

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
    std::unique_ptr<char[]> m_texts; // of the record, in UTF-8
};
