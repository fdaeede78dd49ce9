#include "SharedRows.h"
#include "platform/tree/Stage.h"
#include "stock/counting/FacilityCount.h"
#include "storage/SignInListener.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Inventory_Check_Record.h"

// Others take from the same stock and dispose of the same facilities while this device has unsent work.
class tst_StockColleagues : public QObject, SharedRows {
    Q_OBJECT

    using Count = DB_Inventory_Check_Record;
    using State = Count::equip_check_Enum;

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }
    void init() { begin(); }
    void cleanup() { end(); }

    void aDisposal_data()
    {
        QTest::addColumn<QString>("meanwhile");
        QTest::addColumn<int>("disposals");
        QTest::newRow("nobody else") << "" << 1;
        QTest::newRow("a remark") << "remark" << 1;
        QTest::newRow("a lost answer") << "drop" << 1;
        QTest::newRow("sent for repair") << "4" << 0;
        QTest::newRow("disposed of") << "9" << 1;
        QTest::newRow("disposed of by another count") << "another" << 1;
        QTest::newRow("a deleted count") << "deleted" << 0;
        QTest::newRow("a missing count") << "missing" << 0;
    }
    void aDisposal()
    {
        QFETCH(QString, meanwhile);
        QFETCH(int, disposals);
        const auto database = enter(OAuthController::RSC);
        const Count count = abnormalCount();
        const int facility = count.equip_seq;
        TestDevice::synchronise(database);
        FacilityCount::SaveDisposal(database->Find<Count>("seq", count.seq));
        if (meanwhile == "drop") {
            m_company->misbehave({.path = "equipments/api-upload", .spares = 1, .drop = true});
            TestDevice::synchronise(database);
            m_company->behave();
        } else if (meanwhile == "missing") {
            remove<Count>(count.seq);
        } else if (meanwhile == "another") {
            Count theirs = count;
            theirs.seq = 0;
            theirs.equip_check = "9";
            add(theirs);
        } else if (!meanwhile.isEmpty()) {
            change<Count>(count.seq, [&](Count &row) {
                if (meanwhile == "remark")
                    row.remark = "by a colleague";
                else if (meanwhile == "deleted")
                    row.is_del = "1";
                else
                    row.equip_check = meanwhile;
            });
        }
        if (meanwhile == "9" || meanwhile == "another") {
            DB_Facility_Scrap theirs;
            theirs.comid = 27;
            theirs.eq_seq = facility;
            add(theirs);
        }
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(std::ranges::count(all<DB_Facility_Scrap>(), facility, &DB_Facility_Scrap::eq_seq),
                 disposals);
        const bool counts = disposals && meanwhile != "9" && meanwhile != "another";
        QCOMPARE(atServer<DB_Facility>(facility)->t_method, counts ? "破損, 漏水" : "");
        if (const auto now = atServer<Count>(count.seq); now && now->is_del != "1")
            QCOMPARE(now->equip_check, counts ? "9" : meanwhile == "another" ? "3" : meanwhile);
        QCOMPARE(m_told.size(), !counts);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Counted and disposed of before any of it was sent. What was counted counts in any case.
    void aDisposalOfWhatWasJustCounted_data()
    {
        QTest::addColumn<bool>("isFirst"); // nobody else has counted it
        QTest::addColumn<bool>("again");   // it is one more count, which has no row yet
        QTest::newRow("alone") << true << false;
        QTest::newRow("a colleague counted it too") << false << false;
        QTest::newRow("once more") << true << true;
        QTest::newRow("once more, a colleague disposed of it") << false << true;
    }
    void aDisposalOfWhatWasJustCounted()
    {
        QFETCH(bool, isFirst);
        QFETCH(bool, again);
        const auto database = enter(OAuthController::RSC);
        const Count open = abnormalCount();
        if (!again)
            change<Count>(open.seq, [](Count &row) {
                row.equip_check = "0";
                row.odd = row.remark = "";
            });
        TestDevice::synchronise(database);
        const auto known = database->Find<Count>("seq", open.seq);
        FacilityCount::Save({again ? known->Again() : known},
                            {.IsNormal = false, .Cause = 3, .Remark = "rusty"}, {});
        FacilityCount::SaveDisposal(database->GetNewDataItems<Count>()[0]);
        if (!isFirst)
            change<Count>(open.seq, [&](Count &row) {
                row.equip_check = again ? "9" : "3";
                row.e_user = "陳志豪";
            });
        QCOMPARE(TestDevice::synchronise(database), done);
        QStringList counts;
        for (const Count &row : all<Count>()) {
            if (row.equip_seq == open.equip_seq)
                counts << row.equip_check + row.remark;
        }
        QCOMPARE(counts, isFirst && !again ? QStringList("9rusty")
                         : isFirst         ? QStringList({"3漏水", "9rusty"})
                         : again           ? QStringList({"9漏水", "3rusty"})
                                           : QStringList({"3", "3rusty"}));
        QCOMPARE(std::ranges::count(all<DB_Facility_Scrap>(), open.equip_seq, &DB_Facility_Scrap::eq_seq),
                 isFirst);
        QCOMPARE(m_told.size(), !isFirst);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

private:
    // The only one of its facility.
    Count abnormalCount()
    {
        Count count;
        for (const DB_Facility &facility : all<DB_Facility>()) {
            if (std::ranges::count(all<Count>(), facility.seq, &Count::equip_seq) == 0)
                count.equip_seq = facility.seq;
        }
        change<DB_Facility>(count.equip_seq, [](DB_Facility &facility) { facility.t_method = ""; });
        count.comid = 27;
        count.stock_code = all<Count>().last().stock_code;
        count.is_del = "0";
        count.Set_equip_check_box(State::盤點異常);
        count.odd = "破損";
        count.remark = "漏水";
        return add(count);
    }
};

QTEST_MAIN(tst_StockColleagues)
#include "tst_StockColleagues.moc"
