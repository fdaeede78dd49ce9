#include "SignedIn.h"

#include "records/DB_Eq_Category.h"
#include "records/DB_Facility.h"
#include "sync/ServerTables.h"

#include <QTest>

namespace json = boost::json;

class tst_SyncApi : public QObject {
    Q_OBJECT

private slots:
    void init()
    {
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<SignedIn>(*m_company, "lin.shufen");
    }
    void cleanup() { QCOMPARE(m_company->notes(), QStringList()); }

    void aTableInPages()
    {
        const auto all = m_company->tables().all<DB_Facility>(27);
        QVERIFY(all.size() > 10);
        const json::object figures = ask("get-synctime", {{"comid", "27"}, {"tables[]", equipment}});
        QCOMPARE(figures.at("values").at(equipment).at("totalcount").as_int64(), all.size());

        SignedIn::Fields page{
            {"comid", "27"}, {"table", equipment}, {"page", "1"}, {"limit", "7"}, {"compress", "1"}};
        const json::object packed = ask("download", page);
        QCOMPARE(packed.at("columnNames").at(3).as_string(), "spec");
        QCOMPARE(packed.at("values").as_array().size(), 7u);
        QCOMPARE(packed.at("values").at(0).at(0).as_int64(), all[7].seq);
        const json::object keys = ask("get-keys", {{"comid", "27"}, {"table", equipment}});
        QCOMPARE(keys.at("values").as_array().size(), size_t(all.size()));
        QCOMPARE(keys.at("values").at(7).at("seq").as_int64(), all[7].seq);
    }

    void aRepeatedUuidIsTheSameRow()
    {
        SignedIn::Fields row{{"table", "equip\\EqCategory"},
                             {"EqCategory[seq]", "0"},
                             {"EqCategory[name]", "消防"},
                             {"EqCategory[parent]", "0"},
                             {"EqCategory[level]", "1"},
                             {"EqCategory[comid]", "27"},
                             {"EqCategory[UUID]", "0f8fad5b-d9cb-469f-a165-70867728950e"}};
        const json::object first = ask("upload", row);
        row[2].second = "消防設備";
        const json::object second = ask("upload", row);
        QCOMPARE(second.at("data").at("seq"), first.at("data").at("seq"));
        QVERIFY(second.at("data").at("sync_time").as_string() > first.at("data").at("sync_time").as_string());
        const int seq = int(first.at("data").at("seq").as_int64());
        QCOMPARE(m_company->tables().find<DB_Eq_Category>(seq)->name, "消防設備");
    }

private:
    json::object ask(const std::string &endpoint, SignedIn::Fields fields)
    {
        fields.insert(fields.begin(), {{"comid", "27"}, {"company_id", "0"}});
        const auto reply = m_device->post("rsc/v1/equipments/api-" + endpoint, fields);
        return reply->status == 200 ? json::parse(reply->body).as_object() : json::object();
    }

    const std::string equipment = "equip\\EquipmentMainRecord";
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<SignedIn> m_device;
};

QTEST_GUILESS_MAIN(tst_SyncApi)
#include "tst_SyncApi.moc"
