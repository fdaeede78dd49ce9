/*
 * Drives one running app through its facility pages, against a practice company whose tables also
 * supply the expected values. The slots run in the order of their declaration and share the app's
 * state: the filter set in the first slot is still in force when the second opens a pump, and the
 * third clears it. m_pumps is read from the server's tables before the user signs in, and gives
 * the titles, numbers and document names that the slots look for on the screen.
 */
#include "Outside.h"
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"

#include <QJsonArray>
#include <QtTest>

// Finding facilities, reading their documents, and collecting them for a report.
class tst_Facilities : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QImage photo(640, 480, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        QVERIFY(photo.save(m_folder.filePath("pump.png")));
        // Keeps the pumps in the order of the table. The app has to list their cards in the same
        // order, because openCard() takes a position on the page, while titleOf() and lists() take
        // an index into m_pumps.
        for (const DB_Facility &facility : m_company.tables().all<DB_Facility>(27)) {
            if (facility.name == "揚水泵浦" && facility.is_del == "0" && !facility.t_date.isSet())
                m_pumps << facility;
        }
        QVERIFY(m_pumps.size() > 2);
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
        QVERIFY(m_app.tap("資產設備"));
    }
    void init()
    {
        Steps::init();
        m_company.behave();
    }
    void cleanup()
    {
        Steps::cleanup();
        m_app.shot(QTest::currentTestFunction());
    }

    void theFilterOutlivesASynchronisation()
    {
        m_app.shot("groups");
        QVERIFY(m_pages.openFilter("資產設備_篩選"));
        QVERIFY(m_app.tap("機電設備") && m_app.tap("A棟") && m_pages.fill("設備名稱, 設備編號", "泵浦"));
        m_app.shot("sheet");
        QVERIFY(m_app.tap("完成") && m_app.isGone("SearchPanel"));
        QVERIFY(m_pages.shows("揚水泵浦"));
        const QString found = bar();
        m_pages.pull();
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        // The list may be drawn again after the panel has gone, so the text is polled until it
        // equals the one from before the synchronisation.
        QTRY_COMPARE_WITH_TIMEOUT(bar(), found, RunningApp::patience);
    }

    void aPumpWithItsPapers()
    {
        QVERIFY(m_pages.open("揚水泵浦"));
        QVERIFY(m_pages.tick(titleOf(0)));
        QVERIFY(m_app.rests(3));
        m_app.shot("ticked");
        QVERIFY(openCard(0));
        m_app.shot("pump");
        QVERIFY(m_pages.shows("power : 功率"));
        QVERIFY(m_pages.tap("設備說明書/操作手冊"));
        // The document is stored under its checksum. first() requires that the first pump has at
        // least one user guide.
        const QString file = m_pumps[0].GetAttachments().value("user_guide").first().md5;
        const auto isOpen = [&] {
            return m_outside.opened().endsWith("equipment_files/27/" + file + ".pdf");
        };
        QVERIFY(QTest::qWaitFor(isOpen, RunningApp::patience));
        QVERIFY(m_pages.goBack() && m_pages.goBack());
    }

    void aLabelReadInTheSheet()
    {
        QVERIFY(m_pages.openFilter("資產設備_篩選") && m_app.tap("清空"));
        m_app.ask({{"do", "camera"}, {"access", "granted"}, {"code", ""}});
        const QList<QJsonObject> icons = m_app.seen("UIStatusBarItem_Icon");
        QVERIFY(!icons.isEmpty()); // the last icon is in the filter panel, above the page
        const QJsonValue rect = icons.last()["rect"];
        // rect begins with the left and top edges. An icon at 300, 40 is tapped at 360, 100, which
        // is inside it and not on its corner.
        m_app.ask({{"do", "tap"}, {"at", QJsonArray{rect[0].toInt() + 60, rect[1].toInt() + 60}}});
        // A label holds the facility's number, the community and a letter, such as "1234,27,E". It
        // is presented only after the tap on the icon.
        m_app.ask({{"do", "camera"}, {"code", QString("%1,27,E").arg(m_pumps[1].seq)}});
        QVERIFY(m_app.isGone("Scanner") && m_app.isGone("SearchPanel"));
        QVERIFY(m_pages.shows("設備數量: 1") && m_pages.open("揚水泵浦") && m_pages.shows("設備數量:1"));
        QVERIFY(m_pages.goBack());
    }

    // A tutorial with seven steps appears when the user collects facilities for a report for the first time.
    void collectedForAReport()
    {
        QVERIFY(m_app.tap("修繕") && m_pages.open("新提報"));
        QVERIFY(m_pages.tap("修繕內容_新增設備"));
        // Steps 1/7 to 6/7 have a button for the next step. The seventh is left with the button
        // that closes the tutorial.
        for (int step = 1; step < 7; ++step)
            QVERIFY(m_app.shows(QString("%1/7").arg(step)) && m_app.tap("下一步"));
        QVERIFY(m_app.tap("關閉") && m_app.isGone("Tutorial"));
        QVERIFY(m_pages.openFilter("資產設備_篩選") && m_pages.fill("設備名稱, 設備編號", "揚水泵浦"));
        QVERIFY(m_app.tap("完成") && m_app.isGone("SearchPanel") && m_pages.open("揚水泵浦"));
        for (int i = 0; i < 2; ++i)
            QVERIFY(openCard(i) && m_pages.tap("設備列表_加入菜籃") && m_pages.goBack());
        openTools();
        m_app.shot("tools");
        const auto lists = [this](int pump) {
            // The delimiters prevent partial matches: ">12 <" is not found in ">112 <".
            const QString number = QString(">%1 <").arg(m_pumps[pump].seq); // between the tags of its colour
            return !m_app.texts("RecordSheet").filter(number).isEmpty();
        };
        QVERIFY(m_app.tap("設備清單"));
        QTRY_VERIFY_WITH_TIMEOUT(lists(0) && lists(1), RunningApp::patience);
        QVERIFY(m_pages.tap("Button1") && m_pages.accept("刪除"));
        QTRY_VERIFY_WITH_TIMEOUT(!lists(0), RunningApp::patience);
        QCOMPARE(m_app.texts("Toolbar").value(1), "1"); // the number at the tab
        QVERIFY(m_pages.tap("Close") && m_app.isGone("RecordSheet") && m_pages.goBack());
        m_pages.pull();
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        openTools();
        QVERIFY(m_app.tap("設備清單"));
        // An empty sheet would also satisfy !lists(0). Only together with lists(1) does it prove
        // that the removed pump stayed away after the synchronisation.
        QTRY_VERIFY_WITH_TIMEOUT(!lists(0) && lists(1), RunningApp::patience);
        QVERIFY(m_pages.tap("Button0"));
        m_app.shot("quick-view");
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    QString titleOf(int pump) const // the title of the pump's card
    {
        const DB_Facility &facility = m_pumps[pump];
        // Number 1234 in group 56 with replace_num 2 gives "1234  (56-2)", and without a group
        // just "1234". Both arguments are passed in one call, so a percent sign in replace_num is
        // not taken for a placeholder.
        return QString::number(facility.seq) +
               (facility.replace_group > 0
                    ? QString("  (%1-%2)").arg(QString::number(facility.replace_group), facility.replace_num)
                    : QString());
    }
    bool openCard(int number) { return m_pages.tap("UIFacilityCell", number) && m_pages.shows("設備資訊"); }
    QString bar() { return m_app.texts("Home/Page").filter("筆").value(0); } // the text of the pager
    void openTools() { m_app.ask({{"do", "tap"}, {"text", "修繕"}, {"seconds", 1}}); }

    QTemporaryDir m_folder;
    const Outside m_outside;
    // Members are destroyed in reverse order, so the app goes before the company it talks to.
    // m_pages is built from m_app and has to follow it.
    PracticeCompany m_company;
    RunningApp m_app;
    Pages m_pages{m_app};
    QList<DB_Facility> m_pumps;
};

QTEST_GUILESS_MAIN(tst_Facilities)
#include "tst_Facilities.moc"
