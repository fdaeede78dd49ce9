#pragma once

#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/SyncSession.h"

struct DB_NewData;

// Where photos that wait belong by now, since others photograph the same things: see PhotoChange.
class PhotoTargets {
public:
    explicit PhotoTargets(SyncSession &session) : m_session(session) {}

    // Fetches what others did, once for all of these entries, and puts them into the order in which they go.
    // Without an answer none does, which was told.
    TaskOf<QStringList> find(QStringList waiting);

    // The place into which an entry goes, or none. Then it has left the outbox, or waits until a place is
    // free.
    std::optional<int> take(const DB_NewData &entry);

    // Of what waits so: to who took the photos, once in each start of the app.
    void tellHeld() const;
    static QString heldText(const QString &names);

private:
    SyncSession &m_session;
    QHash<QString, PhotoPlaces::Target> m_targets;
    QStringList m_held; // names of facilities, assets and consumables
    static inline QSet<QString> s_told;
};
