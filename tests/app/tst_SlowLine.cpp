#include "LateResponses.h"

// The connection is slow or interrupted, or the server takes long to respond.
class tst_SlowLine : public LateResponses {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        makePhotos();
        m_company.misbehave({.path = "push/v1/messages", .status = 500}); // they start a synchronisation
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

    // The server takes 16 seconds to respond to a reply. Its author goes on after eight, and deletes it.
    void aReplyDeletedWhileItIsSent()
    {
        QVERIFY(m_app.tap("修繕") && m_pages.open("頂樓積水") && m_pages.tap("留言板"));
        m_company.forget();
        m_company.misbehave({.path = "api-create-rsc-post", .times = 1, .delay = 16});
        QVERIFY(m_pages.tap("修繕內容_新留言") && m_pages.fill("內容", "錯字"));
        QVERIFY(m_pages.tap("送出") && m_pages.accept("新增留言"));
        QVERIFY(m_app.shows(kept) && m_app.isGone("LoadingPanel"));
        QTRY_COMPARE_WITH_TIMEOUT(m_company.paths().filter("api-create-rsc-post").size(), 1,
                                  RunningApp::patience);
        QVERIFY(m_pages.tap("DelBTN") && m_pages.accept("刪除留言?"));
        const auto isDeleted = [this] {
            const auto pause = m_company.pause();
            const auto posts = m_company.tables().all<DB_Rsc_Post>(27);
            return std::ranges::any_of(
                posts, [](const DB_Rsc_Post &post) { return post.extra.contains("錯字") && post.is_del; });
        };
        QVERIFY(QTest::qWaitFor(isDeleted, RunningApp::patience));
        QVERIFY(m_app.isGone("LoadingPanel") && m_pages.goBack());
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
