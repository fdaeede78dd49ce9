#include "storage/database/DamagedFile.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/sqlite/Transaction.h"

#include <QFile>

#include <sqlite3.h>

using Entries = QList<std::shared_ptr<DB_NewData>>;

static constexpr int mostEntries = 20'000;

// Reads each row separately, so that a damaged page only loses its own rows.
static Entries entriesIn(const QString &path)
{
    SQLiteConnection file(path);
    file.Execute("select 1 from \"DB_NewData\" limit 0"); // fails if the table can't be found
    int last = mostEntries;
    try {
        last = file.ExecuteScalar<int>("select max(rowid) from \"DB_NewData\"");
    } catch (const SQLiteException &) {
    }
    Entries entries;
    for (int row = 1; row <= last; ++row) {
        try {
            entries.append(file.Query<DB_NewData>({"select * from \"DB_NewData\" where rowid = ?", {row}}));
        } catch (const SQLiteException &) {
        }
    }
    return entries;
}

// The first page contains the positions of the tables. The outbox always starts on the second page (see
// Database::CheckDB()), so the first page of an empty database can replace a damaged one.
static void renewFirstPage(const QString &path)
{
    constexpr int page = 4096, sizes = 28, sizesLength = 12; // the number of pages and the list of free pages
    const QString model = path + "-model";
    SQLiteConnection(model).CreateTable(recordType<DB_NewData>());
    QFile file(path), other(model);
    if (other.open(QFile::ReadOnly) && file.open(QFile::ReadWrite))
        file.write(other.read(page).replace(sizes, sizesLength, QByteArray(sizesLength, 0)));
    other.remove();
}

bool DamagedFile::isCauseOf(const SQLiteException &error)
{
    const int result = error.Result & 0xff;
    return result == SQLITE_CORRUPT || result == SQLITE_NOTADB;
}

bool DamagedFile::isDamaged(const QString &path)
{
    try {
        return SQLiteConnection(path).ExecuteScalar<QString>("pragma quick_check(1)") != "ok";
    } catch (const SQLiteException &error) {
        return isCauseOf(error);
    }
}

static Entries setAside(const QString &path)
{
    const QString aside = path + "-damaged";
    for (const char *part : {"", "-wal", "-shm"}) {
        QFile::remove(aside + part);
        QFile::rename(path + part, aside + part);
    }
    try {
        try {
            return entriesIn(aside);
        } catch (const SQLiteException &) {
            renewFirstPage(aside);
            return entriesIn(aside);
        }
    } catch (const std::exception &error) {
        Debug2::LogWarning(aside + ": " + error.what());
        return {};
    }
}

void DamagedFile::replace(Database &database)
{
    Debug2::LogWarning(database.DBPath + " is damaged");
    const Entries entries = setAside(database.DBPath);
    if (QFile::exists(database.DBPath))
        throw std::runtime_error("It can't be moved");
    Transaction together(database.connection());
    for (const auto &entry : entries) {
        // In files of earlier versions, the UUID came before the columns that were added later.
        if (entry->Account == entry->UUID2)
            entry->Account = std::exchange(entry->Subject, {});
        entry->UUID = entry->UUID2;
        for (const RecordType *type : database.Tables) {
            const auto record = type->name == entry->_Type ? entry->Record(*type) : nullptr;
            if (!record)
                continue;
            entry->Key = DB_NewData::keyOf(*type, record.get());
            database.connection().InsertOrReplace(recordType<DB_NewData>(), entry.get());
        }
    }
    together.commit();
    DatabaseTrouble::told.raise(Translator::Translate("[[資料庫已損壞，已重新建立]]"));
}
