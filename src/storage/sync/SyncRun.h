#pragma once

#include "storage/sync/SyncSession.h"

// A synchronisation of several tables: signs in, sends new reports and photos, and brings each table level.
class SyncRun {
public:
    using Tables = Database::Schemes;

    // Ends at once if one is under way, else with a "Success" whatever happened, also once the database was
    // closed; then `OnComplete` is called.
    static Task run(std::shared_ptr<Database> database, Tables tables, std::function<void()> OnComplete);

    // One table, for a page that waits for it. While another table of the database is at work it waits for a
    // few seconds, and then does nothing.
    static Task table(std::shared_ptr<Database> database, const RecordType *type);

    // What else a page sends by itself, as soon as no table is at work.
    static Task newPosts(std::shared_ptr<Database> database, bool skipLogin);
    static Task newPhotos(std::shared_ptr<Database> database, bool skipLogin);

    // How much a first download brings, in MiB; -1 if the server doesn't say.
    static Task size(std::shared_ptr<Database> database, std::function<void(float)> MB);

private:
    SyncRun(std::shared_ptr<Database> database, Tables tables);

    Task steps();
    Task stage(Tables tables, float begin, float share);
    Task uploads();
    Task latecomers();
    Tables waiting() const;
    bool has(const RecordType &type) const;

    SyncSession m_session;
    Tables m_first;
    Tables m_others;
};
