/*
 * Fills the local database with generated rows for the benchmarks. Each public method writes the
 * tables of one subject through fill(), which numbers the rows from 1 and lets a lambda set the
 * fields that matter. The tables refer to each other by arithmetic on these numbers alone, so a
 * change to one formula must be made in its counterparts too. For example, maintenance records
 * repeat the facilities 1 to `facilities`, and addFacilities() has to run as well if a query joins
 * them. The results depend on the current date but not on chance.
 */
#pragma once

#include "storage/Facilities.h"

#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

// The data of a large building after some years: 100,000 facilities and 100,000 assets with 2,000 names each,
// 50,000 repair reports, and 200,000 rows each of maintenance records, patrol results and counts. `part`
// reduces it: 10 is a tenth. Everything is due today, and half of it is done. The user's company is 30.
class Building {
public:
    // `part` reduces the rows but not the names. With part 1, 100,000 facilities share 2,000
    // names, 50 each; with part 10 it is 5 each.
    explicit Building(int part, int names = 2'000) : facilities(100'000 / part), m_part(part), m_names(names)
    {}

    const int facilities;
    // Taken once, so that all tables agree even if midnight passes while they are filled.
    const DateTime today = DateTime::now().date();

    void addFacilities() const
    {
        fill<DB_Facility>(facilities, [this](DB_Facility &facility, int seq) {
            describe(facility, seq);
            facility.name = nameOf(seq);
            // Derived from the number of the name, not of the facility, so that facilities with
            // the same name also have the same class and sysname. Facility 2,007 has name 7, and
            // thus class 2 and sysname 7, like facility 7.
            facility._class = QString::number(seq % m_names % 5);
            facility.sysname = QString::number(seq % m_names % 50);
            facility.t_date = DateTime();
            facility.is_del = "0";
            facility.inv_flag = 1;
            facility.inv_month = today.month();
        });
    }
    void addFacilityPhotos() const
    {
        fill<DB_Facility_Pic>(facilities, [](DB_Facility_Pic &photo, int id) {
            photo.id = photo.equip_seq = id;
            photo.pic_order = 1;
            photo.is_del = "0";
        });
    }
    // A schedule for each name, and one link and two records for each facility.
    void addMaintenance() const
    {
        fill<DB_Maintenance_Schedule>(m_names, [](DB_Maintenance_Schedule &schedule, int seq) {
            schedule.seq = seq;
            schedule.period1 = "V,,,";
        });
        DB_Maintenance_Month always = withEveryField<DB_Maintenance_Month>();
        for (int *month : {&always.m1, &always.m2, &always.m3, &always.m4, &always.m5, &always.m6, &always.m7,
                           &always.m8, &always.m9, &always.m10, &always.m11, &always.m12})
            *month = 1;
        // Uses `always` as the row to start from, so the lambda sets just the two numbers, and
        // every month stays 1.
        fill<DB_Maintenance_Month>(
            m_names, [](DB_Maintenance_Month &months, int seq) { months.pseq = months.mseq = seq; }, always);
        fill<DB_Facility_Maintenance_Link>(facilities, [this](DB_Facility_Maintenance_Link &link, int seq) {
            link.seq = link.equip_seq = seq;
            // Gives 1 to m_names, the numbers of the schedules. The records below use the same
            // formula, so that they belong to the schedule their facility is linked to.
            link.maintain_seq = seq % m_names + 1;
            link.is_del = "0";
        });
        fill<DB_Maintenance_Record>(2 * facilities, [this](DB_Maintenance_Record &record, int seq) {
            record.seq = seq;
            // Counts through the facilities twice: with 100,000 of them, the records 1 and 100,001
            // are both for facility 1.
            record.equip_seq = (seq - 1) % facilities + 1;
            record.maintain = record.equip_seq % m_names + 1;
            // Every fourth record is from today. The others are older by whole months, as the
            // division drops the fraction: record 5 is one month old and record 100,001 two.
            record.c_date = seq % 4 ? today.addMonths(-seq / facilities - 1) : today;
            record.is_del = "0";
        });
    }
    // 200 plans with 10 facilities each, with results of the last 100 days.
    void addPatrol() const
    {
        const int links = 2'000 / m_part;
        fill<DB_Patrol_Check>(links / 10, [](DB_Patrol_Check &plan, int id) {
            plan.id = QString::number(id);
            plan.item_name = "巡檢 " + plan.id;
            plan.deleted_at = DateTime();
        });
        fill<DB_Patrol_Check_Equip_Link>(links, [](DB_Patrol_Check_Equip_Link &link, int id) {
            link.id = QString::number(id);
            // Ten links in a row belong to one plan: 1 to 10 to plan 1, 11 to 20 to plan 2.
            link.patrol_check_main_record_id = QString::number((id - 1) / 10 + 1);
            link.equip_id = id;
            link.deleted_at = DateTime();
        });
        fill<DB_Patrol_Check_Log>(100 * links, [this, links](DB_Patrol_Check_Log &log, int id) {
            log.id = "log " + QString::number(id);
            log.patrol_check_equip_record_id = QString::number((id - 1) % links + 1);
            // One result per link and day. Of 2,000 links, the results 1 to 2,000 are from today,
            // 2,001 to 4,000 from yesterday, and the last ones from 99 days ago.
            log.date = today.addDays(-(id - 1) / links);
            log.status = id % 2;
            log.deleted_at = DateTime();
        });
    }
    // Two stocktakings, neither of which has ended.
    void addStocktaking() const
    {
        fill<DB_Inventory_Check>(2, [](DB_Inventory_Check &campaign, int id) {
            campaign.stock_code = id;
            // An end equal to the beginning stands for a stocktaking that hasn't ended.
            campaign.e_date = campaign.c_date;
        });
        fill<DB_Inventory_Check_Record>(2 * facilities, [this](DB_Inventory_Check_Record &count, int seq) {
            count.seq = seq;
            count.equip_seq = (seq - 1) % facilities + 1;
            // The first `facilities` rows belong to stocktaking 1 and the rest to 2, so each
            // facility is counted once in both.
            count.stock_code = (seq - 1) / facilities + 1;
            count.e_user = seq % 2 ? QString() : "lin";
        });
    }
    void addReports() const
    {
        fill<DB_Rsc_Post>(50'000 / m_part, [](DB_Rsc_Post &report, int id) {
            report.id = id;
            // One hour apart, so no two reports have the same date and sorting by it gives a
            // definite order.
            report.c_date = DateTime(2021, 1, 1).addSeconds(id * 3600.0);
            report.threadid = "thread " + QString::number(id);
            report.company_id = 30;
            report.is_del = 0;
        });
        fill<DB_Rsc_Vendor_Mapping>(50'000 / m_part, [](DB_Rsc_Vendor_Mapping &mapping, int id) {
            mapping.id = mapping.rsc_id = id;
            // Even reports go to company 30, the user's, and odd ones to 31.
            mapping.assigned_company_id = 30 + id % 2;
        });
    }
    // Each facility is in two reports.
    void addReportLines() const
    {
        fill<DB_Rsc_Equip>(2 * facilities, [this](DB_Rsc_Equip &line, int id) {
            line.id = id;
            line.e_seq = (id - 1) % facilities + 1;
            line.rsc_id = id % (50'000 / m_part) + 1;
            line.is_del = 0;
        });
    }
    void addAssets() const
    {
        fill<DB_Asset>(facilities, [this](DB_Asset &asset, int id) {
            asset.id = id;
            asset.product_name = nameOf(id);
            asset.type_id = QString::number(id % m_names % 5);
            asset.item_id = QString::number(id % m_names % 50);
            for (int *month : {&asset.m1, &asset.m2, &asset.m3, &asset.m4, &asset.m5, &asset.m6, &asset.m7,
                               &asset.m8, &asset.m9, &asset.m10, &asset.m11, &asset.m12})
                *month = 1;
        });
    }
    void addAssetStocktaking() const
    {
        fill<DB_Asset_Inventory_Record>(2 * facilities, [this](DB_Asset_Inventory_Record &count, int id) {
            count.id = id;
            count.prop_id = (id - 1) % facilities + 1;
            // A quarter of the rows are from this year and the others from the last, all in the
            // current month.
            count.year = id % 4 ? today.year() - 1 : today.year();
            count.month = today.month();
        });
    }
    // 20,000 consumables in ten stocktakings, none of which has ended.
    void addConsumables() const
    {
        const int consumables = facilities / 5;
        fill<DB_Consumable>(consumables, [](DB_Consumable &consumable, int id) { consumable.id = id; });
        fill<DB_Consumable_Inventory_Batch>(10, [](DB_Consumable_Inventory_Batch &batch, int id) {
            batch.id = id;
            batch.check_no = "C" + QString::number(id);
            batch.Set_e_status(DB_Consumable_Inventory_Batch::enum_Status::盤點中);
        });
        fill<DB_Consumable_Inventory_Record>(
            10 * consumables, [consumables](DB_Consumable_Inventory_Record &count, int id) {
                count.id = id;
                // Each stocktaking has a row for every consumable. With 20,000 of them, row 20,001
                // is consumable 1 in "C2", which matches the check_no of batch 2 above.
                count.prod_id = (id - 1) % consumables + 1;
                count.check_no = "C" + QString::number((id - 1) / consumables + 1);
                count.inv_status = id % 2 ? "2" : "正常";
            });
    }

private:
    QString nameOf(int key) const { return "設備 " + QString::number(key % m_names); }

    // 1,000 rows per transaction, like a download.
    template<class Record, class Describe>
    static void fill(int rows, const Describe &describeRow, Record row = withEveryField<Record>())
    {
        // The type of the record decides which database is written.
        SQLiteConnection &connection = db_inter::FindTable<Record>()->connection();
        for (int key = 1; key <= rows; ++key) {
            if (!connection.inTransaction())
                connection.BeginTransaction();
            // Spreads the keys with gaps. They stay distinct, because the factor and the modulus
            // have no common divisor and there are far fewer rows than the modulus. LL is needed,
            // as the product exceeds an int from key 2,148 on.
            row.UUID = "6c84fb90-12c4-11e1-840d-" + QString::number(key * 1'000'003LL % 999'999'999'989LL);
            // `row` is reused, so a field keeps its value from the previous row unless the lambda
            // sets it. A field that varies must therefore be set in every call.
            describeRow(row, key);
            connection.InsertOrReplace(row);
            // The second condition commits the remainder when the number of rows isn't a multiple
            // of 1,000, such as the two stocktakings.
            if (key % 1'000 == 0 || key == rows)
                connection.Commit();
        }
    }

    const int m_part, m_names;
};
