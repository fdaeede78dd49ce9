/*
 * Feeds made-up camera states and label codes to a running app and checks which region it shows,
 * what it tells the user and whether the camera is on. camera() both changes the state and reports
 * it, on() reads it, and choose() taps a region's tab. The state carries over from test to test:
 * access is granted in the first one, and the later ones rely on it until withoutACamera() starts
 * the app again.
 */
#include "RunningApp.h"

#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"
#include "storage/records/DB_Facility.h"

#include <QJsonArray>
#include <QtTest>

// The region Scan. The inspector provides the camera's picture.
class tst_Scan : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
        QVERIFY(m_app.isIn("Home"));
        const auto facilities = m_company.tables().all<DB_Facility>(27);
        // A label holds the facility's number, the community and a letter for the module, such as
        // 5,27,E. The rows of otherLabelsSayWhereTheyBelong_data() vary one part at a time.
        m_facility = QString("%1,27,E").arg(facilities.first().seq);
    }

    void startsOnceTheUserAllowsIt()
    {
        camera({{"access", "ask"}, {"code", ""}});
        choose("Scan");
        QVERIFY(m_app.isAt("Scan"));
        // The region is open, but the camera must stay off until access is granted.
        QCOMPARE(on(), "");
        camera({{"access", "granted"}});
        QTRY_COMPARE_WITH_TIMEOUT(on(), "back", RunningApp::patience);

        choose("修繕");
        QTRY_COMPARE_WITH_TIMEOUT(on(), "", RunningApp::patience);
    }

    void aLabelOpensItsFacility()
    {
        camera({{"code", m_facility}});
        // The second round shows the same label again, which must open the facility again and not
        // be skipped as already read.
        for (int round = 0; round < 2; ++round) {
            choose("Scan");
            QVERIFY(m_app.isAt("資產設備"));
            QTRY_COMPARE_WITH_TIMEOUT(on(), "", RunningApp::patience);
        }
    }

    void otherLabelsSayWhereTheyBelong_data()
    {
        QTest::addColumn<QString>("code");
        QTest::addColumn<QString>("told");
        QTest::newRow("her other community") << "5,15,E"
                                             << "QR為 松濤苑 之設備，請切換社區後再掃描一次";
        QTest::newRow("a foreign one") << "5,99,E"
                                       << "您沒有該社區的權限";
        QTest::newRow("the other module") << "5,27,P"
                                          << "您掃描的QR為 資產管理 之設備，請切換系統後再掃描一次";
        QTest::newRow("unknown") << "99999999,27,E"
                                 << "找不到該編號的設備，請試著同步資料庫";
        QTest::newRow("no label") << "rsc_work:MTIz"
                                  << "無法解析";
    }
    void otherLabelsSayWhereTheyBelong()
    {
        QFETCH(const QString, code);
        QFETCH(const QString, told);
        // The code of the previous test or row is still set. It is cleared first, so that the
        // message below comes from the new code, read by a running camera.
        camera({{"code", ""}});
        choose("Scan");
        QTRY_COMPARE_WITH_TIMEOUT(on(), "back", RunningApp::patience);
        camera({{"code", code}});
        QVERIFY(m_app.shows(told));
        QVERIFY(m_app.isAt("Scan"));
    }

    // The camera only runs while its picture is visible, even if the user changes regions quickly.
    void followsTheScreen()
    {
        camera({{"code", ""}});
        // The paths are looked up once, so that the taps in the loop follow each other without a
        // search in between.
        const QJsonObject scan{{"do", "tap"}, {"path", tabOf("Scan")}};
        const QJsonObject repair{{"do", "tap"}, {"path", tabOf("修繕")}};
        for (const QString last : {"修繕", "Scan"}) {
            for (int change = 0; change < 5; ++change) {
                m_app.ask(last == "Scan" ? repair : scan);
                m_app.ask(last == "Scan" ? scan : repair);
            }
            QVERIFY(m_app.isAt(last));
            QTRY_COMPARE_WITH_TIMEOUT(on(), last == "Scan" ? "back" : "", RunningApp::patience);
        }
        m_app.ask({{"do", "pause"}});
        // Compared at once, without polling: the camera must be off by the time the app has
        // answered the pause, and on again after the resume.
        QCOMPARE(on(), "");
        m_app.ask({{"do", "resume"}});
        QCOMPARE(on(), "back");
    }

    void withoutACamera()
    {
        choose("修繕");
        m_app.quit();
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home"));
        camera({{"devices", QJsonArray()}});
        choose("Scan");
        QVERIFY(m_app.shows("找不到相機"));

        // The user connects a camera, but leaves the region before they allow the app to use it.
        camera({{"access", "ask"}});
        choose("修繕");
        camera({{"devices", QJsonArray{"back"}}});
        choose("Scan");
        choose("修繕");
        camera({{"access", "granted"}});
        // The camera is off already, so polling would succeed at once. The fixed wait gives a late
        // start time to show.
        QTest::qWait(500);
        QCOMPARE(on(), "");
        choose("Scan");
        QTRY_COMPARE_WITH_TIMEOUT(on(), "back", RunningApp::patience);
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    QJsonObject camera(QJsonObject request = {})
    {
        // An empty request becomes a plain query, which on() uses to read the state without
        // changing it.
        request["do"] = "camera";
        return m_app.ask(request);
    }
    QString on() { return camera()["on"].toString(); }

    void choose(const QString &region) { m_app.ask({{"do", "tap"}, {"path", tabOf(region)}}); }

    QString tabOf(const QString &region)
    {
        const QList<QJsonObject> all = m_app.seen();
        for (const QJsonObject &tab : all) {
            const QString path = tab["path"].toString();
            const auto isItsName = [&](const QJsonObject &node) {
                return node["text"] == region && node["path"].toString().startsWith(path);
            };
            // A tab has no text of its own to go by, so it is found through a node with the
            // region's name whose path begins with the tab's path. Both come from one snapshot in
            // all.
            if (tab["type"].toString().contains("UIToolbarItemLabel") && std::ranges::any_of(all, isItsName))
                return path;
        }
        return {};
    }

    PracticeCompany m_company;
    RunningApp m_app;
    QString m_facility;
};

QTEST_MAIN(tst_Scan)
#include "tst_Scan.moc"
