#include "LateResponses.h"

// The connection is slow or interrupted, or the server takes long to respond.
class tst_SlowLine : public LateResponses {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        makePhotos();
        QVERIFY(m_app.enter(m_line.through(m_company.deployment()), "lin.shufen", "Home"));
    }

    void slowUploadShowsItsProgress()
    {
        const auto before = m_company.photos().sent().size();
        m_line.delay = 1000;
        m_line.bytesPerSecond = 30'000;
        write("頂樓積水", 3);
        QVERIFY(m_pages.tap("確認"));
        QSet<QString> shown;
        const auto isDone = [&] {
            for (const QString &text : m_app.texts("LoadingPanel/Pipe/Track/Percent"))
                shown << text;
            if (shown.size() == 10)
                m_app.shot("under-way");
            return m_app.node("LoadingPanel").isEmpty();
        };
        QVERIFY(QTest::qWaitFor(isDone, 300'000));
        QVERIFY2(shown.size() > 10, qPrintable(shown.values().join(' ')));
        const auto pause = m_company.pause();
        QCOMPARE(m_company.photos().sent().size(), before + 3);
    }

    void connectionStallsDuringTheUpload()
    {
        write("樓梯間燈不亮", 3);
        QVERIFY(m_pages.tap("確認") && m_app.shows("正在上傳新提報，這可能會花一些時間..."));
        QTest::qWait(3000);
        m_line.stands = true;
        goesOn(kept);
        m_line.stands = false;
        m_line.delay = 0;
        m_line.bytesPerSecond = 10'000'000;
        QTRY_COMPARE_WITH_TIMEOUT(reports("樓梯間燈不亮"), 1, RunningApp::patience);
        synchronise();
        QCOMPARE(reports("樓梯間燈不亮"), 1);
    }

    // Users don't have to wait for a login that takes 12 seconds. Their records are sent after the login has
    // ended.
    void loginTakesTwelveSeconds()
    {
        for (const char *slow : {"api-login", "api-get-synctime"})
            m_company.misbehave({.path = slow, .delay = 12});
        write("車道積水", 0);
        QVERIFY(m_pages.tap("確認"));
        goesOn(kept);
        write("電梯晃動", 0);
        QVERIFY(m_pages.tap("確認"));
        // The response to the first login arrives meanwhile, and the app then waits longer.
        goesOn(kept);
        QTRY_COMPARE_WITH_TIMEOUT(reports("車道積水") + reports("電梯晃動"), 2, 300'000);
        m_company.behave();
        synchronise();
        QCOMPARE(reports("車道積水"), 1);
        QCOMPARE(reports("電梯晃動"), 1);
    }
};

QTEST_GUILESS_MAIN(tst_SlowLine)
#include "tst_SlowLine.moc"
