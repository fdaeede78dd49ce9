/*
 * Checks what the records of the store derive from their fields: how replies are read into them,
 * what a list shows for a field, and which related rows they find. A test sets fields directly and
 * compares what the record returns, or passes it to shown(), which runs the formatter attached to
 * the field. Tests that depend on stored rows or settings make a Community first and add rows with
 * put(), since lookups by id only find what was stored before. Expected texts are written out in
 * full, so a changed separator, bracket or fallback fails here.
 */
#include "Community.h"
#include "platform/data/JsonReader.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Department.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_cat_type.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_File.h"
#include "storage/records/DB_Patrol_Check_Form_Content.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Staff.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"

#include <QtTest>

namespace {

// store() takes a list, so a single record goes in as a list of one. Putting a record again under
// the same id stands for an update of that row.
template<class Record> void put(const Record &record) { Community::store<Record>({record}); }

// The text that a list shows for a field. "(left out)" if it hides the field, "(stored)" if it shows the
// stored value.
template<class Record> QString shown(const Record &record, const QString &name)
{
    // The name must be that of a field of Record, because the result of the lookup is dereferenced
    // as it is.
    const FieldInfo &field = *recordType<Record>().field(name);
    const auto text = field.template marker<TableMarkers::PostProcess>()->Format(&record);
    if (!text)
        return "(stored)";
    // Null and empty differ here. A null text hides the field, while an empty one is shown as it
    // is, as for the months of a new asset, which give "".
    return text->isNull() ? "(left out)" : *text;
}

} // namespace

// Qt Test runs each private slot as a test, and a slot ending in _data supplies the rows for the
// slot of the same name. The tests build their own records, so none relies on what another one
// left in a record.
class tst_Records : public QObject {
    Q_OBJECT

private slots:
    // The name in a reply isn't always the name of the member: "class" is a C++ keyword and
    // arrives in _class, and "uuid" arrives in uuidx.
    void membersOfRepliesFindTheirFields()
    {
        DB_Facility facility;
        DB_Rsc_Post post;
        DB_Agent agent;
        JsonReader reader(JsonReader::Rows);
        QVERIFY(reader.read(R"({"class": "3"})", facility));
        QVERIFY(reader.read(R"({"uuid": "of the server"})", post));
        QVERIFY(reader.read(R"({"ausername": "lin", "apasswd": "secret"})", agent));
        QCOMPARE(facility._class, "3");
        QCOMPARE(post.uuidx, "of the server");
        // UUID differs from the reply's "uuid" only in case, so a match that ignored case could
        // fill the wrong member.
        QVERIFY(post.UUID.isNull());
        QCOMPARE(agent.ausername, "lin");
        // The reply contains a password, but the record must not take it over, although the user
        // name beside it is read.
        QVERIFY(agent.apasswd.isNull());
    }

    // The stored text of a code can be a letter, a digit or a name, depending on the record. The
    // typed accessors hide this, so both directions are checked, along with values that match no
    // code.
    void codesAreReadByNameAndByNumber()
    {
        using Log = DB_Consumable_Inventory_Log;
        using Batch = DB_Consumable_Inventory_Batch;
        Log log;
        log.change_amount = 5;
        // Without a code the accessor returns an empty result rather than the first enumerator,
        // and the amount is then shown as stored, without a sign.
        QVERIFY(!log.e_change_id());
        QCOMPARE(shown(log, "change_amount"), "(stored)");
        // Indexed by the number of the code. The stored amount stays 5 throughout and only the
        // code decides the sign: code 0, stored as "A", gives "+5", code 1, "B", gives "-5", and
        // code 2, "C", gives "5" with no sign.
        const QStringList amounts{"+5", "-5", "5", "-5", "-5", "+5"};
        for (int code = 0; code < 6; ++code) {
            log.Set_e_change_id(Log::enum_change_id(code));
            // The letter is counted up from 'A', so code 3 is stored as "D". Reordering the
            // enumerators would change the meaning of stored rows.
            QCOMPARE(log.change_id, QString(QChar('A' + code)));
            QCOMPARE(log.e_change_id(), Log::enum_change_id(code));
            QCOMPARE(shown(log, "change_amount"), amounts[code]);
        }
        log.public_type = 1;
        QCOMPARE(shown(log, "public_type"), "[[私領域]]");

        Batch batch;
        // A digit is understood when reading, but the setter below writes the name. Both forms
        // have to be read back.
        batch.status = "2";
        QCOMPARE(batch.e_status(), Batch::enum_Status::盤點結束);
        batch.Set_e_status(Batch::enum_Status::盤點中);
        QCOMPARE(batch.status, "盤點中");
        QCOMPARE(batch.e_status(), Batch::enum_Status::盤點中);
        // A digit outside the known codes gives an empty result, not a cast to an enumerator that
        // doesn't exist.
        batch.status = "9";
        QVERIFY(!batch.e_status());

        using Count = DB_Inventory_Check_Record;
        // Unlike the batch, a new count has a state at once: an unset equip_check is read as 待盤點.
        Count count;
        QVERIFY(count.equip_check_box().Enum == Count::equip_check_Enum::待盤點);
        count.equip_check = "2";
        QVERIFY(count.equip_check_box().Enum == Count::equip_check_Enum::盤點異常);
        QVERIFY(count.equip_check_box().Color() == IColorEnum::Red);
        // This setter writes the number of the state, here "4", where the setter of the batch
        // writes the name.
        count.Set_equip_check_box(Count::equip_check_Enum::已送修繕);
        QCOMPARE(count.equip_check, "4");
    }

    // Covers flags, codes, months and ids that refer to other rows, each with its fallback when
    // the value is unset or unknown.
    void listsShowFormattedValues()
    {
        Community community;
        DB_Facility facility;
        facility.no_qr = 1;
        QCOMPARE(shown(facility, "no_qr"), "[[是]]");
        // An unset flag still shows a "no", whereas the unset public_type below is left out of the
        // list.
        QCOMPARE(shown(facility, "inv_flag"), "[[否]]");
        QCOMPARE(shown(facility, "public_type"), "(left out)");
        facility.public_type = "l";
        QCOMPARE(shown(facility, "public_type"), "[[大公]]");
        // A code without a known text is shown unchanged and without the double brackets, so that
        // it stays visible.
        facility.public_type = "X";
        QCOMPARE(shown(facility, "public_type"), "X");

        // The asset refers to this row by department_id, "D1", not by the numeric id.
        DB_Asset_Department department;
        department.id = 1;
        department.department_id = "D1";
        department.department = "工務部";
        put(department);
        // Here the reference is the numeric id: the asset's type_id "7" finds the row with id 7,
        // whose own type_id "A" only appears in the brackets of "電腦(A)".
        DB_Asset_cat_type type;
        type.id = 7;
        type.type_id = "A";
        type.type_name = "電腦";
        put(type);
        DB_Asset asset;
        QCOMPARE(shown(asset, "m1"), "");
        QCOMPARE(shown(asset, "cycle"), "(stored)");
        QCOMPARE(shown(asset, "department_id"), "[[尚未安排]]");
        // The formatter of m1 speaks for all the months, so setting m1 and m12 gives both names in
        // one text, joined by a bracketed comma.
        asset.m1 = asset.m12 = 1;
        asset.cycle = "6";
        asset.r_type = "99";
        asset.department_id = "D1";
        // No such custodian is stored. The text is then the same as for an unset department, not
        // the raw account.
        asset.custodian = "nobody";
        asset.type_id = "7";
        // No item with this id is stored, and the id itself is shown, unlike for the custodian.
        asset.item_id = "8";
        QCOMPARE(shown(asset, "m1"), "[[1月]][[,]][[12月]]");
        QCOMPARE(shown(asset, "cycle"), "[[每年]]");
        QCOMPARE(shown(asset, "r_type"), "[[99]]");
        QCOMPARE(shown(asset, "department_id"), "工務部");
        QCOMPARE(shown(asset, "custodian"), "[[尚未安排]]");
        QCOMPARE(shown(asset, "type_id"), "電腦(A)");
        QCOMPARE(shown(asset, "item_id"), "8");

        DB_Asset_Inventory_Record count;
        count.Set_e_inv_status(DB_Asset_Inventory_Record::enum_inv_status::異常);
        QCOMPARE(shown(count, "inv_status"), "[[異常]]");
    }

    void whereAFacilityStandsAndItsFiles()
    {
        Community community;
        DB_Facility facility;
        facility.floor = "B1";
        // The parts before the floor are unset but keep their slashes, hence three of them in
        // front of "B1".
        QCOMPARE(facility.GetPosition(), "///B1");
        // The "%1" must survive as typed. QString::arg() called in a chain would replace a marker
        // that came in with an earlier value.
        facility.pos = "%1機房";
        QCOMPARE(facility.GetPosition(), "///B1 - %1機房");

        facility.seq = 7;
        facility.name = "%1泵浦";
        facility.replace_group = 3;
        facility.replace_num = "2";
        facility.t_date = DateTime(2021, 5, 3);
        const auto all = facility.GetDisplayName2(true, true, true);
        // Sequence 7, then group 3 and number "2" as "(3-2)", then the name with its "%1" intact.
        QCOMPARE(all.text, "<color=#666666>7 </color><color=#29a0d7> (3-2)</color> %1泵浦");
        QVERIFY(!all.hasQr && all.isRetired);
        // With all three parts switched off the colour tags and the space stay, only their
        // contents go.
        QCOMPARE(facility.GetDisplayName2(false, false, false).text,
                 "<color=#666666></color><color=#29a0d7></color> ");

        QVERIFY(facility.GetAttachments().isEmpty());
        // The file is addressed by its md5 plus the last suffix of its name: "ab" and "a.b.pdf"
        // give "ab.pdf". The second entry has no md5 and a key without a title of its own, so its
        // title falls back to the key "x".
        facility.attachments = R"({"floorplan": [{"md5": "ab", "name": "a.b.pdf"}], "x": [{"name": "c"}]})";
        const auto files = facility.GetAttachments();
        QCOMPARE(files.keys(), QStringList({"floorplan", "x"}));
        QCOMPARE(files.value("floorplan")[0].title, "樓層平面圖");
        QCOMPARE(files.value("floorplan")[0].GetURL(),
                 MainSetting::Remote_Server() + "datadisk/dorel_equip/equipment_files/12/ab.pdf");
        QCOMPARE(files.value("x")[0].title, "x");
    }

    // A photo's name is either a path on the device or a path relative to the server's photo
    // folder, and GetRemotePath() has to tell them apart.
    void photosKeepTheirPathUntilTheyAreUploaded()
    {
        Community community;
        SettingFile::Setting<MainSetting>().Remote_Patrol_Pic = "patrol";
        DB_Patrol_Check_Log log;
        QVERIFY(log.GetPics().isEmpty());
        // Text that isn't JSON is read as an empty list, like an unset field.
        log.pics = "no list";
        QVERIFY(log.GetPics().isEmpty());
        DB_Patrol_Check_Log::PatrolImg waiting, sent, none;
        waiting.name = "/data/C12/a.jpg";
        sent.name = "12/b.jpg";
        // The photo without a name is dropped, so the list holds two entries and index 0 below is
        // the waiting one.
        log.SetPics({none, waiting, sent});
        QCOMPARE(log.pics, R"([{"remark":null,"name":"/data/C12/a.jpg"},{"remark":null,"name":"12/b.jpg"}])");
        const auto photos = log.GetPics();
        QCOMPARE(photos[0].GetRemotePath(), waiting.name);
        QCOMPARE(photos[1].GetRemotePath(), MainSetting::Remote_Server() + "patrol/12/b.jpg");
        QCOMPARE(none.GetRemotePath(), "");
        // A list of nothing but nameless photos is written as "[]".
        log.SetPics({none});
        QCOMPARE(log.pics, "[]");

        DB_Inventory_Check_Record count;
        count.piclink = "kept";
        // Adding no photos must leave the field untouched, even if its text isn't a list.
        count.AddPics({});
        QCOMPARE(count.piclink, "kept");
    }

    void reportsHoldListsAndFlags()
    {
        DB_Rsc_Post_NewPost post;
        QVERIFY(post.list_tags().isEmpty() && post.list_equips().isEmpty());
        Rsc_Post_Extra::C_Tags lin, wu;
        lin.id = "lin";
        wu.id = "wu";
        post.Set_list_tags({lin, wu});
        // Tags are stored as objects joined by commas without the outer brackets of a JSON array,
        // whereas the equipment below is stored with them. Reading and writing must agree on this.
        QCOMPARE(post.tags, R"({"role":0,"name":null,"id":"lin"},{"role":0,"name":null,"id":"wu"})");
        QCOMPARE(post.list_tags()[1].id, "wu");
        post.Set_list_equips({7, 8});
        QCOMPARE(post.equips, "[7,8]");
        QCOMPARE(post.list_equips(), QList<int>({7, 8}));

        DB_Rsc_Post report;
        // The flags are bits of one number. 3 is 1 + 2; setting DIY adds 4 and clearing SIGN takes
        // away 2, which leaves 5, with the 1 of INQUIRY untouched.
        report.f_action = 3;
        report.Set_DIY(true);
        report.Set_SIGN(false);
        QVERIFY(report.INQUIRY() && !report.SIGN() && report.DIY());
        QCOMPARE(report.f_action, 5);
        using Type = DB_Rsc_Post::f_typeEnum;
        // Three bool parameters in a row can be swapped without a compiler error. Each of the
        // first three calls has a different one set to false, which pins their order.
        QVERIFY(DB_Rsc_Post::to_t_typeEnum(false, true, true, 2) == Type::設備商發佈公領域);
        QVERIFY(DB_Rsc_Post::to_t_typeEnum(true, false, true, 2) == Type::管理中心);
        QVERIFY(DB_Rsc_Post::to_t_typeEnum(true, true, false, 2) == Type::代發CRM客戶私領域);
        QVERIFY(DB_Rsc_Post::to_t_typeEnum(true, true, true, 0) == Type::代發公領域);

        // A line that was never filled in must already carry these defaults, including the three
        // empty photo entries.
        const DB_Rsc_Equip line;
        QCOMPARE(line.e_condition, 1);
        QCOMPARE(line.e_pics, R"({"pic1":"","pic2":"","pic3":""})");
    }

    // The type can come as a name or as a number. "ticks" is the number of boxes to tick: two
    // options give 2, while the two contents of a range are no options and give 0.
    void questionsOfAPatrolForm_data()
    {
        using Type = DB_Patrol_Check_Form_Content::InputStyle::InputType;
        QTest::addColumn<QString>("extra");
        QTest::addColumn<int>("type");
        QTest::addColumn<QString>("title");
        QTest::addColumn<bool>("required");
        QTest::addColumn<int>("ticks");
        QTest::newRow("options")
            << R"({"type":"moreOption","title":"t","content":["a","b"],"tag":["require"]})"
            << int(Type::moreOption) << "t" << true << 2;
        QTest::newRow("number") << R"({"type":4,"title":"t","content":["1","9"],"tag":null})"
                                << int(Type::range) << "t" << false << 0;
        // A number beyond the known types is kept with its title, but an unknown name, in the next
        // row, yields an empty style without one.
        QTest::newRow("newer") << R"({"type":7,"title":"t"})" << 7 << "t" << false << 0;
        QTest::newRow("unknown") << R"({"type":"drawing","title":"t"})" << 0 << QString() << false << 0;
        QTest::newRow("unreadable") << "[" << 0 << QString() << false << 0;
    }
    void questionsOfAPatrolForm()
    {
        QFETCH(QString, extra);
        DB_Patrol_Check_Form_Content question;
        question.extra = extra;
        // A reference, so that the answer set below is still there on the next call. Reading extra
        // afresh each time would lose it.
        auto &style = question.inputStyle();
        QTEST(int(style.type), "type");
        QTEST(style.title, "title");
        QTEST(style.required, "required");
        QTEST(int(style.valueb.size()), "ticks");
        style.value = "answer";
        QCOMPARE(question.inputStyle().value, "answer");
    }

    // A person or company may be named by an account, a staff id or a company id, and these names
    // come from different places: stored rows, the companies of the sign-in and its user
    // repository.
    void namesOfVendorsAndStaff()
    {
        Community community;
        auto &signIn = SettingFile::Setting<UserSetting>();
        signIn.Companies = {{5, "水電行"}};
        DB_Agent agent;
        agent.ausername = "lin";
        agent.aname = "林先生";
        put(agent);
        DB_Rsc_Staff staff;
        staff.id = 3;
        staff.name = "吳小姐";
        put(staff);
        OauthUser known;
        known.username = "陳先生";
        signIn.com_UserRepository.emplace()[12].data.insert("chen", known);

        // An unknown account gives an agent without a name, not a null pointer, so callers can use
        // the result directly.
        QCOMPARE(DB_Agent::FindByAUsername("nobody")->aname, QString());
        DB_Rsc_Vendor_Mapping mapping;
        mapping.ausername = "lin";
        QCOMPARE(mapping.comm_Vendor_Name(), "林先生");
        // The assigned company wins over the account, which is still set.
        mapping.assigned_company_id = 5;
        QCOMPARE(mapping.comm_Vendor_Name(), "水電行");

        DB_Rsc_Works works;
        QCOMPARE(works.comm_belong(), "");
        // The same field holds an account or the id of a company, so "lin" finds the agent and "5"
        // the company.
        works.belong = "lin";
        QCOMPARE(works.comm_belong(), "林先生");
        works.belong = "5";
        QCOMPARE(works.comm_belong(), "水電行");
        works.leader = "3";
        // The version decides where the leader is looked up: "3" is a staff id in version 1 but an
        // account in version 2. No account "3" exists, so leader_name() falls back to the stored
        // text.
        works.version = 1;
        QCOMPARE(works.comm_leader().username, "吳小姐");
        works.version = 2;
        QCOMPARE(works.comm_leader().username, QString());
        QCOMPARE(works.leader_name(), "3");
        works.leader = "chen";
        QCOMPARE(works.leader_name(), "陳先生");
    }

    void rowsThatBelongToARecord()
    {
        Community community;
        DB_Inventory_Check_Pic photo;
        photo.stock_code = 1;
        photo.comid = 12;
        photo.equip_seq = 7;
        // The two photos differ only in id and check_seq. The count has seq 9, so finding both
        // would mean that check_seq wasn't compared.
        for (const int count : {8, 9}) {
            photo.id = photo.check_seq = count;
            put(photo);
        }
        DB_Inventory_Check_Record count;
        count.stock_code = 1;
        count.comid = 12;
        count.equip_seq = 7;
        count.seq = 9;
        QCOMPARE(count.GetPics().size(), 1);
        QCOMPARE(count.GetPics()[0]->id, 9);

        DB_Patrol_Check_File file;
        file.id = "f";
        file.patrol_check_main_record_id = "p";
        put(file);
        DB_Patrol_Check plan;
        // A plan without an id must not collect files. Once the id is set they are found, though
        // the plan itself was never stored.
        QVERIFY(plan.Patrol_Check_Files().isEmpty());
        plan.id = "p";
        QCOMPARE(plan.Patrol_Check_Files().size(), 1);

        DB_Rsc_Validate validate;
        validate.rsc_id = 4;
        put(validate);
        QCOMPARE(DB_Rsc_Validate::GetByRscId(4).size(), 1);
        QVERIFY(DB_Rsc_Validate::GetByRscId(5).isEmpty());
    }

    // The path leads over two rows: the log names a link, and the link names the plan. A gap at
    // either step gives null.
    void aPatrolResultKnowsItsPlan()
    {
        Community community;
        DB_Patrol_Check plan;
        plan.id = "p";
        plan.item_name = "夜巡";
        put(plan);
        DB_Patrol_Check_Equip_Link link;
        link.id = "l";
        link.patrol_check_main_record_id = "p";
        put(link);
        DB_Patrol_Check_Log log;
        QVERIFY(!log.Patrol_Check());
        log.patrol_check_equip_record_id = "l";
        QVERIFY(log.Patrol_Check());
        QCOMPARE(log.Patrol_Check()->item_name, "夜巡");
        // The plan is still stored, but a deleted link no longer leads to it.
        link.deleted_at = DateTime(2021, 5, 3);
        put(link);
        QVERIFY(!log.Patrol_Check());
    }
};

// Includes the moc output below, which a Q_OBJECT class defined in a .cpp file needs in order to
// link.
QTEST_MAIN(tst_Records)
#include "tst_Records.moc"
