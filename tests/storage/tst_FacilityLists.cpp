/*
 * Checks the pages that group facilities by name, maintenance, patrol and stocktaking, and whether
 * work appears as pending or completed. Helper functions build minimal rows, a Community holds the
 * database they are stored in, and lines() turns a page into short strings to compare. For
 * maintenance, linksInExactlyOneList() works out the expected links straight from the tables and
 * compares them with both lists, for random rows and for rows downloaded from the practice server.
 * The program also runs a second way: with --walk it saves one patrol result and kills itself, and
 * the test that started it then reads the database.
 */
#include "Community.h"
#include "TestDevice.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Facility_Pair_Patrol.h"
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

#include <QGuiApplication>
#include <QProcess>
#include <QRandomGenerator>
#include <QtTest>

#include <csignal>

using Timespan = DateTime2::Timespan;

namespace {

// A fixed midnight: adding up to 86,399 seconds stays on the same day.
const DateTime today(2021, 5, 3);
const DateTime2 may(today);

// Gives a facility that the lists accept: is_del is "0", t_date stays unset and inv_flag is 1.
// Name, _class and sysname make up the key of its group, as in "pump|1|11".
DB_Facility facility(int seq, const QString &name, const QString &sysname = "11")
{
    DB_Facility facility;
    facility.seq = seq;
    facility.UUID = "f" + QString::number(seq);
    facility.name = name;
    facility._class = "1";
    facility.sysname = sysname;
    facility.is_del = "0";
    facility.inv_flag = 1;
    facility.inv_month = 5;
    return facility;
}

// period1 has four places, one of them marked with V; linksInExactlyOneList() compares the string
// as a whole with that of the period. m_name is what the vendor condition filters on.
DB_Maintenance_Schedule schedule(int seq, const QString &period1 = "V,,,", const QString &m_name = {})
{
    DB_Maintenance_Schedule schedule;
    schedule.seq = seq;
    schedule.period1 = period1;
    schedule.m_name = m_name;
    return schedule;
}

DB_Maintenance_Month dueInMay(int seq)
{
    DB_Maintenance_Month months;
    months.pseq = months.mseq = seq;
    months.m5 = 1;
    return months;
}

// Assigns a facility to a schedule. Despite the name nothing is done yet: a DB_Maintenance_Record
// tells that.
DB_Facility_Maintenance_Link maintained(int seq, int schedule, int facility)
{
    DB_Facility_Maintenance_Link link;
    link.seq = seq;
    link.maintain_seq = schedule;
    link.equip_seq = facility;
    link.is_del = "0";
    return link;
}

DB_Patrol_Check plan(const QString &id, const QString &name)
{
    DB_Patrol_Check plan;
    plan.id = id;
    plan.item_name = name;
    return plan;
}

DB_Patrol_Check_Equip_Link planned(const QString &id, const QString &plan, int facility)
{
    DB_Patrol_Check_Equip_Link link;
    link.id = id;
    link.patrol_check_main_record_id = plan;
    link.equip_id = facility;
    return link;
}

// id, UUID and the link's key are the same text, so storing the round of a link again replaces the
// first one. In these tests status 0 is open, while 1 and -1 count as completed.
DB_Patrol_Check_Log round(const QString &link, int status = 0)
{
    DB_Patrol_Check_Log log;
    log.id = log.UUID = link;
    log.patrol_check_equip_record_id = link;
    log.date = today;
    log.status = status;
    return log;
}

DB_Inventory_Check_Record count(int seq, int facility, const QString &e_user)
{
    DB_Inventory_Check_Record count;
    count.seq = seq;
    count.stock_code = 2;
    count.equip_seq = facility;
    count.e_user = e_user;
    return count;
}

// The groups of a page with the keys of their facilities: "pump|1|11: 1 6". "none" if there is no list.
QStringList lines(const DB_Facility_Aggregate &page)
{
    // "none" differs from an empty list: a page past the end has an aggregate without groups and
    // gives an empty list.
    if (!page.Aggregate)
        return {"none"};
    QStringList lines;
    for (const auto &[group, facilities] : *page.Aggregate) {
        lines.append(group.Hash + u':');
        for (const auto &facility : facilities)
            lines.last() += u' ' + QString::number(facility->Facility->seq);
    }
    return lines;
}

QStringList maintenance(bool Uncompleted, const QList<WhereString> &WHEREs = {},
                        const QStringList &SORTs = {})
{
    int total;
    return lines(
        DB_Facility_Aggregate::Aggregate_By_Mainteance(may, WHEREs, SORTs, 1, 12, total, Uncompleted));
}

QStringList patrol(const DateTime &day, bool Uncompleted, const QList<WhereString> &WHEREs = {})
{
    int total;
    return lines(DB_Facility_Aggregate::Aggregate_By_Patrol(day, WHEREs, {}, 1, 12, total, Uncompleted));
}

// Checks that each link between a due schedule and an existing facility is either in the list of due or in
// that of completed maintenance, that the number of groups equals the total, and that each group has the
// content that its page announces. Returns the number of links, or -1 after an error.
int linksInExactlyOneList(const DateTime2 &period)
{
    const auto database = DB_TableBase_rsc::I();
    // The expected links come from plain loops over whole tables, not from the queries under test,
    // so an error in those can't hide itself.
    QSet<int> live, due;
    for (const auto &facility : database->GetItems<DB_Facility>()) {
        if (!facility->t_date.isSet() && facility->is_del == "0")
            live.insert(facility->seq);
    }
    for (const auto &schedule : database->GetItems<DB_Maintenance_Schedule>()) {
        const QList<bool> months = db_inter::Get_Maintenance_Month(*schedule);
        // A month looks up its own flag, with the month number as index and no offset. A longer
        // period instead needs a schedule whose period1 is exactly the string of that period.
        if (period.timespan() == Timespan::none ? months[period.Month[0]]
                                                : schedule->period1 == period.GetTimespanQueryString())
            due.insert(schedule->seq);
    }
    // Sets, because the same schedule and facility may be linked or recorded several times but
    // must be listed once.
    QSet<std::pair<int, int>> linked, done;
    for (const auto &link : database->GetItems<DB_Facility_Maintenance_Link>()) {
        if (link->is_del == "0" && due.contains(link->maintain_seq) && live.contains(link->equip_seq))
            linked.insert({link->maintain_seq, link->equip_seq});
    }
    for (const auto &record : database->GetItems<DB_Maintenance_Record>()) {
        // A live record with a date in the period is enough. chkstat and repair_state aren't
        // looked at, so maintenance with a bad result is done, too.
        if (record->isLive() && record->c_date.year() == period.Year &&
            period.Month.contains(record->c_date.month()))
            done.insert({record->maintain, record->equip_seq});
    }
    int listed = 0;
    for (const bool Uncompleted : {true, false}) {
        QSet<QString> groups;
        int total = 1;
        // total starts at 1 so that the first page is read, and that call sets the real value.
        // With 7 groups and 3 to a page, pages 1 to 3 start below 7, while page 4 would start at 9
        // and ends the loop.
        for (int page = 1; (page - 1) * 3 < total; ++page) {
            const auto result =
                DB_Facility_Aggregate::Aggregate_By_Mainteance(period, {}, {}, page, 3, total, Uncompleted);
            if (!result.Aggregate)
                continue;
            const auto told =
                DB_Facility_Aggregate::Groups_By_Mainteance(period, {}, {}, page, 3, total, Uncompleted);
            for (const auto &[group, facilities] : *result.Aggregate) {
                groups.insert(group.Hash);
                if (told.groups.value(group).size() != facilities.size())
                    return -1;
                for (const auto &facility : facilities) {
                    // A copy, from which takeFirst() removes one item per pair, so both sides must
                    // agree in order as well as in content.
                    auto items = told.items.value(facility->Facility->seq);
                    for (const auto &pair : facility->Maintenance()) {
                        const auto item = items.isEmpty() ? nullptr : items.takeFirst();
                        if (!item || item->Maintenance_Schedule->seq != pair->Maintenance_Schedule->seq ||
                            item->HaveRecord_ThisMonth() != pair->HaveRecord_ThisMonth() ||
                            item->isGood_ThisMonth() != pair->isGood_ThisMonth())
                            return -1;
                        const std::pair link{pair->Maintenance_Schedule->seq, facility->Facility->seq};
                        // done.contains(link) == Uncompleted is the wrong list in both cases: a
                        // done link among the pending ones (true, true), or an open link among the
                        // completed ones (false, false).
                        if (!linked.contains(link) || done.contains(link) == Uncompleted ||
                            pair->HaveRecord_ThisMonth() == Uncompleted)
                            return -1;
                        ++listed;
                    }
                }
            }
        }
        if (groups.size() != total)
            return -1;
    }
    // With 40 links and 39 listed the result is -1. Without links it is 0, so callers ask for more
    // than 0.
    return listed == linked.size() ? listed : -1;
}

// Runs in the process that is killed: saves a result with a time of day, as the form does.
int walk(const QString &folder)
{
    Community::enter(folder);
    int total;
    const auto open = DB_Facility_Aggregate::Aggregate_By_Patrol(today, {}, {}, 1, 12, total, true);
    const auto pair = open.Aggregate->begin()->value[0]->Patrol()[0];
    const auto log = pair->Get_Editable_Patrol_Record();
    log->status = 1;
    // 50,000 seconds after midnight is 13:53:20, so a query for the day has to match a range and
    // not the exact value.
    log->date = today.addSeconds(50'000);
    db_inter::Save(*log);
    // SIGKILL can't be caught: no destructor and no buffered write of this process follows, and
    // the result is there only if Save() had already handed it over.
    return std::raise(SIGKILL);
}

} // namespace

// In the calls below, the arguments 1, 12, total, true ask for page 1 with 12 groups, receive the
// number of groups in total and choose the pending list; false chooses the completed one.
class tst_FacilityLists : public QObject {
    Q_OBJECT

private slots:
    void facilitiesByName()
    {
        Community community;
        // If these two were listed, 4 would join the group of 1 and 6, and 5 would raise the total
        // to 3.
        DB_Facility deleted = facility(4, "泵浦"), disposed = facility(5, "電燈");
        deleted.is_del = "1";
        disposed.t_date = today;
        Community::store<DB_Facility>({facility(1, "泵浦"), facility(2, "泵浦", "12"), facility(3, "風機"),
                                       deleted, disposed, facility(6, "泵浦")});
        int total;
        const auto page = [&total](int page, const QList<WhereString> &WHEREs = {}) {
            return lines(DB_Facility_Aggregate::Aggregate_By_Facility(WHEREs, page, 1, total));
        };
        // A page of one entry shows two groups: pages and the total count names, and the name 泵浦
        // has the sysnames 11 and 12.
        QCOMPARE(page(1), QStringList({"泵浦|1|11: 1 6", "泵浦|1|12: 2"}));
        QCOMPARE(total, 2);
        QCOMPARE(page(2), QStringList({"風機|1|11: 3"}));
        // Past the last page the list is empty and the total stays 2, whereas a condition without
        // a match gives no list and a total of 0.
        QCOMPARE(page(3), QStringList());
        QCOMPARE(total, 2);
        QCOMPARE(page(1, {WhereString("sysname = ?", {12})}), QStringList({"泵浦|1|12: 2"}));
        QCOMPARE(page(1, {WhereString("f.seq = ?", {"99"})}), QStringList({"none"}));
        QCOMPARE(total, 0);

        // Facilities with a null or empty name form one group.
        Community::store<DB_Facility>({facility(7, ""), facility(8, QString()), facility(9, "")});
        QCOMPARE(page(1), QStringList({"|1|11: 7 8 9"}));
        QCOMPARE(total, 3);

        // Filter() pages through single facilities: 1, 2 and 6 match, so page 2 with two to a page
        // holds 6.
        const auto filtered = DB_Facility_Aggregate::Filter({WhereString("name LIKE ?", {"%泵%"})}, 2, 2);
        QCOMPARE(filtered.size(), 1);
        QCOMPARE(filtered[0]->seq, 6);
        QCOMPARE(DB_Facility_Aggregate::FilterCount({}), 7);
    }

    void maintenanceIsPendingOrDone()
    {
        Community community;
        // The fixed seed gives the same rows in each run, so a failure can be repeated.
        QRandomGenerator random(7);
        const auto below = [&random](int end) { return random.bounded(end); };
        QList<DB_Facility> facilities;
        for (int seq = 0; seq < 60; ++seq) {
            facilities.append(facility(seq, QString::number(below(12)), QString::number(below(2))));
            facilities.last().is_del = below(8) ? "0" : "1";
            facilities.last().t_date = below(8) ? DateTime() : today;
        }
        QList<DB_Maintenance_Schedule> schedules;
        QList<DB_Maintenance_Month> months;
        for (int seq = 0; seq < 20; ++seq) {
            schedules.append(schedule(seq, QStringList{"V,,,", ",V,,", ",,V,", ",,,V"}[below(4)]));
            DB_Maintenance_Month due;
            due.pseq = seq;
            due.mseq = seq;
            for (int *month : {&due.m1, &due.m2, &due.m3, &due.m4, &due.m5, &due.m6, &due.m7, &due.m8,
                               &due.m9, &due.m10, &due.m11, &due.m12})
                *month = below(2);
            months.append(due);
        }
        QList<DB_Facility_Maintenance_Link> links;
        QList<DB_Maintenance_Record> records;
        for (int seq = 1; seq <= 600; ++seq) {
            // Schedules end at 19 and facilities at 59, so the keys 20, 21, 60 and 61 make links
            // that lead nowhere and must not be listed.
            links.append(maintained(seq, below(22), below(62)));
            links.last().is_del = below(8) ? "0" : "1";
            DB_Maintenance_Record record;
            record.seq = seq;
            record.UUID = "r" + QString::number(seq);
            record.maintain = links.last().maintain_seq;
            record.equip_seq = links.last().equip_seq;
            // 0 to 426 days from 1 December 2020 end on 31 January 2022, so records can fall just
            // outside 2021 on both sides, at any time of day.
            record.c_date = DateTime(2020, 12, 1).addDays(below(427)).addSeconds(below(86'400));
            record.is_del = below(8) ? "0" : "1";
            record.chkstat = below(2) ? "0" : "1";
            record.repair_state = below(3);
            records.append(record);
        }
        Community::store(facilities);
        Community::store(schedules);
        Community::store(months);
        Community::store(links);
        Community::store(records);
        for (int month = 1; month <= 12; ++month) {
            for (const Timespan span : {Timespan::none, Timespan::season, Timespan::halfyear, Timespan::year})
                QVERIFY(linksInExactlyOneList(DateTime2(DateTime(2021, month, 5), span)) > 0);
        }
    }

    void sortTermsOrderTheWholeList()
    {
        Community community;
        QList<DB_Facility> facilities;
        QList<DB_Facility_Maintenance_Link> links;
        for (int seq = 1; seq <= 250; ++seq) {
            // 7 and 250 have no common factor, so the 250 names are distinct, 1000 to 1249, and
            // with four digits each their order as text is that of the numbers. Key 1 gives 1007,
            // key 36 gives 1002.
            facilities.append(facility(seq, QString::number(1000 + seq * 7 % 250), QString::number(seq % 2)));
            links.append(maintained(seq, 1, seq));
        }
        Community::store(facilities);
        Community::store(links);
        Community::store<DB_Maintenance_Schedule>({schedule(1)});
        Community::store<DB_Maintenance_Month>({dueInMay(1)});

        QStringList names;
        int total = 0;
        for (int page = 1; page <= 21; ++page) {
            const auto result = DB_Facility_Aggregate::Aggregate_By_Mainteance(may, {}, {"name  DESC"}, page,
                                                                               12, total, true);
            for (const auto &[group, ofGroup] : *result.Aggregate)
                names.append(group.name);
        }
        QCOMPARE(total, 250);
        QCOMPARE(names.size(), 250);
        QVERIFY(std::ranges::is_sorted(names, std::greater()));

        // Odd keys have sysname 1 and come first; within a sysname the name decides.
        QCOMPARE(maintenance(true, {WhereString("seq < 5")}, {"sysname DESC"}),
                 QStringList({"1007|1|1: 1", "1021|1|1: 3", "1014|1|0: 2", "1028|1|0: 4"}));
        // A condition may match only some facilities of a group.
        Community::store<DB_Facility>(
            {facility(1, "a"), facility(2, "b"), facility(3, "a"), facility(4, "b")});
        QCOMPARE(maintenance(true, {WhereString("seq < 5")}, {"seq desc"}),
                 QStringList({"b|1|11: 4 2", "a|1|11: 3 1"}));
        QCOMPARE(maintenance(true, {WhereString("seq < 5")}), QStringList({"a|1|11: 1 3", "b|1|11: 2 4"}));
    }

    void aVendorIsThatOfTheSchedule()
    {
        Community community;
        Community::store<DB_Facility>({facility(1, "pump"), facility(2, "fan")});
        Community::store<DB_Maintenance_Schedule>({schedule(1, "V,,,", "A"), schedule(2, "V,,,", "B")});
        Community::store<DB_Maintenance_Month>({dueInMay(1), dueInMay(2)});
        Community::store<DB_Facility_Maintenance_Link>(
            {maintained(1, 1, 1), maintained(2, 2, 1), maintained(3, 1, 2)});
        // Facility 1 has schedules of A and B, facility 2 one of A. The condition drops facility 2
        // and also the A schedule of facility 1, which is why B is the only name left.
        const WhereString vendor("(m_name = ? or m_name = ?)", {"B", "C"});
        int total;
        const auto page =
            DB_Facility_Aggregate::Aggregate_By_Mainteance(may, {vendor}, {}, 1, 12, total, true);
        QCOMPARE(lines(page), QStringList({"pump|1|11: 1"}));
        QCOMPARE(db_inter::Get_Maintenance_CompanyNames(page.Aggregate->begin()->value), QStringList({"B"}));
    }

    void maintenanceWithoutANetwork()
    {
        Community community;
        Community::store<DB_Facility>({facility(1, "pump"), facility(11, "pump")});
        Community::store<DB_Maintenance_Schedule>({schedule(1), schedule(11)});
        Community::store<DB_Maintenance_Month>({dueInMay(1), dueInMay(11)});
        // The keys 1 and 11 catch a confusion of pairs: schedule 1 with facility 11 and schedule
        // 11 with facility 1 both read 111 when joined without a separator.
        Community::store<DB_Facility_Maintenance_Link>(
            {maintained(1, 1, 1), maintained(2, 11, 1), maintained(3, 1, 11)});
        const auto pairs = [](bool Uncompleted) {
            int total;
            const auto page =
                DB_Facility_Aggregate::Aggregate_By_Mainteance(may, {}, {}, 1, 12, total, Uncompleted);
            return page.Aggregate->begin()->value[0]->Maintenance();
        };
        const auto made = pairs(true)[0]->Get_Editable_Maintenance_Record();
        made->chkstat = "1";
        db_inter::Save(*made);
        QCOMPARE(maintenance(false), QStringList({"pump|1|11: 1"}));
        QCOMPARE(maintenance(true), QStringList({"pump|1|11: 1 11"}));
        QCOMPARE(pairs(true).size(), 1);
        QCOMPARE(pairs(true)[0]->Maintenance_Schedule->seq, 11);
        const auto done = pairs(false);
        QCOMPARE(done.size(), 1);
        QVERIFY(done[0]->isGood_ThisMonth());
        // Editing again must return the saved record, not start a second one for the same pair.
        QCOMPARE(done[0]->Get_Editable_Maintenance_Record()->UUID, made->UUID);

        const DateTime2 june(DateTime(2021, 6, 1));
        int total;
        const auto later = DB_Facility_Aggregate::Aggregate_By_Mainteance(june, {}, {}, 1, 12, total, false);
        QVERIFY(!later.Aggregate);
    }

    void aPatrolResultMovesAtOnce()
    {
        Community community;
        Community::store<DB_Facility>({facility(1, "pump")});
        Community::store<DB_Patrol_Check>({plan("p", "round")});
        Community::store<DB_Patrol_Check_Equip_Link>({planned("l", "p", 1)});
        Community::store<DB_Patrol_Check_Log>({round("l")});
        Community::close();

        QProcess process;
        // Starts this same program. The first argument picks the TestProgram, and run() then gets
        // --walk as argv[1] and the folder as argv[2].
        process.start(QCoreApplication::applicationFilePath(),
                      {"tst_FacilityLists", "--walk", community.folder.path()});
        QVERIFY(process.waitForFinished());
        QCOMPARE(process.exitStatus(), QProcess::CrashExit);
        QCOMPARE(patrol(today, true), QStringList({"none"}));
        int total;
        const auto done = DB_Facility_Aggregate::Aggregate_By_Patrol(today, {}, {}, 1, 12, total, false);
        QCOMPARE(lines(done), QStringList({"round||: 1"}));
        QCOMPARE(done.Aggregate->begin()->value[0]->Patrol().size(), 1);
        QCOMPARE(done.Aggregate->begin()->value[0]->Patrol()[0]->Good(), 1);
        for (const int day : {-1, 1}) {
            QCOMPARE(patrol(today.addDays(day), true), QStringList({"none"}));
            QCOMPARE(patrol(today.addDays(day), false), QStringList({"none"}));
        }

        // A download with an older state must not hide the saved result.
        Community::store<DB_Patrol_Check_Log>({round("l")});
        QCOMPARE(patrol(today, true), QStringList({"none"}));
        QCOMPARE(patrol(today, false), QStringList({"round||: 1"}));
    }

    void plansOfOneNameShareAGroup()
    {
        Community community;
        DB_Facility disposed = facility(2, "fan");
        disposed.t_date = today;
        Community::store<DB_Facility>({facility(1, "pump"), disposed});
        DB_Patrol_Check deletedPlan = plan("s", "deleted plan");
        DB_Patrol_Check_Equip_Link deletedLink = planned("h", "r", 1);
        DB_Patrol_Check_Log deletedRound = round("i");
        deletedPlan.deleted_at = deletedLink.deleted_at = deletedRound.deleted_at = today;
        Community::store<DB_Patrol_Check>(
            {plan("p", "round"), plan("q", "round"), plan("r", "night"), deletedPlan});
        // a, b and c are open rounds of the two plans named round, and d is completed. The rest
        // must not appear: e has no plan, f no facility, g a deleted plan, h is a deleted link, i
        // has a deleted round, and the round lost has no link.
        Community::store<DB_Patrol_Check_Equip_Link>(
            {planned("a", "p", 1), planned("b", "q", 2), planned("c", "q", 1), planned("d", "r", 2),
             planned("e", "gone", 1), planned("f", "r", 99), planned("g", "s", 1), deletedLink,
             planned("i", "r", 1)});
        Community::store<DB_Patrol_Check_Log>({round("a"), round("b"), round("c"), round("d", -1), round("e"),
                                               round("f"), round("g"), round("h"), deletedRound,
                                               round("lost")});
        int total;
        const auto page = DB_Facility_Aggregate::Aggregate_By_Patrol(today, {}, {}, 1, 12, total, true);
        // Facility 2 is disposed of and yet listed: unlike maintenance, patrol keeps such
        // facilities.
        QCOMPARE(lines(page), QStringList({"round||: 1 2"}));
        QCOMPARE(total, 1);
        QCOMPARE(page.Aggregate->begin()->key.patrol, "p");
        const auto rounds = page.Aggregate->begin()->value[0]->Patrol();
        QCOMPARE(rounds.size(), 2);
        QCOMPARE(rounds[1]->Patrol_Schedule->id, "q");

        QCOMPARE(patrol(today, false), QStringList({"night||: 2"}));
        // Nothing here has a vendor A, so the m_name condition has no effect on patrols, while the
        // one on the facility's name does.
        QCOMPARE(patrol(today, true, {WhereString("f.name = ?", {"fan"}), WhereString("m_name = ?", {"A"})}),
                 QStringList({"round||: 2"}));
    }

    void stocktakingOfAMonth()
    {
        Community community;
        int total;
        const auto page = [&total](bool Uncompleted, const DateTime2 &month = may) {
            return DB_Facility_Aggregate::Aggregate_By_Inventory(month, {}, {}, 1, 12, total, Uncompleted);
        };
        QCOMPARE(lines(page(true)), QStringList());

        DB_Inventory_Check older, latest;
        older.stock_code = 1;
        latest.stock_code = 2;
        // Equal dates leave the check open; further down, an e_date one second later ends it.
        latest.c_date = latest.e_date = today;
        Community::store<DB_Inventory_Check>({older, latest});
        DB_Facility exempt = facility(4, "pump");
        exempt.inv_flag = 0;
        Community::store<DB_Facility>(
            {facility(1, "pump"), facility(2, "pump"), facility(3, "pump"), exempt});
        DB_Inventory_Check_Record recount = count(4, 2, QString());
        recount.c_date = today;
        // Facility 1 has one open count. Facility 2 has two, one with a user and one with a date,
        // and is on both lists. Facility 3 has none and 4 has inv_flag 0, so neither appears.
        Community::store<DB_Inventory_Check_Record>(
            {count(1, 1, QString()), count(2, 2, "lin"), recount, count(5, 4, QString())});
        QCOMPARE(lines(page(true)), QStringList({"pump|1|11: 1 2"}));
        QCOMPARE(lines(page(false)), QStringList({"pump|1|11: 2"}));
        QCOMPARE(page(false).Aggregate->begin()->value[0]->Inventory_Check()->seq, 4);
        QCOMPARE(total, 1);
        QCOMPARE(lines(page(true, DateTime2(DateTime(2021, 6, 1)))), QStringList());
        QCOMPARE(total, 0);

        // An ended check empties the pending list, sets InventoryEnd and is no longer found
        // through the facility.
        latest.e_date = today.addSeconds(1);
        Community::store<DB_Inventory_Check>({latest});
        QVERIFY(page(true).InventoryEnd);
        QCOMPARE(lines(page(true)), QStringList());
        QVERIFY(!inter_DB_Facility::GetById(1)->Inventory_Checks());
    }

    void maintenanceAndSynchronisation()
    {
        registerPlatformTypes();
        listenToSignIn();
        const QTemporaryDir folder;
        PracticeCompany company;
        const TestDevice device(folder.path(), company.deployment());
        QVERIFY(TestDevice::signIn(company.codeFor("lin.shufen")));
        TestDevice::synchronise();
        const DateTime2 now(DateTime::now());
        for (int month = 1; month <= 12; ++month) {
            for (const Timespan span : {Timespan::none, Timespan::season})
                QVERIFY(linksInExactlyOneList(DateTime2(DateTime(now.Year, month, 5), span)) > 0);
        }

        int total;
        const auto pending = DB_Facility_Aggregate::Aggregate_By_Mainteance(now, {}, {}, 1, 12, total, true);
        const auto pair = pending.Aggregate->begin()->value[0]->Maintenance()[0];
        const auto isListed = [&](bool Uncompleted) {
            // With the facility as condition, the first facility of the first group is the one in
            // question. Without a list, && stops before begin().
            const WhereString facility("seq = ?", {pair->Facility->seq});
            const auto page = DB_Facility_Aggregate::Aggregate_By_Mainteance(now, {facility}, {}, 1, 12,
                                                                             total, Uncompleted);
            return page.Aggregate && std::ranges::any_of(page.Aggregate->begin()->value[0]->Maintenance(),
                                                         [&](const auto &listed) {
                                                             return listed->Maintenance_Schedule->seq ==
                                                                    pair->Maintenance_Schedule->seq;
                                                         });
        };
        db_inter::Save(*pair->Get_Editable_Maintenance_Record());
        // Checked twice: first with the local record, then with what the synchronisation made of
        // it.
        QVERIFY(!isListed(true) && isListed(false));
        TestDevice::synchronise();
        QVERIFY(!isListed(true) && isListed(false));
        QVERIFY(linksInExactlyOneList(now) > 0);
        Stage::close();
    }
};

// Three arguments with --walk in the middle come from aPatrolResultMovesAtOnce(); other arguments
// go to the test runner.
static int run(int argc, char **argv)
{
    if (argc != 3 || qstrcmp(argv[1], "--walk") != 0)
        return runTest<tst_FacilityLists, QGuiApplication>(argc, argv);
    const QGuiApplication app(argc, argv);
    return walk(argv[2]);
}
// The name has to match the first argument that aPatrolResultMovesAtOnce() passes.
static const TestProgram program("tst_FacilityLists", run);
#include "tst_FacilityLists.moc"
