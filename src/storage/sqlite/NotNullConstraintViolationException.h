#pragma once

#include "storage/sqlite/SQLiteException.h"

#include <vector>

struct FieldInfo;

// A column that can't be null would have been.
class NotNullConstraintViolationException : public SQLiteException {
public:
    using SQLiteException::SQLiteException;

    std::vector<const FieldInfo *> Columns; // at fault in the record, if one was written
};
