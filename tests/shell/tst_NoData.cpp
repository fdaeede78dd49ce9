/*
 * Takes one list from a device without data through a failed and a successful download to a search
 * without a result, and checks the message at each stage. openPage() builds the page anew with the
 * name to look for, and Read() searches for it in the local table, so the state of that table
 * decides what is seen. The stages share one database and build on each other, which is why they
 * are a single test.
 */
#include "Seen.h"
#include "TestDevice.h"
#include "shell/ShellTypes.h"
#include "shell/listpages/ListPage.h"
#include "shell/listpages/TabbedList.h"
#include "storage/records/DB_Facility.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The messages of lists while this device has no data.
class tst_NoData : public QObject {
    Q_OBJECT

    struct Page : ListPage<UIpageLoopMS> {
        NoData::Tables Tables() const override { return NoData::Of<DB_Facility>(); }
        // The page keeps the filter as a member, because only its address is handed over.
        FilterButton::Arguments Filter() override { return {.Key = "filter", .Filter = &filter}; }
        // Finds one row or none, and total must agree with the returned items.
        Items Read(int, int, int &total) override
        {
            const auto facility = DB_TableBase_rsc::I()->Find<DB_Facility>("name", wanted);
            total = facility ? 1 : 0;
            return facility ? Items{TabbedList::Row(wanted, {}, {}, {})} : Items();
        }
        FilterData filter{{"name LIKE ?"}};
        static inline QString wanted;
    };

    QTemporaryDir m_folder;
    PracticeCompany m_company;
    // Created after the stage has opened and reset before it closes, which a plain member couldn't
    // do.
    std::optional<TestDevice> m_device;
    Node *m_root = nullptr;

    void openPage(const QString &wanted)
    {
        // Set first, because the new page reads it.
        Page::wanted = wanted;
        if (m_root) {
            PageBase::Reset();
            m_root->destroyNow();
        }
        m_root = Templates::load("_tessaroui/PageRoot");
        m_root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::資產設備);
        m_root->add(new Page);
        pass(0.5);
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Stage::open();
        m_device.emplace(m_folder.path(), m_company.deployment());
        QVERIFY(TestDevice::signIn(m_company.codeFor("lin.shufen")));
    }
    void cleanupTestCase()
    {
        PageBase::Reset();
        m_device.reset();
        Stage::close();
    }

    void emptyListReportsAFailureUntilItsTableIsDownloaded()
    {
        openPage("客用電梯");
        QVERIFY(seen("資料尚未下載，請同步") && !seen("無資料") && !seen("沒有結果"));
        const auto fails = [] {
            return seen("讀取失敗，請重新同步") && !seen("無資料") && !seen("沒有結果");
        };
        m_company.misbehave({.path = "/api-download", .drop = true});
        TestDevice::synchronise();
        QVERIFY(fails());

        m_company.behave();
        // This page isn't opened again. It must nevertheless be updated after the download.
        auto *other = TessaroUI::UIPage::Load();
        other->node()->setParentNode(m_root);
        int reads = 0;
        // Registers a second page for the same table. Its function must run once after the
        // download, not at each sign of progress.
        PageBase::ShowNoData(other->node(), NoData::Of<DB_Facility>(), [&] {
            ++reads;
            other->Clear();
        });
        bool isSyncing = false, hasFailed = false;
        const auto database = DB_TableBase_rsc::I();
        // Looks at the screen at each sign of progress. The failure of the previous attempt may
        // still be visible at first, so it only counts once the text about synchronising has
        // appeared.
        const auto listener = database->OnSyncProgress.add([&](auto...) {
            isSyncing |= bool(seen("正在同步資料"));
            hasFailed |= isSyncing && seen("讀取失敗，請重新同步");
        });
        TestDevice::synchronise();
        // The listener refers to local variables and must not outlive them.
        database->OnSyncProgress.remove(listener);
        QVERIFY(isSyncing && !hasFailed);
        QCOMPARE(reads, 1);

        openPage("客用電梯");
        QVERIFY(seen("客用電梯") && !seen("正在同步資料"));
        // The table has been downloaded by now, so a name that isn't in it means no data rather
        // than a missing download.
        openPage("unicorn");
        QVERIFY(seen("無資料") && seen("沒有結果"));
    }
};

QTEST_MAIN(tst_NoData)
#include "tst_NoData.moc"
