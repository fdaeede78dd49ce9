#pragma once

#include "storage/database/Database.h"

// The text of an empty list. Before the first download it isn't known whether there is data, so the text says
// that the download is running, has failed or was declined.
class NoData {
public:
    // The tables of a list, which must be in the same database.
    using Tables = Database::Schemes;
    template<class... Records> static Tables Of() { return {&recordType<Records>()...}; }
    static bool IsKnown(const Tables &Of);
    static std::shared_ptr<Database> DatabaseOf(const Tables &Of);

    // For lists of other servers, by name. Call SetKnown() after a response.
    static bool IsKnown(const QString &List);
    static void SetKnown(const QString &List, Database &database);

    // Returns keys to translate.
    static QString Text(const Tables &Of, const QString &Nothing = "[[無資料]]");
    static QString Text(const QString &List, bool isComing, const QString &Nothing = "[[無資料]]");
};
