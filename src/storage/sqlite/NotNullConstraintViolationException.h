#pragma once

#include "storage/sqlite/SQLiteException.h"

#include <vector>

struct FieldInfo;

// A statement tried to write null into a column that doesn't allow it.
class NotNullConstraintViolationException : public SQLiteException {
public:
    using SQLiteException::SQLiteException;

    std::vector<const FieldInfo *> Columns; // the null columns, if a record was written
};
