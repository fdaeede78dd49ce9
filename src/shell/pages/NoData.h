#pragma once

#include "storage/database/Database.h"

// What an empty list tells. Only a server that has answered once can know that there is nothing: until then
// the list is on its way, or it couldn't be read.
class NoData {
public:
    // The tables, all of one database, of which a list is made.
    using Tables = Database::Schemes;
    template<class... Records> static Tables Of() { return {&recordType<Records>()...}; }
    static bool IsKnown(const Tables &Of);
    static std::shared_ptr<Database> DatabaseOf(const Tables &Of);

    // Lists of other servers, by a name: whoever reads one notes that it was answered.
    static bool IsKnown(const QString &List);
    static void SetKnown(const QString &List, Database &database);

    // With keys to translate.
    static QString Text(const Tables &Of, const QString &Nothing = "[[無資料]]");
    static QString Text(const QString &List, bool isComing, const QString &Nothing = "[[無資料]]");
};
