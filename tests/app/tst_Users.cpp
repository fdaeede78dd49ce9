/*
 * Plays one scenario with two accounts on a single device and checks which tabs and reports they
 * find. The report is written straight into the app's folder while the app is stopped, and the
 * second account sees it only after a synchronisation. At the end, the test compares what reached
 * the practice company with what was saved. The steps build on each other, so their order is part
 * of the test.
 */
#include "NewReport.h"
#include "RunningApp.h"
#include "TestDevice.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"

#include <QtTest>

// Two people use the same device.
class tst_Users : public QObject {
    Q_OBJECT

private slots:
    void eachUserFindsTheirOwnRecords()
    {
        m_app.start(m_company.deployment());
        enter("lin.shufen");
        m_app.quit();
        // The app has to be stopped here, because saveReport() writes into its folder. After the
        // restart, the swipe leads to Home without a new sign-in.
        saveReport();
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home"));
        decline();
        QCOMPARE(tabs(), QStringList({"修繕", "養護巡檢", "盤點", "資產設備", "BIM", "Scan"}));
        QVERIFY(m_app.shows("漏水"));
        QVERIFY(m_app.tap("盤點"));
        QVERIFY(m_app.isAt("盤點"));
        QVERIFY(m_app.choose("登出"));

        enter("huang.yijun");
        decline();
        QCOMPARE(tabs(), QStringList({"修繕", "資產設備", "BIM", "Scan"}));
        QVERIFY(m_app.isAt("修繕"));
        QVERIFY(!m_app.shows("漏水", 1));
        QVERIFY(m_app.choose("同步"));
        QVERIFY(m_app.shows("漏水", 60)); // after the synchronisation, all users see the report
        QVERIFY(m_app.choose("登出"));

        enter("lin.shufen");
        QVERIFY(m_app.shows("漏水"));
        QList<QByteArray> sent = m_company.photos().sent().values();
        // m_photos is already in ascending order (0x00 before 'a'), so the sorted list equals it
        // only if both photos arrived unchanged.
        std::ranges::sort(sent);
        QVERIFY(sent == m_photos);
        const auto reports = m_company.tables().all<DB_Rsc_Post>(27);
        QCOMPARE(std::ranges::count(reports, "漏水", &DB_Rsc_Post::f_title), 1);
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    void enter(const QString &account)
    {
        QVERIFY(m_app.isIn("Login"));
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn(account);
        QVERIFY(m_app.isIn("Home"));
    }
    void decline()
    {
        QVERIFY(m_app.shows("資料下載"));
        QVERIFY(m_app.tap("取消"));
        QVERIFY(m_app.isGone("LoadingPanel"));
    }

    // Saves a report as the form does.
    void saveReport()
    {
        const TestDevice device(m_app.folder(), m_company.deployment());
        OAuthController::homeType = OAuthController::RSC;
        DB_Rsc_Post_NewPost report = newReport("漏水");
        QStringList paths;
        QDir().mkpath(PhotoFiles::newPosts());
        for (const QByteArray &photo : m_photos) {
            // The first three bytes name the file, here 00504e.png and 616161.png. Photos that
            // begin alike would overwrite each other.
            paths << PhotoFiles::newPosts() + photo.left(3).toHex() + ".png";
            QVERIFY(WholeFile::write(paths.last(), photo));
        }
        report.pics = JsonColumn::text(paths);
        db_inter::Save(report);
    }

    QStringList tabs()
    {
        QStringList names;
        for (const QJsonObject &tab : m_app.seen("UIToolbarItemLabel"))
            names << m_app.texts(tab["path"].toString());
        return names;
    }

    // The first photo needs its explicit size, because it begins with a null byte and would
    // otherwise be empty.
    const QList<QByteArray> m_photos{QByteArray("\0PNG\r\n", 6), QByteArray(300'000, 'a')};
    PracticeCompany m_company;
    RunningApp m_app;
};

QTEST_MAIN(tst_Users)
#include "tst_Users.moc"
