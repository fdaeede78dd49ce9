#pragma once

#include "storage/sync/SyncSession.h"

struct DB_Accepted;

// Synchronises several tables: signs in, sends new reports and photos, and then synchronises each table.
class SyncRun {
public:
    using Tables = Database::Schemes;

    enum class Result {
        Complete,
        HasErrors,  // they have been reported; everything else was synchronised
        EndedEarly, // a request got no response, the database was closed, or another run was active
    };

    // If the server has accepted a new report, it has also changed other tables for it, such as those of its
    // vendors and findings. The run then synchronises all tables, whatever was asked for.
    // Does nothing if another run is active. Otherwise it always ends with a "Success" event, even after
    // errors or if the database was closed, and then calls `OnComplete`. With `needed`, the result is
    // "Complete" once that table was synchronised, even if others fail.
    static TaskOf<Result> run(std::shared_ptr<Database> database, Tables tables,
                              std::function<void()> OnComplete, const RecordType *needed = nullptr);
    static TaskOf<Result> all(std::shared_ptr<Database> database); // all tables

    // Sends all records that wait, and only downloads what must be known before they are sent: the user may
    // have declined the first download. Otherwise like run(), but waits for an active run.
    static TaskOf<Result> send(std::shared_ptr<Database> database);

    // Synchronises one table for a page, or all after a new report was sent. If another table of the database
    // is being synchronised, it waits for a few seconds, and then gives up.
    static Task table(std::shared_ptr<Database> database, const RecordType *type);

    // Send new reports or photos for a page, as soon as no table is being synchronised.
    static Task newPosts(std::shared_ptr<Database> database, bool skipLogin);
    static Task newPhotos(std::shared_ptr<Database> database, bool skipLogin);

    // Calls `MB` with the estimated size of the first download in MiB, or -1 if unknown. Doesn't call it if a
    // run is active.
    static Task size(std::shared_ptr<Database> database, std::function<void(float)> MB);

private:
    SyncRun(std::shared_ptr<Database> database, Tables tables);

    // Synchronises and reports the end.
    TaskOf<Result> runAndReport(std::shared_ptr<Database> database);
    Task synchronise();
    Task stage(Tables tables, float begin, float share);
    Task stageAfterUploads(Tables tables, float begin, float share);
    Task uploads();
    Task latecomers();
    Tables waiting() const;
    QList<std::shared_ptr<DB_Accepted>> newReports() const;
    bool has(const RecordType &type) const;
    void dropIdle(Tables &tables) const;

    SyncSession m_session;
    Tables m_first;
    Tables m_others;
};
