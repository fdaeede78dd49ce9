#pragma once

#include "viewer/records/J_v2IndexedDB.h"
#include "viewer/store/CopyDatabase.h"

#include <atomic>
#include <mutex>

// The details of a community's components, as the JSON texts that the model server sent. They outlive the
// model: a newer one only makes them old. Any thread may use it, one at a time.
class ModelIndexDB_V2 {
public:
    ModelIndexDB_V2() : DBFileName(DBPath()) {}

    static QString DBPath(); // "PropDef" of the current community, made if it's missing
    const QString DBFileName;

    void Open();
    void Close();

    std::shared_ptr<J_v2IndexedDB> Read(const QString &key); // or null
    bool Exists(const QString &key) { return Length(key) > 0; }
    int Length(const QString &key); // of its text; 0 if it isn't here
    // Those of a folder that aren't here, or are older than the model.
    QStringList missing(const QString &folder, const QStringList &ids, bool orOld);
    bool Write(const QList<J_v2IndexedDB> &rows); // false if it was closed meanwhile
    int Count();

    int edition() const { return m_edition; }
    // The model is of this state of the server now: what came with another one is old.
    void follow(const QByteArray &state);

private:
    using Turn = std::lock_guard<std::recursive_mutex>;

    template<class Work> auto use(const Work &work); // which gives nothing once it was closed
    int scalar(const SqlBuilder &sql);

    std::recursive_mutex m_turn;
    std::unique_ptr<CopyDatabase> m_copy;
    std::atomic_int m_edition = 0;
};
