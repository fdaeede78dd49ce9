#pragma once

#include "storage/outbox/Outbox.h"

#include <QSet>

// Keeps the records of a step of a process together: see Database::PutStep. The "ground" of a step is the
// record whose state it starts from. The ground is sent first. Records that were saved with it are sent after
// the server has accepted it. If others have changed that state, the step is discarded or repeated.
class ProcessSteps {
public:
    explicit ProcessSteps(Database &database) : m_database(database), m_outbox(database) {}

    void save(DB_TableBase &record, const std::function<void()> &others);

    // The other classes whose records must be sent before those of this class.
    Database::Schemes grounds(const RecordType &type) const;
    // The other classes whose rows are changed by steps with a ground of this class.
    Database::Schemes changedBySteps(const RecordType &type) const;
    QSet<QString> waitingForGround() const; // entries whose step has an unsent ground
    // The ground of the step that an entry belongs to. Null if there is none, or if the step is repeated on a
    // new state (IRepeat) instead of being discarded.
    std::shared_ptr<DB_Edit> groundOf(const DB_Edit &part) const;
    QList<std::shared_ptr<DB_NewData>> savedWith(const DB_NewData &entry) const; // its step, or only itself

    // Discards the step of an edit if a downloaded row has another state than the step needs, and returns
    // true.
    bool dropIfOvertaken(const DB_TableBase &mine, const DB_TableBase &theirs);
    // Discards the step with this ground if other downloaded rows show that it is no longer valid.
    bool dropLateStep(const QString &UUID);
    void overtake(const DB_Edit &ground, const DB_TableBase *row); // discards a step, and notifies its author
    void dropStep(const DB_Edit &ground);
    void repeatStep(DB_TableBase &record, const DB_TableBase &row, DB_Edit &ground);
    void release(const DB_NewData &sent);

private:
    QList<std::shared_ptr<DB_Edit>> partsOf(const QString &step) const; // including the ground
    void dropPart(DB_Edit part);
    void releaseParts(const DB_Edit &ground);
    Database::Schemes typesIn(const SqlBuilder &entries) const;

    Database &m_database;
    Outbox m_outbox;
};
