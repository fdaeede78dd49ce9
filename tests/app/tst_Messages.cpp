#include "PracticeCompany.h"
#include "RunningApp.h"

#include <QtTest>

// From a notification to the report that it is about.
class tst_Messages : public QObject {
    Q_OBJECT

private slots:
    void initTestCase() { m_app.start(m_company.deployment()); }

    void registersWithTheSignIn()
    {
        QVERIFY(m_app.isIn("Login"));
        QVERIFY(!m_app.ask({{"do", "push"}, {"provider", "FCM"}, {"id", "pocket"}}).isEmpty());
        m_app.swipeUp();
        QTRY_VERIFY_WITH_TIMEOUT(m_app.web("!!document.getElementById('password')").toBool(), 10000);
        m_app.web("document.getElementById('account').value = 'lin.shufen';"
                  "document.getElementById('password').value = 'qingyan';"
                  "document.getElementById('sign-in').click()");
        QVERIFY(m_app.isIn("Home"));
        QTRY_COMPARE(m_company.push().devicesOf("lin.shufen"), QStringList("FCM pocket"));
    }

    // The new messages of the first visit download nothing while the user is asked.
    void theFirstDownloadWaits()
    {
        QVERIFY(m_app.shows("資料下載"));
        QTRY_VERIFY(unread() > 0);
        QVERIFY(m_company.paths().filter("api-download").isEmpty());
        QTest::qWait(300);
        QVERIFY(!m_app.ask({{"do", "tap"}, {"text", "確定"}}).isEmpty());
        QVERIFY(m_app.shows("完成同步!", 30));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QTRY_VERIFY(unread() > 0);
    }

    void aNewMessageLeadsToItsReport()
    {
        const int before = unread();
        {
            const auto pause = m_company.pause();
            m_company.push().write("lin.shufen",
                                   {{"title", "夜間漏水"},
                                    {"body", "頂樓"},
                                    {"extra", {{"id", "1"}, {"type", "post"}, {"comid", "27"}}}});
        }
        m_app.ask({{"do", "notify"}, {"text", "夜間漏水"}});
        QVERIFY(m_app.shows("您有新訊息", 20));
        QTRY_COMPARE(unread(), before + 1);
        QVERIFY(m_app.isGone("Notification/Safe/Content/PushCell"));
        tapBell();
        QVERIFY(m_app.shows("夜間漏水"));
        QTest::qWait(500);
        if (const QString picture = qEnvironmentVariable("MESSAGES_SHOT"); !picture.isEmpty())
            m_app.ask({{"do", "shot"}, {"file", picture}});
        QVERIFY(!m_app.ask({{"do", "tap"}, {"text", "夜間漏水"}}).isEmpty());
        QVERIFY(m_app.isGone("MessagePanel"));
        QTRY_COMPARE(unread(), before);
    }

    // Left alone it draws nothing, whatever has moved before.
    void homeRests()
    {
        m_app.openMenu();
        QVERIFY(!m_app.ask({{"do", "tap"}, {"path", "Menu/Safe/Panel/Close"}}).isEmpty());
        QVERIFY(m_app.rests(10));
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
        QVERIFY(!m_app.output().contains("夜間漏水"));
    }

private:
    QJsonObject find(const QString &end, bool hasText)
    {
        for (const QJsonValue &node : m_app.ask({{"do", "tree"}})["nodes"].toArray()) {
            const bool fits = !hasText || !node["text"].toString().isEmpty();
            if (fits && node["path"].toString().endsWith(end) && node["visible"].toBool())
                return node.toObject();
        }
        return {};
    }
    int unread() { return find("Bell/Num/Text", true)["text"].toString().toInt(); }
    void tapBell()
    {
        const QJsonArray rect = find("Bell/Icon", false)["rect"].toArray();
        m_app.ask({{"do", "tap"},
                   {"at", QJsonArray{rect[0].toDouble() + rect[2].toDouble() / 2,
                                     rect[1].toDouble() + rect[3].toDouble() / 2}}});
    }

    PracticeCompany m_company;
    RunningApp m_app;
};

QTEST_GUILESS_MAIN(tst_Messages)
#include "tst_Messages.moc"
