/*
 * Checks what the views of a facility show: its reports, photos, replacement, maintenance list and
 * properties, and also the open reports and the components. Reports and photos come from two
 * sources: downloaded rows, which the tests put in with Community::store, and unsent changes,
 * which db_inter::Save or the upload and delete methods of a view put in the outbox. The tests ask
 * that an unsent change is shown at once, isn't counted twice, and stays with its own facility.
 */
#include "Community.h"
#include "core/signin/SignInSignals.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_NewData.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/views/OpenReports.h"
#include "storage/views/inter_DB_Eq_Component.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"

#include <QtTest>

namespace {

DB_Facility facility(int seq, int group = 0, const QString &replaced = "N")
{
    DB_Facility facility;
    facility.seq = seq;
    facility.comid = 12;
    facility.is_del = "0";
    facility.replace_group = group;
    facility.replace_YN = replaced;
    return facility;
}

} // namespace

class tst_FacilityView : public QObject {
    Q_OBJECT

private slots:
    void reportsComeNewestFirst()
    {
        Community community;
        Community::store<DB_Facility>({facility(7)});
        QList<DB_Rsc_Post> reports;
        QList<DB_Rsc_Equip> lines;
        // The 0 in front stands for the unsent report, which has no id yet. The others follow by
        // date: id 1 is from 30 April, id 2 from 29 April.
        QList<int> expected{0};
        for (int id = 1; id <= 150; ++id) {
            DB_Rsc_Post report;
            report.id = id;
            report.threadid = "t";
            report.c_date = DateTime(2021, 5, 1).addDays(-id);
            reports.append(report);
            expected.append(id);
            // Two rows link the same report to the facility, yet it must be listed once. Their ids
            // don't collide: report 1 has 2 and 3, report 2 has 4 and 5.
            for (int i = 0; i < 2; ++i) {
                DB_Rsc_Equip line;
                line.id = 2 * id + i;
                line.rsc_id = id;
                line.e_seq = 7;
                lines.append(line);
            }
        }
        Community::store(reports);
        Community::store(lines);
        DB_Rsc_Post_NewPost naming, other;
        // Facility 7 is second in this list, and the 77 below contains the digit 7, so the search
        // has to compare whole numbers.
        naming.Set_list_equips({1, 7});
        other.Set_list_equips({77});
        db_inter::Save(naming);
        db_inter::Save(other);
        QList<int> found;
        const auto facility = inter_DB_Facility::GetById(7);
        for (const auto &report : facility->Rsc_Post())
            found.append(report->Rsc_Post->id);
        QCOMPARE(found, expected);
    }

    // The 3D view marks components with the number of their facility's open reports.
    void openReportsOfComponents()
    {
        using Status = DB_Rsc_Post::f_statusEnum;
        Community community;
        DB_Facility pump = facility(7), fan = facility(8), door = facility(9);
        pump.guid = "pump";
        fan.poc_id = "fan";
        door.guid = "door";
        Community::store<DB_Facility>({pump, fan, door});
        QList<DB_Rsc_Post> reports;
        QList<DB_Rsc_Equip> lines;
        // The id is the new size of the list: 1, 2, 3 and so on. post and line refer into the
        // lists and may be invalid after the next call, so they must not be kept.
        const auto report = [&](const DB_Facility &facility, Status status) {
            DB_Rsc_Post &post = reports.emplace_back();
            post.id = int(reports.size());
            post.threadid = "t";
            post.Set_f_statusE(status);
            DB_Rsc_Equip &line = lines.emplace_back();
            line.id = line.rsc_id = post.id;
            line.e_seq = facility.seq;
        };
        report(pump, Status::新件);
        report(pump, Status::結案);
        report(fan, Status::執行);
        report(door, Status::結案);
        // The server has stored three of these, but responded with errors. One row lacks its facility, and
        // from another one, the facility was removed.
        report(pump, Status::新件);
        lines.last().is_del = 1;
        DB_Rsc_Post_NewPost waiting, stored, removed, incomplete;
        for (DB_Rsc_Post_NewPost *post : {&waiting, &stored, &removed, &incomplete}) {
            post->Set_list_equips({7});
            db_inter::Save(*post);
        }
        // uuidx ties a stored report to its outbox entry. Report 1 belongs to stored, report 5 to
        // removed, and the copy of report 1, with id 6 and no row in lines, to incomplete.
        reports[0].uuidx = stored.UUID;
        reports.last().uuidx = removed.UUID;
        reports.append(reports[0]);
        reports.last().id = int(reports.size());
        reports.last().uuidx = incomplete.UUID;
        Community::store(reports);
        Community::store(lines);

        const auto open = OpenReports::ByComponent();
        QCOMPARE(open.size(), 2);
        QCOMPARE(open["pump"].Facility, 7);
        // The three are report 1, counted once together with stored, then waiting, and incomplete,
        // whose facility is known from its entry alone. Report 2 is closed, and report 5 has lost
        // the facility.
        QCOMPARE(open["pump"].Count, 3);
        QCOMPARE(open["fan"].Count, 1);
        QCOMPARE(inter_DB_Rsc_Post::GetByFacility(7).size(), 4); // also a closed one
    }

    void photosAndTheirChanges()
    {
        Community community;
        SettingFile::Setting<MainSetting>().Remote_Facilities_Attachment = "photos/";
        SettingFile::Setting<UserSetting>().User.account = "lin";
        DB_Facility_Pic front, unplaced;
        front.id = 1;
        front.pic_order = 3;
        front.pic_md5 = "abcd";
        front.pic_ext = "jpg";
        unplaced.id = 2;
        unplaced.pic_md5 = "ef";
        front.equip_seq = unplaced.equip_seq = 7;
        front.is_del = unplaced.is_del = "0";
        Community::store<DB_Facility_Pic>({front, unplaced});
        const inter_DB_Facility view(std::make_shared<DB_Facility>(facility(7)));
        const auto photos = view.GetFacilityPics();
        // The photo without a pic_order isn't shown. The path consists of the comid, the first two
        // characters of pic_md5, and pic_md5 with its extension: 12/ab/abcd.jpg.
        QCOMPARE(photos.size(), 1);
        QCOMPARE(photos[0].I, 3);
        QCOMPARE(photos[0].full, MainSetting::Remote_Server() + "photos/12/ab/abcd.jpg");

        // The size is given because the data starts with a zero byte, at which a C string would
        // end. The photo has to be kept as bytes, not as text.
        const QByteArray bytes("\0\xff\x10 jpeg", 8);
        view.UploadFacilityPic(3, bytes);
        Community::close();
        const auto waiting = DB_TableBase_rsc::I()->GetNewDataItems<DB_Facility_Pic_NewPost>();
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_NewData>(), 1);
        QCOMPARE(waiting[0]->act, "add");
        QCOMPARE(waiting[0]->I, "3");
        QCOMPARE(WaitingPhotos::read(waiting[0]->UUID), bytes);
        QCOMPARE(waiting[0]->seq + waiting[0]->comid + waiting[0]->ausername, "712lin");
        view.DeleteFacilityPic(2);
        const auto deletion = DB_TableBase_rsc::I()->GetNewDataItems<DB_Facility_Pic_NewPost>()[1];
        QCOMPARE(deletion->act, "delpic");
    }

    // A facility shows an unsent photo in place of the stored one. Photos of other facilities don't change.
    void changedPhotosAreShownAtOnce()
    {
        Community community;
        DB_Facility_Pic front;
        front.id = 1;
        front.pic_order = 3;
        front.pic_md5 = "abcd";
        front.equip_seq = 7;
        front.is_del = "0";
        Community::store<DB_Facility_Pic>({front});
        // Each call makes a new view, so a change has to be found in storage and can't just be
        // remembered by the view object.
        const auto view = [](int seq) {
            return std::make_shared<inter_DB_Facility>(std::make_shared<DB_Facility>(facility(seq)));
        };
        view(7)->UploadFacilityPic(1, "older");
        view(7)->UploadFacilityPic(1, "side");
        view(7)->UploadFacilityPic(3, "front");
        view(70)->UploadFacilityPic(1, "of 70");
        // Writes the slot number and the content of each photo. For an unsent photo, full holds
        // the name under which WaitingPhotos finds it.
        const auto shown = [](const QList<PhotoSlot> &photos) {
            QString text;
            for (const PhotoSlot &photo : photos)
                text += QString::number(photo.I) + WaitingPhotos::read(photo.full) + ' ';
            return text;
        };
        // Slot 3 shows the upload in place of abcd, and slot 1 the later of its two uploads.
        QCOMPARE(shown(view(7)->GetFacilityPics()), "3front 1side ");
        const auto page = inter_DB_Facility::GetFacilityPics({view(8), view(70), view(7)});
        QCOMPARE(shown(page[0]) + '|' + shown(page[1]) + '|' + shown(page[2]), "|1of 70 |3front 1side ");
        view(7)->DeleteFacilityPic(3);
        QCOMPARE(shown(view(7)->GetFacilityPics()), "1side ");
    }

    void findsTheReplacementOfAFacility()
    {
        Community community;
        // Facilities 1 and 2 share group 5, and a lower-case y also marks 1 as replaced. Facility
        // 3 is alone in group 6, so nothing active is found for it.
        Community::store<DB_Facility>({facility(1, 5, "y"), facility(2, 5), facility(3, 6, "Y")});
        QCOMPARE(inter_DB_Facility::GetById(1)->GetActiveFacility()->Facility->seq, 2);
        QVERIFY(!inter_DB_Facility::GetById(3)->GetActiveFacility());
        const auto itself = inter_DB_Facility::GetById(2);
        QCOMPARE(itself->GetActiveFacility(), itself);
        QVERIFY(!inter_DB_Facility::GetById(4));
    }

    void viewsOfTheSameFacilityAreEqual()
    {
        Community community;
        Community::store<DB_Facility>({facility(2), facility(10)});
        const DateTime2 may(DateTime(2021, 5, 5));
        const auto inMay = inter_DB_Facility::GetById(2, may), now = inter_DB_Facility::GetById(2),
                   other = inter_DB_Facility::GetById(10, may);
        QCOMPARE(inMay->yyyyMM().Month, may.Month);
        QVERIFY(!inMay->yyyyMM().Skip && now->yyyyMM().Skip);
        // The month doesn't take part in the comparison. Seq 2 and 10 are compared as numbers; as
        // text, 10 would come before 2.
        QVERIFY(*inMay == *now && *inMay != *other && *now < *other && *other > *inMay);
        QVERIFY(!inter_DB_Facility::GetById(3, may));
    }

    void listsAreKeptAndHandedOut()
    {
        Community community;
        const auto pump = std::make_shared<DB_Facility>(facility(7));
        const auto schedule = std::make_shared<DB_Maintenance_Schedule>();
        schedule->m_name = "甲";
        const auto pair = std::make_shared<Facility_Pair_Maintenance>(pump, DateTime2(), schedule);
        // The pair is in the list twice and the view is passed twice, so the name 甲 occurs four
        // times and must be returned once.
        const auto view = std::make_shared<inter_DB_Facility>(
            pump, DateTime2(DateTime(2021, 5, 5)), db_inter::List<Facility_Pair_Maintenance>{pair, pair});
        QCOMPARE(db_inter::Get_Maintenance_CompanyNames({view, view}), QStringList("甲"));
        // Maintenance() hands out the view's own list, so the removal lasts. A date in the same
        // month keeps that list. Another period drops it, and nothing is found anew, as no links
        // are stored.
        view->Maintenance().removeLast();
        QCOMPARE(view->Maintenance().size(), 1);
        view->Set_yyyyMMdd(DateTime(2021, 5, 5));
        QCOMPARE(view->Maintenance().size(), 1);
        view->Set_yyyyMM(DateTime2());
        QVERIFY(view->Maintenance().isEmpty());

        // Properties can be nested. The entry c is a number instead of an object and must not keep
        // a and b from being read. Broken JSON gives an empty result.
        pump->properties = R"({"a":{"name":"A","properties":{"b":{"name":"B","value":"1"}}},"c":7})";
        const auto properties = view->GetExtraProps();
        QCOMPARE(properties.value("a").properties.value("b").value, "1");
        pump->properties = "[";
        QVERIFY(view->GetExtraProps().isEmpty());
    }

    void componentsOfTheCommunity()
    {
        Community community;
        // The listener has to be registered before communityChanged is raised below. After that,
        // the components of the former community must be gone.
        listenToSignIn();
        DB_Eq_Component component;
        component.id = 4;
        Community::store<DB_Eq_Component>({component});
        QCOMPARE(inter_DB_Eq_Component::DB_Eq_Components().keys(), QStringList("4"));
        SettingFile::Setting<UserSetting>().COMID = 15;
        SignInSignals::communityChanged.raise();
        QVERIFY(inter_DB_Eq_Component::DB_Eq_Components().isEmpty());
    }
};

QTEST_MAIN(tst_FacilityView)
#include "tst_FacilityView.moc"
