/*
 * Stores small sets of records, runs the db_inter queries for one facility on them, and checks
 * which rows come back, in which order and with which result. The helper functions build records
 * that belong together: schedules, links and maintenance records refer to each other by seq,
 * patrol logs to their link by its id. Each test creates a Community, fills it through
 * Community::store and then queries. Edits by the user go through db_inter::Save instead, so that
 * a test can set them against a downloaded row.
 */
#include "Community.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"

#include <QtTest>

using Timespan = DateTime2::Timespan;

namespace {

const auto pump = std::make_shared<DB_Facility>();
const DateTime2 may(DateTime(2021, 5, 5));

// The tests give period1 as four fields between commas, of which a V marks one: ",V,," marks the
// second.
DB_Maintenance_Schedule schedule(int seq, const QString &period1)
{
    DB_Maintenance_Schedule schedule;
    schedule.seq = seq;
    schedule.comid = 12;
    schedule.UUID = "s" + QString::number(seq);
    schedule.period1 = period1;
    return schedule;
}

DB_Facility_Maintenance_Link link(int seq, int schedule, const QString &is_del = "0")
{
    DB_Facility_Maintenance_Link link;
    link.seq = seq;
    link.maintain_seq = schedule;
    link.equip_seq = pump->seq;
    link.is_del = is_del;
    return link;
}

// Seq 0 makes a new record, whose UUID and is_del stay null. The value 1 in maintain ties the
// record to schedule 1. chkstat isn't set, so the record doesn't count as good until a test sets
// it to "1".
DB_Maintenance_Record done(int seq, const DateTime &date)
{
    DB_Maintenance_Record record;
    record.seq = seq;
    record.UUID = seq ? "r" + QString::number(seq) : QString();
    record.equip_seq = pump->seq;
    record.maintain = 1;
    record.c_date = date;
    record.is_del = seq ? "0" : QString();
    return record;
}

DB_Patrol_Check_Log walked(const QString &id, const DateTime &date, int status)
{
    DB_Patrol_Check_Log log;
    log.id = log.UUID = id;
    log.patrol_check_equip_record_id = "l1";
    log.date = date;
    log.status = status;
    return log;
}

template<class Record> QList<int> keys(const QList<std::shared_ptr<Record>> &records, int Record::*key)
{
    QList<int> keys;
    for (const auto &record : records)
        keys.append((*record).*key);
    return keys;
}

QList<int> schedules(const DateTime2 &period)
{
    QList<int> schedules;
    for (const auto &pair : db_inter::Get_Facility_Pair_Maintenance(pump, period))
        schedules.append(pair->Maintenance_Schedule->seq);
    return schedules;
}

} // namespace

class tst_FacilityQueries : public QObject {
    Q_OBJECT

private slots:
    // Qt Test calls this before the first test. link() and done() copy pump->seq, so it has to be
    // set by then.
    void initTestCase() { pump->seq = 7; }

    void schedulesOfAPeriod()
    {
        Community community;
        DB_Maintenance_Month months;
        months.pseq = 1;
        months.mseq = 1;
        months.comid = 99;
        months.m3 = months.m5 = 1;
        // The second row has the same mseq but another pseq, and schedule 1 must still be returned
        // once. Nor may the comid 99 of the months replace the comid 12 of the schedule.
        DB_Maintenance_Month again = months;
        again.pseq = 2;
        Community::store<DB_Maintenance_Month>({months, again});
        Community::store<DB_Maintenance_Schedule>(
            {schedule(1, ",V,,"), schedule(2, "V,,,"), schedule(3, ",,,V")});
        // The links name the schedules 2, 1, 1, but the result is ordered by schedule: 1, 2. Link
        // 3 repeats link 2, link 4 is deleted, and link 5 names a schedule that doesn't exist, so
        // these three add nothing.
        Community::store<DB_Facility_Maintenance_Link>(
            {link(1, 2), link(2, 1), link(3, 1), link(4, 3, "1"), link(5, 99)});

        // Without a period, schedule 2 is found too, though it has no months. In May, schedule 1
        // is due through m5, and in April nothing is due.
        QCOMPARE(schedules(DateTime2()), QList<int>({1, 2}));
        QCOMPARE(schedules(may), QList<int>({1}));
        QCOMPARE(schedules(DateTime2(DateTime(2021, 4, 5))), QList<int>());
        QCOMPARE(schedules(DateTime2(DateTime(2021, 12, 5), Timespan::season)), QList<int>({1}));
        const auto pair = db_inter::Get_Facility_Pair_Maintenance(pump, may).value(0);
        QCOMPARE(pair->Maintenance_Schedule->comid, 12);
        QCOMPARE(pair->Maintenance_Schedule->UUID, "s1");

        // The list has 13 entries so that the month number serves as index. With m3 and m5 set,
        // the first true entry is 3. A schedule without months gets 13 times false.
        QCOMPARE(db_inter::Get_Maintenance_Month(schedule(1, {})).indexOf(true), 3);
        QCOMPARE(db_inter::Get_Maintenance_Month(schedule(2, {})), QList<bool>(13));
        // A single month selects itself. The season given by February selects the due month 3, and
        // the one given by August, without a due month, falls back to 8.
        QCOMPARE(pair->Select_Maintenance_Month(), 5);
        pair->_yyyyMM = DateTime2(DateTime(2021, 2, 5), Timespan::season);
        QCOMPARE(pair->Select_Maintenance_Month(), 3);
        pair->_yyyyMM = DateTime2(DateTime(2021, 8, 5), Timespan::season);
        QCOMPARE(pair->Select_Maintenance_Month(), 8);
        QCOMPARE(db_inter::Get_Maintenance_Span(schedule(1, ",V,,")), 3);
        QCOMPARE(db_inter::Get_Maintenance_Span(schedule(1, "")), 0);
    }

    void maintenanceOfAFacility()
    {
        Community community;
        DB_Maintenance_Record deleted = done(3, DateTime(2021, 5, 9));
        deleted.is_del = "1";
        Community::store<DB_Maintenance_Record>(
            {done(1, DateTime(2021, 5, 8)), done(2, DateTime(2021, 3, 1)), deleted});
        Facility_Pair_Maintenance pair{
            pump, may, std::make_shared<DB_Maintenance_Schedule>(schedule(1, {})), {}};
        // Refills the list inside the pair and returns a copy of it, so the later checks of the
        // pair see the same records.
        const auto read = [&pair] {
            return pair.Maintenance_Records =
                       db_inter::Get_Maintenance_Record(*pump, *pair.Maintenance_Schedule);
        };
        // Records come oldest first: seq 2 is from March, seq 1 from May. Seq 3 is deleted and
        // left out.
        QCOMPARE(keys(read(), &DB_Maintenance_Record::seq), QList<int>({2, 1}));

        // An edit replaces the row in lists, even if a download has given the row a new UUID.
        DB_Maintenance_Record edited = done(1, DateTime(2021, 5, 8));
        edited.chkstat = "1";
        db_inter::Save(edited);
        QCOMPARE(read().size(), 2);
        DB_Maintenance_Record downloaded = done(1, DateTime(2021, 5, 8));
        downloaded.UUID = "another";
        Community::store<DB_Maintenance_Record>({downloaded});
        QCOMPARE(keys(read(), &DB_Maintenance_Record::seq), QList<int>({2, 1}));
        // The downloaded row doesn't set chkstat, so the good result shows that the edit with
        // chkstat "1" still takes precedence.
        QVERIFY(pair.isGood_ThisMonth() && pair.isGood());

        // The newest record counts, regardless of the order of the list.
        DB_Maintenance_Record made = done(0, DateTime(2021, 5, 20));
        db_inter::Save(made);
        QCOMPARE(read().size(), 3);
        std::ranges::reverse(pair.Maintenance_Records);
        QCOMPARE(pair.Maintenance_Record_ThisMonth()->UUID, made.UUID);
        QCOMPARE(pair.Get_Editable_Maintenance_Record()->UUID, made.UUID);
        QVERIFY(!pair.isGood_ThisMonth());
        pair._yyyyMM = DateTime2(DateTime(2021, 4, 5));
        QVERIFY(!pair.HaveRecord_ThisMonth() && pair.HaveRecord());

        // A problem that a colleague has found stays visible after a later result 正常 (normal), until the
        // problem is repaired or its record is deleted.
        const DB_Maintenance_Record fine = [] {
            DB_Maintenance_Record fine = done(4, DateTime(2021, 5, 21));
            fine.chkstat = "1";
            return fine;
        }();
        // The first element names the tuple type for the others. A finding is open with
        // repair_state 0 or 1, and no longer with 2 or once is_del is "1". An empty is_del counts
        // as not deleted.
        for (const auto &[state, is_del, isOpen] :
             {std::tuple(0, "", true), {1, "0", true}, {2, "0", false}, {0, "1", false}}) {
            DB_Maintenance_Record finding = done(5, DateTime(2021, 5, 20));
            finding.repair_state = state;
            finding.is_del = is_del;
            const Facility_Pair_Maintenance twice{pump,
                                                  may,
                                                  pair.Maintenance_Schedule,
                                                  {std::make_shared<DB_Maintenance_Record>(finding),
                                                   std::make_shared<DB_Maintenance_Record>(fine)}};
            // The newest record is seq 4 of 21 May in all four cases. The result switches to the
            // finding of 20 May while that is open.
            QCOMPARE(twice.Maintenance_Record_ThisMonth()->seq, 4);
            QCOMPARE(twice.Result_ThisMonth()->seq, isOpen ? 5 : 4);
            QCOMPARE(twice.isGood_ThisMonth(), !isOpen);
        }

        // A new record gets a date in the month in which the maintenance was due.
        QCOMPARE(pair.Get_Editable_Maintenance_Record()->c_date, DateTime(2021, 4, 1));
        // This month far ahead gets its last day, the 28th, as 9998 isn't a leap year. The past
        // April above got its first day.
        pair._yyyyMM = DateTime2(DateTime(9998, 2, 5));
        QCOMPARE(pair.Get_Editable_Maintenance_Record()->c_date, DateTime(9998, 2, 28));
        pair._yyyyMM = DateTime2(DateTime::now());
        QVERIFY(DateTime::now().ticks() - pair.Get_Editable_Maintenance_Record()->c_date.ticks() <
                DateTime::ticksPerDay);
    }

    void aPatrolBelongsToItsDay()
    {
        Community community;
        DB_Patrol_Check plan;
        plan.id = "p";
        Community::store<DB_Patrol_Check>({plan});
        // The plan "gone" isn't stored, so the link l2 must not produce a pair, although it names
        // the same facility.
        DB_Patrol_Check_Equip_Link planned, lost;
        planned.id = "l1";
        planned.equip_id = lost.equip_id = pump->seq;
        planned.patrol_check_main_record_id = "p";
        lost.id = "l2";
        lost.patrol_check_main_record_id = "gone";
        Community::store<DB_Patrol_Check_Equip_Link>({planned, lost});
        const DateTime today(2021, 5, 3);
        DB_Patrol_Check_Log deleted = walked("d", today, 1);
        deleted.deleted_at = today;
        Community::store<DB_Patrol_Check_Log>({walked("a", today, 0), walked("b", today.addDays(1), 0),
                                               walked("c", today.addDays(-1), 0), deleted});

        // The form saves the date with a time of day.
        DB_Patrol_Check_Log result = walked("a", DateTime(2021, 5, 3, 23, 59, 59), 1);
        db_inter::Save(result);
        Community::close();
        SettingFile::Setting<UserSetting>().COMID = 12;
        for (const int day : {-1, 0, 1}) {
            // The query asks for one minute past midnight, while log a was saved with 23:59:59.
            // They meet on 3 May because the time of day is ignored.
            const auto pairs = db_inter::Get_Facility_Pair_Patrol(pump, today.addDays(day).addSeconds(60));
            QCOMPARE(pairs.size(), 1);
            QCOMPARE(pairs[0]->Patrol_Link->id, "l1");
            QCOMPARE(pairs[0]->Patrol_Records.size(), 1);
            QCOMPARE(pairs[0]->Good(), day == 0 ? 1 : 0);
            QCOMPARE(pairs[0]->Uncomplete(), day == 0 ? 0 : 1);
            // A day whose log has status 1 offers no record to edit, hence null. Days with status
            // 0 do.
            QCOMPARE(pairs[0]->Get_Editable_Patrol_Record() == nullptr, day == 0);
        }
        QCOMPARE(db_inter::Get_Patrol_Record(planned, {}).size(), 3);
        QCOMPARE(db_inter::Get_Alltime_Patrol_Check_Logs(*pump).size(), 3);
    }

    void countsOfTheLatestStocktaking()
    {
        Community community;
        // Without a stocktaking, the list is empty but not null. Null means that the latest
        // stocktaking has ended, as the end of this test shows.
        QVERIFY(db_inter::Get_Inventory_Check_Record(*pump)->isEmpty());
        DB_Inventory_Check older, latest;
        older.stock_code = 1;
        latest.stock_code = 2;
        // Equal c_date and e_date mean that the stocktaking is still running. One second between
        // them, as set below, ends it.
        latest.c_date = latest.e_date = DateTime(2021, 5, 3);
        Community::store<DB_Inventory_Check>({latest, older});
        DB_Inventory_Check_Record first, recount, before;
        for (DB_Inventory_Check_Record *count : {&first, &recount, &before})
            count->equip_seq = pump->seq;
        first.seq = 2;
        recount.seq = 3;
        before.seq = 1;
        first.stock_code = recount.stock_code = 2;
        before.stock_code = 1;
        before.equip_check = "1";
        first.equip_check = "0";
        Community::store<DB_Inventory_Check_Record>({first, recount, before});
        const auto counts = db_inter::Get_Inventory_Check_Record(*pump);
        QCOMPARE(keys(*counts, &DB_Inventory_Check_Record::seq), QList<int>({3, 2}));
        // The one record returned belongs to the older stocktaking and is also the one with
        // equip_check "1".
        QCOMPARE(keys(db_inter::Get_Alltime_Inventory_Check_Records(*pump), &DB_Inventory_Check_Record::seq),
                 QList<int>({1}));
        latest.e_date = DateTime(2021, 5, 3, 0, 0, 1);
        Community::store<DB_Inventory_Check>({latest});
        QVERIFY(!db_inter::Get_Inventory_Check_Record(*pump));
    }

    void consumablesAreCountedUntilTheirBatchEnds()
    {
        Community community;
        DB_Consumable lamp;
        lamp.id = 4;
        QVERIFY(db_inter::Get_Inventory_Check_Record(lamp)->isEmpty());
        DB_Consumable_Inventory_Batch batch;
        batch.id = 1;
        batch.check_no = "B1";
        DB_Consumable_Inventory_Record count;
        count.id = 1;
        count.prod_id = 4;
        count.check_no = "B1";
        Community::store<DB_Consumable_Inventory_Record>({count});
        // The statuses are "in progress", an unknown text, "ended" and "2". A null list is
        // compared as -1 to tell it from an empty one.
        for (const char *status : {"盤點中", "unknown", "盤點結束", "2"}) {
            batch.status = status;
            Community::store<DB_Consumable_Inventory_Batch>({batch});
            const auto counts = db_inter::Get_Inventory_Check_Record(lamp);
            QCOMPARE(counts ? counts->size() : -1, batch.hasEnded() ? -1 : 1);
        }
        // The loop takes its expectation from hasEnded() itself. This check makes sure that the
        // last status, "2", counted as ended, so the null case did occur.
        QVERIFY(batch.hasEnded());
        QCOMPARE(db_inter::Get_Alltime_Inventory_Check_Records(lamp).size(), 1);
    }
};

QTEST_MAIN(tst_FacilityQueries)
#include "tst_FacilityQueries.moc"
