// 確認 for 200 ticked items until all are saved in the outbox, against a plain loop that writes the same JSON
// to the same table in one transaction.
#include "Compare.h"
#include "SignedIn.h"
#include "storage/Building.h"

#include "maintenance/schedules/RecordForm.h"
#include "platform/data/JsonWriter.h"
#include "shell/forms/Confirm.h"
#include "storage/database/DB_NewData.h"
#include "storage/queries/Facility_Pair_Maintenance.h"

#include <sqlite3.h>

// Builds 200 pairs without earlier records. The schedules rotate through three numbers: the
// facilities 1, 2 and 3 get the schedules 2, 3 and 1.
static RecordForm::Items ticked()
{
    RecordForm::Items items;
    for (int seq = 1; seq <= 200; ++seq) {
        const auto facility = std::make_shared<DB_Facility>();
        facility->seq = seq;
        facility->comid = 12;
        const auto schedule = std::make_shared<DB_Maintenance_Schedule>();
        schedule->seq = seq % 3 + 1;
        items.append(std::make_shared<Facility_Pair_Maintenance>(
            facility, DateTime2(DateTime::now()), schedule, db_inter::List<DB_Maintenance_Record>()));
    }
    return items;
}

// Writes all records in one transaction with a statement that is prepared once. Turning the
// records into JSON happens inside the loop, so its cost is part of the plain time too.
static void savePlainly(sqlite3 *database, const QList<std::shared_ptr<DB_Maintenance_Record>> &records)
{
    sqlite3_exec(database, "begin", nullptr, nullptr, nullptr);
    sqlite3_stmt *insert;
    sqlite3_prepare_v2(database, "insert into DB_NewData (_Type, UUID2, Content) values (?, ?, ?)", -1,
                       &insert, nullptr);
    for (const auto &record : records) {
        // SQLITE_STATIC makes SQLite use these bytes without copying them, so both arrays must
        // live until the step is done. The next round binds new ones before it steps again.
        const QByteArray key = record->UUID.toUtf8(),
                         content = JsonWriter::write(*record, JsonWriter::KeepNulls);
        sqlite3_bind_text(insert, 1, "DB_Maintenance_Record", -1, SQLITE_STATIC);
        sqlite3_bind_text(insert, 2, key.constData(), int(key.size()), SQLITE_STATIC);
        sqlite3_bind_text(insert, 3, content.constData(), int(content.size()), SQLITE_STATIC);
        sqlite3_step(insert);
        sqlite3_reset(insert);
    }
    // The statement must be finalized before the connection is closed at the end of main, or
    // sqlite3_close would refuse with SQLITE_BUSY.
    sqlite3_finalize(insert);
    sqlite3_exec(database, "commit", nullptr, nullptr, nullptr);
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const SignedIn device("dorel", {"equip"});
    Building(100).addMaintenance();
    const auto database = DB_TableBase_rsc::I();
    const auto write = [](DB_Maintenance_Record &record) {
        record.chkstat = "0";
        record.cause = "漏洩";
        record.remark = "油封已更換，觀察一週。";
        record.SetPics({{"養護後", "/data/caretaker/C12/temp/Repair/new_post/6c84fb90-12c4-11e1-840d.jpg"}});
    };

    sqlite3 *plainly;
    // A second connection to the same file, used for the plain loop and for emptying the table
    // between the measurements.
    sqlite3_open(database->DBPath.toUtf8().constData(), &plainly);
    const RecordForm::Items items = ticked();
    const auto clear = [plainly] {
        sqlite3_exec(plainly, "delete from DB_NewData", nullptr, nullptr, nullptr);
    };
    double plain = 1, ours = 1;
    for (int round = 0; round < 200; ++round) {
        const auto save = [&] { RecordForm::Save(items, DateTime::now(), write); };
        ours = std::min(ours, timed([&] { Confirm::Save(*database, save); }, 1));
        // The records read back have two uses: their number shows that the form saved all 200, and
        // the plain loop then writes the same ones, so both sides store equal content.
        const auto saved = database->GetNewDataItems<DB_Maintenance_Record>();
        if (saved.size() != items.size())
            qFatal("records are missing");
        // The table must be empty before each of the two measurements. Rows left over would also
        // make the count in the next round differ from 200.
        clear();
        plain = std::min(plain, timed([&] { savePlainly(plainly, saved); }, 1));
        clear();
    }
    sqlite3_close(plainly);
    return report("confirm", ours, plain, 2.5);
}
