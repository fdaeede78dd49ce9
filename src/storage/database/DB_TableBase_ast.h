#pragma once

#include "storage/schema/DB_TableBase.h"

#include <memory>

class Database;

// The base of the records of the asset management.
struct DB_TableBase_ast : DB_TableBase {
    RECORD(DB_TableBase_ast, DB_TableBase)

    // "ast.sqlite" of the current community. Asking makes no file; the first query does.
    static std::shared_ptr<Database> I();
    static void Close_DB_N();

    // The record classes of this database in the order in which they are synchronised: records/Schemes.cpp.
    static const std::vector<const RecordType *> &Schemes();
};
