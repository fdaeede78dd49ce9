#pragma once

#include "core/signin/OAuthController.h"
#include "storage/database/Database.h"
#include "storage/sync/HeldPhotos.h"

#include <QVariant>

namespace Tovrin {
class ServerCommunicator;
}

// Ends a synchronisation as a whole. Whoever listens was told.
struct SyncEnd : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Ends one step of it: a table, or one record. Whoever listens was told, and what follows goes on.
struct SyncFailure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One synchronisation: its database for as long as that is open, and how far it is. It belongs to the
// community and the user of that database: what it sends is made by request(), what it writes goes there.
class SyncSession {
public:
    using State = DB_TableBase::InfoState;

    static inline const QString readFailed = "[[讀取失敗，請重新同步]]";
    static inline const QString sendFailed = "[[傳送失敗，請重新同步]]";
    static inline const QString unanswered = "[[（伺服器沒有回應）]]"; // after one of those
    static inline const QString noRoom = "[[儲存失敗，請確認裝置空間後再試一次]]";

    explicit SyncSession(std::shared_ptr<Database> database);

    // Raises a SyncEnd once the database was closed: another community or user took its place.
    Database *operator->() const { return &database(); }
    Database &database() const;

    // Signs in again where the sign-in is too old, and at the back ends. If nobody answers, `failure` is told
    // and all ends.
    Task signIn(OAuthController::ResidentsMode residents = OAuthController::OfCommunity,
                QString failure = readFailed);

    // A request to the module's back end. `failure` is told when nobody is there to hear it, and all ends.
    Tovrin::ServerCommunicator request(const QString &route) const;
    Task send(Tovrin::ServerCommunicator &request, QString failure);
    [[noreturn]] void endWithoutServer(const QString &failure, bool wasQuestion = true);

    // Texts are translated, then "{0}", "{1}" … stand for the arguments. Without a percentage the last one
    // counts.
    void tell(const QString &text, float percent = -1, const QVariantList &arguments = {});
    void fail(const QString &text);
    void fail(const std::exception &error, const QString &text); // unless it is known better what is wrong
    bool hasFailed() const { return !m_firstFailure.isNull(); }
    void finish(); // the end, with the first failure if there was one

    // The part of the whole that the current table is.
    float tableBegin = 0;
    float tableShare = 1;
    float requestShare = 0; // that the next request is, if its form is large

    QSet<const RecordType *> comparedKeys; // tables of which deleted rows are known: once is enough
    HeldPhotos held;

private:
    void raise(State state, const QString &text, float percent);
    void tellFailure(const QString &text);

    const std::shared_ptr<Database> m_database;
    float m_lastPercent = 0;
    float m_shownPercent = 0;
    QString m_lastText;
    QString m_firstFailure;
};
