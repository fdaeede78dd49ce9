/*
 * Drives the app of one user against a practice server, and compares what the app shows with the
 * server's tables. The steps run in order in one app and build on each other: signing in comes
 * first, and the second and third steps each use up an asset that has no photo yet. Changes to the
 * tables are made while a pause of the server is held, in a block that ends before the app needs
 * an answer.
 */
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Location.h"

#include <QCryptographicHash>
#include <QtTest>

// Finding assets with the label of a shelf, and adding photos of assets.
class tst_Assets : public Steps {
    Q_OBJECT

private slots:
    // All photos of the community are removed before the app signs in. An empty property_photo
    // then marks an asset that is still unused, and a filled one proves that an upload has
    // arrived.
    void initTestCase()
    {
        QImage photo(640, 480, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        QVERIFY(photo.save(m_photo));
        {
            const auto pause = m_company.pause();
            for (const DB_Asset &each : m_company.tables().all<DB_Asset>(community))
                m_company.tables().change<DB_Asset>(each.id, [](DB_Asset &row) { row.property_photo = ""; });
        }
        QVERIFY(m_app.enter(m_company.deployment(), "wang.meiling", "Home_ast"));
    }
    void cleanup()
    {
        // This slot hides the one of the base class, and Qt Test calls only this one. Without the
        // explicit call, a failure would not be remembered and the later steps would run anyway.
        Steps::cleanup();
        m_app.shot(QTest::currentTestFunction());
    }

    // The label filters the lists by the shelf's key, because several shelves may have the same name.
    void theLabelOfAShelf()
    {
        DB_Asset_Location shelf;
        for (const auto &each : m_company.tables().all<DB_Asset_Location>(community)) {
            if (each.storage_name == "工具間")
                shelf = each;
        }
        QSet<QString> names;
        for (const DB_Asset &asset : m_company.tables().all<DB_Asset>(community)) {
            // The asset stores the shelf's id as text. Names go into a set because the list has
            // one row per product: three assets of two products give "第 1 – 2 筆，共 2 筆".
            if (asset.location_no.toInt() == shelf.id)
                names.insert(asset.product_name);
        }
        // For a shelf with the id 7, the label reads "7,15,L".
        const QString label = QString("%1,%2,L").arg(shelf.id).arg(community);
        QVERIFY(m_pages.scan(label));
        QVERIFY(m_app.shows("成功！已將指定儲位設定篩選，請開始使用下方資產耗材功能"));
        QVERIFY(m_app.tap("財產"));
        QVERIFY(m_app.shows(QString("第 1 – %1 筆，共 %1 筆").arg(names.size())));
        QVERIFY(m_pages.openFilter("財產_篩選"));
        QVERIFY(m_app.shows(QString("工具間 (%1)").arg(shelf.location_no)));
        // The filter must be cleared, because the next step opens an asset that may be on another
        // shelf.
        QVERIFY(m_app.tap("清空") && m_app.tap("完成") && m_app.isGone("SearchPanel"));
    }

    void aPhotoWithoutASignal()
    {
        const DB_Asset asset = withoutPhoto();
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        QVERIFY(m_pages.open(asset.product_name) && m_pages.open(titleOf(asset)));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photo));
        QVERIFY(m_app.shows("已儲存在此裝置，有訊號時請點「同步」") && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.showsPhotos(1));

        // Killing the app leaves it no chance to save anything on the way out, so the photo must
        // already be on the disk. The server behaves again before the new start, so that signing
        // in and the synchronisation can succeed.
        m_app.kill();
        m_company.behave();
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home_ast"));
        QVERIFY(m_app.choose("同步"));
        QTRY_VERIFY_WITH_TIMEOUT(!m_company.photos().sent().isEmpty(), RunningApp::patience);
        QVERIFY(m_app.isGone("LoadingPanel"));
        const QList<QByteArray> sent = m_company.photos().sent().values();
        QCOMPARE(sent.size(), 1);
        // The name in the record is the MD5 of the photo's content, so this also proves that the
        // record refers to the very file that has arrived.
        const QString name = QCryptographicHash::hash(sent[0], QCryptographicHash::Md5).toHex() + ".jpg";
        QCOMPARE(m_company.tables().find<DB_Asset>(asset.id)->property_photo, name);
    }

    // When a photo is added, a remark that a colleague has changed meanwhile isn't overwritten.
    void aColleaguesRemark()
    {
        // The asset of the previous step has its photo on the server by now, so this is a
        // different one.
        const DB_Asset changed = withoutPhoto();
        DB_Asset other;
        {
            const auto pause = m_company.pause();
            for (const DB_Asset &each : m_company.tables().all<DB_Asset>(community)) {
                // Another asset of the same product appears in the same list, where it can be
                // ticked for the batch.
                if (each.item_id == changed.item_id && each.id != changed.id)
                    other = each;
            }
            m_company.tables().change<DB_Asset>(changed.id,
                                                [](DB_Asset &row) { row.remark = "借給管理中心"; });
        }
        QVERIFY(m_app.tap("財產") && m_pages.open(changed.product_name));
        QVERIFY(m_pages.tick(titleOf(other)) && m_pages.open("批圖"));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photo) && m_pages.tap("送出"));
        QVERIFY(m_pages.shows("財產列表") && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.open(titleOf(changed)) && m_pages.shows("借給管理中心"));
        {
            // From here on, the app knows only the older remark. If it sent the whole record with
            // the photo, it would put 借給管理中心 back.
            const auto pause = m_company.pause();
            m_company.tables().change<DB_Asset>(changed.id, [](DB_Asset &row) { row.remark = "已歸還"; });
        }
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photo));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.showsPhotos(1));
        const auto pause = m_company.pause();
        const DB_Asset now = *m_company.tables().find<DB_Asset>(changed.id);
        QCOMPARE(now.remark, "已歸還"); // this device hadn't downloaded the new remark
        QVERIFY(!now.property_photo.isEmpty());
        QVERIFY(!m_company.tables().find<DB_Asset>(other.id)->property_photo.isEmpty());
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    static constexpr int community = 15;

    // The title must match the text in the list exactly, including the two spaces.
    static QString titleOf(const DB_Asset &asset) { return asset.property_no + "  " + asset.product_name; }

    DB_Asset withoutPhoto()
    {
        const auto pause = m_company.pause();
        for (const DB_Asset &each : m_company.tables().all<DB_Asset>(community)) {
            if (each.property_photo.isEmpty())
                return each;
        }
        return {};
    }

    // The order of these members matters: the photo's path needs the folder, and the pages need
    // the app. The app is also destroyed before the server it talks to.
    QTemporaryDir m_folder;
    const QString m_photo = m_folder.filePath("shelf.png");
    PracticeCompany m_company;
    RunningApp m_app;
    Pages m_pages{m_app};
};

QTEST_GUILESS_MAIN(tst_Assets)
#include "tst_Assets.moc"
