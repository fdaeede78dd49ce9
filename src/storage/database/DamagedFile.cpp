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
    file.Query<DB_NewData>("select * from \"DB_NewData\" limit 0"); // fails if the table can't be found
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
// Database::CheckDB()), so the first page of a new database can replace a damaged one while the outbox is
// read.
static QByteArray firstPage(const QString &path)
{
    constexpr int page = 4096, sizes = 28, sizesLength = 12; // the number of pages and the list of free pages
    QFile file(path);
    file.open(QFile::ReadOnly);
    return file.read(page).replace(sizes, sizesLength, QByteArray(sizesLength, 0));
}

// Returns the earlier page.
static QByteArray replaceFirstPage(const QString &path, const QByteArray &page)
{
    QFile file(path);
    if (!file.open(QFile::ReadWrite))
        return page;
    const QByteArray earlier = file.read(page.size());
    file.seek(0);
    file.write(page);
    return earlier;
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

static Entries readableEntries(const QString &path, const QString &model)
{
    try {
        try {
            return entriesIn(path);
        } catch (const SQLiteException &) {
            const QByteArray damaged = replaceFirstPage(path, firstPage(model));
            const auto restore = qScopeGuard([&] { replaceFirstPage(path, damaged); });
            return entriesIn(path);
        }
    } catch (const std::exception &error) {
        Debug2::LogWarning(path + ": " + error.what());
        return {};
    }
}

static void move(const QString &from, const QString &to)
{
    SQLiteConnection::remove(to);
    for (const char *part : SQLiteConnection::Parts)
        QFile::rename(from + part, to + part);
}

static void createOutbox(const QString &path)
{
    {
        SQLiteConnection file(path);
        Transaction together(file);
        file.CreateTable(recordType<DB_NewData>());
        together.commit();
    }
    if (QFile::exists(path + "-wal")) // closing the database hasn't copied the table to its file
        throw SQLiteException(SQLITE_FULL, "The disk is full");
}

static void write(const Entries &entries, const Database::Schemes &tables, const QString &path)
{
    SQLiteConnection file(path);
    Transaction together(file);
    for (const auto &entry : entries) {
        // In files of earlier versions, the UUID came before the columns that were added later.
        if (entry->Account == entry->UUID2)
            entry->Account = std::exchange(entry->Subject, {});
        entry->UUID = entry->UUID2;
        for (const RecordType *type : tables) {
            const auto record = type->name == entry->_Type ? entry->Record(*type) : nullptr;
            if (!record)
                continue;
            entry->Key = DB_NewData::keyOf(*record);
            file.InsertOrReplace(*entry);
        }
    }
    together.commit();
}

bool DamagedFile::replace(const Database &database)
{
    const QString path = database.DBPath, next = path + "-next";
    Debug2::LogWarning(path + " is damaged");
    SQLiteConnection::remove(next); // of an interrupted attempt
    try {
        createOutbox(next);
        write(readableEntries(path, next), database.Tables, next);
    } catch (const SQLiteException &error) {
        SQLiteConnection::remove(next);
        if (!error.lacksRoom())
            throw;
        return false;
    }
    move(path, path + "-damaged");
    if (QFile::exists(path))
        throw std::runtime_error("It can't be moved");
    move(next, path);
    DatabaseTrouble::occurred.raise(Translator::Translate("[[資料庫已損壞，已重新建立]]"));
    return true;
}
