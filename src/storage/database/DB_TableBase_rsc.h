#pragma once

#include "storage/schema/DB_TableBase.h"

#include <memory>

class Database;

// Base of the records of repair and after-sales.
struct DB_TableBase_rsc : DB_TableBase {
    RECORD(DB_TableBase_rsc, DB_TableBase)

    // "rsc.sqlite" of the current community. The file is created by the first query.
    static std::shared_ptr<Database> I();
    // The database of this community: I() or, only as long as somebody uses it, the one of another community.
    static std::shared_ptr<Database> In(int community);
    static void Close_DB_N(); // closes all of them

    // The record classes of this database, in the order of synchronisation; only classes with the marker
    // TablePresync are synchronised earlier. Defined in records/Schemes.cpp.
    static const std::vector<const RecordType *> &Schemes();
};
