/*
 * Opens the page of a facility or an asset, taps through its tabs and rows, and checks what is
 * shown and where each tap leads. Before each test, init() builds a new community and page root,
 * replaces the views of other rooms with functions that only add a line to shown, and stores the
 * records of a pump. A test then calls openPage(), choose() and goBack(), which move the clock by
 * hand, and compares shown with the expected lines. The later tests use the quick view, the search
 * for assets and the list of properties directly.
 */
#include "Community.h"
#include "Seen.h"
#include "capture/CaptureTypes.h"
#include "capture/quickview/QuickView.h"
#include "facilities/FacilitiesRoom.h"
#include "facilities/PageAsset.h"
#include "facilities/asset/AssetView.h"
#include "facilities/facility/FacilityInfo.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// The page of a facility with records of every kind. The test replaces the views of other rooms.
class tst_Facility : public QObject {
    Q_OBJECT

    std::optional<Community> community;
    // Made in init() and destroyed in cleanup(); the pages of a test are put below it.
    Node *root = nullptr;
    QStringList shown; // the records and pages that were opened in other rooms

    // The functions stay in place after a test, so init() calls this again to restore what a test
    // has replaced, such as the Maintenance view that is set to null.
    void playTheOtherRooms()
    {
        RecordViews::Reports = [this](const auto &reports, auto *, auto) {
            shown << "report " + reports.first()->Rsc_Post->f_title;
        };
        RecordViews::Maintenance = [this](const QString &, const auto &pair, auto) {
            // Two records are of the same month, so the remark tells which of them the pair was
            // made for.
            shown << "record " + pair->Maintenance_Record_ThisMonth()->remark;
        };
        RecordViews::Stocktaking = [this](const auto &facility, const auto &count, auto) {
            shown << QString("count %1 of %2").arg(count->seq).arg(facility->Facility->seq);
        };
        RecordViews::Patrol = [this](const QString &, const auto &, const auto &log, auto) {
            shown << "round " + log->id;
        };
        RecordViews::AssetStocktaking = [this](const auto &asset, const auto &count, auto) {
            shown << QString("count %1 of asset %2").arg(count->id).arg(asset->Asset->id);
        };
        // A row that leads to another room calls the Aim of its region. Only the call is recorded:
        // area 1 and id 7 of 養護巡檢 give "養護巡檢 1 7".
        for (const RegionEnum_all region : {RegionEnum_all::養護巡檢, RegionEnum_all::盤點})
            RegionTable::Entries[region].Aim = [=, this](int area, int id) {
                shown << QString("%1 %2 %3").arg(NameOf(region)).arg(area).arg(id);
            };
    }

    // The records find each other by number. The line in DB_Rsc_Equip joins report 3 to facility
    // 7, the maintenance link joins schedule 2 to it, and the patrol logs reach it through the
    // stop "s", which also names the plan "p".
    static void storePast()
    {
        const DateTime today = DateTime::now().date();
        DB_Facility pump;
        pump.seq = 7;
        pump.name = "pump";
        pump.is_del = "0";
        pump.inv_month = 5;
        pump.guid = "abc";
        pump._class = "machines";
        pump.sysname = "water";
        pump.spec = "5 HP";
        pump.buildno = "A";
        pump.floor = "B2";
        pump.area = "hall";
        pump.stair = "west";
        pump.pos = "middle";
        Community::store<DB_Facility>({pump});

        DB_Rsc_Post report;
        report.id = 3;
        report.threadid = report.f_title = "leak";
        DB_Rsc_Equip line;
        line.id = 1;
        line.rsc_id = 3;
        line.e_seq = 7;
        Community::store<DB_Rsc_Post>({report});
        Community::store<DB_Rsc_Equip>({line});

        DB_Maintenance_Schedule schedule;
        schedule.seq = 2;
        schedule.itemname = "oil";
        DB_Facility_Maintenance_Link link;
        link.seq = 1;
        link.equip_seq = 7;
        link.maintain_seq = 2;
        link.is_del = "0";
        QList<DB_Maintenance_Record> records(2); // both in the same month
        for (int i = 0; i < 2; ++i) {
            // The newer record, of March 11, has the chkstat 0 and is shown as 異常; the older one
            // is 正常.
            records[i].seq = i + 1;
            records[i].equip_seq = 7;
            records[i].maintain = 2;
            records[i].chkstat = i == 0 ? "1" : "0";
            records[i].c_date = DateTime(2024, 3, 10 + i);
            records[i].remark = i == 0 ? "first" : "second";
        }
        Community::store<DB_Maintenance_Schedule>({schedule});
        Community::store<DB_Facility_Maintenance_Link>({link});
        Community::store(records);

        DB_Inventory_Check campaign;
        campaign.stock_code = 4;
        campaign.c_date = today;
        QList<DB_Inventory_Check_Record> counts(2); // the first one is still open
        for (int i = 0; i < 2; ++i) {
            counts[i].seq = 8 + i;
            counts[i].equip_seq = 7;
            // Count 8 belongs to campaign 4, which is of today. Count 9 has the stock code 3, for
            // which no campaign is stored, and its result 2 is shown as 盤點異常.
            counts[i].stock_code = 4 - i;
            counts[i].equip_check = QString::number(2 * i);
        }
        Community::store<DB_Inventory_Check>({campaign});
        Community::store(counts);

        DB_Patrol_Check plan;
        plan.id = "p";
        plan.item_name = "morning";
        DB_Patrol_Check_Equip_Link stop;
        stop.id = "s";
        stop.equip_id = 7;
        stop.patrol_check_main_record_id = "p";
        QList<DB_Patrol_Check_Log> logs(3); // the last one a year before the second
        for (int i = 0; i < 3; ++i) {
            logs[i].id = QString::number(i);
            logs[i].patrol_check_equip_record_id = "s";
            // Log 0 is of today, log 1 of 2024-03-09 and log 2 of 2023-03-09, with the states 0,
            // -1 and -2.
            logs[i].date = i == 0 ? today : DateTime(2025 - i, 3, 9);
            logs[i].plan_time = "08:00:00";
            logs[i].status = -i;
        }
        Community::store<DB_Patrol_Check>({plan});
        Community::store<DB_Patrol_Check_Equip_Link>({stop});
        Community::store(logs);
    }

    // The asset has the same number as the pump, 7, so that openPage() serves both regions. Its
    // location number is a text, "3", that refers to the office with the id 3.
    static void storeAsset()
    {
        DB_Asset chair;
        chair.id = 7;
        chair.product_name = "chair";
        chair.property_no = "A01";
        chair.type_id = chair.type_name = "furniture";
        chair.item_id = chair.item_name = "seats";
        chair.property_status = "9";
        DB_Asset_Location office;
        office.id = 3;
        office.storage_name = "office";
        chair.location_no = "3";
        QList<DB_Asset_Inventory_Record> counts(2); // both of this month
        for (int i = 0; i < 2; ++i) {
            counts[i].id = 8 + i;
            counts[i].prop_id = 7;
            counts[i].year = DateTime::now().year();
            counts[i].month = DateTime::now().month();
            counts[i].inv_status = i == 0 ? "異常" : "正常";
        }
        Community::store<DB_Asset>({chair});
        Community::store<DB_Asset_Location>({office});
        Community::store(counts);
    }

    // The area is the tab to open. Aim has to be called before Page, so that the page opens on
    // that tab and record. The clock stands still unless it is moved, so pass() gives the page
    // time to appear.
    void openPage(int area, RegionEnum_all region = RegionEnum_all::資產設備)
    {
        PageBase::FocusOn(region);
        RegionTable::Entries[region].Aim(area, 7);
        RegionTable::Entries[region].Page(root);
        pass(0.7);
    }
    static void goBack()
    {
        tap(PageBase::Target().StatusGroup->node()->child("Back"));
        pass(0.6);
    }
    static void choose(const QString &text)
    {
        tapText(text);
        pass(0.6);
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        enterFacilities();
        Clock::stepByHand(true);
        Stage::open();
        // Selecting a tab does nothing here, because the test puts only the page itself on the
        // stage.
        RegionTable::SelectTab = [](RegionEnum_all) {};
        // Opens the other rooms to the user, since rows that lead to a room outside of this list
        // aren't shown.
        RegionTable::Tabs = PageBase::RegionEnum_rsc;
    }

    void init()
    {
        community.emplace();
        // Both rights are needed for the full set of tabs; without patrol_check the tab 巡檢 is
        // missing.
        Community::grant("dorel", {"equip", "patrol_check"});
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        playTheOtherRooms();
        storePast();
        // One object runs the tests in turn, so shown still has the lines of the previous test.
        shown.clear();
    }
    void cleanup()
    {
        // The pages go first and the community last, so that no page is left when the records it
        // shows are gone.
        PageBase::Reset();
        root->destroyNow();
        community.reset();
    }
    void cleanupTestCase() { Stage::close(); }

    void eachRowLeadsToItsRecord()
    {
        openPage(3);
        QVERIFY(seen("oil"));
        choose("可前往養護");
        choose("oil");
        // The newest record is the first one.
        QVERIFY(seen("異常")->mapToScene({0, 0}).y() < seen("正常")->mapToScene({0, 0}).y());
        // This is the older of the two records, so the view has to get "first" and not simply the
        // newest one of the month.
        choose("2024/03/10 (週日)");
        goBack();
        choose("盤點");
        choose("可前往盤點");
        choose("盤點異常");
        choose("巡檢");
        choose("可前往巡檢");
        // Log 2 is stored too, but it has no row here.
        QVERIFY(!seen("2023-03-09 08:00:00"));
        choose("2024-03-09 08:00:00");
        choose("修繕");
        // One line for each tap on a link or a record, in the order of the taps. Taps on tabs add
        // nothing, nor does the one on "oil", which only leads to the records of that schedule.
        QCOMPARE(shown, (QStringList{"養護巡檢 0 7", "record first", "盤點 0 7", "count 9 of 7",
                                     "養護巡檢 1 7", "round 1", "report leak"}));
    }

    void eachCountOfAnAssetOpens()
    {
        storeAsset();
        openPage(AssetView::盤點, RegionEnum_all::財產);
        choose("異常");
        choose("正常");
        // The count 異常 has the id 8 and 正常 the id 9. Both are of one month, so the month alone
        // can't tell which one to open.
        QCOMPARE(shown, (QStringList{"count 8 of asset 7", "count 9 of asset 7"}));
    }

    void headsAndCardsDescribeTheRecord_data()
    {
        QTest::addColumn<RegionEnum_all>("region");
        QTest::addColumn<QString>("head");
        QTest::addColumn<QStringList>("card");
        // The card joins class and system with a slash, and likewise building, floor, area and
        // stair: A, B2, hall and west become "A/B2/hall/west".
        QTest::newRow("facility") << RegionEnum_all::資產設備
                                  << "設備名稱 pump 類別名稱 machines 設備編號 7 系統名稱 water"
                                  << QStringList{"machines/water", "5 HP", "A/B2/hall/west", "middle"};
        // On the card, the status 9 reads 使用中 and the location number 3 is replaced by the name of
        // the office.
        QTest::newRow("asset") << RegionEnum_all::財產
                               << "財產名稱 chair 類別名稱 furniture 財產編號 A01 項目名稱 seats"
                               << QStringList{"furniture/seats", "A01", "office", "使用中"};
    }
    void headsAndCardsDescribeTheRecord()
    {
        QFETCH(const RegionEnum_all, region);
        QFETCH(const QStringList, card);
        storeAsset();
        openPage(0, region);
        const auto *info = root->componentBelow<UIInfo>();
        QStringList head;
        // The texts are compared without their markup. An empty line would leave two blanks in a
        // row in the joined text, so the comparison would notice it.
        for (int line = UIInfo::L1; line <= UIInfo::R4; ++line)
            head << info->Text(UIInfo::Line(line)).remove(QRegularExpression("<[^>]*>")).trimmed();
        QTEST(head.join(' '), "head");
        // The cards are in the list behind the page.
        goBack();
        for (const QString &value : card)
            QVERIFY2(seen(value), qPrintable(value));
    }

    void noRowLeadsWhereTheUserMayNotGo()
    {
        // Leaves a single region in Tabs until the test ends. The rollback also restores the
        // others if a QVERIFY returns early.
        const QScopedValueRollback tabs(RegionTable::Tabs, {RegionEnum_all::資產設備});
        openPage(3);
        // The records themselves stay visible; just the row that leads to the other room is gone.
        QVERIFY(seen("oil") && !seen("可前往養護"));
        choose("盤點");
        QVERIFY(seen("盤點異常") && !seen("可前往盤點"));
        choose("巡檢");
        QVERIFY(seen("2024-03-09 08:00:00") && !seen("可前往巡檢"));
        // The text is looked up together with its color tags.
        QVERIFY(seen("morning <color=#800000>異常</color>"));
    }

    void whatIsntOfferedHasNoTab()
    {
        // Takes the right to patrols away again. The tab 養護 is missing for another reason: there
        // is no view that could open its records, although they are stored.
        Community::grant("dorel", {"equip"});
        RecordViews::Maintenance = nullptr;
        openPage(5); // the tab for patrols, which the user has no right to see
        QVERIFY(seen("設備資訊") && seen("修繕") && seen("盤點") && !seen("養護") && !seen("巡檢"));
        QVERIFY(seen("有貼QR")); // the first tab is open
    }

    void theQuickViewLeadsToEachTab()
    {
        // Only the guid of the pump counts as being in the model, so 3D檢視 is offered and has to
        // pass on "abc".
        RecordViews::InModel = [](const QString &guid) { return guid == "abc"; };
        RecordViews::ShowInModel = [this](const QString &guid) { shown << "model " + guid; };
        // Records the jump instead of making it. The button 養護 gives "3 7", the same area that
        // openPage(3) opens.
        RegionTable::Entries[RegionEnum_all::資產設備].Aim = [this](int area, int id) {
            shown << QString("%1 %2").arg(area).arg(id);
        };
        const auto open = [](bool buttons) {
            RecordViews::Facility(nullptr, inter_DB_Facility::GetById(7), buttons);
            pass(0.5);
        };
        for (const QString way : {"設備資訊", "修繕", "養護", "盤點", "巡檢", "3D檢視"}) {
            open(true);
            choose(way);
        }
        QCOMPARE(shown, (QStringList{"0 7", "2 7", "3 7", "4 7", "5 7", "model abc"}));
        // Without buttons, the quick view still shows the data of the facility but leads nowhere.
        open(false);
        QVERIFY(seen("設備編號") && !seen("修繕") && !seen("設備資訊"));
        QuickView::FadeOut();
        pass(0.5);
        // init() doesn't set these two functions, so they would otherwise stay for the tests that
        // follow.
        RecordViews::InModel = nullptr;
        RecordViews::ShowInModel = nullptr;
    }

    void quickViewOfAnAsset()
    {
        // The asset has no more than an id and a UUID, so the quick view has to open without a
        // name, type or location.
        DB_Asset asset;
        asset.id = 4;
        asset.UUID = "4";
        Community::store<DB_Asset>({asset});
        RecordViews::Asset(nullptr, inter_DB_Asset::GetById(4), true);
        pass(0.5);
        QVERIFY(seen("設備名稱") && seen("設備資訊"));
        QuickView::FadeOut();
        pass(0.5);
    }

    void assetsAreFoundByTheirNumber()
    {
        QList<DB_Asset> assets(2);
        for (int i = 0; i < 2; ++i) {
            assets[i].id = 15 + i;
            assets[i].product_name = i == 0 ? "chair" : "desk";
            // The ids are 15 and 16. Neither property number contains 15, so the search for "15"
            // can only find the chair by its id.
            assets[i].property_no = i == 0 ? "A01-16\n-001" : "A02-01-002";
        }
        Community::store(assets);
        const auto found = [](const QString &keyword) {
            // The keyword is kept in the static FData and not in this test, which is why
            // ClearFilter() is called at the end.
            PageAsset::FData.Search(keyword);
            int names;
            QStringList found;
            for (const auto &[group, ids] :
                 DB_Asset_Aggregate::Groups_By_Assets(PageAsset::FData.WHEREs(), 1, 50, names))
                found.append(group.name);
            return found.join(' ');
        };
        // Case doesn't matter either: "a01-16-0" is found in "A01-16\n-001".
        QCOMPARE(found("a01-16-0"), "chair"); // cards show the number without its line break
        QCOMPARE(found("02-01"), "desk");
        QCOMPARE(found("15"), "chair");
        QCOMPARE(found("a03"), "");
        PageAsset::ClearFilter();
    }

    void propertiesWithoutAValueAreLeftOut()
    {
        const auto leaf = [](const QString &name, const QString &value) {
            inter_DB_Facility::Facility_property node;
            node.name = name;
            node.value = value;
            return node;
        };
        // One group has a child with a value and a child without; the only child of the other has
        // none, so nothing of that group may appear.
        inter_DB_Facility::Facility_property group = leaf("G", {}), empty = leaf("E", {});
        group.properties.insert("a", leaf("Size", "10"));
        group.properties.insert("b", leaf("Colour", {}));
        empty.properties.insert("c", leaf("Weight", {}));
        FacilityInfo::Properties props;
        props.insert("group", group);
        props.insert("empty", empty);
        props.insert("alone", leaf("Number", "5"));
        auto *page = TessaroUI::UIPage::Load();
        page->node()->setParentNode(root);
        FacilityInfo::GetPropertiesData(page, props);
        QVERIFY(seen("a : Size") && seen("10"));
        // Number has the value 5 but stands alone at the top level, and it isn't listed as a row.
        // Nor is the group itself: only its child Size gets a row, made of key and name.
        for (const QString text : {"b : Colour", "c : Weight", "alone : Number", "group : G"})
            QVERIFY2(!seen(text), qPrintable(text));
    }
};

QTEST_MAIN(tst_Facility)
#include "tst_Facility.moc"
