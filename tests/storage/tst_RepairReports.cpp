/*
 * Runs the views of repair reports, equipment lines and work journals against a small test
 * database and two fake web services. A test puts rows as received from the server in place with
 * Community::store, queues the user's own changes with db_inter::Save, and then checks what the
 * views make of both together. Reports are compared by their ids, where 0 stands for one that
 * still waits to be sent. The tests share the signed-in user that init() sets up, company 30 with
 * the account lin_1, so many expected lists follow from these two values.
 */
#include "Community.h"
#include "core/tools/TaskHost.h"
#include "practice/WebServer.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_NewData.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "storage/views/inter_DB_Rsc_Journal.h"
#include "storage/views/inter_DB_Rsc_Post.h"

#include <QtTest>

using View = inter_DB_Rsc_Post;
using State = View::OverviewState;

namespace {

// The creation date advances by one day for two ids, since id / 2 is an integer division: 24 and
// 25 both fall on 13 May 2021. Lists that expect 25 before 24 therefore also check that reports of
// the same day are ordered by descending id.
DB_Rsc_Post report(int id, int company = 30)
{
    DB_Rsc_Post report;
    report.id = id;
    report.company_id = company;
    report.threadid = "t" + QString::number(id);
    report.c_date = DateTime(2021, 5, 1).addDays(id / 2);
    return report;
}

DB_Rsc_Vendor_Mapping mapping(int id, int report, int company, int progress)
{
    DB_Rsc_Vendor_Mapping mapping;
    mapping.id = id;
    mapping.rsc_id = report;
    mapping.assigned_company_id = company;
    mapping.progress = progress;
    return mapping;
}

// The ids of the reports on a page. Unsent reports have the id 0.
QList<int> ids(const db_inter::List<View> &views)
{
    QList<int> ids;
    for (const auto &view : views)
        ids.append(view->Rsc_Post->id);
    return ids;
}

// Passes an empty sort order and a page size of 12. The size of the whole result comes back
// through total, which the view overwrites.
QList<int> page(State overview, const QList<WhereString> &filter, int &total, int number = 1)
{
    return ids(View::Get_Repair_Record(filter, {}, overview, number, 12, total));
}

// Queues a new report as if the user had just written it. The returned copy is taken after Save,
// because callers need the UUID that the record has by then to link a stored row to it.
DB_Rsc_Post_NewPost saved(const QString &title, const QString &reply_to = {})
{
    DB_Rsc_Post_NewPost post;
    post.f_title = title;
    post.reply_to = reply_to;
    post.comid = "12";
    post.pics = R"(["/a.jpg",""])";
    db_inter::Save(post);
    return post;
}

} // namespace

class tst_RepairReports : public QObject {
    Q_OBJECT

private slots:
    // The company has to stay 30, the default of report() and the company in most mappings, and
    // the account has to stay lin_1, which the tests of contacts, tagging and works use as the
    // user's own name.
    void init()
    {
        m_community.emplace();
        J_User &user = SettingFile::Setting<UserSetting>().User;
        user.company_id = 30;
        user.account = "lin_1";
    }
    void cleanup() { m_community.reset(); }

    // Of the stored reports, 1 to 25 belong on the list: odd ones are from the user's company and
    // even ones have company 0. Reports 26 to 28 each miss one condition, being deleted, without a
    // threadid, or from company 31.
    void pagesOfTheList()
    {
        QList<DB_Rsc_Post> reports;
        for (int id = 1; id <= 25; ++id)
            reports.append(report(id, id % 2 ? 30 : 0));
        DB_Rsc_Post deleted = report(26), reply = report(27);
        deleted.is_del = 1;
        reply.threadid = QString();
        reports << deleted << reply << report(28, 31);
        Community::store(reports);
        // The second draft answers another report, so the list must show just the first one.
        saved("new");
        saved("reply", "1");

        int total;
        // The draft comes on top of the 12 stored reports and takes none of their places, which
        // makes 13 entries. It isn't part of total either, which stays 25.
        QCOMPARE(page(State::Overview, {}, total),
                 QList<int>({0, 25, 24, 23, 22, 21, 20, 19, 18, 17, 16, 15, 14}));
        QCOMPARE(total, 25);
        // Two full pages hold reports 25 to 2, so page 3 has report 1 left. The draft is repeated
        // there.
        QCOMPARE(page(State::Overview, {}, total, 3), QList<int>({0, 1}));
        // A sort order chosen by the caller must not move the draft away from the front, nor drop
        // it from later pages.
        const auto unsent = View::Get_Repair_Record({}, "f_title ASC", State::Overview, 3, 12, total)[0];
        QCOMPARE(unsent->Rsc_Post->f_title, "new");
        QVERIFY(unsent->Rsc_Post->threadid.isEmpty());

        const QList<int> none, justUnsent{0};
        // Filters apply to drafts too. The stored reports have no status set here and fail the
        // condition, while the draft passes it.
        QCOMPARE(page(State::Overview, {WhereString("f_status = 1")}, total), justUnsent);
        const WhereString isClosed("f_status = ?", {6}), isNew("f_status = ?", {1});
        // The same has to work for conditions joined by OR and with bound values: status 6 alone
        // rejects the draft, 6 or 1 lets it through.
        QCOMPARE(page(State::Overview, {db_inter::SQL_WhereString_OR({isClosed})}, total), none);
        QCOMPARE(page(State::Overview, {db_inter::SQL_WhereString_OR({isClosed, isNew})}, total), justUnsent);
        // This count isn't interchangeable with the total above: it gives 27 where total is 25.
        QCOMPARE(View::Get_Repair_Record_Count({}, true), 27);
    }

    // The server has stored four reports, but responded with errors. They are sent again, because their
    // photos may be missing, unless their author deletes them. A report that others have taken up can't be
    // deleted. The list of the user's company shows those by vendors as pending until they are assigned to
    // it.
    void storedDespiteAnError()
    {
        // A stored row is recognised as the sent form of a draft when its uuidx equals the draft's
        // UUID. The row's own UUID is a different value, which is why open gets one that matches
        // nothing.
        DB_Rsc_Post open = report(1), taken = report(2), deleted = report(3), byStaff = report(4);
        open.UUID = "row";
        open.uuidx = saved("open").UUID;
        taken.uuidx = saved("taken").UUID;
        open.Set_f_statusE(DB_Rsc_Post::f_statusEnum::新件);
        taken.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
        open.Set_f_typeE(DB_Rsc_Post::f_typeEnum::設備商發佈公領域);
        taken.Set_f_typeE(DB_Rsc_Post::f_typeEnum::設備商發佈公領域);
        deleted.uuidx = saved("deleted by others").UUID;
        deleted.is_del = 1;
        byStaff.uuidx = saved("by staff").UUID;
        byStaff.Set_f_typeE(DB_Rsc_Post::f_typeEnum::管理中心);
        Community::store<DB_Rsc_Post>({open, taken, deleted, byStaff});
        int total;
        // None of the four drafts appears as 0, since each has a stored counterpart. Report 3 is
        // missing because it is deleted, and its draft must not bring it back.
        QCOMPARE(page(State::Overview, {}, total), QList<int>({4, 2, 1}));
        QCOMPARE(View::Get_Repair_Record_Count({}, true), 3);
        // Reports 1 and 2 have the vendor type and no mapping yet, so both appear as pending with
        // the id 0. Report 4 has another type and is left out.
        QCOMPARE(page(State::UserView, {}, total), QList<int>({0, 0}));
        QCOMPARE(View::Get_Repair_Record_Count({}, false), 2);
        // Report 1 now has a mapping to company 30, so it moves from the pending entries to the
        // stored ones. Report 2 stays pending and is repeated on page 2, like a draft.
        Community::store<DB_Rsc_Vendor_Mapping>({mapping(1, 1, 30, 10)});
        const QList<WhereString> filter{WhereString("progress = ?", {0})};
        QCOMPARE(page(State::UserView, {}, total), QList<int>({0, 1}));
        QCOMPARE(page(State::UserView, {}, total, 2), QList<int>({0}));
        // The mapping has progress 10, so the filter for 0 removes report 1 but keeps the pending
        // report. The count has to agree with the list.
        QCOMPARE(page(State::UserView, filter, total), QList<int>({0}));
        QCOMPARE(View::Get_Repair_Record_Count(filter, false), 1);
        // Report 1 is still 新件 and disappears together with its draft. Report 2 is 執行, so the same
        // call must leave both the row and the draft alone. That leaves three of the four drafts,
        // with "taken" now the first.
        for (const char *id : {"1", "2"})
            View::Get_Repair_Record(id)->Delete();
        QCOMPARE(page(State::Overview, {}, total), QList<int>({4, 2}));
        const auto unsent = DB_TableBase_rsc::I()->GetNewDataItems<DB_Rsc_Post_NewPost>();
        QCOMPARE(unsent.size(), 3);
        QCOMPARE(unsent[0]->f_title, "taken");
    }

    // Membership in this list depends on the mappings and not on the company that wrote the
    // report: report 4 is from company 99 but is mapped to 30, while report 2 is mapped to 31 and
    // report 3 to nobody.
    void listsTheReportsOfTheUsersCompany()
    {
        Community::store<DB_Rsc_Post>({report(1), report(2), report(3), report(4, 99)});
        Community::store<DB_Rsc_Vendor_Mapping>(
            {mapping(1, 1, 30, 0), mapping(2, 1, 30, 10), mapping(3, 2, 31, 10), mapping(4, 4, 30, 20)});
        int total;
        // Both mappings of report 1 match, with progress 0 and 10. It must still be listed and
        // counted once. Report 4 has progress 20 and drops out.
        const QList<WhereString> progress{db_inter::SQL_WhereString_OR(
            {WhereString("progress = ?", {10}), WhereString("progress = ?", {0})})};
        QCOMPARE(page(State::UserView, {}, total), QList<int>({4, 1}));
        QCOMPARE(total, 2);
        QCOMPARE(page(State::UserView, progress, total), QList<int>({1}));
        QCOMPARE(total, 1);
        // The list of all reports ignores the filter by the company's progress.
        QCOMPARE(page(State::Overview, progress, total), QList<int>({3, 2, 1}));
        QCOMPARE(View::Get_Repair_Record_Count({}, false), 2);

        // With two mappings of the user's company, the single accessor gives the one with the
        // lower id. Editing is allowed for report 1, which is mapped to company 30, and refused
        // for report 2, mapped to 31. An unknown id gives a null pointer, so callers have to check
        // the result.
        const auto view = View::Get_Repair_Record("1");
        QCOMPARE(view->Vendor_Mapping()->id, 1);
        QCOMPARE(view->Vendor_Mappings().size(), 2);
        QVERIFY(view->CanEdit() && !View::Get_Repair_Record("2")->CanEdit());
        QVERIFY(!View::Get_Repair_Record("5"));
    }

    // The extra column is free-form JSON, and unreadable input must end in default values instead
    // of an error. Gender 1 is the default here. An empty string counts as a readable value and
    // gives 0.
    void extraFieldsAreRead_data()
    {
        QTest::addColumn<QString>("extra");
        QTest::addColumn<int>("gender");
        QTest::addColumn<QString>("content");
        QTest::newRow("none") << QString() << 1 << QString();
        QTest::newRow("no object") << R"(["/a.jpg"])" << 1 << QString();
        QTest::newRow("broken") << "{" << 1 << QString();
        QTest::newRow("unused parts")
            << R"({"sign":{"enabled":false},"inquiry":[],"p_gender":"","f_content":"c"})" << 0 << "c";
        // Fields are read independently: the wrong types of p_gender and f_pics leave those two at
        // their defaults and don't prevent f_content from being read.
        QTest::newRow("one unreadable") << R"({"p_gender":{},"f_pics":7,"f_content":"c"})" << 1 << "c";
    }
    // The view is built on a record that was never stored, so the result comes from the JSON text
    // alone. The sign and inquiry parts have to count as empty in each case, including the one
    // where they are present but hold nothing usable.
    void extraFieldsAreRead()
    {
        QFETCH(QString, extra);
        const auto post = std::make_shared<DB_Rsc_Post>();
        post->extra = extra;
        View view(post);
        QTEST(view.Extras().p_gender, "gender");
        QTEST(view.Extras().f_content, "content");
        QVERIFY(view.Extras().sign.isEmpty() && view.Extras().inquiry.summary.isEmpty());
    }

    // Two views are equal if they stand for the same report, whatever their contents: the title of
    // one is edited first, and they still match.
    void viewsOfTheSameReportAreEqual()
    {
        Community::store<DB_Rsc_Post>({report(1), report(2)});
        const auto first = View::Get_Repair_Record("1"), again = View::Get_Repair_Record("1");
        first->Rsc_Post->f_title = "edited";
        QVERIFY(*first == *again && *first != *View::Get_Repair_Record("2"));

        saved("pump");
        saved("lamp");
        int total;
        // Both drafts have the id 0, so comparing ids alone would make them equal. The comparison
        // has to tell them apart by something else.
        const auto waiting = View::Get_Repair_Record({}, {}, State::Overview, 1, 12, total);
        QCOMPARE(ids(waiting).mid(0, 2), QList<int>({0, 0}));
        QVERIFY(*waiting[0] == *waiting[0] && *waiting[0] != *waiting[1]);
    }

    // A local change and its stored row must merge into one entry, with the local change winning.
    // This holds for an edit (the fan) and for a deletion (the pump).
    void editsAreListedOnce()
    {
        Community::store<DB_Rsc_Post>({report(1)});
        DB_Rsc_Equip pump, fan;
        pump.id = 1;
        fan.id = 2;
        pump.rsc_id = fan.rsc_id = 1;
        pump.UUID = "p";
        fan.UUID = "f";
        Community::store<DB_Rsc_Equip>({pump, fan});
        pump.is_del = 1;
        fan.e_desc = "loud";
        db_inter::Save(pump);
        db_inter::Save(fan);
        pump.is_del = 0;
        // Storing the old row again is like a sync that arrives before the server knows of the
        // deletion. The pump must stay hidden, which leaves the fan as the one facility.
        Community::store<DB_Rsc_Equip>({pump}); // the stored row isn't marked as deleted yet
        const auto view = View::Get_Repair_Record("1");
        QCOMPARE(view->Facilities().size(), 1);
        QCOMPARE(view->Facilities()[0]->Rsc_Equip->e_desc, "loud");
        QCOMPARE(view->Facilities()[0]->threadid, "t1");
        // The lamp is a copy of the pump, so its id and UUID are cleared before saving. With the
        // UUID "p" it would be taken for another change to the pump.
        DB_Rsc_Equip lamp = pump;
        lamp.id = 0;
        lamp.UUID = QString();
        db_inter::Save(lamp);
        // The view was read before the lamp was saved, so it is reloaded before the new line is
        // expected.
        view->Reload();
        QCOMPARE(view->Facilities().size(), 2);

        DB_Rsc_User_Contact contact;
        contact.id = 1;
        contact.sender_user_id = "lin_1";
        contact.UUID = "c";
        Community::store<DB_Rsc_User_Contact>({contact});
        QCOMPARE(View::Get_User_Contacts().size(), 1);
        // The same rule for contacts: a queued deletion outlasts a fresh copy of the row that
        // isn't marked as deleted.
        DB_Rsc_User_Contact removed = contact;
        removed.is_del = 1;
        db_inter::Save(removed);
        Community::store<DB_Rsc_User_Contact>({contact});
        QVERIFY(View::Get_User_Contacts().isEmpty());
    }

    void repliesAndAcceptance()
    {
        DB_Rsc_Post first = report(2), second = report(4), other = report(6), own = report(1);
        // Replies point to a report by its threadid, so "t1" attaches reports 2 and 4 to report 1.
        // Report 6 has no parent and must not be listed.
        first.parent_id = second.parent_id = "t1";
        second.UUID = "second";
        own.p_userid = "chen";
        own.p_name = "陳";
        Community::store<DB_Rsc_Post>({own, first, second, other});
        const auto view = View::Get_Repair_Record("1");
        auto reply = view->Add_Reply();
        reply->f_content = "done";
        reply->pics = R"(["/a.jpg",""])";
        db_inter::Save(*reply);
        const auto replies = view->Get_Reply();
        // The unsent reply comes first, then the stored ones from newest to oldest. Its text and
        // pictures are read through Extras(), as for stored replies, and the empty entry of the
        // picture list is dropped.
        QCOMPARE(ids(replies), QList<int>({0, 4, 2}));
        QCOMPARE(replies[0]->Extras().f_content, "done");
        QCOMPARE(replies[0]->Extras().f_pics, QList<QString>({"/a.jpg"}));
        QCOMPARE(replies[0]->Rsc_Post->comid, 0);
        // A post without a threadid must not find the reports that have no parent, although both
        // values are empty.
        QVERIFY(View(std::make_shared<DB_Rsc_Post>()).Get_Reply().isEmpty());

        // Deleting an unsent reply only deletes its outbox entry.
        replies[0]->Delete();
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_NewData>(), 0);
        // Reply 4 is already stored, so its deletion has to be sent. It disappears from the list
        // at once, and a changed row with id 4 waits in the outbox.
        replies[1]->Delete();
        QCOMPARE(ids(view->Get_Reply()), QList<int>({2}));
        QCOMPARE(DB_TableBase_rsc::I()->GetNewDataItems<DB_Rsc_Post>()[0]->id, 4);

        DB_Agent director, self;
        director.ausername = "wu";
        self.ausername = "lin_1";
        director.comid = self.comid = 12;
        director.director = self.director = 1;
        Community::store<DB_Agent>({director, self});
        QStringList tagable;
        for (const auto &user : view->getTagableUsers())
            tagable.append(user.id);
        // The report's author and the other director can be tagged. The user is a director too but
        // is left out of the list.
        QCOMPARE(tagable, QStringList({"chen", "wu"}));

        DB_Rsc_Validate ours, theirs;
        ours.id = 1;
        theirs.id = 2;
        ours.rsc_id = theirs.rsc_id = 1;
        ours.is_diy = 1;
        Community::store<DB_Rsc_Validate>({ours, theirs});
        // Just one of the two kinds of acceptance rows is shown, depending on the report: row 2
        // while the report isn't marked as DIY, and row 1, which has is_diy set, once it is.
        QCOMPARE(view->Rsc_Validate().size(), 1);
        QCOMPARE(view->Rsc_Validate()[0]->id, 2);
        // The mark is changed on the stored row, so the view has to be reloaded to notice it.
        own.Set_DIY(true);
        Community::store<DB_Rsc_Post>({own});
        view->Reload();
        QCOMPARE(view->Rsc_Validate()[0]->id, 1);
        QCOMPARE(view->Add_New_Rsc_Validate()->belong, "30");
    }

    void aLineOfEquipment()
    {
        DB_Facility facility;
        facility.seq = 7;
        facility.is_del = "0";
        // The facility's sysname "11" corresponds to the category 11 of a component. This makes
        // the seal selectable for this line and excludes the belt, which has no such category.
        facility.sysname = "11";
        Community::store<DB_Facility>({facility});
        DB_Eq_Component seal, belt;
        seal.id = 1;
        seal.category = 11;
        belt.id = 2;
        Community::store<DB_Eq_Component>({seal, belt});
        Community::store<DB_Rsc_Post>({report(1)});

        const auto record = std::make_shared<DB_Rsc_Equip>();
        record->e_seq = 7;
        record->rsc_id = 1;
        record->comid = 12;
        // Component 9 isn't in the table. It must still be listed, under the name kept in the JSON
        // and with category -1, so that old lines don't lose entries.
        record->e_components = R"([{"id":"2","name":"b"},{"id":"9","name":"gone"}])";
        record->e_pics = R"({"pic1":"a.jpg"})";
        inter_DB_Rsc_Equip line(record);
        QCOMPARE(line.threadid, "t1");
        QCOMPARE(line.DB_Eq_Component()[1]->name, "gone");
        QCOMPARE(line.DB_Eq_Component()[1]->category, -1);
        QCOMPARE(line.DB_Eq_Component_Selectable().size(), 1);
        // The choice is written back as JSON with the id as a string and a null name, since the
        // seal has none. The record also has a UUID afterwards.
        line.Set_DB_Eq_Component(line.DB_Eq_Component_Selectable());
        QCOMPARE(record->e_components, R"([{"id":"1","name":null}])");
        QVERIFY(!record->UUID.isEmpty());

        const auto images = line.GetImages();
        // There are three picture slots even if fewer are filled, and an empty slot has a null
        // URL.
        QCOMPARE(images.size(), 3);
        // A width of -1 asks for the original file, a positive one for a thumbnail of that width.
        // Both paths contain the comid 12 and the threadid t1, so the line needs a known report.
        QCOMPARE(images[0].GetUrl(-1),
                 MainSetting::Remote_Server() + "datadisk/dorel_equip/repair/12/t1/a.jpg");
        QVERIFY(images[0].GetUrl(200).endsWith(
            "rsc/index.php?r=v1/image/api-request&shonly=1&thumb=200&file=12/t1/a.jpg"));
        QVERIFY(images[1].GetUrl(-1).isNull());
        // An empty list leaves the pictures as they are. A new list replaces them, and the unused
        // slots are written as empty strings.
        line.ReplaceImage({});
        QCOMPARE(line.GetImages()[0].FileName, "a.jpg");
        line.ReplaceImage({"/tmp/b.jpg"});
        QCOMPARE(record->e_pics, R"({"pic1":"/tmp/b.jpg","pic2":"","pic3":""})");
        // The new picture is a local path and has no address on the server.
        QVERIFY(line.GetImages()[0].GetUrl(-1).isNull());
        QCOMPARE(line.e_condition_LIST().size(), 12);
        QCOMPARE(line.e_condition_LIST().last(), "盤點異常");
    }

    void worksOfAUser()
    {
        DB_Rsc_Works led, joined, similar;
        led.id = 1;
        led.leader = "lin_1";
        led.assigned_company_id = 30;
        joined.id = 2;
        joined.workers = R"(["wu","lin_1"])";
        similar.id = 3;
        // The underscore in lin_1 would match any character in an SQL LIKE pattern, and "linx1"
        // would then count as the user. The check with "%" below guards against the same mistake.
        similar.workers = R"(["linx1"])";
        led.rsc_id = joined.rsc_id = 5;
        Community::store<DB_Rsc_Works>({led, joined, similar});
        const QList<int> works = inter_DB_Rsc_Journal::GetUserWorks("lin_1");
        QCOMPARE(works, QList<int>({1, 2}));
        QVERIFY(inter_DB_Rsc_Journal::GetUserWorks("%").isEmpty());
        QCOMPARE(inter_DB_Rsc_Journal::GetByRscId(5, State::Overview).size(), 2);
        // UserView gives the work assigned to the user's company, Thirdparty the other one.
        // Overview gives both.
        QCOMPARE(inter_DB_Rsc_Journal::GetByRscId(5, State::UserView)[0]->dB_Rsc_Works->id, 1);
        QCOMPARE(inter_DB_Rsc_Journal::GetByRscId(5, State::Thirdparty)[0]->dB_Rsc_Works->id, 2);

        const DateTime day(2021, 5, 3);
        QList<DB_Rsc_Works_Date> dates(3);
        for (int i = 0; i < 3; ++i) {
            dates[i].id = i + 1;
            dates[i].wid = 1;
            // The steps are one second short of a day: 3 May 00:00:00, 3 May 23:59:59 and 4 May
            // 23:59:58. Three rows thus cover two days, and a query for any time on 3 May has to
            // find two rows.
            dates[i].date = day.addSeconds(86'399 * i);
        }
        Community::store(dates);
        QCOMPARE(inter_DB_Rsc_Journal::GetWorksDateAvailable(works),
                 (std::set<DateTime>{day, day.addDays(1)}));
        QCOMPARE(inter_DB_Rsc_Journal::GetDay_RscWorksDate(works, day.addSeconds(7)).size(), 2);

        const auto journal = inter_DB_Rsc_Journal::GetById(1);
        QCOMPARE(journal->Works_Date().size(), 3);
        // Until a report is saved, each call makes a new object. Once it is saved and the journal
        // reloaded, the stored one is returned for editing, so a day doesn't get a second report.
        auto log = journal->AddNewReportOrEdit(day);
        QVERIFY(log != journal->AddNewReportOrEdit(day));
        db_inter::Save(*log);
        journal->Reload();
        QCOMPARE(journal->AddNewReportOrEdit(day)->UUID, log->UUID);
    }

    // Two people have added the same facility to a report, or written a journal for the same day.
    void duplicateRowsAreShownAsOne()
    {
        DB_Rsc_Post post;
        post.id = 1;
        post.threadid = "t1";
        Community::store<DB_Rsc_Post>({post});
        QList<DB_Rsc_Equip> lines(5);
        for (int i = 0; i < 5; ++i) {
            lines[i].id = i + 1;
            lines[i].rsc_id = 1;
            // Row 2 is for facility 8, the others are for facility 7. Later ids have older sync
            // times, so row 1 is the most recent.
            lines[i].e_seq = i == 1 ? 8 : 7;
            lines[i].sync_time = DateTime(2026, 12, 24).addDays(-i);
        }
        lines[2].e_desc = "leaks";
        lines[3].e_condition = 6;
        Community::store(lines);
        QList<int> shown;
        const auto view = View::Get_Repair_Record("1");
        for (const auto &line : view->Facilities())
            shown << line->Rsc_Equip->id;
        // Row 3, the one with a description, comes to the front although row 1 was synced later.
        // Row 2 keeps its second place, and the other rows of facility 7 follow.
        QCOMPARE(shown, QList<int>({3, 2, 1, 4, 5}));

        const DateTime day(2026, 12, 24);
        DB_Rsc_Works works;
        works.id = 1;
        Community::store<DB_Rsc_Works>({works});
        QList<DB_Rsc_Works_Report> journals(3);
        for (int i = 0; i < 3; ++i) {
            journals[i].id = i + 1;
            journals[i].wid = 1;
            journals[i].date = day;
        }
        journals[1].log = "by a colleague";
        journals[2].log = "mine";
        Community::store(journals);
        // Row 1 has an empty log, so the first row with text is opened for editing.
        QCOMPARE(inter_DB_Rsc_Journal::GetById(1)->AddNewReportOrEdit(day)->log, "by a colleague");
        // An entry for key 3 in this table marks that row as the user's own, and it then takes
        // precedence over the colleague's. A new journal is fetched for each check, so no earlier
        // result is reused.
        DB_Accepted mine;
        mine.UUID = mine.UUID2 = "mine";
        mine.Table = "DB_Rsc_Works_Report";
        mine.Key = "3";
        DB_TableBase_rsc::I()->connection().InsertOrReplace(mine);
        QCOMPARE(inter_DB_Rsc_Journal::GetById(1)->AddNewReportOrEdit(day)->log, "mine");
    }

    // A null answer selects the well-formed responses below. The services are two, hence two
    // warnings if both fail. An answer that can't be parsed still counts as success, but gives no
    // documents and a warning per service.
    void responsesOfExternalServices_data()
    {
        QTest::addColumn<QString>("answer");
        QTest::addColumn<bool>("success");
        QTest::addColumn<int>("documents");
        QTest::addColumn<int>("warnings");
        QTest::newRow("unreachable") << QString() << false << 0 << 2;
        QTest::newRow("nonsense") << "<html>" << true << 0 << 2;
        QTest::newRow("well") << QString() << true << 2 << 0;
    }
    void responsesOfExternalServices()
    {
        QFETCH(QString, answer);
        QFETCH(bool, success);
        QFETCH(int, warnings);
        WebServer server;
        std::string form;
        server.Post("/inquiry", [&](const httplib::Request &, httplib::Response &response) {
            response.set_content(answer.isNull() ? R"([{"name":"a","price":"5"},{"name":"b"}])"
                                                 : answer.toStdString(),
                                 "text/plain");
        });
        server.Post("/sign", [&](const httplib::Request &request, httplib::Response &response) {
            form = request.get_param_value("r") + ' ' + request.body;
            response.set_content(answer.isNull()
                                     ? R"({"data":{"9":{"docno":"x"},"1":{"docno":"y","vendor":["v"]}}})"
                                     : answer.toStdString(),
                                 "text/plain");
        });
        server.open();
        const QString address = server.address();
        // The address is taken while the server is open and used after it is closed, which gives
        // an address where nothing answers.
        if (!success)
            server.close();
        const auto post = std::make_shared<DB_Rsc_Post>(report(7));
        post->extra = QString(R"({"inquiry":{"summary":"%1inquiry"}})").arg(address);
        SettingFile::Setting<MainSetting>().sign_host = address + "sign";
        const auto view = std::make_shared<View>(post);
        int finished = 0;
        // Refreshing twice shows that results are replaced and not appended: there must be two
        // documents and not four. The log is cleared before each round, so the warnings counted
        // are those of the second.
        for (int refresh = 0; refresh < 2; ++refresh) {
            Community::log.clear();
            const TaskHandle asking = TaskHost::Instance()->start(
                view->GetOnlineData([&](const View::OnlineData &) { ++finished; }));
            QTRY_VERIFY(!asking.running());
        }
        QCOMPARE(finished, 2);
        QCOMPARE(view->onlineData.inquirySuccess, success);
        QCOMPARE(view->onlineData.signSuccess, success);
        QTEST(int(view->onlineData.inquiryData.size()), "documents");
        QTEST(int(view->onlineData.signData.size()), "documents");
        QCOMPARE(Community::log.filter("answered with").size() +
                     Community::log.filter("didn't answer").size(),
                 warnings);
        if (success)
            QCOMPARE(form, "main/api-sign-info doctype=rsc&comid=12&extid=7");
        if (!view->onlineData.signData.isEmpty())
            QCOMPARE(view->onlineData.signData[0].docno, "x");
    }

    // The callback has to run once even if there is nothing to ask, since a caller waits for it.
    // No address for the inquiry counts as success, but an address with the file scheme is a
    // failure and must not be read.
    void servicesWithoutAddress()
    {
        SettingFile::Setting<MainSetting>().sign_host = "";
        for (const char *inquiry : {"", "file:///etc/passwd"}) {
            const auto view = std::make_shared<View>(std::make_shared<DB_Rsc_Post>(report(7)));
            view->Extras().inquiry.summary = inquiry;
            int finished = 0;
            const TaskHandle asking = TaskHost::Instance()->start(
                view->GetOnlineData([&](const View::OnlineData &) { ++finished; }));
            QTRY_VERIFY(!asking.running());
            QCOMPARE(finished, 1);
            QCOMPARE(view->onlineData.inquirySuccess, *inquiry == 0);
            QVERIFY(!view->onlineData.signSuccess);
        }
    }

private:
    // Optional, so that init() can create it and cleanup() destroy it around each test. Rows of
    // one test then can't change the lists expected by the next.
    std::optional<Community> m_community;
};

QTEST_MAIN(tst_RepairReports)
#include "tst_RepairReports.moc"
