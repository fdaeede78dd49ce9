/*
 * Plays a device against a practice company and compares the server's answers with the records in
 * the company's own tables. A test sends a form through the signed-in client, either directly or
 * with ask(), which adds the usual first fields and parses the reply. Company and client are new
 * for each test, so a test may delete rows or set up faults without undoing it. After a test the
 * company must have no notes left, so a test that provokes notes has to make the company forget
 * them.
 */
#include "SignedIn.h"

#include "practice/sync/ServerTables.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

#include <QTest>

namespace json = boost::json;

class tst_SyncApi : public QObject {
    Q_OBJECT

private slots:
    // Qt calls this before each test function and each data row. refusals() also calls it halfway
    // to get a valid session back.
    void init()
    {
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<SignedIn>(*m_company, "lin.shufen");
    }
    void cleanup() { QCOMPARE(m_company->notes(), QStringList()); }

    // The counts, the keys and the pages of a table have to agree. Page numbers count from zero:
    // with a limit of 7, page 1 starts behind rows 0 to 6, so its first row is all[7].
    void aTableInPages()
    {
        const auto all = m_company->tables().all<DB_Facility>(27);
        QVERIFY(all.size() > 10);
        const json::object figures = ask("get-synctime", {{"comid", "27"}, {"tables[]", equipment}});
        QCOMPARE(figures.at("values").at(equipment).at("totalcount").as_int64(), all.size());

        SignedIn::Fields page{
            {"comid", "27"}, {"table", equipment}, {"page", "1"}, {"limit", "7"}, {"compress", "1"}};
        // With compress set, a row is an array without names. columnNames tells what stands where:
        // position 3 is spec.
        const json::object packed = ask("download", page);
        QCOMPARE(packed.at("columnNames").at(3).as_string(), "spec");
        QCOMPARE(packed.at("values").as_array().size(), 7u);
        QCOMPARE(packed.at("values").at(0).at(0).as_int64(), all[7].seq);
        const json::object keys = ask("get-keys", {{"comid", "27"}, {"table", equipment}});
        QCOMPARE(keys.at("values").as_array().size(), size_t(all.size()));
        QCOMPARE(keys.at("values").at(7).at("seq").as_int64(), all[7].seq);
    }

    // A device that missed the reply may send a new row again, still with seq 0. The UUID
    // identifies the row, so the server answers with the first seq and overwrites the stored name
    // instead of adding a row.
    void aRepeatedUuidIsTheSameRow()
    {
        const auto upload = [&](const std::string &name) {
            return json::parse(m_device->post("rsc/v1/equipments/api-upload", category(name))->body);
        };
        const json::value first = upload("消防");
        const json::value second = upload("消防設備");
        QCOMPARE(second.at("data").at("seq"), first.at("data").at("seq"));
        QVERIFY(second.at("data").at("sync_time").as_string() >=
                first.at("data").at("sync_time").as_string());
        const int seq = int(first.at("data").at("seq").as_int64());
        QCOMPARE(m_company->tables().find<DB_Eq_Category>(seq)->name, "消防設備");
    }

    void aReportThatComesTwice()
    {
        const int facility = m_company->tables().all<DB_Facility>(27)[0].seq;
        SignedIn::Fields report{{"comid", "27"}, {"company_id", "0"}};
        // Going through the record's fields gives the form their order, while the map would sort
        // them by name. Fields without a value here are left out.
        for (const FieldInfo &field : recordType<DB_Rsc_Post_NewPost>().fields) {
            // The title is sent percent-encoded and stored decoded, as 漏水. pics names two files,
            // but a photo comes along for 1.png alone, and the report has to be accepted all the
            // same.
            const std::map<QString, std::string> values{
                {"comid", "27"},         {"company_id", "0"},
                {"p_company_id", "3"},   {"f_title", "%E6%BC%8F%E6%B0%B4"},
                {"inh_visible", "0"},    {"pics", "[\"/tmp/1.png\",\"/tmp/gone.png\"]"},
                {"f_type", "22"},        {"equips", '[' + std::to_string(facility) + ']'},
                {"except_holiday", "0"}, {"scheduled_completion_date", "0001-01-01 00:00:00Z"},
                {"UUID", uuid}};
            if (const auto value = values.find(field.name); value != values.end())
                report.emplace_back("RscPost[" + field.name.toStdString() + ']', value->second);
        }
        const httplib::MultipartFormData photo{"RscPost[pics][]", "a photo", "1.png", "image/png"};
        for (int time = 0; time < 2; ++time)
            QCOMPARE(m_device->post("rsc/v1/equipments/api-create-rsc-post", report, photo)->status, 200);

        const auto posts = m_company->tables().all<DB_Rsc_Post>(27);
        const auto is = [&](const DB_Rsc_Post &post) { return post.uuidx == QString::fromStdString(uuid); };
        // This check also protects the next line: a failed QCOMPARE leaves the function, so
        // find_if can't return the end there.
        QCOMPARE(std::ranges::count_if(posts, is), 1);
        const DB_Rsc_Post &post = *std::ranges::find_if(posts, is);
        QCOMPARE(post.f_title, "漏水");
        const json::value extra = json::parse(post.extra.toStdString());
        const std::string path = "/rsc/uploads/post/27/" + post.threadid.toStdString() + '/' +
                                 json::value_to<std::string>(extra.at("f_pics").at(0));
        QCOMPARE(m_device->get(path)->body, "a photo");
        QCOMPARE(m_company->photos().sent().size(), 1);
        const auto ofReport = [&](const auto &row) { return row.rsc_id == post.id; };
        QCOMPARE(std::ranges::count_if(m_company->tables().all<DB_Rsc_Equip>(27), ofReport), 1);
        QCOMPARE(std::ranges::count_if(m_company->tables().all<DB_Rsc_Vendor_Mapping>(27), ofReport), 1);
    }

    // Sends the same content over five routes, as a file part or as base64, and fetches it from
    // six paths. The stored name is the given one, the MD5 digest, or a new one that has to be
    // read from the reply.
    void photosOfRecords()
    {
        const SignedIn::Fields community{{"comid", "27"}, {"company_id", "0"}, {"comid", "27"}};
        const auto send = [&](const std::string &route, const SignedIn::Fields &fields,
                              const httplib::MultipartFormData &file = {}) {
            SignedIn::Fields all = community;
            all.insert(all.end(), fields.begin(), fields.end());
            return json::parse(m_device->post(route, all, file)->body);
        };
        const std::string base64 = "YSBwaG90bw=="; // the text "a photo"
        const json::value report =
            send("rsc/v1/image/api-upload", {{"tid", "5f2a"}}, {"file", "a photo", "x.jpg", "image/jpeg"});
        const json::value count = send("rsc/v1/image/api-upload-inventory",
                                       {{"stock_code", "4"}, {"file_name", "x.jpg"}, {"file", base64}});
        send("rsc/v1/image/api-upload-facility", {{"equips", "5"},
                                                  {"ausername", "lin.shufen"},
                                                  {"act", "add"},
                                                  {"picnum", "3"},
                                                  {"base64", base64},
                                                  {"fname", "x"}});
        send("inventory/v1/sync/api-upload-picture", {{"companyid", "0"}, {"folder", "property"}},
             {"file", "a photo", "x.jpg", "image/jpeg"});
        // Here mdate stands between company_id and the second comid. send() would put it behind
        // both, so this form is written out.
        const json::value maintenance = json::parse(
            m_device
                ->post("rsc/v1/image/api-upload-maintain", {{"comid", "27"},
                                                            {"company_id", "0"},
                                                            {"mdate", "2026-12-23 08:00:00Z"},
                                                            {"comid", "27"},
                                                            {"pics", "[{\"base64\":\"" + base64 + "\"}]"}})
                ->body);

        const auto name = [](const json::value &value) { return json::value_to<std::string>(value); };
        // The digest from the inventory upload also locates the facility's photo, because equal
        // content has an equal MD5. That path has one more folder: a digest that begins with 5f
        // lies in 5f/.
        const std::string digest = name(count.at("file_md5"));
        for (const std::string &path :
             {"rsc/uploads/post/27/5f2a/" + name(report.at("name")),
              "datadisk/dorel_equip/repair/27/5f2a/" + name(report.at("name")),
              "rsc/uploads/inventory/27/4/" + digest + ".jpg",
              "rsc/uploads/equip/27/" + digest.substr(0, 2) + '/' + digest + ".jpg",
              std::string("datadisk/inventory_file/27/property/x.jpg"),
              "rsc/uploads/maintain-log/" + name(maintenance.at("names").at(0).at("name"))})
            QCOMPARE(m_device->get('/' + path)->body, "a photo");
        const auto photos = m_company->tables().all<DB_Facility_Pic>(27);
        QVERIFY(std::ranges::any_of(photos, [](const DB_Facility_Pic &photo) {
            return photo.equip_seq == 5 && photo.pic_order == 3 && photo.is_del == "0";
        }));
    }

    void faultsByTableAndPage()
    {
        const SignedIn::Fields row = category("消防");
        const auto upload = [&] { return m_device->post("rsc/v1/equipments/api-upload", row); };
        const auto accepted = [&] {
            const QList<SeenRequest> requests = m_company->requests();
            return std::ranges::count_if(requests, [](const SeenRequest &each) { return each.accepted; });
        };
        const std::map<std::string, std::string> table{{"table", "equip\\EqCategory"}};
        // Four uploads meet these rules in order. The first is dropped and the second is cut, both
        // early, before the company accepts the row, so the count stays 0. The third is the one
        // that the last rule spares. The fourth is dropped after the row was accepted: the device
        // gets no reply, yet the count is 2.
        m_company->misbehave({.path = "api-upload", .form = table, .times = 1, .early = true, .drop = true});
        m_company->misbehave(
            {.path = "api-upload", .form = table, .times = 1, .early = true, .cutAfter = 40});
        m_company->misbehave({.path = "api-upload", .form = table, .spares = 1, .drop = true});
        QVERIFY(!upload());
        QVERIFY(!upload());
        QCOMPARE(accepted(), 0);
        QVERIFY(upload());
        QVERIFY(!upload());
        QCOMPARE(accepted(), 2);
        m_company->behave();

        const auto page = [&](const std::string &number) {
            return m_device->post("rsc/v1/equipments/api-download", {{"comid", "27"},
                                                                     {"company_id", "0"},
                                                                     {"comid", "27"},
                                                                     {"table", equipment},
                                                                     {"page", number},
                                                                     {"limit", "5"},
                                                                     {"compress", "1"}});
        };
        // These rules have no path and select requests by their page field. A cut answer counts as
        // none, while a replaced text arrives like a normal answer.
        m_company->misbehave({.form = {{"page", "1"}}, .cutAfter = 50});
        m_company->misbehave({.form = {{"page", "2"}}, .text = R"({"status":"error"})"});
        m_company->misbehave({.form = {{"page", "3"}}, .silent = true});
        QVERIFY(page("0")->body.ends_with("]]}"));
        QVERIFY(!page("1"));
        QCOMPARE(page("2")->body, R"({"status":"error"})");
        // Page 3 is met with silence, so the wait is shortened right before it. The earlier pages
        // keep the normal wait.
        m_device->setPatience(0.1);
        QVERIFY(!page("3"));
    }

    // A page is an offset into the table as it is at that moment. Once all[0] is gone, page 1 with
    // a limit of 5 begins at all[6], and the client gets all[5] in neither page.
    void deletingARowShiftsTheNextPage()
    {
        const auto all = m_company->tables().all<DB_Facility>(27);
        m_company->beforeAnswers([&](const SeenRequest &request) {
            if (request.field("page") == "1")
                m_company->tables().remove<DB_Facility>(all[0].seq);
        });
        SignedIn::Fields page{
            {"comid", "27"}, {"table", equipment}, {"page", "0"}, {"limit", "5"}, {"compress", "1"}};
        QCOMPARE(ask("download", page).at("values").at(4).at(0).as_int64(), all[4].seq);
        page[2].second = "1";
        QCOMPARE(ask("download", page).at("values").at(0).at(0).as_int64(), all[6].seq);
    }

    void refusals()
    {
        const std::string keys = "rsc/v1/equipments/api-get-keys";
        const SignedIn::Fields fields{
            {"comid", "27"}, {"company_id", "0"}, {"comid", "27"}, {"table", equipment}};
        QCOMPARE(SignedIn(*m_company, "wu.jiawei").post(keys, fields)->status, 403);
        m_company->expireSessions();
        QCOMPARE(m_device->post(keys, fields)->status, 302);
        // The expired session would hide the effect of an expired token, so the last check starts
        // with a new sign-in.
        init();
        m_company->expireTokens();
        QCOMPARE(m_device->post("rsc/v1/equipments/api-create-rsc-post", fields)->status, 401);
    }

    // The number is a position in the form that category() returns: 3 is seq, 5 parent, 7 comid
    // and 8 UUID. These rows depend on that order.
    void invalidFormsAreNoted_data()
    {
        QTest::addColumn<int>("field");
        QTest::addColumn<std::string>("name");
        QTest::addColumn<std::string>("value");
        QTest::addColumn<QString>("note");
        const std::string row = "EqCategory[";
        QTest::newRow("twice") << 3 << row + "name]" << std::string("消防") << "EqCategory[name] comes twice";
        QTest::newRow("server's") << 7 << row + "sync_time]" << std::string("2026-01-01 00:00:00Z")
                                  << "EqCategory[sync_time] is for the server to set";
        QTest::newRow("unknown") << 7 << row + "color]" << std::string("1")
                                 << "there is no column for EqCategory[color]";
        QTest::newRow("number") << 5 << row + "parent]" << std::string("1.5") << "unreadable: parent";
        QTest::newRow("UUID") << 8 << row + "UUID]" << std::string("{1}") << "no valid UUID";
        QTest::newRow("community") << 7 << row + "comid]" << std::string("15")
                                   << "a row of another community";
        QTest::newRow("company") << 1 << std::string("company_id") << std::string("3") << "company_id is 3";
    }
    // If the field at the position already has the given name, its value is replaced; otherwise a
    // field is inserted there. So parent at 5 becomes 1.5, while name at 3 goes in before seq and
    // then comes twice.
    void invalidFormsAreNoted()
    {
        QFETCH(int, field);
        QFETCH(std::string, name);
        QFETCH(std::string, value);
        SignedIn::Fields row = category("消防");
        if (row[field].first != name) // this test case adds a field
            row.insert(row.begin() + field, {name, value});
        else
            row[field].second = value;
        m_device->post("rsc/v1/equipments/api-upload", row);
        // The notes are copied and forgotten before the checks, because a failed check leaves the
        // function and cleanup() would then complain about them as well.
        QStringList notes = m_company->notes();
        m_company->forget();
        QVERIFY(!notes.isEmpty());
        // Removes the text up to the first ": " and keeps later ones, so "unreadable: parent"
        // stays whole.
        QTEST(notes.first().section(": ", 1), "note");
    }

private:
    // A new row, hence seq 0. The UUID is the same in each call, so two calls describe one row
    // with possibly different names.
    SignedIn::Fields category(const std::string &name) const
    {
        return {{"comid", "27"},
                {"company_id", "0"},
                {"table", "equip\\EqCategory"},
                {"EqCategory[seq]", "0"},
                {"EqCategory[name]", name},
                {"EqCategory[parent]", "0"},
                {"EqCategory[level]", "1"},
                {"EqCategory[comid]", "27"},
                {"EqCategory[UUID]", uuid}};
    }

    // Puts comid and company_id in front, so a caller that passes comid too sends it twice. A
    // status other than 200 gives an empty object, on which at() throws.
    json::object ask(const std::string &endpoint, SignedIn::Fields fields)
    {
        fields.insert(fields.begin(), {{"comid", "27"}, {"company_id", "0"}});
        const auto reply = m_device->post("rsc/v1/equipments/api-" + endpoint, fields);
        return reply->status == 200 ? json::parse(reply->body).as_object() : json::object();
    }

    const std::string uuid = "0f8fad5b-d9cb-469f-a165-70867728950e";
    const std::string equipment = "equip\\EquipmentMainRecord";
    // Declared before the client, so that it is destroyed after it.
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<SignedIn> m_device;
};

QTEST_GUILESS_MAIN(tst_SyncApi)
#include "tst_SyncApi.moc"
