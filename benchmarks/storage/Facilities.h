/*
 * Fills a table of 100,000 facilities through SQLiteConnection, and reads tables back with SQLite
 * alone as a measure to compare with. fill() sets up one record with withEveryField(), then lets
 * describe() overwrite its varying fields before each insert. All values follow from the row
 * number, so each run writes the same data.
 */
#pragma once

#include "storage/database/Database.h"
#include "storage/records/DB_Facility.h"

#include <QTemporaryDir>

#include <sqlite3.h>

constexpr int facilityCount = 100'000;

// Sets all fields, so that a row has about 2.8 kB like in a real building. Name, floor, remark, months and
// keys are different in each row.
inline void describe(DB_Facility &facility, int seq)
{
    facility.seq = seq;
    facility.name = "泵浦 " + QString::number(seq * 7919LL % facilityCount);
    facility.floor = QString::number(seq % 40) + u'F';
    // The last product is 10,472,900,000, too large for a 32-bit int, hence the LL. As 104,729
    // shares no factor with 100,000, no remainder comes twice within the rows.
    facility.remark = QString::number(seq * 104'729LL % facilityCount);
    facility.inv_month = seq % 12 + 1;
    // Changes after each dozen rows: 0 up to row 11, 1 for rows 12 to 23, then 0 again. Each month
    // thus occurs with both flags.
    facility.inv_flag = seq / 12 % 2;
    facility.UUID = "6c84fb90-12c4-11e1-840d-" + QString::number(seq * 1'000'003LL % 999'999'999'989LL);
}

template<class Record> Record withEveryField()
{
    Record record;
    // A field that is neither text nor date and whose type has no setInteger keeps its default.
    for (const FieldInfo &field : recordType<Record>().fields) {
        if (field.type->kind == ValueType::Text)
            field.template value<QString>(&record) = "臺北市信義區的設備 " + field.name;
        else if (field.type->kind == ValueType::Date)
            field.template value<DateTime>(&record) = DateTime(2021, 3, 4, 5, 6, 7);
        else if (field.type->setInteger)
            field.type->setInteger(field.at(&record), 123);
    }
    return record;
}

// 754 rows per transaction, like a download.
inline void fill(SQLiteConnection &connection)
{
    const RecordType &type = recordType<DB_Facility>();
    connection.CreateTable(type);
    DB_Facility facility = withEveryField<DB_Facility>();
    for (int seq = 1; seq <= facilityCount; ++seq) {
        if (!connection.inTransaction())
            connection.BeginTransaction();
        describe(facility, seq);
        connection.InsertOrReplace(type, &facility);
        // 132 full transactions end at row 99,528. The second condition commits the remaining 472
        // rows.
        if (seq % 754 == 0 || seq == facilityCount)
            connection.Commit();
    }
}

// Runs the statement with SQLite alone and reads all columns.
inline void readPlainly(sqlite3 *database, const char *sql)
{
    sqlite3_stmt *statement;
    if (sqlite3_prepare_v2(database, sql, -1, &statement, nullptr) != SQLITE_OK)
        qFatal("%s", sqlite3_errmsg(database));
    size_t read = 0;
    while (sqlite3_step(statement) == SQLITE_ROW) {
        for (int column = 0; column < sqlite3_column_count(statement); ++column) {
            if (sqlite3_column_type(statement, column) == SQLITE_INTEGER)
                read += size_t(sqlite3_column_int(statement, column));
            else if (sqlite3_column_text(statement, column))
                read += size_t(sqlite3_column_bytes(statement, column));
        }
    }
    sqlite3_finalize(statement);
    if (read == 0)
        qFatal("nothing found");
}
