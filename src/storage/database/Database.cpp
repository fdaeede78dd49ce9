#include "storage/database/Database.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/database/DamagedFile.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/schema/SyncSteps.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

#include <QFile>
#include <QScopedValueRollback>
#include <QUuid>

Database::Database(const QString &path, const Schemes &schemes)
    : DBPath(path), Tables(schemes), m_host(TaskHost::Instance())
{
    m_quit = m_host->_Quit.add([this] { closeFile(); });
}

Database::~Database()
{
    if (m_host)
        m_host->_Quit.remove(m_quit);
}

SQLiteConnection &Database::connection()
{
    if (m_isClosed)
        throw std::runtime_error("The database was closed");
    if (!m_connection) {
        Debug2::Log("DB Path: " + DBPath);
        try {
            m_connection = std::make_unique<SQLiteConnection>(DBPath);
            CheckDB();
        } catch (const SQLiteException &error) {
            m_connection.reset();
            if (!DamagedFile::isCauseOf(error))
                throw;
            DamagedFile::replace(*this);
            return *m_connection;
        } catch (...) {
            m_connection.reset();
            throw;
        }
        migrate();
        if (m_connection->ExecuteScalar<QString>("pragma locking_mode") == "exclusive")
            DatabaseTrouble::told.raise(
                Translator::Translate("[[裝置儲存空間不足，目前只能查看資料，無法儲存]]"));
    }
    return *m_connection;
}

void Database::CheckDB()
{
    // One transaction: as one each, the tables of a new database would take seconds.
    Transaction together(*m_connection);
    // The outbox first, so that it begins on the second page of every file: see DamagedFile.
    Schemes tables{&recordType<DB_NewData>(), &recordType<DB_Accepted>(), &recordType<DB_SentPhoto>(),
                   &recordType<DB_SyncMark>(), &recordType<DB_Edit>()};
    tables.insert(tables.end(), Tables.begin(), Tables.end());
    for (const RecordType *type : tables) {
        try {
            m_connection->CreateTable(*type);
        } catch (const std::exception &error) {
            const auto *refused = dynamic_cast<const SQLiteException *>(&error);
            if (refused && DamagedFile::isCauseOf(*refused))
                throw;
            qWarning().noquote() << "Class:" + type->name << error.what();
        }
    }
    together.commit();
}

void Database::closeFile()
{
    m_connection.reset();
    IsChecked = false;
}

void Database::Close_DB()
{
    closeFile();
    m_isClosed = true;
    PreventSyncLoop = false;
}

void Database::Clean_DB()
{
    closeFile();
    for (const char *part : {"", "-wal", "-shm"})
        QFile::remove(DBPath + part);
}

QList<std::shared_ptr<void>> Database::GetItems(const RecordType &type)
{
    return GetItems(type, TableMapping::of(type).selectAll);
}

void Database::TruncateTable(const RecordType &type)
{
    Debug2::LogWarning("Scheme " + type.name + " unable sync,fetch all.");
    Transaction together(connection());
    Execute("drop table if exists " + TableMapping::of(type).TableName);
    connection().CreateTable(type);
    together.commit();
}

int Database::PutItem(const RecordType &type, void *record, QString &UUID)
{
    const QString known = UUID;
    try {
        Transaction together(connection());
        if (known.isEmpty())
            UUID = QUuid::createUuid().toString(QUuid::WithoutBraces);
        if (type.marker<DB_TableBase::LocalTable>()) {
            connection().InsertOrReplace(type, record);
        } else {
            if (!known.isEmpty())
                takeKey(type, record, known);
            noteEdit(type, record, UUID);
            if (!known.isEmpty())
                replaceRow(type, record, known);
            DB_NewData entry;
            entry.UUID = entry.UUID2 = UUID;
            entry.Account = workplace.account;
            entry.SetRecord(type, record);
            connection().InsertOrReplace(recordType<DB_NewData>(), &entry);
        }
        together.commit();
        return 1;
    } catch (...) {
        UUID = known;
        throw;
    }
}

void Database::PutStep(const RecordType &type, void *record, QString &UUID,
                       const std::function<void()> &others)
{
    Transaction together(connection());
    const QScopedValueRollback step(m_step, QUuid::createUuid().toString(QUuid::WithoutBraces));
    const QScopedValueRollback ground(m_ground, static_cast<const void *>(record));
    PutItem(type, record, UUID);
    if (others)
        others();
    together.commit();
}

// The record may come from before the server gave it a key. Without it the row would be another one.
void Database::takeKey(const RecordType &type, void *record, const QString &UUID)
{
    const TableMapping &mapping = TableMapping::of(type);
    if (!mapping.PK || !mapping.key(record).isEmpty())
        return;
    if (const auto accepted = Find<DB_Accepted>("UUID2", UUID); accepted && accepted->Table == type.name)
        mapping.setKey(record, accepted->Key);
}

// What it changes of the row as the server has it, together with an edit that waits already.
void Database::noteEdit(const RecordType &type, const void *record, const QString &UUID)
{
    const TableMapping &mapping = TableMapping::of(type);
    const SqlValue key = mapping.PK ? mapping.key(record) : SqlValue();
    const auto row =
        key.isEmpty()
            ? nullptr
            : GetItems(
                  type,
                  {QString("select * from %1 where %2 = ?").arg(mapping.TableName, mapping.KeyName), {key}})
                  .value(0);
    const SqlValue known = row ? type.field(u"UUID")->value<QString>(row.get()) : UUID;
    const bool waits = Find<DB_NewData>("UUID2", known) != nullptr;
    auto edit = waits ? Find<DB_Edit>("UUID2", known) : nullptr;
    if (row && waits && !edit)
        return; // an earlier version saved all of it
    if (!edit)
        edit = std::make_shared<DB_Edit>();
    const auto before = row ? row : sentRecord(type, record, UUID);
    if (row && waits)
        edit->Columns = DB_Edit::Joined(edit->Columns, type, row.get(), record);
    else if (before)
        edit->Set(type, before.get(), record);
    if (!m_step.isEmpty()) {
        edit->Step = m_step;
        edit->IsGround = record == m_ground;
        if (before)
            edit->StepColumns = DB_Edit::Joined(edit->StepColumns, type, before.get(), record);
    }
    if (edit->Columns.isNull() && edit->Step.isNull())
        return; // a new record
    edit->UUID = edit->UUID2 = UUID;
    connection().InsertOrReplace(recordType<DB_Edit>(), edit.get());
}

// A new record as the server took it, until its row is here.
std::shared_ptr<void> Database::sentRecord(const RecordType &type, const void *record, const QString &UUID)
{
    const auto accepted = Find<DB_Accepted>("UUID2", UUID);
    if (!accepted || accepted->Table != type.name || accepted->Content.isEmpty() ||
        TableMapping::of(type).key(record).isEmpty())
        return nullptr;
    DB_NewData sent;
    sent.Content = accepted->Content;
    return sent.Record(type);
}

void Database::replaceRow(const RecordType &type, void *record, const QString &UUID)
{
    const TableMapping &mapping = TableMapping::of(type);
    int replaced = Execute({QString("delete from %1 where \"UUID\" = ?").arg(mapping.TableName), {UUID}});
    if (replaced == 0 && mapping.PK) {
        // A download gave the row a new UUID after the record was read: now the key tells which it is.
        if (const SqlValue key = mapping.key(record); !key.isEmpty()) {
            const QString row = QString("from %1 where %2 = ?").arg(mapping.TableName, mapping.KeyName);
            for (const char *table : {"DB_NewData", "DB_Edit"})
                Execute(
                    {QString("delete from \"%1\" where \"UUID2\" in (select \"UUID\" %2)").arg(table, row),
                     {key}});
            replaced = Execute({"delete " + row, {key}});
        }
    }
    if (replaced > 0)
        connection().InsertOrReplace(type, record);
}

QList<std::shared_ptr<void>> Database::GetNewDataItems(const RecordType &type, Savers savers)
{
    SqlBuilder sql;
    sql.select("*").from<DB_NewData>("d").where("d.\"_Type\" = ?", {type.name}).orderBy("d.rowid");
    if (savers == User)
        sql.where("ifnull(d.\"Account\", '') in ('', ?)", {workplace.account});
    QList<std::shared_ptr<void>> records;
    for (const auto &entry : GetItems<DB_NewData>(sql))
        if (const auto record = entry->Record(type))
            records.append(record);
    return records;
}
