#pragma once

#include "Line.h"
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Rsc_Post.h"

#include <QtTest>

// The base of tests in which responses are late or missing. Users can nevertheless continue soon after each
// action, and every record arrives exactly once.
class LateResponses : public Steps {
    Q_OBJECT

protected slots:
    void cleanup()
    {
        Steps::cleanup();
        m_app.shot(QTest::currentTestFunction());
        if (QTest::currentTestFailed())
            qWarning().noquote() << m_app.output();
    }
    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

protected:
    static inline const QString kept = "已儲存在此裝置，有訊號時請點「同步」";

    // Checks that the app shows the message, even briefly, and that the toolbar can be used again.
    void goesOn(const QString &told, const QString &region = "盤點")
    {
        QVERIFY(m_app.shows(told));
        QVERIFY(m_app.tap(region) && m_app.isAt(region));
    }
    int reports(const QString &title)
    {
        const auto pause = m_company.pause();
        return int(std::ranges::count(m_company.tables().all<DB_Rsc_Post>(27), title, &DB_Rsc_Post::f_title));
    }
    void synchronise()
    {
        QVERIFY(m_app.choose("同步"));
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
    }
    void write(const QString &title, int photos)
    {
        QVERIFY(m_app.tap("修繕") && m_pages.tap("新提報"));
        QVERIFY(m_pages.fill("修繕標題", title) && m_pages.fill("提報說明", "水從牆角滲出。"));
        for (int i = 0; i < photos; ++i)
            QVERIFY(m_pages.addPhoto("UIPhotoCell", i, m_photos[i]));
    }

    // Creates photos of noise, because they remain large when they are compressed.
    void makePhotos()
    {
        QRandomGenerator noise(7);
        for (int i = 0; i < 3; ++i) {
            QImage photo(640, 480, QImage::Format_RGB32);
            noise.fillRange(reinterpret_cast<quint32 *>(photo.bits()), photo.sizeInBytes() / 4);
            m_photos << m_folder.filePath(QString::number(i) + ".jpg");
            QVERIFY(photo.save(m_photos.last(), "JPG", 60));
        }
    }

    QTemporaryDir m_folder;
    QStringList m_photos;
    PracticeCompany m_company;
    Line m_line{m_company.address()};
    RunningApp m_app;
    Pages m_pages{m_app};
};
