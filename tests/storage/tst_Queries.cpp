/*
 * Checks the query helpers for facilities, assets, consumables, categories and periods by
 * comparing their results with expected keys, names, counts and SQL text. A test that needs the
 * database first creates a Community, stores its own rows through Community::store where it needs
 * some, and then calls the helpers. Where the SQL itself matters, Community::statements collects
 * what a call executes, and plan() passes the first of these statements to SQLite's explain query
 * plan. QtTest runs the private slots as tests, and the slot ending in _data supplies the rows for
 * the test of the same name.
 */
#include "Community.h"
#include "platform/data/Reflect.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"
#include "storage/queries/DB_Asset_Group.h"
#include "storage/queries/DB_Facility_Group.h"
#include "storage/queries/DateTime2.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Service_Speed.h"
#include "storage/views/inter_DB_Rsc_Post.h"

#include <QtTest>

using Timespan = DateTime2::Timespan;

namespace {

// Receives a row of SQLite's explain query plan; detail is the column with the readable text, such
// as "SEARCH ... USING INDEX ...".
struct PlanStep {
    RECORD(PlanStep)
    FIELD(QString, detail);
};

DB_Facility facility(int seq, const QString &name = {}, const QString &area = {})
{
    DB_Facility facility;
    facility.seq = seq;
    facility.name = name;
    facility.area = area;
    // Find_Facilities_ByID finds rows with "0" here but not with "1", so a test that wants a
    // deleted facility overrides this value.
    facility.is_del = "0";
    return facility;
}

DB_Eq_Category category(int seq, int level, int parent, const QString &name)
{
    DB_Eq_Category category;
    category.seq = seq;
    category.level = level;
    category.parent = parent;
    category.name = name;
    return category;
}

// Reads one int field of each record through a member pointer and keeps the order of the records,
// so comparing the keys checks the sorting as well as the selection.
template<class Record> QList<int> keys(const db_inter::List<Record> &records, int Record::*key)
{
    QList<int> keys;
    for (const auto &record : records)
        keys.append((*record).*key);
    return keys;
}

// The query plan of the first statement that `call` executes.
template<class Call> QString plan(Database &database, Call &&call)
{
    database.connection(); // opens the database before `call`, because opening executes statements
    // The prefix has to go because the rest is appended to "explain query plan". The ?
    // placeholders stay in the text without values, which is enough for SQLite to plan the
    // statement.
    const QString statement = Community::statements(call).value(0).remove("Executing: ");
    // Only the first step of the plan is returned, so the callers judge how the first table is
    // reached.
    return database.GetItems<PlanStep>("explain query plan " + statement).value(0)->detail;
}

} // namespace

REFLECT(PlanStep)

class tst_Queries : public QObject {
    Q_OBJECT

private slots:
    void manyKeysTakeSeveralStatements()
    {
        Community community;
        QList<DB_Facility> all;
        QList<int> wanted;
        for (int seq = 1; seq <= 250; ++seq) {
            all.append(facility(seq));
            // Prepending yields 250 down to 1, the same direction as "f.seq desc" below. The order
            // by clause sorts only within one statement, so the joined result matches wanted
            // because the keys are already passed in descending order.
            wanted.prepend(seq);
        }
        Community::store(all);
        db_inter::List<DB_Facility> found;
        const QStringList statements = Community::statements([&] {
            found = db_inter::GetItemsIn<DB_Facility>(
                SqlBuilder().select("*").from<DB_Facility>("f").orderBy("f.seq desc"), "f.seq", wanted);
        });
        QCOMPARE(keys(found, &DB_Facility::seq), wanted);
        QList<qsizetype> parameters;
        // Each key is bound to one ?, so counting them shows how the 250 keys were split: 100, 100
        // and 50.
        for (const QString &statement : statements)
            parameters.append(statement.count('?'));
        QCOMPARE(parameters, QList<qsizetype>({100, 100, 50}));
        // No keys give no condition at all, and exactly 100 keys still fit into one.
        QVERIFY(db_inter::SqlIn_Arr(QList<int>()).isEmpty());
        QCOMPARE(db_inter::SqlIn_Arr(wanted.mid(0, 100)).size(), 1);
    }

    void conditionsAreCombined()
    {
        QCOMPARE(db_inter::SqlInQmark(QStringList({"a", "b", "c"})), "(?,?,?)");
        QCOMPARE(db_inter::SqlInQmark(QList<int>({1})), "(?)");
        QCOMPARE(db_inter::Repeat("?,", -1), "");

        QCOMPARE(db_inter::SQL_Like_Or_2("x", "y", {"p"}).ToString(),
                 "QueryString:(x LIKE ? OR y LIKE ? ), (p, p)");
        // The patterns are repeated for each column, column by column: x takes p and q, then y
        // takes p and q. The parameter list must follow the same order, because ? placeholders are
        // bound by position.
        QCOMPARE(db_inter::SQL_Like_Or_2("x", "y", {"p", "q"}).ToString(),
                 "QueryString:(x LIKE ? OR x LIKE ? OR y LIKE ? OR y LIKE ? ), (p, q, p, q)");
        WhereString any =
            db_inter::SQL_WhereString_OR({WhereString("a = ?", {1}), WhereString("b = ?", {2.5})});
        QCOMPARE(any.ToString(), "QueryString:(a = ? or b = ?), (1, 2.5)");
        // Joining no conditions gives a null string, whereas Clear() at the end of this test
        // leaves one that is empty but not null.
        QVERIFY(db_inter::SQL_WhereString_OR({}).QueryString.isNull());
        const Community community;
        // SQLite limits both the depth of an expression and the number of parameters, so a long
        // chain of or conditions has to be tried against the database. The count is 0 because no
        // facility was stored.
        QList<WhereString> many;
        for (int i = 0; i < 20'000; ++i)
            many.append(WhereString("f.seq = ?", {i}));
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar(SqlBuilder()
                                                                  .select("count(*)")
                                                                  .from<DB_Facility>("f")
                                                                  .where(db_inter::SQL_WhereString_OR(many))),
                 0);
        any.Clear();
        QVERIFY(any.QueryString.isEmpty() && !any.QueryString.isNull() && any.QueryParam.isEmpty());
    }

    void valuesCantChangeTheStatement()
    {
        Community community;
        // Pasted between quotes, this text would turn a comparison into = 'x' OR '1'='1', which is
        // true for every row. Facility 2 is named "x" and would then be found too, so getting only
        // facility 1 shows that the text was handled as a value.
        const QString text = "x' OR '1'='1";
        DB_Facility named = facility(1, text, text);
        named.guid = text;
        Community::store<DB_Facility>({named, facility(2, "x", "x")});
        QCOMPARE(keys(db_inter::Find_Facilities_ByGuid(text), &DB_Facility::seq), QList<int>({1}));
        const SqlBuilder sql = SqlBuilder().select("*").from<DB_Facility>("f");
        QCOMPARE(keys(db_inter::GetItemsIn<DB_Facility>(sql, "f.name", QStringList(text)), &DB_Facility::seq),
                 QList<int>({1}));
        const WhereString filter = db_inter::SQL_WhereString_OR({WhereString("f.area = ?", {text})});
        QCOMPARE(DB_TableBase_rsc::I()->GetItems<DB_Facility>(SqlBuilder(sql).where(filter)).size(), 1);
        // A key that matches no category is returned unchanged.
        QCOMPARE(db_inter::Find_Eq_Category_Name(text), text);
    }

    void consumablesComeInPages()
    {
        Community community;
        QList<DB_Consumable> all;
        // Stored from 12 down to 1, so the ascending order of the page can't come from the order
        // of insertion. All products share one name, which leaves the id to decide.
        for (int id = 12; id > 0; --id) {
            DB_Consumable consumable;
            consumable.id = id;
            consumable.product_name = "燈管";
            all.append(consumable);
        }
        Community::store(all);
        int total;
        // Page 3 with 5 rows per page skips 10 of the 12 rows and leaves 11 and 12. The total
        // counts all matches, not just those on the page.
        QCOMPARE(keys(db_inter::Get_Consumables({}, 3, 5, total), &DB_Consumable::id), QList<int>({11, 12}));
        QCOMPARE(total, 12);
        // No id is above 12, so nothing matches. The total must be overwritten with 0 instead of
        // keeping the 12 from the previous call, and a single statement is enough for an empty
        // result.
        const QList<WhereString> filter{WhereString("f.product_name = ?", {"燈管"}),
                                        WhereString("f.id > ?", {12})};
        const QStringList statements =
            Community::statements([&] { QVERIFY(db_inter::Get_Consumables(filter, 1, 5, total).isEmpty()); });
        QCOMPARE(total, 0);
        QCOMPARE(statements.size(), 1);
    }

    void filtersOfLongListsUseAnIndex()
    {
        Community community;
        int total;
        const QString reports = plan(*DB_TableBase_rsc::I(), [&] {
            const QList<WhereString> filter{WhereString("(f_type = ?)", {2}),
                                            WhereString("(f_status = ?)", {4})};
            inter_DB_Rsc_Post::Get_Repair_Record(filter, "", inter_DB_Rsc_Post::OverviewState::Overview, 1,
                                                 12, total);
        });
        // With a covering index SQLite answers from the index alone and doesn't read the rows of
        // the table.
        QVERIFY2(reports.contains("COVERING INDEX"), qPrintable(reports));
        const QString assets = plan(*DB_TableBase_ast::I(), [&] {
            DB_Asset_Aggregate::Aggregate_By_Assets({WhereString("location_no = ?", {"7"})}, 1, 50, total);
        });
        // SQLite's plan says SEARCH when it visits only a part of the rows through an index or
        // key, and SCAN when it goes through all of them.
        QVERIFY2(assets.startsWith("SEARCH"), qPrintable(assets));
    }

    void equipmentCategories()
    {
        Community community;
        // The arguments are seq, level, parent and name. Category 12 has level 3 and category 13
        // has a parent 9 that isn't stored, which separates the rules of the lookups below.
        Community::store<DB_Eq_Category>({category(2, 1, 0, "電力"), category(1, 1, 0, "消防"),
                                          category(11, 2, 1, "泵浦"), category(12, 3, 1, "管線"),
                                          category(13, 2, 9, "其他")});
        QCOMPARE(keys(db_inter::ClassGroup(), &DB_Eq_Category::seq), QList<int>({1, 2}));
        QCOMPARE(keys(db_inter::SystemGroup(), &DB_Eq_Category::seq), QList<int>({11, 12, 13}));
        // Class 0 stands for no restriction, so 13 is included, while class 1 gives only the
        // categories whose parent is 1.
        QCOMPARE(keys(db_inter::GetSysname(0), &DB_Eq_Category::seq), QList<int>({11, 12, 13}));
        QCOMPARE(keys(db_inter::GetSysname(1), &DB_Eq_Category::seq), QList<int>({11, 12}));
        const IntMap<QList<int>> systems = db_inter::Find_ClassSysnameGroup();
        // Class 2 has a key although nothing belongs to it, and the absent parent 9 gets none.
        // Only level 2 counts as a system here, so class 1 lists 11 but not 12.
        QCOMPARE(systems.keys(), QList<int>({1, 2}));
        QCOMPARE(systems.value(1), QList<int>({11}));

        const DB_Facility_Group group("A", "1", "999");
        // "1" is replaced by the name of category 1, while the unknown "999" stays as it is. This
        // lookup also fills the cache of names that is tested below.
        QCOMPARE(group.Get_Class_Sysname(), QStringList({"消防", "999"}));
        QCOMPARE(group.Hash, "A|1|999");
        QCOMPARE(DB_Facility_Group({}, "A", "B"), DB_Facility_Group("", "A", "B"));
        // Equal groups must have equal hashes, or they couldn't be found again as keys of a QHash.
        QCOMPARE(qHash(DB_Asset_Group("P", "1", "2")), qHash(DB_Asset_Group("P", "1", "2")));

        // The names of categories are cached until CleanEq_Categorys() is called.
        Community::store<DB_Eq_Category>({category(1, 1, 0, "changed")});
        QCOMPARE(db_inter::Find_Eq_Category_Name("1"), "消防");
        db_inter::CleanEq_Categorys();
        QCOMPARE(db_inter::Find_Eq_Category_Name("1"), "changed");
        QCOMPARE(db_inter::Find_Eq_Category_Name(""), "");
    }

    void facilitiesAndPlaces()
    {
        Community community;
        DB_Facility deleted = facility(5, "E", "C");
        deleted.is_del = "1";
        deleted.guid = "g";
        DB_Facility known = facility(3, "C", "A");
        known.poc_id = "g";
        known.replace_group = 3;
        known.replace_YN = "N";
        Community::store<DB_Facility>(
            {facility(1, "A", "B"), facility(2, "B", ""), known, facility(4, "D", "A"), deleted});
        // Area "C" occurs only on the deleted facility and is listed nevertheless. The empty area
        // is left out, and "A" appears once although two facilities have it.
        QCOMPARE(db_inter::Find_AreaList(), QStringList({"A", "B", "C"}));
        QVERIFY(db_inter::Find_FloorList().isEmpty());
        QVERIFY(db_inter::Find_Facilities_ByID(5).isEmpty());
        QCOMPARE(db_inter::Find_Facilities_ByID(4).size(), 1);
        QCOMPARE(keys(db_inter::Find_Facilities_ByID_Active(3), &DB_Facility::seq), QList<int>({3}));
        // "g" is the guid of the deleted facility 5 and the poc_id of facility 3; only facility 3
        // is returned.
        QCOMPARE(keys(db_inter::Find_Facilities_ByGuidPOC("g"), &DB_Facility::seq), QList<int>({3}));

        DB_Maintenance_Schedule a, b, none;
        a.seq = 1;
        a.m_name = "乙";
        b.seq = 2;
        b.m_name = "A";
        none.seq = 3;
        // The schedule without m_name adds no company, and the names come back sorted although
        // they were stored the other way round.
        Community::store<DB_Maintenance_Schedule>({a, b, none});
        QCOMPARE(db_inter::Find_Companies(), QStringList({"A", "乙"}));

        DB_Asset_Location shelf;
        shelf.id = 12;
        shelf.storage_name = "";
        Community::store<DB_Asset_Location>({shelf});
        // A stored location with an empty name gives that empty name. The placeholder text appears
        // only for an id that isn't stored or is missing.
        QCOMPARE(db_inter::Find_Location_Name_ByID("12"), "");
        QCOMPARE(db_inter::Find_Location_Name_ByID("13"), "[[尚未規劃]]");
        QCOMPARE(db_inter::Find_Location_Name_ByID({}), "[[尚未規劃]]");
    }

    void speedsOfTheBuildingsCompany()
    {
        Community community;
        DB_Service_Speed ours, theirs;
        ours.id = 1;
        ours.company_id = 30;
        theirs.id = 2;
        theirs.company_id = 31;
        Community::store<DB_Service_Speed>({ours, theirs});
        J_User::J_buildings other, building;
        other.building_id = 15;
        other.company_id = 31;
        building.building_id = 12;
        building.company_id = 30;
        // Building 12 with company 30 stands second on purpose: the speeds of company 30 are
        // expected, so taking the first building of the list would give the wrong ones.
        SettingFile::Setting<UserSetting>().User.buildings = {other, building};
        QCOMPARE(keys(db_inter::Get_DB_Service_Speed(), &DB_Service_Speed::id), QList<int>({1}));
        SettingFile::Setting<UserSetting>().User.buildings.reset();
        // Without a list of buildings there is no company to select by, and the result is empty
        // instead of all speeds.
        QVERIFY(db_inter::Get_DB_Service_Speed().isEmpty());
    }

    void periodsConsistOfTheirMonths_data()
    {
        QTest::addColumn<int>("month");
        QTest::addColumn<int>("span");
        QTest::addColumn<QList<int>>("months");
        // The V moves through four comma-separated places for month, quarter, half year and year.
        QTest::addColumn<QString>("code");
        QTest::newRow("month") << 4 << int(Timespan::month) << QList<int>{4} << "V,,,";
        // Starting from the last-but-one month shows that a period begins at its calendar
        // boundary: November gives October to December, not November to January.
        QTest::newRow("quarter") << 11 << int(Timespan::season) << QList<int>{10, 11, 12} << ",V,,";
        QTest::newRow("first half") << 1 << int(Timespan::halfyear) << QList<int>{1, 2, 3, 4, 5, 6} << ",,V,";
        QTest::newRow("second half") << 11 << int(Timespan::halfyear) << QList<int>{7, 8, 9, 10, 11, 12}
                                     << ",,V,";
        QTest::newRow("year") << 5 << int(Timespan::year) << QList<int>{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}
                              << ",,,V";
    }
    void periodsConsistOfTheirMonths()
    {
        QFETCH(int, month);
        QFETCH(int, span);
        DateTime2 period(DateTime(2021, month, 5));
        // A period made from a date takes part in queries, while a default one is marked with
        // Skip.
        QVERIFY(!period.Skip && DateTime2().Skip);
        period.setTimespan(Timespan(span));
        QTEST(period.Month, "months");
        QTEST(period.GetTimespanQueryString(), "code");
        QCOMPARE(period.Year, 2021);
        // The span none returns to the month of the original date, so widening the period must not
        // lose it; for November the list shrinks from 7 to 12 back to 11.
        period.setTimespan(Timespan::none);
        QCOMPARE(period.Month, QList<int>{month});
        // Each month has its own column, so April becomes "mm.m4 = 1".
        QCOMPARE(period.GetQueryString("mm"), QString("mm.m%1 = 1").arg(month));
    }
};

// The class with Q_OBJECT is defined in this source file, so the generated moc code must be
// included after it.
QTEST_MAIN(tst_Queries)
#include "tst_Queries.moc"
