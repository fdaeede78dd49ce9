#pragma once

#include "core/signin/OAuthController.h"
#include "storage/database/Database.h"
#include "storage/sync/UnplacedPhotos.h"

#include <QScopeGuard>
#include <QVariant>

namespace Tovrin {
class ServerCommunicator;
}

// Ends the whole synchronisation. A missing response has already been reported; a closed database is reported
// by finish().
struct SyncEnd : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Ends the synchronisation of one table or record; the run continues with the next one. The error has already
// been reported.
struct SyncFailure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The state of a synchronisation: its database and progress. It belongs to the community and user of the
// database. All its requests must be created with request().
class SyncSession {
public:
    using State = DB_TableBase::InfoState;

    static inline const QString readFailed = "[[讀取失敗，請重新同步]]";
    static inline const QString sendFailed = "[[傳送失敗，請重新同步]]";
    static inline const QString tooLarge = "[[伺服器不接受這麼大的照片，請通知管理員]]";
    static inline const QString noRoom = "[[儲存失敗，請確認裝置空間後再試一次]]";

    explicit SyncSession(std::shared_ptr<Database> database);

    // True if it only sends what the user has saved in another community or module. Pages don't report its
    // failures, because they don't need it.
    bool onlySends = false;

    // Throws a SyncEnd if the database was closed, because the user has changed the community or signed out.
    Database *operator->() const { return &database(); }
    Database &database() const;
    void endIfClosed() const { database(); } // call it after waiting

    // Renews the sign-in if it has expired, and signs in to the back ends. If the server doesn't respond,
    // reports `failure` and ends the run.
    Task signIn(OAuthController::ResidentsMode residents = OAuthController::OfCommunity,
                QString failure = readFailed);

    // Creates and sends requests to the module's back end. If the server doesn't respond, send() reports
    // `failure` and ends the run.
    Tovrin::ServerCommunicator request(const QString &route) const;
    Task send(Tovrin::ServerCommunicator &request, QString failure);
    void endIfSilent(const Tovrin::ServerCommunicator &request,
                     const QString &failure); // after other requests
    // Sends an outbox entry that has a route of its own. True if the server has accepted it.
    TaskOf<bool> post(Tovrin::ServerCommunicator &request, float share);
    // Until the end of the scope, errors are the reason why this entry isn't sent: see Database::Reasons.
    [[nodiscard]] auto attempt(const QString &entry)
    {
        m_entry = entry;
        m_database->Reasons.remove(entry);
        return qScopeGuard([this] { m_entry = QString(); });
    }
    [[noreturn]] void endWithoutServer(const QString &failure, bool wasReadOnly = true);

    // Reports progress. The text is translated, and "{0}", "{1}" … are replaced with the arguments. A
    // negative percentage keeps the previous one.
    void showProgress(const QString &text, float percent = -1, const QVariantList &arguments = {});
    void fail(const QString &text);
    // The server hasn't accepted the entry of attempt(), or one of its photos. If it refuses what a new
    // record contains, only the author is notified: see BlockedWork::blockRefused(). If a photo is too large,
    // its record stays waiting, because the administrator can change the server's limit.
    void failToSend(const Tovrin::ServerCommunicator &request);
    // Reports `text`, or a more specific message for known errors.
    void fail(const std::exception &error, const QString &text);
    bool hasFailed() const { return !m_firstFailure.isNull(); }
    void finish(); // reports the end, with the first error if there was one

    // The current table's share of the total progress.
    float tableBegin = 0;
    float tableShare = 1;
    float requestShare = 0; // the share of the next request, if its upload is large

    // Pages of a table that are requested at once. A slow line needs more: see PageDownload::readPages().
    int pagesAtOnce = 2;

    // Changes that others have overwritten are sent again a few times in a run: see Receiving::restore().
    bool mayRestore(const QString &name) const { return m_restored.count(name) < 3; }
    void countRestored(const QString &name) { m_restored.append(name); }
    qsizetype restored() const { return m_restored.size(); }

    QSet<const RecordType *> synchronised; // tables that agree with the server since this run
    QSet<const RecordType *> comparedKeys; // compared with the server's in this run
    // The time up to which TableSync::pull() has pulled changes in this run. Rows may still be missing.
    QHash<const RecordType *, DateTime> pulledUntil;
    UnplacedPhotos unplaced;
    QSet<QString> namedPhotos; // outbox entries whose row was accepted in this run: see AcceptedPhotos

private:
    void raise(State state, const QString &text, float percent);
    void reportFailure(const QString &text);

    const std::shared_ptr<Database> m_database;
    float m_lastPercent = 0;
    float m_shownPercent = 0;
    QString m_lastText;
    QStringList m_restored; // names of rows, once for each time
    QString m_firstFailure;
    QString m_entry;         // the outbox entry that is being sent
    bool m_hasStatus = true; // of the last request: see ServerCommunicator
};
