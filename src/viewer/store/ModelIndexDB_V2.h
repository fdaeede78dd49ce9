#pragma once

#include "viewer/records/J_v2IndexedDB.h"
#include "viewer/store/CopyDatabase.h"

#include <atomic>
#include <mutex>

// A cache of component details as JSON from the model server. It is kept when the model changes, and its
// entries are then marked as stale. Thread-safe.
class ModelIndexDB_V2 {
public:
    ModelIndexDB_V2() : DBFileName(DBPath()) {}

    static QString DBPath(); // "PropDef" of the current community; created if necessary
    const QString DBFileName;

    void Open();
    void Close();

    std::shared_ptr<J_v2IndexedDB> Read(const QString &key); // null if missing
    bool Exists(const QString &key) { return Length(key) > 0; }
    int Length(const QString &key); // length of the JSON; 0 if missing
    // The ids of a folder that aren't cached or, with `orOld`, are stale.
    QStringList missing(const QString &folder, const QStringList &ids, bool orOld);
    bool Write(const QList<J_v2IndexedDB> &rows); // false if the cache has been closed
    int Count();

    int edition() const { return m_edition; }
    // Sets the state of the current model. Entries of other states become stale.
    void follow(const QByteArray &state);

private:
    using Turn = std::lock_guard<std::recursive_mutex>;

    template<class Work> auto use(const Work &work); // returns an empty result after the cache was closed
    int scalar(const SqlBuilder &sql);

    std::recursive_mutex m_turn;
    std::unique_ptr<CopyDatabase> m_copy;
    std::atomic_int m_edition = 0;
};
