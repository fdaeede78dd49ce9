/*
 * Runs the photo picker on a temporary home folder whose files have known ages, and compares the
 * listed names and the picked paths. The files are saved once, before HOME is set and the stage
 * opens. Each test then opens the picker, waits until the visible cells show the expected names in
 * order, and taps them. The picker answers through a callback that fills an optional list, so a
 * test can tell no answer yet from an empty one.
 */
#include "Seen.h"
#include "capture/CaptureTypes.h"
#include "capture/camera/PhotoPicker.h"

#include <QTemporaryDir>

// Picks photos of a home folder as users do.
class tst_PhotoPicker : public QObject {
    Q_OBJECT

    QTemporaryDir home;
    // Has no value until the picker calls back. An empty list means that it was closed without a
    // choice.
    std::optional<QStringList> picked;

    // Each file is a minute newer than the one before.
    void save(const QString &name)
    {
        // Static, so the time goes on from call to call: the first file gets 12:01, the second
        // 12:02.
        static QDateTime changed = QDateTime::fromString("2024-05-01T12:00:00", Qt::ISODate);
        const QString path = home.filePath(name);
        QVERIFY(QDir().mkpath(QFileInfo(path).path()));
        QFile file(path);
        QVERIFY(file.open(QFile::WriteOnly));
        const char *format = name.endsWith("webp") ? "WEBP" : "JPG";
        // For a txt file the first condition is enough, so no image is written and the file stays
        // empty.
        QVERIFY(name.endsWith("txt") || QImage(40, 30, QImage::Format_RGB32).save(&file, format));
        // Written out first, because writing buffered data later would change the modification
        // time again.
        file.flush();
        changed = changed.addSecs(60);
        QVERIFY(file.setFileTime(changed, QFile::FileModificationTime));
    }
    void open(PhotoPicker::Offer offer = {})
    {
        picked.reset();
        QVERIFY(PhotoPicker::Load(offer, [this](const QStringList &paths) { picked = paths; }));
        pass(0.5);
    }
    static Node *page() { return Stage::root()->child("PhotoLibrary"); }
    static const Node *part(const QString &name)
    {
        for (const QQuickItem *item : page()->findChildren<Node *>(name)) {
            const auto *node = static_cast<const Node *>(item);
            // Passes over hidden nodes that have the same name.
            if (node->activeInHierarchy())
                return node;
        }
        return nullptr;
    }
    static bool lists(const QStringList &names)
    {
        const auto seen = [] {
            QStringList seen;
            for (const PhotoPickerCell *cell : page()->componentsBelow<PhotoPickerCell>()) {
                if (cell->Visible())
                    seen << cell->node()->objectName();
            }
            return seen;
        };
        // The order counts as well, since the lists are compared as they are. The page must exist,
        // because the cells are looked up below it.
        const bool isSeen = QTest::qWaitFor([&] { return Clock::step(), seen() == names; });
        pass(0.1); // the files are laid out in the next frame
        return isSeen;
    }
    // Taps a folder and, once its content is shown, presses the same place again, like the second
    // tap of a double tap. The caller then checks that this picked no photo that has come to lie
    // under the finger.
    static void tapTwice(const Node *node, const QStringList &shown)
    {
        const QPointF place = middleOf(node);
        tap(place);
        QVERIFY(lists(shown));
        Hand finger(0);
        finger.press(place, false);
        finger.release(place);
        pass(0.1);
    }

private slots:
    void initTestCase()
    {
        // The order sets the ages, from the oldest to the newest. The names also cover an ending
        // in capitals and a folder with a space, # and ?, which have a meaning of their own in
        // URLs.
        for (const char *name : {"Pictures/IMG_0001.JPG", "Pictures/IMG_0003.jpg",
                                 "Pictures/Site #2?/roof.jpg", "Pictures/notes.txt", "Pictures/chat.webp"})
            save(name);
        qputenv("HOME", home.path().toUtf8());
        qputenv("XDG_CONFIG_HOME", home.path().toUtf8());
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    void aTapPicksAPhoto()
    {
        open();
        QVERIFY(!PhotoPicker::Load({}, [](auto) {})); // only one at a time
        QVERIFY(lists(photos));
        tap(part("chat.webp")); // the latest one
        QCOMPARE(picked, QStringList(home.filePath("Pictures/chat.webp")));
        pass(0.5);
        QVERIFY(!page());
    }

    void foldersAreEnteredAndLeft()
    {
        open();
        QVERIFY(lists(photos));
        tapTwice(part("Site #2?"), {"roof.jpg"});
        QVERIFY(!picked);
        tap(part("Folder"));
        QVERIFY(lists(photos));
        tap(part("Folder"));
        // One level above Pictures is the home folder, which has a subfolder but no photos of its
        // own.
        QVERIFY(lists({"Pictures"}) && seen("家目錄") && seen("沒有照片"));
        tap(part("Pictures"));
        QVERIFY(lists(photos));
        tap(part("Close"));
        // Closing does call back, with an empty list.
        QCOMPARE(picked, QStringList());
        pass(0.5);
    }

    void severalFilesAreSelected()
    {
        open({.OnlyPhotos = false, .Several = true});
        QVERIFY(lists({"Pictures"}));
        // The picker must stay open here, or the next tap would find no folder.
        tap(part("Done")); // nothing is selected
        tap(part("Pictures"));
        QVERIFY(lists({"Site #2?", "chat.webp", "notes.txt", "IMG_0003.jpg", "IMG_0001.JPG"}));
        // The second tap on IMG_0001.JPG takes it out of the selection again, and the last tap
        // enters the folder. That leaves notes.txt and IMG_0003.jpg, so with roof.jpg the button
        // counts 3.
        for (const char *name : {"notes.txt", "IMG_0001.JPG", "IMG_0003.jpg", "IMG_0001.JPG", "Site #2?"})
            tap(part(name));
        QVERIFY(lists({"roof.jpg"}));
        tap(part("roof.jpg"));
        QVERIFY(!picked);
        tapText("完成 (3)");
        const QString folder = home.filePath("Pictures/");
        // The paths come in the order of the taps, and the selection outlasts the change of
        // folder.
        QCOMPARE(picked,
                 QStringList({folder + "notes.txt", folder + "IMG_0003.jpg", folder + "Site #2?/roof.jpg"}));
        pass(0.5);
    }

    // The scene is replaced, for example because the user is signed out.
    void isClosedWithoutTheUser()
    {
        open();
        page()->destroyNow();
        // The caller still gets its answer, as if the user had closed the page.
        QCOMPARE(picked, QStringList());
    }

private:
    // The folder comes first, then the photos from the newest to the oldest. notes.txt is missing,
    // because the default offer only lists photos.
    const QStringList photos{"Site #2?", "chat.webp", "IMG_0003.jpg", "IMG_0001.JPG"};
};

QTEST_MAIN(tst_PhotoPicker)
#include "tst_PhotoPicker.moc"
