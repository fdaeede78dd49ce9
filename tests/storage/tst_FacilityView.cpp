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
        QList<int> expected{0};
        for (int id = 1; id <= 150; ++id) {
            DB_Rsc_Post report;
            report.id = id;
            report.threadid = "t";
            report.c_date = DateTime(2021, 5, 1).addDays(-id);
            reports.append(report);
            expected.append(id);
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
        QCOMPARE(photos.size(), 1);
        QCOMPARE(photos[0].I, 3);
        QCOMPARE(photos[0].full, MainSetting::Remote_Server() + "photos/12/ab/abcd.jpg");

        const QByteArray bytes("\0\xff\x10 jpeg", 8);
        view.UploadFacilityPic(3, bytes);
        Community::close();
        const auto waiting = DB_TableBase_rsc::I()->GetNewDataItems<DB_Facility_Pic_NewPost>();
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_NewData>(), 1);
        QCOMPARE(waiting[0]->act, "add");
        QCOMPARE(waiting[0]->I, "3");
        QCOMPARE(waiting[0]->upload_img, bytes);
        QCOMPARE(waiting[0]->seq + waiting[0]->comid + waiting[0]->ausername, "712lin");
        view.DeleteFacilityPic(2);
        const auto deletion = DB_TableBase_rsc::I()->GetNewDataItems<DB_Facility_Pic_NewPost>()[1];
        QCOMPARE(deletion->act, "delpic");
        QVERIFY(deletion->upload_img.isEmpty());
    }

    void whatReplacedIt()
    {
        Community community;
        Community::store<DB_Facility>({facility(1, 5, "y"), facility(2, 5), facility(3, 6, "Y")});
        QCOMPARE(inter_DB_Facility::GetById(1)->GetActiveFacility()->Facility->seq, 2);
        QVERIFY(!inter_DB_Facility::GetById(3)->GetActiveFacility());
        const auto itself = inter_DB_Facility::GetById(2);
        QCOMPARE(itself->GetActiveFacility(), itself);
        QVERIFY(!inter_DB_Facility::GetById(4));
    }

    void listsAreKeptAndHandedOut()
    {
        Community community;
        const auto pump = std::make_shared<DB_Facility>(facility(7));
        const auto schedule = std::make_shared<DB_Maintenance_Schedule>();
        schedule->m_name = "甲";
        const auto pair = std::make_shared<Facility_Pair_Maintenance>(pump, DateTime2(), schedule);
        const auto view = std::make_shared<inter_DB_Facility>(
            pump, DateTime2(DateTime(2021, 5, 5)), db_inter::List<Facility_Pair_Maintenance>{pair, pair});
        QCOMPARE(db_inter::Get_Maintenance_CompanyNames({view, view}), QStringList("甲"));
        view->Maintenance().removeLast();
        QCOMPARE(view->Maintenance().size(), 1);
        view->Set_yyyyMMdd(DateTime(2021, 5, 5));
        QCOMPARE(view->Maintenance().size(), 1);
        view->Set_yyyyMM(DateTime2());
        QVERIFY(view->Maintenance().isEmpty());

        pump->properties = R"({"a":{"name":"A","properties":{"b":{"name":"B","value":"1"}}},"c":7})";
        const auto properties = view->GetExtraProps();
        QCOMPARE(properties.value("a").properties.value("b").value, "1");
        pump->properties = "[";
        QVERIFY(view->GetExtraProps().isEmpty());
    }

    void componentsOfTheCommunity()
    {
        Community community;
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
