/*
 * Follows a decision on a document in the portal, against a practice company that answers as the
 * server. The first test opens the process of a report, closes the web view in the middle of a
 * page load and waits until the late decision appears. The second refreshes the same tab twice at
 * once, so it needs the first to have run. The web view has no browser engine, and the tests
 * report its loading states themselves.
 */
#include "Seen.h"
#include "TestDevice.h"
#include "capture/CaptureTypes.h"
#include "platform/tree/Living.h"
#include "platform/web/WebView.h"
#include "repair/process/Process.h"
#include "shell/pages/PageBase.h"
#include "storage/sync/LoadingSignals.h"

// The user closes a page of the portal while the server is still working on their decision.
class tst_PendingDecision : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    // Declared before the device, which is set up with its deployment, so that it is destroyed
    // later.
    PracticeCompany company;
    std::unique_ptr<TestDevice> device;
    Node *root = nullptr;
    // Set by the first test and still used by the second.
    TessaroUI::UIPage *tab = nullptr; // with the process of a report

    // Plays the part of the engine and reports that the current address has loaded.
    static void finishPage(WebView *view)
    {
        constexpr int succeeded = 2, ok = 200;
        view->tellLoading(succeeded, view->address(), 0, ok, {});
    }
    // Grows during the whole run, so the tests compare it with a count taken earlier.
    int requests() const { return int(company.paths().filter("api-sign-info").size()); }

private slots:
    void initTestCase()
    {
        // The types and the substitute template must be in place before a page asks for a web
        // view.
        registerCaptureTypes();
        // A web view without the browser engine, which would need a display.
        Templates::provide("web/WebView", R"(
            import QtQuick
            import Caretaker
            Node { WebView { page: page } Item { id: page; property url url } })");
        device = std::make_unique<TestDevice>(folder.path(), company.deployment());
        Stage::open();
        // The records only exist on the device after signing in and synchronising, and the first
        // test searches them.
        QVERIFY(TestDevice::signIn(company.codeFor("lin.shufen")));
        TestDevice::synchronise();
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::修繕);
    }
    void cleanupTestCase()
    {
        PageBase::Reset();
        root->destroyNow();
        device.reset();
        Stage::close();
    }

    // The documents come from another server than the records.
    void aDocumentIsFetchedAgain()
    {
        const auto posts = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Post>();
        const auto post = std::ranges::find_if(posts, [](const auto &each) {
            return each->SIGN() && each->f_statusE() == DB_Rsc_Post::f_statusEnum::等待驗收;
        });
        QVERIFY(post != posts.end());
        const int id = (*post)->id;
        tab = TessaroUI::UIPage::Load();
        PageBase::Target().PageGroup->AddChild(tab);
        Process::fill({.Page = tab, .R = inter_DB_Rsc_Post::Get_Repair_Record(QString::number(id))});
        const QString documents = "簽呈\n<color=#9D9D9D>自動取得簽呈系統資訊</color>";
        TestDevice::runUntil([&] { return seen(documents) != nullptr; });
        pass(0.5);
        tapText(documents);
        pass(0.5);
        QVERIFY(seen("財務委員審核中"));
        tapText((*post)->f_title + "修繕費用");
        // value(0) yields a null pointer if no web view is open, which the next line catches.
        const auto view = Living::all<WebView>().value(0);
        QVERIFY(view);
        finishPage(view.get());
        TestDevice::runUntil([&] { return view->address().contains("document"); });
        finishPage(view.get());
        QCoreApplication::processEvents();
        constexpr int started = 0;
        // A load that starts and doesn't finish: the view is closed while the server is still
        // working.
        view->tellLoading(started, view->address(), 0, 0, {});

        // Taken before closing, since closing is what triggers the new request.
        const int before = requests();
        OAuthController::EndWebView();
        TestDevice::runUntil([&] { return requests() > before; });
        {
            // The server rests while the record changes, and goes on at the end of this block. The
            // decision thus arrives only after the tab has begun to ask again.
            const auto pause = company.pause();
            company.tables().change<DB_Rsc_Post>(
                id, [](DB_Rsc_Post &row) { row.Set_f_statusE(DB_Rsc_Post::f_statusEnum::結案); });
        }
        TestDevice::runUntil([] { return seen("已核准") != nullptr; });
    }

    // The user may pull the tab down while a late decision is being fetched.
    void refreshesMayOverlap()
    {
        // The delay keeps the first refresh unanswered when the second begins.
        company.misbehave({.path = "api-sign-info", .delay = 1});
        const int before = requests(), rows = tab->ChildCount();
        int waiting = 0;
        const auto shown = LoadingSignals::shown.add([&](const QString &) { ++waiting; });
        const auto closed = LoadingSignals::closed.add([&] { --waiting; });
        // Waits for each request to arrive before going on: the count must reach before + 1, then
        // before + 2.
        for (const int pull : {1, 2}) {
            tab->PlaySpinnerAction();
            TestDevice::runUntil([&] { return requests() == before + pull; });
        }
        // Each loading message shown must be closed again, so zero means that both refreshes are
        // over.
        TestDevice::runUntil([&] { return waiting == 0; });
        // The handlers refer to a local variable and must not outlive it.
        LoadingSignals::shown.remove(shown);
        LoadingSignals::closed.remove(closed);
        // Two answers to the same question must not add the rows twice.
        QCOMPARE(tab->ChildCount(), rows);
    }
};

QTEST_MAIN(tst_PendingDecision)
#include "tst_PendingDecision.moc"
