/*
 * Follows one user through a single app and a single practice server, from the first sign-in to a
 * comparison of both databases. The tests build on each other: language, text size, community and
 * downloaded data stay as the previous test left them. Expected values come from the server's
 * tables, and are compared with what the app shows. At the end the app is closed, and its folder
 * is opened directly.
 */
#include "Pages.h"
#include "Steps.h"
#include "TestDevice.h"

#include "storage/records/DB_Rsc_Post.h"

#include <QtTest>

// The first days of a user with a new phone.
class tst_Journey : public Steps {
    Q_OBJECT

private slots:
    void initTestCase() { m_app.start(m_company.deployment()); }

    void signsInAndDownloads()
    {
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn("lin.shufen");
        QVERIFY(m_app.isIn("Home"));
        QVERIFY(m_app.shows("資料下載"));
        const double size = bytes(DB_TableBase_rsc::Schemes(), 27);
        // The dialog states an approximate size (約), so a difference of 1 % is accepted.
        QVERIFY2(qAbs(offeredBytes() - size) < 0.01 * size, qPrintable(m_app.texts().join('\n')));
        QVERIFY(m_app.downloads());
        QVERIFY(m_app.shows("翠堤天廈"));
    }

    // The first test downloaded the repairs of the first community. The other three combinations
    // of module and community follow here, and the app is left in the repairs of 松濤苑, which later
    // tests expect.
    void everyModuleAndCommunityOffersItsData()
    {
        QVERIFY(m_app.choose("資產管理"));
        QVERIFY(m_app.isIn("Home_ast"));
        QVERIFY(m_app.downloads());
        QVERIFY(m_app.choose("松濤苑"));
        QVERIFY(m_app.downloads());
        QVERIFY(m_app.choose("修繕售服"));
        QVERIFY(m_app.isIn("Home"));
        QVERIFY(m_app.downloads());
    }

    void changesLanguageAndTextSize()
    {
        QVERIFY(m_app.choose("English"));
        QVERIFY(m_app.shows("Repairs"));
        QCOMPARE(messageHeight(), 375);
        QVERIFY(m_app.choose("Large"));
        // Each attempt opens and closes the messages again, until the new text size has taken
        // effect.
        QTRY_COMPARE_WITH_TIMEOUT(messageHeight(), 543, RunningApp::patience);
        QCOMPARE(m_app.seen("UIUserInfo").value(0)["rect"][3].toInt(), 255);
    }

    void readsAMessage()
    {
        receive("梯廳漏水", [&] { m_app.ask({{"do", "notify"}, {"text", "梯廳漏水"}}); });
        // Both counts are taken after receive(), which itself adds an unread message.
        const int before = m_app.unread(), atServer = m_company.push().unread("lin.shufen");
        m_app.openMessages();
        QVERIFY(m_app.tap("梯廳漏水"));
        QVERIFY(m_app.isGone("MessagePanel"));
        QTRY_COMPARE_WITH_TIMEOUT(m_app.unread(), before - 1, RunningApp::patience);
        QCOMPARE(m_company.push().unread("lin.shufen"), atServer - 1);
        QVERIFY(Pages(m_app).goBack());
    }

    void withoutASignal()
    {
        // The message has to arrive before the connection is cut in the next line.
        receive("頂樓積水", [&] { m_app.ask({{"do", "notify"}, {"text", "頂樓積水"}}); });
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        QVERIFY(m_app.tap("Facilities"));
        QVERIFY(m_app.isAt("Facilities"));
        QVERIFY(m_app.tap("Repairs"));
        QVERIFY(m_app.isAt("All repairs"));
        m_app.openMessages();
        QVERIFY(m_app.tap("頂樓積水"));
        QVERIFY(m_app.isGone("MessagePanel"));
        QVERIFY(Pages(m_app).shows("Repair"));
        QVERIFY(Pages(m_app).goBack());

        QVERIFY(m_app.choose("Sync"));
        QVERIFY(m_app.shows("Loading failed, sync again"));
        QStringList told;
        // Gathers the texts of the panel at each poll until it closes. A look after its end would
        // miss a success message that was visible for a moment.
        const auto ended = [&] {
            told << m_app.texts("LoadingPanel");
            return m_app.node("LoadingPanel").isEmpty();
        };
        QVERIFY(QTest::qWaitFor(ended, RunningApp::patience));
        QVERIFY2(!told.contains("Sync complete!"), qPrintable(told.join('\n')));
        QVERIFY(m_app.shows("松濤苑"));
    }

    void theSignalIsBack()
    {
        m_company.behave();
        QVERIFY(m_app.choose("Sync"));
        QVERIFY(m_app.shows("Sync complete!", 60));
        QVERIFY(m_app.isGone("LoadingPanel"));

        // The message is written while the app is paused, and no notification is sent. The app has
        // to find it by itself when it resumes.
        m_app.ask({{"do", "pause"}});
        receive("電梯異音", [&] { m_app.ask({{"do", "resume"}}); });
    }

    // After a restart, the module is repairs again. All other settings are kept.
    void startsAgain()
    {
        QVERIFY(m_app.choose("Asset management"));
        QVERIFY(m_app.isIn("Home_ast"));
        m_app.ask({{"do", "pause"}});
        m_app.kill();
        m_app.start(m_company.deployment());
        // No password is entered from here on: the sign-in has to survive the restart as well.
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home"));
        QVERIFY(m_app.shows("松濤苑"));
        QVERIFY(m_app.shows("Repairs"));
        QVERIFY(!m_app.texts().contains("Download data"));
        QCOMPARE(messageHeight(), 543);
    }

    void everythingIsAsAtTheServer()
    {
        // The app must have ended before its databases are opened and compared.
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
        const TestDevice device(m_app.folder(), m_company.deployment());
        for (const int community : {27, 15}) {
            // These settings are static and decide whose database is used, so they are set before
            // I() is called for each community.
            OAuthController::homeType = OAuthController::RSC;
            OAuthController::SetCOMID(community);
            TestDevice::close();
            // Makes sure that reports are stored at all, before the tables are compared.
            QVERIFY(DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_Rsc_Post>() > 0);
            QCOMPARE(TestDevice::differences(m_company, *DB_TableBase_rsc::I()), QStringList());
            QCOMPARE(TestDevice::differences(m_company, *DB_TableBase_ast::I()), QStringList());
        }
    }

private:
    // The expected size of a download: the size of a row times the number of rows that the
    // community sees, summed over the types. With 200 bytes and 50 rows, a type adds 10000. Types
    // without a table at the server add nothing.
    double bytes(const Database::Schemes &schemes, int community)
    {
        // The guard needs a name, since an unnamed one would end with this statement.
        const auto pause = m_company.pause();
        double sum = 0;
        for (const RecordType *type : schemes) {
            if (const ServerTable *table = m_company.tables().find(*type))
                sum += SyncNames::rowSize(*type) * double(m_company.tables().seen(*table, community).size());
        }
        return sum;
    }
    // Turns "約 1.5 MB" into 1.5 * 1048576 = 1572864. Without a match, the captured texts are empty
    // and the result is 0, which fails the comparison in signsInAndDownloads().
    double offeredBytes()
    {
        static const QRegularExpression size("約 ([\\d.]+) (KB|MB)");
        const auto found = size.match(m_app.texts().join('\n'));
        return found.captured(1).toDouble() * (found.captured(2) == "KB" ? 0x400 : 0x100000);
    }

    // Sends a message that the app receives after `act`.
    void receive(const std::string &title, const std::function<void()> &act)
    {
        // The home scene may have been reloaded, and needs time to count the messages.
        QTRY_VERIFY_WITH_TIMEOUT(m_app.unread() > 0, RunningApp::patience);
        const int before = m_app.unread();
        {
            // Ends with this block, so that the server runs again when `act` makes the app ask for
            // messages.
            const auto pause = m_company.pause();
            // The message refers to an existing report of community 15, so that a tap on it has
            // something to open.
            const int report = m_company.tables().all<DB_Rsc_Post>(15).first().id;
            m_company.push().write(
                "lin.shufen",
                {{"title", title},
                 {"body", ""},
                 {"extra", {{"id", std::to_string(report)}, {"type", "post"}, {"comid", "15"}}}});
        }
        act();
        // A failed check leaves only this function, and the calling test continues.
        QTRY_COMPARE_WITH_TIMEOUT(m_app.unread(), before + 1, RunningApp::patience);
    }
    // Returns 0 if no message is listed, which fails a comparison instead of reading from an empty
    // list.
    int messageHeight()
    {
        m_app.openMessages();
        const QList<QJsonObject> cells = m_app.seen("UIMSCell");
        m_app.closeMessages();
        return cells.isEmpty() ? 0 : cells[0]["rect"][3].toInt();
    }

    // Declared before the app, and therefore destroyed after it: the server is there as long as
    // the app runs.
    PracticeCompany m_company;
    RunningApp m_app;
};

QTEST_MAIN(tst_Journey)
#include "tst_Journey.moc"
