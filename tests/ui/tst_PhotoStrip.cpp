/*
 * Opens a facility's page with a strip of five photos from a local server and checks what is
 * shown, stored and requested, and which view a drag scrolls. open() builds a new page each time,
 * while the folder with the stored photos outlives the pages, so a later page can do without the
 * server. The clock is stepped by hand, but the downloads take real time, so the tests wait for
 * both.
 */
#include "Finger.h"
#include "core/settings/MainSetting.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "practice/WebServer.h"
#include "storage/records/DB_Facility.h"
#include "ui/UiTypes.h"
#include "ui/search/ShowProperties.h"
#include "ui/widgets/display/UIThumb.h"
#include "ui/widgets/display/UIThumbViewer.h"

#include <QBuffer>
#include <QDir>
#include <QTemporaryDir>
#include <QtTest>

using TessaroUI::UIPage;

// The page of a facility with its photos at the top.
class tst_PhotoStrip : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    std::string photo;
    // Atomic so that the server's handler may raise it on another thread than the one that reads
    // it.
    std::atomic<int> requests = 0;
    WebServer server; // destroyed before the members that its handlers use
    UIPage *page = nullptr;
    UIThumbViewer *strip = nullptr;

    void open()
    {
        page = UIPage::Load();
        page->node()->setParentNode(Stage::root());
        strip = UIThumbViewer::Load();
        for (const char *name : {"a", "b", "c", "d", "e"})
            strip->AddChild(UIThumb::Load(server.address() + name, {}));
        page->AddChild(strip);
        DB_Facility facility;
        TessaroUI::Utility::ShowProperties_v2(&facility, page);
        pass(0.1);
    }
    int placeholders() const
    {
        int shown = 0;
        for (const Node *thumb : strip->SR()->content()->children())
            shown += thumb->child("Placeholder")->active();
        return shown;
    }
    int photos() const
    {
        int shown = 0;
        // A loaded photo is recognized by the width of its thumbnail: the server's picture is 600
        // wide, the thumbnail 200.
        for (const Node *thumb : strip->SR()->content()->children())
            shown += Graphics::picture(thumb->child("Photo"))->implicitWidth() == 200;
        return shown;
    }
    static QStringList files() { return QDir(MainSetting::TempPath() + "/Repair").entryList(QDir::Files); }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        // Set before any page opens, so that the downloads land in the temporary folder.
        SettingFile::LocalDataPath = folder.path();
        QBuffer jpeg;
        QImage image(600, 400, QImage::Format_RGB32);
        image.fill(Qt::green);
        image.save(&jpeg, "JPG");
        photo = jpeg.data().toStdString();
        server.Get("/.*", [this](const auto &, auto &response) {
            ++requests;
            response.set_content(photo, "image/jpeg");
        });
        server.open();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanup() { page->node()->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    void photosAppearOnceTheServerResponds()
    {
        server.misbehave({.drop = true});
        open();
        // The comma expression steps the clock at every retry; otherwise the page would get no
        // frames while the macro waits.
        QTRY_COMPARE((Clock::step(), placeholders()), 5);
        QVERIFY(files().isEmpty());
        // open() overwrites the pointer and cleanup() destroys only the last page, so this one has
        // to go here.
        page->node()->destroyNow();

        server.behave();
        // Drops whatever the failed attempts have added.
        requests = 0;
        open();
        QTRY_COMPARE((Clock::step(), photos()), 5);
        QCOMPARE(files().size(), 10); // five photos and their thumbnails
        QCOMPARE(requests, 5);
        page->node()->destroyNow();

        open();
        // No waiting here: stored photos must be visible by the time open() returns.
        QCOMPARE(photos(), 5);
        // Gives an unwanted request time to reach the server before the count is compared.
        QTest::qWait(50);
        QCOMPARE(requests, 5);
    }

    void dragDirectionDecidesWhetherPhotosOrPageScroll()
    {
        open();
        ScrollView *photos = strip->SR(), *rows = page->node()->component<ScrollView>();
        drag(middleOf(strip->node()), {0, -300});
        QCOMPARE(photos->offset(), QPointF());
        QVERIFY(rows->offset().y() > 200);
        // Back to the start, so that the next drag can show that the page doesn't move at all.
        rows->setOffset({});
        // The slight vertical part of the movement must not reach the page.
        drag(middleOf(strip->node()), {-300, 40});
        QCOMPARE(rows->offset(), QPointF());
        QVERIFY(photos->offset().x() > 200);
    }
};

QTEST_MAIN(tst_PhotoStrip)
#include "tst_PhotoStrip.moc"
