/*
 * Tests how edits that wait on this device are merged with changes that a simulated server
 * receives in the meantime. A typical test prepares a row at the server, synchronises so that the
 * device knows it, saves an edit through db_inter, changes the same row at the server and
 * synchronises again. It then compares the server's rows, the messages in m_told and the remaining
 * differences between server and device. Faults are arranged with misbehave or beforeAnswers
 * before the synchronisation that they should hit, and have to be removed before the one that must
 * succeed. Slots ending in _data supply the rows for the test of the same name.
 */
#include "SharedRows.h"
#include "platform/data/UUID.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sync/SavedWork.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Consumable.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// Others change the same rows on the server while this device has unsent changes. No change may be lost.
class tst_Colleagues : public QObject, SharedRows {
    Q_OBJECT

private slots:
    // Qt Test calls this once, before the first init, so the types are registered and the sign-in
    // listener is in place before a test enters a module.
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        begin();
        // reportIn skips the keys in this set. Without the reset, the reports taken by earlier
        // tests would stay excluded, and its list of candidates could run empty.
        m_used.clear();
    }
    void cleanup() { end(); }

    // Photographs three assets that meet different fates: a colleague changes the remark of the
    // first, the second is deleted at the server, and the third has its photo refused. The failed
    // synchronisation must still deliver the first photo without losing the new remark. The next
    // one delivers the third.
    void aPhotoOfAnAsset()
    {
        const auto database = enter(OAuthController::AST);
        for (const auto &each : database->GetItems<DB_Asset>().mid(0, 1))
            change<DB_Asset>(each->id, [](DB_Asset &asset) { asset.remark = "在地下室"; });
        TestDevice::synchronise(database);
        // The list is read again because the synchronisation has just downloaded a changed row,
        // and the expected values below must be those that the device now holds.
        const auto assets = database->GetItems<DB_Asset>();
        const int remarked = assets[0]->id, deleted = assets[1]->id, refused = assets[2]->id;
        const QString before = assets[2]->property_photo;
        for (const int id : {remarked, deleted, refused}) {
            const auto asset = inter_DB_Asset::GetById(id);
            asset->UploadFacilityPic(1, "photo" + QByteArray::number(id));
            QCOMPARE(asset->GetFacilityPics().size(), 1);
        }
        change<DB_Asset>(remarked, [](DB_Asset &asset) { asset.remark = "借給管理中心"; });
        {
            // The pause ends with this block, before the synchronisation below needs the server
            // again.
            const auto pause = m_company->pause();
            m_company->tables().remove<DB_Asset>(deleted);
        }
        // One matching request passes before the server begins to answer with status 500. So the
        // synchronisation is interrupted between the photos and not before the first one.
        m_company->misbehave({.path = "api-upload-picture", .spares = 1, .early = true, .status = 500});
        QVERIFY(TestDevice::synchronise(database) != done);
        QCOMPARE(atServer<DB_Asset>(remarked)->remark, "借給管理中心");
        QCOMPARE(photoAtServer(remarked), "photo" + QByteArray::number(remarked));
        QVERIFY(!atServer<DB_Asset>(deleted));
        // The photo was refused, so the row must keep its earlier name. Otherwise colleagues would
        // see a name without a picture behind it.
        QCOMPARE(atServer<DB_Asset>(refused)->property_photo, before);

        m_company->behave();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(photoAtServer(refused), "photo" + QByteArray::number(refused));
        QCOMPARE(m_told.size(), 1);
        // The photo of the deleted asset has no row left to go to and stays behind as blocked
        // work. It is discarded here so that the device holds nothing that the server lacks when
        // the two are compared.
        BlockedWork(*database).discard(BlockedWork(*database).notices()[0]->UUID2);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Neither device knew the photo of the other one. The later one stays, and the other one waits until the
    // place is free. Then the same happens again.
    void aPhotoOfTheSameAssetAtTheSameMoment()
    {
        const auto database = enter(OAuthController::AST);
        const int id = database->GetItems<DB_Asset>()[0]->id;
        const auto name = [=, this](const QString &photo) {
            change<DB_Asset>(id, [&](DB_Asset &asset) { asset.property_photo = photo; });
        };
        const auto photo = [&] { return atServer<DB_Asset>(id)->property_photo; };
        // The place is emptied and the device synchronised first. So the user adds the photo to a
        // place that is free as far as this device knows.
        name({});
        TestDevice::synchronise(database);
        inter_DB_Asset::GetById(id)->UploadFacilityPic(1, "mine");
        for (const QString theirs : {"theirs", "another"}) {
            // The colleague's name is written on the first request after the row's upload, when
            // our photo is already in the row. The handler tests isSent before it updates it, so
            // the upload itself doesn't trigger the change. isDone limits it to once in each
            // synchronisation, or our repeated attempt would be hit as well.
            m_company->beforeAnswers([&, isSent = false, isDone = false](const SeenRequest &request) mutable {
                if (isSent && !std::exchange(isDone, true))
                    name(theirs);
                isSent |= request.path.endsWith("api-upload");
            });
            QCOMPARE(TestDevice::synchronise(database), done);
            // The handler refers to the loop variable, so it has to be removed before this pass
            // ends.
            m_company->beforeAnswers({});
            QCOMPARE(photo(), theirs);
            QCOMPARE(m_told.size(), 1);
            QVERIFY2(m_told[0].contains("照片已滿"), qPrintable(m_told[0]));
            {
                const auto pause = m_company->pause();
                // An old value that returns shortly after an upload is taken for a stale overwrite
                // and undone. In othersOverwriteTheRowAfterTheUpload this still applies after 25
                // seconds but no longer after 35. With 40 seconds, the emptied name counts as a
                // decision of the colleague.
                m_company->tables().fixClock(atServer<DB_Asset>(id)->sync_time.addSeconds(40));
            }
            name({}); // on purpose, and not by a late request
        }
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(photoAtServer(id), "mine");
        // By now the user's photo has been delivered and nothing waits any more. A colleague's new
        // name must therefore simply stay, without the earlier photo being sent once more.
        name("later");
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(photo(), "later");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The photo arrives, but the name can't be sent, also in the next synchronisation. Then a colleague adds
    // a photo. It stays, and the user's waits until the place is free.
    void aPhotoWhoseNameWasntSent_data()
    {
        QTest::addColumn<bool>("isAsset");
        QTest::newRow("asset") << true;
        QTest::newRow("consumable") << false;
    }
    void aPhotoWhoseNameWasntSent()
    {
        // The view is named explicitly, and the record type follows from the pointer to the photo
        // column. Both modules' views thus go through the same steps in othersNameAPhotoFirst.
        QFETCH(bool, isAsset);
        if (isAsset)
            othersNameAPhotoFirst<inter_DB_Asset>(&DB_Asset::property_photo);
        else
            othersNameAPhotoFirst<inter_DB_Consumable>(&DB_Consumable::product_photo);
    }

    // A colleague changes the same consumable as the user. The user's stock and the colleague's other values
    // are kept.
    void othersChangeOtherFieldsOfTheRow()
    {
        const auto database = enter(OAuthController::AST);
        const int id = database->GetItems<DB_Consumable>()[0]->id;
        // Sets the common starting point of both edits. From a stock of 20, the user goes to 7 and
        // the colleague to 99.
        change<DB_Consumable>(id, [](DB_Consumable &row) {
            row.remark = "放一樓";
            row.inventory = 20;
        });
        TestDevice::synchronise(database);
        DB_Consumable consumable = *db_inter::Find_Consumable_ByID(id);
        consumable.inventory = 7;
        db_inter::Save(consumable);
        // The user removes the photo while the colleague sets another one. The deletion was meant
        // for the old photo, so "theirs.jpg" has to survive it.
        inter_DB_Consumable::GetById(id)->DeleteFacilityPic(1);
        change<DB_Consumable>(id, [](DB_Consumable &row) {
            row.remark = "改放二樓";
            row.inventory = 99;
            row.product_photo = "theirs.jpg";
            // A null text takes part in the merge as well. The comparison below joins it to the
            // other two values, so anything left in the specification would show up at the end.
            row.specification = QString();
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = *atServer<DB_Consumable>(id);
        QCOMPARE(now.remark + now.product_photo + now.specification, "改放二樓theirs.jpg");
        // Both have changed the stock, and here the user's value wins over the 99 of the
        // colleague. The remark differs: the user didn't touch it, so the colleague's version
        // stays.
        QCOMPARE(now.inventory, 7);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Two people fill in the same count. A count can't be merged like a text, so the colleague's
    // result keeps the row and the user's becomes an additional record for the same facility,
    // marked as a recheck.
    void aCountOfTheSameFacility()
    {
        using State = DB_Inventory_Check_Record::equip_check_Enum;
        const auto database = enter(OAuthController::RSC);
        auto count = *database->GetItems<DB_Inventory_Check_Record>()[0];
        // Both results get the same date, so the state and the user are what distinguishes them.
        const auto fill = [](DB_Inventory_Check_Record &record, State state, const QString &user) {
            record.Set_equip_check_box(state);
            record.e_user = user;
            record.e_date = DateTime(2026, 12, 24, 9);
        };
        change<DB_Inventory_Check_Record>(count.seq, [&](auto &row) { fill(row, State::待盤點, {}); });
        TestDevice::synchronise(database);
        count = *database->Find<DB_Inventory_Check_Record>("seq", count.seq);
        fill(count, State::盤點正常, "林淑芬");
        db_inter::Save(count);
        change<DB_Inventory_Check_Record>(count.seq,
                                          [&](auto &row) { fill(row, State::盤點異常, "陳志豪"); });
        // Counted after the colleague's change and before the synchronisation, so that the
        // difference of one below can come from nothing but the user's result.
        const qsizetype before = all<DB_Inventory_Check_Record>().size();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Inventory_Check_Record>(count.seq)->e_user, "陳志豪");
        const auto counts = all<DB_Inventory_Check_Record>();
        QCOMPARE(counts.size(), before + 1);
        QCOMPARE(counts.last().equip_seq, count.equip_seq);
        QCOMPARE(counts.last().e_user, "林淑芬");
        QCOMPARE(counts.last().recheck, 1);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The same conflict as in aCountOfTheSameFacility, for the stock of a consumable: the first
    // result at the server keeps the row, and the user's is added as a further record with the
    // same prod_id.
    void aCountOfTheSameConsumable()
    {
        using Count = DB_Consumable_Inventory_Record;
        const auto database = enter(OAuthController::AST);
        Count count = *database->GetItems<Count>()[0];
        // Status "2" is the open state here, as in saveAtTheSameMoment. The device must have
        // downloaded it before the user fills in the count. Otherwise the edit would start from a
        // row that may already contain a result.
        change<Count>(count.id, [](Count &row) { row.inv_status = "2"; });
        TestDevice::synchronise(database);
        count = *database->Find<Count>("id", count.id);
        count.Set_e_inv_status(Count::enum_inv_status::正常);
        count.uby = "林淑芬";
        db_inter::Save(count);
        change<Count>(count.id, [](Count &row) {
            row.inv_status = "1";
            row.uby = "陳志豪";
        });
        const qsizetype before = all<Count>().size();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<Count>(count.id)->uby, "陳志豪");
        QCOMPARE(all<Count>().size(), before + 1);
        QCOMPARE(all<Count>().last().uby, "林淑芬");
        QCOMPARE(all<Count>().last().prod_id, count.prod_id);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // A colleague has already filled in the same patrol round. Our result moves to another open round of that
    // day, or to a new row if no round is open.
    void aRoundOfTheSamePump()
    {
        const auto database = enter(OAuthController::RSC);
        const QString first = "round1", second = "round2";
        QList<DB_Patrol_Check_Log> rounds;
        {
            const auto pause = m_company->pause();
            // An existing log serves as a template for two open rounds of the same day. Their keys
            // are set by hand, and the copied sync_time is cleared so that the new rows don't
            // carry that of the template.
            DB_Patrol_Check_Log round = m_company->tables().all<DB_Patrol_Check_Log>(27)[0];
            round.date = TestDevice::freeDay;
            round.status = 0;
            round.sync_time = {};
            for (const QString &id : {first, second}) {
                round.id = id;
                rounds << m_company->tables().add(round);
            }
        }
        TestDevice::synchronise(database);
        // Returns a filled-in copy of the round as this device knows it. It is used for the user's
        // and the colleagues' results, so it has to be called after the synchronisation that
        // downloads the open rounds.
        const auto walk = [&](int round, const QString &by) {
            auto log = *database->Find<DB_Patrol_Check_Log>("id", rounds[round].id);
            log.status = 1;
            log.cause = "";
            log.real_patrol_check_name = by;
            log.updated_at = TestDevice::freeDay.addSeconds(9 * 3600);
            return log;
        };
        auto mine = walk(0, "lin.shufen");
        db_inter::Save(mine);
        change<DB_Patrol_Check_Log>(first, [&](auto &row) { row = walk(0, "chen.zhihao"); });
        QCOMPARE(TestDevice::synchronise(database), done);
        // The first round was taken by the colleague. The second one is still open on the same
        // day, so the user's result moves there.
        QCOMPARE(atServer<DB_Patrol_Check_Log>(first)->real_patrol_check_name, "chen.zhihao");
        QCOMPARE(atServer<DB_Patrol_Check_Log>(second)->real_patrol_check_name, "lin.shufen");

        // The second round is opened again while the first stays filled in. When the second is
        // also taken, no open round is left and a new row is needed.
        change<DB_Patrol_Check_Log>(second, [](auto &row) { row.status = 0; });
        TestDevice::synchronise(database);
        mine = walk(1, "lin.shufen");
        mine.cause = "第三次";
        db_inter::Save(mine);
        // This result bears the same name as the user's, but comes from another device and has a
        // different cause. The equal name must not lead the app to treat it as its own and drop or
        // overwrite either of the two.
        change<DB_Patrol_Check_Log>(second, [&](auto &row) {
            row = walk(1, "lin.shufen"); // on another device
            row.plan_time = "23:59:00";
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Patrol_Check_Log>(second)->cause, "");
        QCOMPARE(std::ranges::count(all<DB_Patrol_Check_Log>(), "第三次", &DB_Patrol_Check_Log::cause), 1);

        // Both rounds are opened and then both are taken by colleagues. Neither may be
        // overwritten, and the user's result must appear in exactly one row, which is recognised
        // by its cause.
        for (const QString &round : {first, second})
            change<DB_Patrol_Check_Log>(round, [](auto &row) { row.status = 0; });
        TestDevice::synchronise(database);
        mine = walk(0, "lin.shufen");
        mine.cause = "第四次";
        db_inter::Save(mine);
        change<DB_Patrol_Check_Log>(first, [&](auto &row) { row = walk(0, "chen.zhihao"); });
        change<DB_Patrol_Check_Log>(second, [&](auto &row) { row = walk(1, "wang.meiling"); });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Patrol_Check_Log>(first)->real_patrol_check_name, "chen.zhihao");
        QCOMPARE(atServer<DB_Patrol_Check_Log>(second)->real_patrol_check_name, "wang.meiling");
        QCOMPARE(std::ranges::count(all<DB_Patrol_Check_Log>(), "第四次", &DB_Patrol_Check_Log::cause), 1);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The user moves a report on while a colleague changes its urgency and completion date. The
    // status at the server is still the one from which the step started, so the step is valid, all
    // three values are kept and nobody is notified.
    void otherColumnsOfAReport()
    {
        const auto database = enter(OAuthController::RSC);
        const int id = reportIn(Status::新件), earlier = reportIn(Status::執行);
        TestDevice::synchronise(database);
        auto report = *database->Find<DB_Rsc_Post>("id", id);
        report.Set_f_statusE(Status::執行);
        db_inter::SaveStep(report);
        auto whole = *database->Find<DB_Rsc_Post>("id", earlier);
        whole.is_del = 1;
        db_inter::Save(whole);
        // UUID2 refers to the UUID of the saved row, so this removes the entry of this report
        // alone. The step saved above keeps its own.
        database->Execute({"delete from \"DB_Edit\" where \"UUID2\" = ?", {whole.UUID}});
        change<DB_Rsc_Post>(id, [](DB_Rsc_Post &row) {
            row.speed_name = "緊急";
            row.scheduled_completion_date = DateTime(2027, 2, 1);
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = *atServer<DB_Rsc_Post>(id);
        QCOMPARE(now.f_statusE(), Status::執行);
        QCOMPARE(now.speed_name, "緊急");
        QCOMPARE(now.scheduled_completion_date, DateTime(2027, 2, 1));
        // An edit without an entry in DB_Edit, as saved by earlier versions of the app, is sent too.
        QCOMPARE(atServer<DB_Rsc_Post>(earlier)->is_del, 1);
        QCOMPARE(m_told, QStringList());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Covers three steps that come too late: the user starts work on a report that was closed,
    // deletes one on which work has begun, and starts work on one that was deleted. None of them
    // may change the server, and each leads to a message.
    void aReportThatOthersClosed()
    {
        const auto database = enter(OAuthController::RSC);
        const int id = reportIn(Status::新件), deleted = reportIn(Status::新件),
                  gone = reportIn(Status::新件);
        TestDevice::synchronise(database);
        auto report = *database->Find<DB_Rsc_Post>("id", id);
        // The order matters. After the loop, the variable holds the report with the key id, and
        // its title is looked for in the messages below. It is the title that the user knew, since
        // the colleague changes it at the server afterwards.
        for (const int each : {gone, id}) {
            report = *database->Find<DB_Rsc_Post>("id", each);
            report.Set_f_statusE(Status::執行);
            db_inter::SaveStep(report);
        }
        inter_DB_Rsc_Post(database->Find<DB_Rsc_Post>("id", deleted)).Delete();
        change<DB_Rsc_Post>(id, [](DB_Rsc_Post &row) {
            row.Set_f_statusE(Status::結案);
            row.f_title = "電梯已修好";
            row.contact_user = "陳志豪";
        });
        change<DB_Rsc_Post>(deleted, [](DB_Rsc_Post &row) { row.Set_f_statusE(Status::執行); });
        change<DB_Rsc_Post>(gone, [](DB_Rsc_Post &row) { row.is_del = 1; });
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = *atServer<DB_Rsc_Post>(id);
        QCOMPARE(now.f_statusE(), Status::結案);
        QCOMPARE(now.f_title + now.contact_user, "電梯已修好陳志豪");
        // The refused deletion must leave the report in place, with the colleague's step in it.
        QCOMPARE(atServer<DB_Rsc_Post>(deleted)->is_del, 0);
        QCOMPARE(atServer<DB_Rsc_Post>(gone)->f_statusE(), Status::新件);
        QCOMPARE(m_told.size(), 3);
        QVERIFY(m_told.join('\n').contains(report.f_title));
        QVERIFY(m_told.join('\n').contains("結案"));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());

        report = *database->Find<DB_Rsc_Post>("id", gone); // a page still shows it
        report.Set_f_statusE(Status::執行);
        db_inter::SaveStep(report);
        // The device already knows that the report is deleted, so the step is rejected when it is
        // saved. Nothing may be queued, as it could never be accepted.
        QCOMPARE(database->GetItemsExecuteScalar<DB_NewData>(), 0);
    }

    // A page still shows a report as new, but the device already knows that somebody has begun to work on it.
    void aReportDeletedOnAnOutdatedPage_data()
    {
        QTest::addColumn<Status>("status");
        QTest::addColumn<bool>("isOwnStep"); // the user has confirmed it on another page, but not sent that
        QTest::addColumn<bool>("isDeleted"); // a colleague has also deleted it
        QTest::newRow("nobody has begun") << Status::新件 << false << false;
        QTest::newRow("a colleague has begun") << Status::執行 << false << false;
        QTest::newRow("a colleague has deleted it") << Status::執行 << false << true;
        QTest::newRow("the user has begun") << Status::執行 << true << false;
    }
    // The page is loaded first and keeps the old status while the report moves on. Deleting is
    // allowed for a new report, so the deletion has to be judged by what the device knows now and
    // not by what the page shows.
    void aReportDeletedOnAnOutdatedPage()
    {
        QFETCH(Status, status);
        QFETCH(bool, isOwnStep);
        QFETCH(bool, isDeleted);
        const auto database = enter(OAuthController::RSC);
        const int id = reportIn(Status::新件);
        TestDevice::synchronise(database);
        inter_DB_Rsc_Post page(database->Find<DB_Rsc_Post>("id", id));
        // The user's own step is saved but not sent, so when the page deletes the report, the
        // newer status exists on this device and not yet at the server.
        if (isOwnStep) {
            auto report = *database->Find<DB_Rsc_Post>("id", id);
            report.Set_f_statusE(status);
            db_inter::SaveStep(report);
        } else {
            change<DB_Rsc_Post>(id, [&](DB_Rsc_Post &row) {
                row.Set_f_statusE(status);
                row.is_del = isDeleted;
            });
            TestDevice::synchronise(database);
        }
        page.Delete();
        QCOMPARE(TestDevice::synchronise(database), done);
        // A report that is still new gets deleted, which gives 1. With the status 執行 the deletion
        // is refused, which gives 0, unless the colleague has deleted the report themselves.
        QCOMPARE(atServer<DB_Rsc_Post>(id)->is_del, int(isDeleted || status == Status::新件));
        QCOMPARE(atServer<DB_Rsc_Post>(id)->f_statusE(), status);
        const QString told = "「" + page.Rsc_Post->f_title +
                             "」已有人處理，您的「刪除提報文件」未送出\n處理狀態: " + codeName(status);
        // There is nothing to tell if the deletion succeeded or if the report is gone anyway. In
        // the other cases the message names the title, the refused action and the current status.
        QCOMPARE(m_told, status == Status::新件 || isDeleted ? QStringList() : QStringList(told));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    void aStepOfAVendor_data()
    {
        QTest::addColumn<int>("progress"); // the vendor's progress on the server
        QTest::addColumn<Status>("status");
        QTest::addColumn<int>(
            "lost"); // the response to this record of the step, if any; -1: the first is refused
        QTest::addColumn<bool>("counts");
        // The vendor starts with a progress of 10 and the user's step sets 20. In each of these
        // rows, the step counts exactly if the server still has 10 and the report isn't deleted.
        // The status of the report itself doesn't decide it: even a closed report accepts the
        // vendor's step.
        QTest::newRow("nobody else") << 10 << Status::執行 << 0 << true;
        QTest::newRow("another vendor") << 10 << Status::未結案 << 0 << true;
        QTest::newRow("a lost answer") << 10 << Status::執行 << 1 << true;
        QTest::newRow("a later lost answer") << 10 << Status::執行 << 2 << true;
        QTest::newRow("refused at first") << 10 << Status::執行 << -1 << true;
        QTest::newRow("a closed report") << 10 << Status::結案 << 0 << true;
        QTest::newRow("a colleague") << 20 << Status::等待驗收 << 0 << false;
        QTest::newRow("an acceptance") << 30 << Status::執行 << 0 << false;
        QTest::newRow("a deleted report") << 10 << Status::none << 0 << false;
    }
    // A step consists of three records: the vendor's progress, the report's status and a request
    // for acceptance. They must arrive together or not at all, even if a response is lost or the
    // first record is refused.
    void aStepOfAVendor()
    {
        QFETCH(int, progress);
        QFETCH(Status, status);
        QFETCH(int, lost);
        QFETCH(bool, counts);
        const auto database = enter(OAuthController::RSC);
        const int report = reportIn(Status::執行);
        DB_Rsc_Vendor_Mapping vendor;
        vendor.rsc_id = report;
        vendor.progress = 10;
        {
            const auto pause = m_company->pause();
            vendor = m_company->tables().add(vendor);
        }
        TestDevice::synchronise(database);
        auto own = *database->Find<DB_Rsc_Vendor_Mapping>("id", vendor.id);
        own.progress = 20;
        // What is saved inside the callback belongs to the step. If the step turns out to be too
        // late, these records have to be dropped with it.
        db_inter::SaveStep(own, [&] {
            auto post = *database->Find<DB_Rsc_Post>("id", report);
            post.Set_f_statusE(Status::等待驗收);
            db_inter::Save(post);
            DB_Rsc_Validate request;
            request.rsc_id = report;
            // An arbitrary number by which the request is found again among all the others at the
            // server.
            request.v_count = 7;
            db_inter::Save(request);
        });
        if (progress != vendor.progress)
            change<DB_Rsc_Vendor_Mapping>(vendor.id, [&](auto &row) { row.progress = progress; });
        change<DB_Rsc_Post>(report, [&](auto &row) {
            row.Set_f_statusE(status);
            row.is_del = status == Status::none;
        });
        // With a value of 2, one upload is spared and the response to the second is lost, although
        // the server has stored that record. The next synchronisation must recognise this and not
        // add the record again.
        if (lost > 0) {
            m_company->misbehave({.path = "equipments/api-upload", .spares = lost - 1, .drop = true});
            TestDevice::synchronise(database);
        } else if (lost < 0) {
            m_company->misbehave({.path = "api-upload",
                                  .form = {{"table", "RscVendorMapping"}},
                                  .early = true,
                                  .status = 500});
            TestDevice::synchronise(database);
            // The vendor's progress was refused, so the request that depends on it must not have
            // been sent ahead of it.
            QCOMPARE(std::ranges::count(all<DB_Rsc_Validate>(), 7, &DB_Rsc_Validate::v_count), 0);
        }
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Vendor_Mapping>(vendor.id)->progress, counts ? 20 : progress);
        // The expected number is 1 or 0. A request that was stored twice after a lost response
        // would therefore fail here, just like a missing one.
        QCOMPARE(std::ranges::count(all<DB_Rsc_Validate>(), 7, &DB_Rsc_Validate::v_count), counts);
        // If the step counts, the report waits for acceptance. A report that was closed in the
        // meantime stays closed, although the vendor's progress is still stored.
        QCOMPARE(atServer<DB_Rsc_Post>(report)->f_statusE(),
                 counts && status != Status::結案 ? Status::等待驗收 : status);
        QCOMPARE(m_told.size(), !counts);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The user adds a photo and a text to a facility in a report, but a colleague has filled all its photo
    // places. The user's photo waits on this device until a place is free.
    void aLineOfEquipment()
    {
        const auto database = enter(OAuthController::RSC);
        const int id = database->GetItems<DB_Rsc_Equip>()[0]->id;
        const auto photograph = [&](const QString &pics, const QString &text) {
            change<DB_Rsc_Equip>(id, [&](DB_Rsc_Equip &row) {
                row.e_pics = pics;
                row.e_desc = text;
            });
        };
        // A new record supplies the column's value for "no photos". The device must know that the
        // places are free before the user takes the first one.
        photograph(DB_Rsc_Equip().e_pics, {});
        TestDevice::synchronise(database);
        inter_DB_Rsc_Equip line(database->Find<DB_Rsc_Equip>("id", id));
        QDir().mkpath(PhotoFiles::newPosts());
        const QString path = PhotoFiles::newPosts() + "mine.png";
        WholeFile::write(path, "my photo");
        line.ReplaceImage({path, "", ""});
        line.Set_e_condition(3);
        line.Rsc_Equip->e_desc = "已停用";
        db_inter::Save(*line.Rsc_Equip);
        photograph(R"({"pic1":"theirs.png","pic2":"second.png","pic3":"third.png"})", "有異音");
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_told.size(), 1);
        QVERIFY2(m_told[0].contains("照片已滿"), qPrintable(m_told[0]));
        QCOMPARE(atServer<DB_Rsc_Equip>(id)->e_condition, 3); // everything except for the photo was sent
        // The photo is the one thing that still waits, and the reason stored for it is the text
        // that the user was shown.
        QCOMPARE(database->Reasons.values(), QStringList(m_told[0]));
        // Clears the list of recorded requests, so that the check below sees those of the next
        // synchronisation alone.
        m_company->forget();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_company->paths().filter("api-upload"), QStringList()); // the rest isn't sent again
        // The second place is freed. The text contains both lines, as the first synchronisation
        // has merged them, so the user's line must not be appended again when the photo is finally
        // sent.
        photograph(R"({"pic1":"theirs.png","pic2":"","pic3":"third.png"})", "有異音\n已停用");
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = *atServer<DB_Rsc_Equip>(id);
        const QStringList photos = PhotoColumn(now.e_pics).names();
        QCOMPARE(now.e_desc, "有異音\n已停用");
        QCOMPARE(now.e_condition, 3);
        QCOMPARE(photos[0], "theirs.png");
        // While it waits, the column holds the path of a local file. A name without a slash shows
        // that the file was uploaded and the path replaced, in the place that became free.
        QVERIFY(!photos[1].isEmpty() && !photos[1].contains('/'));
        QVERIFY(m_company->photos().sent().values().contains("my photo"));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // A colleague changes the same row during our synchronisation: before our row is sent, or directly
    // afterwards.
    void othersChangeTheRowDuringTheUpload_data()
    {
        QTest::addColumn<QString>("request");
        // True if the colleague's app has read the row before our change, which it therefore overwrites.
        QTest::addColumn<bool>("isStale");
        QTest::addColumn<QString>("theirText");
        QTest::addRow("while a photo is sent") << "v1/image/api-upload" << false << QString();
        QTest::addRow("over our row") << "api-get-synctime" << true << QString();
        QTest::addRow("over our text") << "api-get-synctime" << true << "生鏽";
    }
    // Lets a colleague write the row at a chosen moment of the synchronisation, and expects the
    // content of both. With a stale app, the whole row goes back to its earlier version first, so
    // the user's text and photo have to be restored from the edit that was already sent.
    void othersChangeTheRowDuringTheUpload()
    {
        QFETCH(QString, request);
        QFETCH(bool, isStale);
        QFETCH(QString, theirText);
        const auto database = enter(OAuthController::RSC);
        const int id = database->GetItems<DB_Rsc_Equip>()[0]->id;
        change<DB_Rsc_Equip>(id, [](DB_Rsc_Equip &row) { row.e_pics = DB_Rsc_Equip().e_pics; });
        TestDevice::synchronise(database);
        const auto earlier = database->GetItems<DB_Rsc_Equip>()[1]; // this row is sent first
        earlier->e_desc = "正常";
        db_inter::Save(*earlier);
        inter_DB_Rsc_Equip line(database->Find<DB_Rsc_Equip>("id", id));
        // A copy and not the shared record, because the edits below change that record. It is what
        // a stale app of a colleague would still hold.
        const DB_Rsc_Equip before = *line.Rsc_Equip;
        line.ReplaceImage({photo("mine"), "", ""});
        line.Rsc_Equip->e_desc = "有異音";
        db_inter::Save(*line.Rsc_Equip);
        // Captures its values by copy, since it isn't called here but while the synchronisation is
        // running.
        const auto work = [=](ServerTables &tables) {
            tables.change<DB_Rsc_Equip>(id, [&](DB_Rsc_Equip &row) {
                if (isStale)
                    row = before;
                if (!theirText.isEmpty())
                    row.e_desc = theirText;
                row.e_pics = R"({"pic1":"theirs.png","pic2":"","pic3":""})";
                row.e_condition = 3;
            });
        };
        // The seventh request with the path "api-get-synctime" arrives after our row was sent.
        meanwhile(request, work, isStale ? 6 : 0);
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = *atServer<DB_Rsc_Equip>(id);
        const QStringList photos = PhotoColumn(now.e_pics).names();
        // Without a text of theirs, the user's line simply stays or is restored. With "生鏽" at the
        // server, the two are joined as "生鏽\n有異音", theirs first.
        QCOMPARE(now.e_desc, theirText.isEmpty() ? "有異音" : theirText + "\n有異音");
        QCOMPARE(now.e_condition, 3);
        // Both chose the first photo place. The colleague's photo keeps it, and the user's moves
        // to the second one.
        QVERIFY2(photos[0] == "theirs.png" && !photos[1].isEmpty(), qPrintable(now.e_pics));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The server stores a text differently from what the app has sent. The difference doesn't look like a
    // change by others: neither after a late request has overwritten the line, nor after a colleague has
    // changed another column.
    void storedDifferently_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("stored");
        QTest::addColumn<bool>("returnsSent");
        for (const bool returnsSent : {false, true}) {
            const auto row = [=](const char *name, const char *text, const char *stored) {
                QTest::addRow("%s%s", name, returnsSent ? ", not in the response" : "")
                    << text << stored << returnsSent;
            };
            row("blanks at the end", "換軸承 ", "換軸承");
            row("emoji", "漏水💧", "漏水?");
            row("line ends", "一\n二", "一\r\n二");
        }
    }
    // Runs two passes over the same text. If the stored form were mistaken for a colleague's text,
    // the merge would add the user's version to it as a further line, and the comparison with the
    // stored form would fail.
    void storedDifferently()
    {
        QFETCH(QString, text);
        QFETCH(bool, returnsSent);
        m_company->setHabits({.dropsBlanks = true,
                              .knowsEmoji = false,
                              .endsLinesWithCrLf = true,
                              .returnsSent = returnsSent});
        const auto database = enter(OAuthController::RSC);
        const auto line = database->GetItems<DB_Rsc_Equip>()[0];
        const auto journal = database->GetItems<DB_Rsc_Works_Report>()[0];
        line->e_desc = journal->log = text;
        const DB_Rsc_Equip before = *atServer<DB_Rsc_Equip>(line->id);
        db_inter::Save(*line);
        db_inter::Save(*journal);
        // The fifth request with this path arrives after the line was sent.
        meanwhile(
            "api-get-synctime",
            [=](ServerTables &tables) {
                tables.change<DB_Rsc_Equip>(before.id, [&](DB_Rsc_Equip &row) { row = before; });
            },
            4);
        // The first pass covers the late request, which puts the earlier row back. The condition 5
        // set at its end is the other column that the second pass downloads. The 6 set at the end
        // of the second pass isn't synchronised any more.
        for (int condition = 5; condition <= 6; ++condition) {
            QCOMPARE(TestDevice::synchronise(database), done);
            QTEST(atServer<DB_Rsc_Equip>(line->id)->e_desc, "stored");
            QTEST(atServer<DB_Rsc_Works_Report>(journal->id)->log, "stored");
            change<DB_Rsc_Equip>(line->id, [&](DB_Rsc_Equip &row) { row.e_condition = condition; });
        }
    }
    // The app doesn't know the response: it was lost, or an earlier version hasn't kept it.
    void storedDifferentlyWithoutAResponse_data()
    {
        QTest::addColumn<bool>("isLost");
        QTest::newRow("lost") << true;
        QTest::newRow("not kept") << false;
    }
    // Without the response, the device has to recognise its own text in a changed form:
    // "漏水💧\n生鏽\n" comes back as "漏水?\n生鏽". Neither the replaced emoji nor the missing line end may
    // look like the work of somebody else.
    void storedDifferentlyWithoutAResponse()
    {
        QFETCH(bool, isLost);
        m_company->setHabits({.dropsBlanks = true, .knowsEmoji = false});
        const auto database = enter(OAuthController::RSC);
        const auto line = database->GetItems<DB_Rsc_Equip>()[0];
        line->e_desc = "漏水💧\n生鏽\n";
        db_inter::Save(*line);
        if (isLost)
            m_company->misbehave({.path = "equipments/api-upload", .drop = true});
        else // the row can't be downloaded directly after the upload
            m_company->misbehave(
                {.path = "api-get-synctime", .spares = 4, .times = 3, .early = true, .status = 500});
        TestDevice::synchronise(database);
        m_company->behave();
        // Removes every response that was kept, so in both cases nothing but the sent text itself
        // is available for the comparison.
        database->Execute(R"(update "DB_SentEdit" set "Response" = null)");
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Equip>(line->id)->e_desc, "漏水?\n生鏽");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }
    // The first edit must not be taken for overwritten.
    void theResponseToASecondEditIsLost()
    {
        m_company->setHabits({.dropsBlanks = true});
        const auto database = enter(OAuthController::RSC);
        const auto line = database->GetItems<DB_Rsc_Equip>()[0];
        line->e_desc = "漏水\n已通知\n漏水";
        db_inter::Save(*line);
        QCOMPARE(TestDevice::synchronise(database), done);
        auto again = *database->Find<DB_Rsc_Equip>("id", line->id);
        // The texts contain equal lines and an empty one, so a merge that treats them as sets of
        // lines would lose some. The expected text is this one without the line break at the
        // start, which the server drops, and without leftovers of the first edit.
        again.e_desc = "\n換軸承\n已通知\n\n漏水\n漏水";
        db_inter::Save(again);
        m_company->misbehave({.path = "equipments/api-upload", .times = 3, .drop = true});
        TestDevice::synchronise(database);
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Equip>(line->id)->e_desc, "換軸承\n已通知\n\n漏水\n漏水");
    }
    // The server replaces the time that the user has sent. This must not look like a count by
    // somebody else, because the user's result would then be saved a second time as an additional
    // record.
    void aCountWhoseTimeTheServerSets()
    {
        using Count = DB_Consumable_Inventory_Record;
        m_company->setHabits({.setsUdate = true});
        const auto database = enter(OAuthController::AST);
        auto count = *database->GetItems<Count>()[0];
        change<Count>(count.id, [](Count &row) { row.Set_e_inv_status(Count::enum_inv_status::未盤點); });
        TestDevice::synchronise(database);
        // Taken after the preparation, as the number must not change when the count is sent.
        const qsizetype counts = all<Count>().size();
        count = *database->Find<Count>("id", count.id);
        count.Set_e_inv_status(Count::enum_inv_status::正常);
        count.udate = DateTime(2027, 1, 5);
        db_inter::Save(count);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(all<Count>().size(), counts);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // A colleague changes a column after the user's edit has arrived. If the old value is back soon
    // afterwards, their request contained an older version of the row, and the edit is sent again. Any other
    // change is intended.
    void othersOverwriteTheRowAfterTheUpload_data()
    {
        QTest::addColumn<bool>("isLost");        // the first response to each upload
        QTest::addColumn<int>("theirs");         // the colleague's value; -1: they delete the row
        QTest::addColumn<QList<int>>("seconds"); // when they change it, after the edit
        QTest::addColumn<int>("expected");       // the user's value is 3
        for (const bool isLost : {false, true}) {
            const auto row = [=](const char *name, int theirs, const QList<int> &seconds, int expected) {
                QTest::addRow("%s%s", name, isLost ? ", after a lost response" : "")
                    << isLost << theirs << seconds << expected;
            };
            // The row starts with 1 and the user sends 3. If 1 is back after 25 seconds, a stale
            // app has overwritten the edit and 3 is restored. After 35 seconds, the 1 is accepted.
            // A value such as 6 was in neither version, so it counts as intended even after 10
            // seconds.
            row("the old value", 1, {25}, 3);
            row("the old value, from a server whose clock is slow", 1, {-4}, 3);
            row("the old value, later", 1, {35}, 1);
            // Otherwise two devices could undo each other's changes forever.
            row("the old value, again after it was restored", 1, {20, 40}, 1);
            row("another value", 6, {10}, 6);
            row("deleted", -1, {10}, -1);
        }
    }
    // Plays the colleague's changes one after the other, with a synchronisation after each, and
    // checks which value survives. The app is restarted after the upload, so the knowledge of what
    // was sent has to come from the database and not from memory.
    void othersOverwriteTheRowAfterTheUpload()
    {
        QFETCH(bool, isLost);
        QFETCH(int, theirs);
        QFETCH(QList<int>, seconds);
        auto database = enter(OAuthController::RSC);
        const int id = database->GetItems<DB_Rsc_Equip>()[0]->id;
        change<DB_Rsc_Equip>(id, [](DB_Rsc_Equip &row) { row.e_condition = 1; });
        TestDevice::synchronise(database);
        const auto line = database->Find<DB_Rsc_Equip>("id", id);
        line->e_condition = 3;
        db_inter::Save(*line);
        // In the cases with a lost response, each synchronisation is preceded by one whose upload
        // is stored but not answered. The lambda refers to the variable, so it also uses the
        // database that is opened after the restart.
        const auto synchronise = [&] {
            if (isLost)
                loseResponse(database);
            QCOMPARE(TestDevice::synchronise(database), done);
        };
        synchronise();
        TestDevice::close(); // the app is started again
        database = DB_TableBase_rsc::I();
        // The offsets in the table are counted from the server's time of the first edit, also for
        // the second change. A later restoration doesn't move this starting point.
        const DateTime edited = atServer<DB_Rsc_Equip>(id)->sync_time;
        for (const int second : seconds) {
            DB_Rsc_Equip row = *atServer<DB_Rsc_Equip>(id);
            row.e_condition = theirs;
            // The time is set by hand instead of taken from the server's clock, which allows a
            // value before the edit, such as 4 seconds earlier.
            row.sync_time = edited.addSeconds(second);
            if (theirs < 0)
                remove<DB_Rsc_Equip>(id);
            else
                add(row);
            synchronise();
        }
        const auto now = atServer<DB_Rsc_Equip>(id);
        QTEST(now ? now->e_condition : -1, "expected");
        QCOMPARE(m_told, QStringList());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Colleagues correct a text, empty another one, remove a photo and restore a report, 40 seconds after the
    // user has saved them. These changes are intended.
    void correctedByColleagues()
    {
        const auto database = enter(OAuthController::RSC);
        // Each line is used for one kind of correction: a different text, an empty text and a
        // removed photo.
        const auto lines = database->GetItems<DB_Rsc_Equip>().mid(0, 3);
        const int report = reportIn(Status::新件);
        for (const auto &line : lines)
            change<DB_Rsc_Equip>(line->id, [](DB_Rsc_Equip &row) { row.e_pics = DB_Rsc_Equip().e_pics; });
        TestDevice::synchronise(database);
        for (const auto &line : lines) {
            const auto now = database->Find<DB_Rsc_Equip>("id", line->id);
            now->e_desc = "漏水";
            now->e_pics = R"({"pic1":"mine.png","pic2":"","pic3":""})";
            db_inter::Save(*now);
        }
        inter_DB_Rsc_Post(database->Find<DB_Rsc_Post>("id", report)).Delete();
        QCOMPARE(TestDevice::synchronise(database), done);
        {
            const auto pause = m_company->pause();
            // All the corrections below get a time about 40 seconds after the upload, which is
            // past the limit for stale overwrites. Without this, the removed photo and the
            // restored report would equal the old values and be undone.
            m_company->tables().fixClock(atServer<DB_Rsc_Post>(report)->sync_time.addSeconds(40));
        }
        change<DB_Rsc_Equip>(lines[0]->id, [](DB_Rsc_Equip &row) { row.e_desc = "漏油"; });
        change<DB_Rsc_Equip>(lines[1]->id, [](DB_Rsc_Equip &row) { row.e_desc = ""; });
        change<DB_Rsc_Equip>(lines[2]->id, [](DB_Rsc_Equip &row) { row.e_pics = DB_Rsc_Equip().e_pics; });
        change<DB_Rsc_Post>(report, [](DB_Rsc_Post &row) { row.is_del = 0; });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Equip>(lines[0]->id)->e_desc, "漏油");
        QCOMPARE(atServer<DB_Rsc_Equip>(lines[1]->id)->e_desc, "");
        QCOMPARE(atServer<DB_Rsc_Equip>(lines[2]->id)->e_pics, DB_Rsc_Equip().e_pics);
        QCOMPARE(atServer<DB_Rsc_Post>(report)->is_del, 0);
    }

    // A colleague corrects another column of a row that the user saves twice, and then undoes this. The
    // user's edits don't include that column.
    void undoneByColleagues()
    {
        const auto database = enter(OAuthController::RSC);
        const int id = database->GetItems<DB_Rsc_Equip>()[0]->id;
        const QString before = atServer<DB_Rsc_Equip>(id)->e_components;
        // Reads the row again each time, as a user would who opens the form anew. An edit thus
        // starts from what the device has last downloaded.
        const auto save = [&](int condition) {
            const auto line = database->Find<DB_Rsc_Equip>("id", id);
            line->e_condition = condition;
            db_inter::Save(*line);
            QCOMPARE(TestDevice::synchronise(database), done);
        };
        const auto correct = [&](const QString &components) {
            change<DB_Rsc_Equip>(id, [&](DB_Rsc_Equip &row) { row.e_components = components; });
        };
        save(5);
        correct(R"([{"id":1}])");
        // The correction hasn't been downloaded when this edit is saved, so the row on the device
        // still has the old components. The edit must send nothing but the condition, and the
        // correction stays at the server.
        save(6);
        // The components now equal those from before the edit, which looks like a stale overwrite.
        // But the user has never changed this column, so there is nothing to restore.
        correct(before);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Equip>(id)->e_components, before);
    }

    // A colleague's app overwrites a step that was sent. Before the step can be sent again, another colleague
    // performs the next one, so that our step is no longer valid.
    void anOverwrittenStepIsTooLate()
    {
        const auto database = enter(OAuthController::RSC);
        auto vendor = vendorAtWork(database);
        vendor.progress = 20;
        db_inter::SaveStep(vendor);
        // After each upload, the next request of another kind finds the progress set back to 10.
        // The exchange resets the flag, so one upload leads to one overwriting.
        m_company->beforeAnswers([&, wasSent = false](const SeenRequest &request) mutable {
            if (request.path.endsWith("api-upload"))
                wasSent = true;
            else if (std::exchange(wasSent, false))
                m_company->tables().change<DB_Rsc_Vendor_Mapping>(vendor.id,
                                                                  [](auto &row) { row.progress = 10; });
        });
        // The first upload passes and the following ones fail before they are stored. The device
        // can notice the overwriting, but can't repeat the step in the same synchronisation.
        m_company->misbehave({.path = "equipments/api-upload", .spares = 1, .early = true, .drop = true});
        TestDevice::synchronise(database);
        m_company->behave();
        m_company->beforeAnswers({});
        // Progress 30 is past the user's 20. To send the step again would set the work back, so it
        // is dropped and the user gets a message.
        change<DB_Rsc_Vendor_Mapping>(vendor.id, [](auto &row) { row.progress = 30; });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Vendor_Mapping>(vendor.id)->progress, 30);
        QCOMPARE(m_told.size(), 1);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The server has performed a step, but the response was lost, and the next attempt fails, too. Then a
    // late request overwrites it. The step remains valid, with the record that was saved with it.
    void anOverwrittenStepWithoutAResponse()
    {
        const auto database = enter(OAuthController::RSC);
        auto vendor = vendorAtWork(database);
        vendor.progress = 20;
        DB_Rsc_Equip line;
        line.rsc_id = vendor.rsc_id;
        line.comid = 27;
        line.e_seq = 7;
        line.e_desc = "已更換";
        // The line is saved as part of the step, so the two have to stay together when the step is
        // repeated.
        db_inter::SaveStep(vendor, [&] { db_inter::Save(line); });
        loseResponse(database);
        // This time, the upload fails before the server stores anything. After two failed
        // attempts, the device still doesn't know that the first one has arrived.
        m_company->misbehave({.path = "equipments/api-upload", .early = true, .drop = true});
        TestDevice::synchronise(database);
        m_company->behave();
        change<DB_Rsc_Vendor_Mapping>(vendor.id, [](auto &row) { row.progress = 10; });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Vendor_Mapping>(vendor.id)->progress, 20);
        // The line was stored in the first attempt. When the step is restored, it must be
        // recognised and not added again.
        QCOMPARE(std::ranges::count(all<DB_Rsc_Equip>(), line.e_desc, &DB_Rsc_Equip::e_desc), 1);
        QCOMPARE(m_told, QStringList());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The facility has already been disposed of after an earlier count. A new count isn't a step of that
    // process, so it is sent again after it was overwritten.
    void anOverwrittenCount()
    {
        using State = DB_Inventory_Check_Record::equip_check_Enum;
        const auto database = enter(OAuthController::RSC);
        auto before = all<DB_Inventory_Check_Record>()[0];
        before.seq = 0;
        before.sync_time = {};
        // Two records are added for the same facility: one that is already disposed of and an open
        // one. The key is 0 beforehand so that they become new rows.
        before.Set_equip_check_box(State::已處分);
        add(before);
        before.Set_equip_check_box(State::待盤點);
        // The returned row has the key that the server assigned. It also serves as the stale
        // version that overwrites the count later.
        before = add(before);
        TestDevice::synchronise(database);
        auto count = *database->Find<DB_Inventory_Check_Record>("seq", before.seq);
        count.Set_equip_check_box(State::盤點異常);
        count.remark = "鬆脫";
        db_inter::Save(count);
        QCOMPARE(TestDevice::synchronise(database), done);
        change<DB_Inventory_Check_Record>(before.seq, [&](auto &row) { row = before; });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Inventory_Check_Record>(before.seq)->remark, "鬆脫");
        QCOMPARE(m_told, QStringList());
    }

    // The user saves the line again while it is being sent. Then a colleague's app overwrites the photo that
    // was sent, and the colleague sets another condition.
    void savedAgainAndOverwritten()
    {
        const auto database = enter(OAuthController::RSC);
        const int id = database->GetItems<DB_Rsc_Equip>()[0]->id;
        change<DB_Rsc_Equip>(id, [](DB_Rsc_Equip &row) { row.e_pics = DB_Rsc_Equip().e_pics; });
        TestDevice::synchronise(database);
        auto line = *database->Find<DB_Rsc_Equip>("id", id);
        const DB_Rsc_Equip before = line;
        line.e_pics = R"({"pic1":"mine.png","pic2":"","pic3":""})";
        // The user's condition is one above the old value and the colleague's is two above it. So
        // the result shows whose change has won.
        line.e_condition = before.e_condition + 1;
        db_inter::Save(line);
        // The row can't be downloaded afterwards, so the device doesn't check it yet.
        m_company->misbehave(
            {.path = "api-get-synctime", .spares = 4, .times = 3, .early = true, .status = 500});
        // The delayed response keeps the upload open for half a second, which leaves time to save
        // the line again while the first version is on its way.
        m_company->misbehave({.path = "equipments/api-upload", .times = 1, .delay = 0.5});
        m_company->forget();
        // The task is started directly and polled below, because something has to be saved while
        // it is running.
        const TaskHandle running = TaskHost::Instance()->start(database->SyncAll());
        bool isSaved = false;
        TestDevice::runUntil([&] {
            // The second save has to happen after the upload has reached the server and before the
            // task ends. isSaved keeps the repeated calls of this function from saving more than
            // once.
            if (!isSaved && !m_company->paths().filter("equipments/api-upload").isEmpty()) {
                line.e_desc = "有異音";
                db_inter::Save(line);
                isSaved = true;
            }
            return !running.running();
        });
        m_company->behave();
        // The whole row goes back to the version before the edit, which drops the photo, and gets
        // a condition that is neither the old one nor the one that was sent. The photo is
        // therefore restored, while the condition is respected.
        change<DB_Rsc_Equip>(id, [&](DB_Rsc_Equip &row) {
            row = before;
            row.e_condition = before.e_condition + 2;
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = *atServer<DB_Rsc_Equip>(id);
        QCOMPARE(now.e_condition, before.e_condition + 2);
        QCOMPARE(now.e_desc, "有異音");
        QVERIFY2(now.e_pics.contains("mine.png"), qPrintable(now.e_pics));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // After the first edit was sent, its row can't be downloaded. The user then replaces their text, which
    // must not look as if others had removed the first one.
    void aTextThatItsAuthorReplaced()
    {
        const auto database = enter(OAuthController::RSC);
        const int id = database->GetItems<DB_Rsc_Equip>()[0]->id;
        change<DB_Rsc_Equip>(id, [](DB_Rsc_Equip &row) { row.e_desc = ""; });
        TestDevice::synchronise(database);
        m_company->misbehave(
            {.path = "api-get-synctime", .spares = 4, .times = 3, .early = true, .status = 500});
        // The first pass sends "有異音" without being able to download the row. In the second, "已停用"
        // has to replace it completely. A merge would give both lines.
        for (const char *text : {"有異音", "已停用"}) {
            auto line = *database->Find<DB_Rsc_Equip>("id", id);
            line.e_desc = text;
            db_inter::Save(line);
            TestDevice::synchronise(database);
            QCOMPARE(atServer<DB_Rsc_Equip>(id)->e_desc, text);
            m_company->behave();
            // as after a download, if the app is killed before it has checked the row
            line.UUID = newUUID();
            // Written straight to the database and not through db_inter, so that it isn't recorded
            // as another edit of the user.
            database->connection().InsertOrReplace(line);
        }
    }

    // A damaged database contains an edit without a readable version of the row before it.
    void editIsSentWithoutItsPreviousRow()
    {
        const auto database = enter(OAuthController::RSC);
        const int id = database->GetItems<DB_Rsc_Equip>()[0]->id;
        for (const char *text : {"有異音", "已停用"}) {
            const auto line = database->Find<DB_Rsc_Equip>("id", id);
            line->e_desc = text;
            db_inter::Save(*line);
            // A single brace can't be parsed as JSON. The second pass repeats this after an edit
            // has already been sent, so the entries of both tables are covered. The text must
            // arrive although the app can't tell what was there before.
            database->Execute(R"(update "DB_Edit" set "Before" = '{')");
            database->Execute(R"(update "DB_SentEdit" set "Before" = '{')");
            QCOMPARE(TestDevice::synchronise(database), done);
            QCOMPARE(atServer<DB_Rsc_Equip>(id)->e_desc, text);
        }
    }

    // Changes by others are downloaded again if sending takes longer than a few seconds.
    void whileARowIsSentForLong()
    {
        const auto database = enter(OAuthController::RSC);
        const auto lines = database->GetItems<DB_Rsc_Equip>().mid(0, 2);
        for (const auto &line : lines) {
            line->e_desc = "有異音";
            db_inter::Save(*line);
        }
        // The colleague changes the second line while an upload is under way. The device's copy of
        // this line is then out of date before the whole synchronisation has ended.
        meanwhile("equipments/api-upload", [id = lines[1]->id](ServerTables &tables) {
            tables.change<DB_Rsc_Equip>(id, [](DB_Rsc_Equip &row) { row.e_condition = 3; });
        });
        m_company->forget();
        const TaskHandle running = TaskHost::Instance()->start(database->SyncAll());
        TestDevice::runUntil([&] {
            // Moves the clock forward by two seconds at each poll, so that sending seems to take
            // long without the test having to wait.
            Clock::step(2);
            return !running.running();
        });
        for (const auto &line : lines)
            QCOMPARE(atServer<DB_Rsc_Equip>(line->id)->e_desc, "有異音");
        QCOMPARE(atServer<DB_Rsc_Equip>(lines[1]->id)->e_condition, 3);
        // The change must be found by downloading what is new. To fetch the complete list of keys
        // for this would be too slow for a large company.
        QCOMPARE(m_company->paths().filter("api-get-keys"), QStringList()); // there may be many keys
    }

    // Two people fill in the same row. The colleague's app has downloaded it before our result arrived, and
    // overwrites ours. If only the response is lost instead, our own result in the row may not be taken for
    // that of a colleague, because it would then be saved a second time.
    void theSameRowAtTheSameMoment_data()
    {
        QTest::addColumn<QString>("row");
        QTest::addColumn<Theirs>("theirs");
        for (const char *row : {"line", "journal", "round", "count", "count of a consumable"}) {
            QTest::addRow("%s, in the same second", row) << row << Theirs::InTheSameSecond;
            QTest::addRow("%s, a second later", row) << row << Theirs::Later;
            QTest::addRow("%s, a lost response", row) << row << Theirs::None;
        }
    }
    // Chooses the columns that show who has filled in a record and in which state it is, with an
    // open value and a result. The types are given explicitly where literals are passed, because a
    // literal such as "0" wouldn't be deduced as a QString.
    void theSameRowAtTheSameMoment()
    {
        using Count = DB_Inventory_Check_Record;
        using StockCount = DB_Consumable_Inventory_Record;
        QFETCH(QString, row);
        if (row == "line")
            saveAtTheSameMoment(&DB_Rsc_Equip::e_desc, &DB_Rsc_Equip::e_condition, 1, 3);
        else if (row == "journal")
            saveAtTheSameMoment<DB_Rsc_Works_Report, QString>(
                &DB_Rsc_Works_Report::log, &DB_Rsc_Works_Report::pics, "[]", R"(["photo.png"])");
        else if (row == "round")
            saveAtTheSameMoment(&DB_Patrol_Check_Log::real_patrol_check_name, &DB_Patrol_Check_Log::status, 0,
                                1);
        else if (row == "count")
            saveAtTheSameMoment<Count, QString>(&Count::e_user, &Count::equip_check, "0", "1");
        else
            saveAtTheSameMoment<StockCount, QString>(&StockCount::uby, &StockCount::inv_status, "2", "0");
    }

    // Two people add the same facility to a report, or write the journal of the same day. One row remains,
    // with the content of both.
    void newRowBecomesAnEditOfTheExistingOne_data()
    {
        QTest::addColumn<bool>("lost"); // the response to the first upload is lost
        QTest::addColumn<QString>("mine");
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("both");
        QTest::newRow("an empty one") << false << ""
                                      << "leaks"
                                      << "leaks";
        QTest::newRow("the first to describe it") << false << "leaks"
                                                  << ""
                                                  << "leaks";
        QTest::newRow("another text") << false << "leaks"
                                      << "rusty\ncold"
                                      << "rusty\ncold\nleaks";
        // The user's text is already one of the colleague's lines, so it isn't added again. In the
        // row above, "leaks" is new and is appended after "rusty\ncold".
        QTest::newRow("the same text") << false << "cold"
                                       << "rusty\ncold"
                                       << "rusty\ncold";
        QTest::newRow("a lost answer") << true << "leaks"
                                       << ""
                                       << "leaks now";
    }
    // An equipment line is the same if the report and e_seq match, and a journal if wid and date
    // match. Neither of the user's records has a key, so the app must find the existing row by
    // these values and turn the new record into an edit of it.
    void newRowBecomesAnEditOfTheExistingOne()
    {
        QFETCH(bool, lost);
        QFETCH(QString, mine);
        QFETCH(QString, theirs);
        const auto database = enter(OAuthController::RSC);
        DB_Rsc_Equip line;
        line.rsc_id = reportIn(Status::執行);
        line.comid = 27;
        line.e_seq = 7;
        line.c_date = DateTime(2027, 1, 1);
        line.e_desc = mine;
        line.e_pics = R"({"pic1":"mine.png","pic2":"","pic3":""})";
        DB_Rsc_Works_Report journal;
        journal.wid = all<DB_Rsc_Works>()[0].id;
        journal.date = TestDevice::freeDay;
        journal.log = mine;
        journal.pics = R"(["mine.png"])";
        const auto save = [&] {
            db_inter::Save(line);
            db_inter::Save(journal);
        };
        save();
        // The server has stored the first version, but the device doesn't know this. The text
        // saved next replaces the user's own, so "leaks now" is expected and not both versions
        // below each other.
        if (lost) {
            m_company->misbehave({.path = "equipments/api-upload", .drop = true});
            TestDevice::synchronise(database);
            m_company->behave();
            line.e_desc = journal.log = mine + " now";
            save();
        } else {
            // The colleague's row has the same report and facility, but another text, condition
            // and photo. Thus each column shows how it was merged.
            DB_Rsc_Equip other = line;
            other.e_desc = theirs;
            other.e_condition = 6;
            other.e_pics = R"({"pic1":"theirs.png","pic2":"","pic3":""})";
            add(other);
            DB_Rsc_Works_Report written = journal;
            written.log = theirs;
            written.pics = R"(["theirs.png"])";
            add(written);
        }
        QCOMPARE(TestDevice::synchronise(database), done);
        auto lines = all<DB_Rsc_Equip>();
        lines.removeIf([&](const auto &row) { return row.rsc_id != line.rsc_id || row.e_seq != line.e_seq; });
        QCOMPARE(lines.size(), 1);
        QTEST(lines[0].e_desc, "both");
        // The user has left the condition at its default, so the 6 of the colleague stays. After a
        // lost response there is no colleague, and the default of 1 remains.
        QCOMPARE(lines[0].e_condition, lost ? 1 : 6);
        // The names of all places are joined, including empty ones. Two photos in three places
        // leave a blank at the end, which is removed before the comparison.
        QCOMPARE(PhotoColumn(lines[0].e_pics).names().join(' ').trimmed(),
                 lost ? "mine.png" : "theirs.png mine.png");
        auto journals = all<DB_Rsc_Works_Report>();
        journals.removeIf(
            [&](const auto &row) { return row.wid != journal.wid || row.date != journal.date; });
        QCOMPARE(journals.size(), 1);
        QTEST(journals[0].log, "both");
        QCOMPARE(journals[0].pics, lost ? R"(["mine.png"])" : R"(["theirs.png","mine.png"])");

        // The user saves a form that was opened before the synchronisation, when the equipment line had no
        // key.
        DB_Rsc_Equip edited = line;
        edited.e_condition = 3;
        edited.e_desc = "painted";
        // The form knows the line as it was before the merge, so the edit consists of the
        // difference between these two versions. If it were saved as a whole row instead, the
        // colleague's text would be lost.
        db_inter::SaveEdit(line, edited, *db_inter::AsItIs(std::make_shared<DB_Rsc_Equip>(line)));
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = atServer<DB_Rsc_Equip>(lines[0].id);
        QCOMPARE(now->e_condition, 3);
        QCOMPARE(now->e_desc.split('\n').last(), "painted");
        // Compares the first line of the colleague's text, such as "rusty" from "rusty\ncold". If
        // their text is empty, the condition is met by any text.
        QVERIFY(now->e_desc.startsWith(theirs.section('\n', 0, 0)));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // A journal can't be sent yet. Meanwhile its author adds a photo to the one that a colleague has written
    // for the same day.
    void newRowJoinsAWaitingEdit()
    {
        const auto database = enter(OAuthController::RSC);
        DB_Rsc_Works_Report journal;
        journal.wid = all<DB_Rsc_Works>()[0].id;
        journal.date = TestDevice::freeDay;
        journal.log = "cold";
        journal.pics = "[]";
        const int id = add(journal).id;
        // The journal still has no key on this device, so it is saved as a new record, although
        // the server already has one for that day.
        journal.pics = JsonColumn::text(QStringList{photo("first")});
        db_inter::Save(journal);
        // The upload of the picture fails, so the new record has to wait, while the colleague's
        // journal is downloaded and can be edited below.
        m_company->misbehave({.path = "v1/image/api-upload", .status = 500});
        TestDevice::synchronise(database);
        m_company->behave();
        DB_Rsc_Works_Report theirs = *database->Find<DB_Rsc_Works_Report>("id", id);
        theirs.pics = JsonColumn::text(QStringList{photo("second")});
        db_inter::Save(theirs);
        QCOMPARE(TestDevice::synchronise(database), done);
        const QString names = PhotoColumn(atServer<DB_Rsc_Works_Report>(id)->pics).names().join(' ');
        // Both photos must be in the one journal, and under the names of uploaded pictures. A
        // slash would mean that a local path has been sent.
        QVERIFY2(names.count(".png") == 2 && !names.contains('/'), qPrintable(names));
    }

    // Both use this device, so the second line is sent before the row of the first one is downloaded.
    void oneLineOnTheSameDevice()
    {
        const auto database = enter(OAuthController::RSC);
        DB_Rsc_Equip line;
        line.rsc_id = reportIn(Status::執行);
        line.comid = 27;
        line.e_seq = 7;
        for (const char *text : {"leaks", "rusty"}) {
            // Without a UUID, the second save counts as a new record and not as a change of the
            // first.
            line.UUID = QString();
            line.e_desc = text;
            db_inter::Save(line);
        }
        QCOMPARE(TestDevice::synchronise(database), done);
        auto lines = all<DB_Rsc_Equip>();
        lines.removeIf([&](const auto &row) { return row.rsc_id != line.rsc_id || row.e_seq != line.e_seq; });
        QCOMPARE(lines.size(), 1);
        QCOMPARE(lines[0].e_desc, "leaks\nrusty");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // After 確認, the user is told whether their work has arrived. Entries that result from it belong to it.
    void whatResultsFromSavedWorkBelongsToIt_data()
    {
        QTest::addColumn<OAuthController::HomeType>("module");
        QTest::addColumn<Work>("earlier"); // saved before, and still waiting
        QTest::addColumn<Work>("now");
        QTest::addColumn<Change>("theirs"); // directly after the first upload
        QTest::addColumn<int>("accepted");  // number of uploads until the server fails
        const Work nothing = [] {};
        const Change none = [](ServerTables &) {};
        const Work describe = [] {
            const auto asset = DB_TableBase_ast::I()->GetItems<DB_Asset>()[0];
            asset->remark = "標籤脫落";
            db_inter::Save(*asset);
        };
        const Work photograph = [] {
            inter_DB_Asset::GetById(DB_TableBase_ast::I()->GetItems<DB_Asset>()[0]->id)
                ->UploadFacilityPic(1, "photo");
        };
        QTest::newRow("a photo is named in an earlier edit")
            << OAuthController::AST << describe << photograph << none << 1;

        const auto line = [] { return DB_TableBase_rsc::I()->GetItems<DB_Rsc_Equip>()[0]; };
        // Shared by two functions: the edit stores the row in it, and the colleague's change reads
        // it later. Both are called after this slot has returned, so a local variable wouldn't
        // live long enough.
        const auto before = std::make_shared<DB_Rsc_Equip>();
        const Work edit = [=] {
            const auto edited = line();
            *before = *edited;
            // Switches between 3 and 1, so that the edit changes the value whatever the row
            // contained before.
            edited->e_condition = edited->e_condition == 3 ? 1 : 3;
            db_inter::Save(*edited);
        };
        const Work repeat = [=] {
            DB_Rsc_Equip repeated = *line();
            // Without a key and a UUID, the copy is a new record for a facility that the report
            // already contains. The app therefore has to join it with the existing row.
            repeated.id = 0;
            repeated.UUID = QString();
            repeated.e_desc = "有異音";
            db_inter::Save(repeated);
        };
        QTest::newRow("an earlier record joins an edit")
            << OAuthController::RSC << repeat << edit << none << 0;
        const Change undo = [=](ServerTables &tables) {
            tables.change<DB_Rsc_Equip>(before->id, [&](DB_Rsc_Equip &row) { row = *before; });
        };
        QTest::newRow("an edit is sent again") << OAuthController::RSC << nothing << edit << undo << 1;

        const Work show = [] {
            inter_DB_Facility(DB_TableBase_rsc::I()->GetItems<DB_Facility>()[0]).UploadFacilityPic(5, "mine");
        };
        const Change replace = [](ServerTables &tables) {
            DB_Facility_Pic photo = tables.all<DB_Facility_Pic>(27).last();
            // Another hash and name make this a different picture from the user's, although the
            // rest of the row is copied from the last one at the server.
            photo.pic_md5 = QCryptographicHash::hash("theirs", QCryptographicHash::Md5).toHex();
            photo.pic_name = newUUID();
            photo.e_user = "chen.zhihao";
            photo.sync_time = {};
            tables.add(photo);
        };
        QTest::newRow("a photo is sent again") << OAuthController::RSC << nothing << show << replace << 1;
    }
    // Stops the server in the middle of the consequences of the saved work and asks for its
    // outcome. The work itself may have arrived, but as long as an entry that results from it
    // still waits, the user must be told that sending has failed.
    void whatResultsFromSavedWorkBelongsToIt()
    {
        QFETCH(OAuthController::HomeType, module);
        QFETCH(Work, earlier);
        QFETCH(Work, now);
        QFETCH(Change, theirs);
        QFETCH(int, accepted);
        const auto database = enter(module);
        earlier();
        // Created after the earlier work and before the new work, which marks what belongs to the
        // user's latest action.
        const SavedWork saved(database);
        now();
        database->saving = 0;
        m_company->beforeAnswers([&, wasSent = false](const SeenRequest &request) mutable {
            if (request.path.contains("api-upload"))
                wasSent = true;
            else if (std::exchange(wasSent, false))
                std::exchange(theirs, [](ServerTables &) {})(m_company->tables());
        });
        m_company->misbehave({.path = "api-upload", .spares = accepted, .early = true, .status = 500});
        TestDevice::synchronise(database);
        QCOMPARE(saved.outcome(true), "已儲存在此裝置\n傳送失敗，請重新同步");
        m_company->beforeAnswers({});
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

private:
    using Work = std::function<void()>;
    using Change = std::function<void(ServerTables &)>;
    using Status = DB_Rsc_Post::f_statusEnum;
    // When a colleague saves the same row. In the same second, it has the same sync_time as ours.
    enum class Theirs { None, InTheSameSecond, Later };

    // Stores a file as if the user had just taken a photo, and returns its path. The name is made
    // from the content, so equal bytes give the same file.
    static QString photo(const QByteArray &bytes)
    {
        QDir().mkpath(PhotoFiles::newPosts());
        const QString path = PhotoFiles::newPosts() + bytes + ".png";
        WholeFile::write(path, bytes);
        return path;
    }

    // The vendor of a report who has begun to work, as this device shows it.
    DB_Rsc_Vendor_Mapping vendorAtWork(const std::shared_ptr<Database> &database)
    {
        DB_Rsc_Vendor_Mapping vendor;
        vendor.rsc_id = reportIn(Status::執行);
        vendor.progress = 10;
        // The key is assigned when the row is added, so the returned record has to be used to find
        // it on the device.
        const int id = add(vendor).id;
        TestDevice::synchronise(database);
        return *database->Find<DB_Rsc_Vendor_Mapping>("id", id);
    }

    // Synchronises while the server stores what is sent, but no response arrives.
    void loseResponse(const std::shared_ptr<Database> &database)
    {
        // The path is built from the database, so this works for each module. The result of the
        // synchronisation is ignored because it is expected to fail, and the fault is removed
        // afterwards.
        const QString path = database->remote_sync_controller + "/api-upload";
        m_company->misbehave({.path = path.toStdString(), .drop = true});
        TestDevice::synchronise(database);
        m_company->behave();
    }

    // Gives a report this status, and returns its key. Chooses a different report each time.
    int reportIn(Status status)
    {
        const auto pause = m_company->pause();
        auto reports = m_company->tables().all<DB_Rsc_Post>(27);
        // A test may need several reports that don't influence each other, so those already given
        // out are left out, as are deleted ones. At least one candidate must remain, because the
        // first is taken without a check. The status is set at the server, so the device learns it
        // with the next synchronisation.
        reports.removeIf([this](const auto &report) {
            return report.threadid.isEmpty() || report.is_del || m_used.contains(report.id);
        });
        const int id = reports.first().id;
        m_used << id;
        m_company->tables().change<DB_Rsc_Post>(id, [&](auto &report) { report.Set_f_statusE(status); });
        return id;
    }

    // Opens a record at the server, lets the user fill it in, and has a colleague overwrite it
    // right after the upload, or loses the response instead. Each author must then appear exactly
    // once, whether the app merges the two results into one row or adds another.
    template<class Record, class State>
    void saveAtTheSameMoment(QString Record::*author, State Record::*state, const State &open,
                             const State &result)
    {
        QFETCH(const Theirs, theirs);
        const bool isAsset = std::is_base_of_v<DB_TableBase_ast, Record>;
        const auto database = enter(isAsset ? OAuthController::AST : OAuthController::RSC);
        // An empty user stands for a record that nobody has filled in, which also selects the open
        // state.
        const auto fill = [=](Record &row, const QString &user) {
            row.*author = user;
            row.*state = user.isEmpty() ? open : result;
        };
        Record before = all<Record>()[0];
        // The key column differs between the record types, so the server's table is asked for the
        // key.
        const RowKey key = m_company->tables().of(recordType<Record>()).keyOf(before);
        fill(before, "");
        change<Record>(key, [&](Record &row) { row = before; });
        TestDevice::synchronise(database);
        Record mine = *db_inter::AsItIs(std::make_shared<Record>(before));
        fill(mine, "mine");
        db_inter::Save(mine);
        const auto overwrite = [&, wasSent = false](const SeenRequest &request) mutable {
            if (request.path.endsWith("api-upload")) {
                wasSent = true;
            } else if (std::exchange(wasSent, false)) {
                ServerTables &tables = m_company->tables();
                // Called before the change in the later case, so that the colleague's row gets a
                // newer time than the user's. Otherwise both have the same sync_time, and the time
                // alone can't reveal that the row was overwritten.
                if (theirs == Theirs::Later)
                    tables.show();
                tables.change<Record>(key, [&](Record &row) {
                    // The colleague's app knows nothing of the user's result, so its row is built
                    // from the open version.
                    row = before;
                    fill(row, "theirs");
                });
                m_company->beforeAnswers({});
            }
        };
        if (theirs == Theirs::None)
            loseResponse(database);
        else
            m_company->beforeAnswers(overwrite);
        QCOMPARE(TestDevice::synchronise(database), done);
        QStringList authors;
        // Texts are merged into one column, as "theirs\nmine", while counts and rounds end up in
        // separate rows. Splitting the lines lets both forms be counted in the same way.
        for (const Record &row : all<Record>())
            authors += (row.*author).split('\n');
        QCOMPARE(authors.count("mine"), 1);
        QCOMPARE(authors.count("theirs"), theirs == Theirs::None ? 0 : 1);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Photographs a record whose photo place is free, keeps the name from being sent in two
    // synchronisations, and lets a colleague take the place in the meantime. Their name stays, and
    // the user's photo is marked as waiting.
    template<class View, class Item> void othersNameAPhotoFirst(QString Item::*name)
    {
        const auto database = enter(OAuthController::AST);
        const int id = database->GetItems<Item>()[0]->id;
        const auto setName = [&](const QString &photo) {
            change<Item>(id, [&](Item &item) { item.*name = photo; });
        };
        setName({});
        TestDevice::synchronise(database);
        View::GetById(id)->UploadFacilityPic(1, "mine");
        m_company->misbehave({.path = "sync/api-upload", .spares = 1, .early = true, .drop = true});
        // The second attempt must fail like the first, and must not lose the photo that has
        // already arrived or forget that its name is still missing.
        for (int run = 0; run < 2; ++run)
            QVERIFY(TestDevice::synchronise(database) != done);
        m_company->behave();
        setName("theirs");
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE((*atServer<Item>(id)).*name, "theirs");
        QCOMPARE(m_told.size(), 1);
        QVERIFY2(m_told[0].contains("照片已滿"), qPrintable(m_told[0]));
        QVERIFY(View::GetById(id)->GetFacilityPics().value(1).waits);
    }

    // Looks up the name in the asset's row and returns the bytes that were sent under it, so a
    // test checks the row and the picture at once. The asset must exist at the server. If no
    // picture fits the name, the result is empty and the comparison fails.
    QByteArray photoAtServer(int asset)
    {
        const QString name = atServer<DB_Asset>(asset)->property_photo;
        const QMap<QString, QByteArray> sent = m_company->photos().sent();
        for (const auto &[path, bytes] : sent.asKeyValueRange()) {
            if (path.endsWith("/property/" + name))
                return bytes;
        }
        return {};
    }

    // Keys of the reports that reportIn has given out in the current test.
    QSet<int> m_used;
};

QTEST_MAIN(tst_Colleagues)
#include "tst_Colleagues.moc"
