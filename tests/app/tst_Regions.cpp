/*
 * Records how each region looks after a fresh start, then compares this with its look right after
 * a visit to the viewer, once for each screen. startOn restarts the app before both rounds, so
 * that the first has no trace of the viewer. look() turns the nodes into lines of path, rectangle
 * and text, which makes two looks comparable as lists.
 */
#include "InViewer.h"

// The viewer rotates the screen. Afterwards, all regions must look the same as without a visit to the viewer.
class tst_Regions : public QObject, InViewer {
    Q_OBJECT

    static inline const QStringList regions{"資產設備", "修繕", "養護巡檢", "盤點", "Scan"};

    // The positions and texts of the toolbar and the page, after all animations have ended.
    QStringList look() const
    {
        QStringList before;
        // Two snapshots in a row, at least 300 ms apart, must be equal and not empty. `before`
        // then holds the newer one and is the result.
        const auto rests = [&] {
            QTest::qWait(300);
            QStringList now;
            for (const QJsonObject &node : m_app->seen()) {
                const QString path = node["path"].toString();
                QStringList rect;
                for (const QJsonValue &value : node["rect"].toArray())
                    rect << QString::number(value.toDouble());
                if (path.endsWith("Bell/Icon")) // the bell swings for some seconds
                    continue;
                if (path.startsWith("Toolbar") || path.startsWith("Home/Page"))
                    now << path + " (" + rect.join(' ') + ") " + node["text"].toString();
            }
            return !now.isEmpty() && now == std::exchange(before, now);
        };
        return QTest::qWaitFor(rests, RunningApp::patience) ? before : QStringList();
    }
    // An empty list means that the tap failed, the region didn't open or it didn't come to rest.
    QStringList visit(const QString &region) const
    {
        // The search for cameras takes a moment.
        const auto isReady = [&] { return region != "Scan" || m_app->shows("找不到相機"); };
        return m_app->tap(region) && m_app->isAt(region) && isReady() ? look() : QStringList();
    }
    bool opensViewer() const
    {
        // Waits for parts of the model, since the view may be open before it has loaded them.
        const auto isSeen = [this] { return m_app->ask({{"do", "view"}})["parts"].toInt() > 0; };
        return m_app->tap("BIM") && QTest::qWaitFor(isSeen, RunningApp::patience);
    }
    void startOn(const QString &screen) const
    {
        m_app->quit();
        m_app->start(m_company->deployment(), screen);
        QVERIFY(m_app->tap("登入") && m_app->isIn("Home"));
    }

private slots:
    void initTestCase()
    {
        QVERIFY(enter());
        // Confirms the download once, because opensViewer doesn't expect this dialog after the
        // later restarts.
        QVERIFY(m_app->tap("BIM") && m_app->shows("資料下載") && m_app->tap("確定"));
        QVERIFY(m_app->isGone("LoadingPanel"));
    }

    void lookTheSameAfterTheViewer_data()
    {
        QTest::addColumn<QString>("screen");
        for (const char *screen : {"1125x2436@458", "1280x720@160"})
            QTest::newRow(screen) << screen;
    }

    void lookTheSameAfterTheViewer()
    {
        QFETCH(QString, screen);
        startOn(screen);
        QMap<QString, QStringList> expected;
        for (const QString &region : regions)
            expected[region] = visit(region);
        startOn(screen); // 修繕 is already open; the other regions open for the first time
        for (const QString &region : regions) {
            QVERIFY(opensViewer());
            const QStringList now = visit(region);
            m_app->shot(screen + '-' + region);
            QVERIFY(!now.isEmpty());
            // Both point at the first difference. If one list is the beginning of the other, the
            // shorter one has reached its end, and the message says "nothing" for it.
            const auto [is, was] = std::ranges::mismatch(now, expected[region]);
            const auto line = [](auto at, const QStringList &all) {
                return at == all.end() ? "nothing" : *at;
            };
            QVERIFY2(now == expected[region], qPrintable(region + " shows " + line(is, now) + " instead of " +
                                                         line(was, expected[region])));
        }
    }

    void cleanupTestCase()
    {
        m_app->quit();
        QCOMPARE(m_company->notes(), QStringList());
    }
};

QTEST_MAIN(tst_Regions)
#include "tst_Regions.moc"
