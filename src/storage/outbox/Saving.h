#pragma once

#include "platform/data/UUID.h"
#include "platform/tree/CopyOf.h"
#include "storage/outbox/Outbox.h"

// A step of a process: see ProcessSteps. The state of the `ground` record decides whether the step is valid.
struct Database::Step {
    QString name = newUUID();
    const DB_TableBase *ground;
};

// Saves the records of pages in the outbox, and returns them to pages. Implements PutItem(), PutEdit(),
// Current() and GetNewDataItems() of Database, where they are described.
class Saving {
public:
    explicit Saving(Database &database) : m_database(database), m_outbox(database) {}

    void save(DB_TableBase &record, const QStringList &touched);
    std::shared_ptr<DB_TableBase> current(const DB_TableBase &record) const;
    QList<std::shared_ptr<DB_TableBase>> saved(const RecordType &type, Database::Savers savers) const;

    // Changes a waiting record, in the outbox and in its table. The entry still belongs to the user who saved
    // it.
    void edit(const QString &UUID, const RecordType &type,
              const std::function<void(DB_TableBase &record)> &change);
    // Saves a change that results from the work in another entry, `cause`. If the record is already waiting,
    // it still belongs to the user who saved it, and otherwise to the one who saved `cause`.
    void saveAfter(const DB_NewData &cause, DB_TableBase &record);
    // Adds a row that hasn't been downloaded yet, before it is edited. Otherwise, the edit would also
    // overwrite the columns that this device doesn't know.
    void addRow(DB_TableBase &row) const;

private:
    void takeKey(DB_TableBase &record) const;
    void noteEdit(const DB_TableBase &record, bool isNew, const QStringList &touched);
    void noteStep(DB_Edit &edit, const DB_NewData *waiting, const DB_TableBase *row,
                  const DB_TableBase &record) const;
    std::shared_ptr<DB_TableBase> acceptedRecord(const DB_TableBase &record);
    void replaceRow(DB_TableBase &record);

    Database &m_database;
    Outbox m_outbox;
};
