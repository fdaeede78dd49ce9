/*
 * Opens a module's database file on demand and brings its tables up to date before the first query
 * sees them. Queries go through connection(), which calls open(), and this hands CheckDB() to the
 * new connection. A damaged file is replaced on the way; if the disk has no room for that, an
 * empty read-only database in memory takes its place. Closing drops the connection, so the next
 * query opens the file again, except after Close_DB().
 */
#include "storage/database/Database.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/data/WholeFile.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/DB_SentEdit.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/database/DB_WatchedPhoto.h"
#include "storage/database/DamagedFile.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

#include <QFileInfo>

Database::Database(const QString &path, const Schemes &schemes, Workplace workplace)
    : DBPath(path), Tables(schemes), workplace(std::move(workplace))
{
    m_quit = TaskHost::Instance()->_Quit.subscribe([this] { closeFile(); });
}

Database::~Database() = default;

SQLiteConnection &Database::connection()
{
    if (m_isClosed)
        throw std::runtime_error("The database was closed");
    if (m_connection && !m_connection->isDue())
        return *m_connection;
    // A connection that still exists here is due to be replaced. It counts as read-only, so that
    // the user isn't told about the lack of space again after each new attempt.
    const bool wasReadOnly = m_connection != nullptr;
    Debug2::Log("DB Path: " + DBPath);
    WholeFile::createFolder(QFileInfo(DBPath).path()); // the disk may have been full before
    try {
        open(DBPath);
    } catch (const SQLiteException &error) {
        if (!DamagedFile::isCauseOf(error))
            throw;
        // open() has already dropped its connection when it throws, so the file is closed, as
        // replace() requires.
        if (DamagedFile::replace(*this)) {
            open(DBPath);
        } else {
            // CheckDB() runs while this database can still be written, so its tables exist and
            // queries find them empty. It becomes read-only afterwards, because records saved in
            // memory would be lost.
            open(":memory:");
            m_connection->setReadOnly();
        }
    }
    if (!m_connection->isReadOnly())
        migrate();
    if (m_connection->isReadOnly() && !wasReadOnly)
        DatabaseTrouble::occurred.raise(
            Translator::Translate("[[裝置儲存空間不足，目前只能查看資料，無法儲存]]"));
    return *m_connection;
}

void Database::open(const QString &path)
{
    m_connection.reset();
    try {
        m_connection = std::make_unique<SQLiteConnection>(path);
        m_connection->shrink(); // earlier versions stored photos in the database
        m_connection->prepareTables([this] { CheckDB(); });
    } catch (...) {
        // A connection whose tables aren't ready must not stay, or the next call of connection()
        // could return it.
        m_connection.reset();
        throw;
    }
}

void Database::CheckDB()
{
    // The outbox is created first, so that it starts on the second page of the file: see DamagedFile.
    Schemes tables{&recordType<DB_NewData>(),  &recordType<DB_Accepted>(),    &recordType<DB_SentPhoto>(),
                   &recordType<DB_SyncMark>(), &recordType<DB_Edit>(),        &recordType<DB_Notice>(),
                   &recordType<DB_SentEdit>(), &recordType<DB_WatchedPhoto>()};
    tables.insert(tables.end(), Tables.begin(), Tables.end());
    if (m_connection->isReadOnly()) {
        for (const RecordType *type : tables)
            m_connection->CreateTable(*type);
        return;
    }
    // A transaction per table would take seconds for a new database.
    Transaction together(*m_connection);
    QStringList extended;
    for (const RecordType *type : tables) {
        try {
            if (m_connection->CreateTable(*type))
                extended.append(type->name);
        } catch (const std::exception &error) {
            const auto *refused = dynamic_cast<const SQLiteException *>(&error);
            // A full disk or a damaged file concerns the whole database, so the exception leaves
            // the transaction uncommitted and ends the opening. Other errors only affect this
            // table, and the remaining ones are still prepared.
            if (refused && (refused->lacksRoom() || DamagedFile::isCauseOf(*refused)))
                throw;
            qWarning().noquote() << "Class:" + type->name << error.what();
        }
    }
    // The rows of these tables lack the values of the new columns, and must be downloaded again. The next
    // synchronisation does so before it sends edits.
    for (const QString &table : std::as_const(extended))
        m_connection->Execute({R"(update "DB_SyncMark" set "sync_time" = ?, "count" = 0 where "Table" = ?)",
                               {DateTime(), table}});
    // Earlier versions didn't store the keys of entries.
    for (const RecordType *type : Tables) {
        // If the key is called ID in JSON, the path is $.ID, and the content {"ID":7} gives the
        // key 7. Content without it gets an empty text instead of null, so that the entry isn't
        // selected again next time.
        if (const FieldInfo *key = TableMapping::of(*type).PK)
            m_connection->Execute(
                {R"(update "DB_NewData" set "Key" = ifnull(json_extract("Content", ?), '') )"
                 R"(where "_Type" = ? and "Key" is null and json_valid("Content"))",
                 {QString::fromStdString("$." + key->jsonName), type->name}});
    }
    // Earlier versions kept sent edits in this table.
    m_connection->Execute({"delete from \"DB_Accepted\" where \"UUID2\" like 'edit:%'"});
    together.commit();
}

void Database::closeFile()
{
    m_connection.reset();
    // The file may be a different one when it is opened again, so an earlier check no longer
    // counts.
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
    // Unless Close_DB() was called, the object stays usable, and the next query creates a new
    // file.
    closeFile();
    SQLiteConnection::remove(DBPath);
}

void Database::TruncateTable(const RecordType &type)
{
    Debug2::LogWarning("Scheme " + type.name + " unable sync,fetch all.");
    // The new table and the removal of its mark belong together: an empty table that kept its mark
    // would only receive later changes, and its older rows would stay missing.
    Transaction together(connection());
    Execute("drop table if exists " + TableMapping::of(type).TableName);
    connection().CreateTable(type);
    Execute({R"(delete from "DB_SyncMark" where "Table" = ?)", {type.name}});
    together.commit();
}
