#include <QtTest> // must be first: moc fails if a file begins with <coroutine>

#include "platform/Types.h"
#include "platform/camera/PhotoLibrary.h"
#include "platform/input/Button.h"
#include "platform/inspector/Hand.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include <QImage>
#include <QQuickWindow>
#include <QTemporaryDir>

// Chooses a photo of a camera in the file dialog, which starts in the user's folder for pictures.
class tst_PhotoLibrary : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    QStringList picked;

    static const QQuickItem *find(const QQuickItem *parent, const QString &text)
    {
        for (const QQuickItem *item : parent->childItems()) {
            if (!item->isVisible())
                continue;
            if (item->property("text").toString() == text)
                return item;
            if (const QQuickItem *found = find(item, text))
                return found;
        }
        return nullptr;
    }
    static bool shows(const QString &text)
    {
        return QTest::qWaitFor([&] { return find(Stage::window()->contentItem(), text); });
    }
    static void tap(int pointer, const QString &text)
    {
        QVERIFY2(shows(text), qPrintable(text));
        QTest::qWait(300); // until the dialog has faded in
        const QQuickItem *item = find(Stage::window()->contentItem(), text);
        const QPointF middle =
            item->mapRectToItem(Stage::root(), {0, 0, item->width(), item->height()}).center();
        Hand hand(pointer);
        hand.press(middle);
        hand.release(middle);
    }
    void open()
    {
        PhotoLibrary::open("Photos", [this](const QString &path) {
            picked << path;
            if (!path.isEmpty())
                open(); // shows the dialog again, so that the test can cancel it
        });
    }

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        QVERIFY(QImage(8, 8, QImage::Format_RGB32).save(folder.filePath("IMG_0001.JPG")));
        QFile places(folder.filePath("user-dirs.dirs"));
        QVERIFY(places.open(QFile::WriteOnly));
        places.write("XDG_PICTURES_DIR=\"" + folder.path().toUtf8() + "\"\n");
        qputenv("XDG_CONFIG_HOME", folder.path().toUtf8());
        qputenv("QT_QUICK_CONTROLS_STYLE", "org.example.missing"); // set by the desktop, but not installed
        Stage::open();
        QVERIFY(QTest::qWaitForWindowExposed(Stage::window()));
    }
    void cleanupTestCase() { Stage::close(); }

    void returnsTheTappedFile_data()
    {
        QTest::addColumn<int>("pointer");
        QTest::newRow("mouse") << -1;
        QTest::newRow("finger") << 0;
    }
    void returnsTheTappedFile()
    {
        QFETCH(int, pointer);
        picked.clear();
        open();
        open(); // ignored, because the dialog is already open
        tap(pointer, "IMG_0001.JPG");
        tap(pointer, "Open");
        QTRY_COMPARE(picked, QStringList(folder.filePath("IMG_0001.JPG")));
        tap(pointer, "Cancel");
        QTRY_COMPARE(picked.size(), 2);
        QCOMPARE(picked[1], "");
    }

    // After the dialog is closed, no part of it may block taps in the app.
    void closedDialogBlocksNoTaps()
    {
        Node *node = Node::create("Behind");
        node->setParentNode(Stage::root());
        node->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        int clicks = 0;
        node->add<Button>()->onClick.add([&] { ++clicks; });
        auto *cover = new QQuickItem(node);
        cover->setSize(node->size());
        for (const int pointer : {-1, 0}) {
            Hand hand(pointer);
            hand.press({500, 500});
            hand.release({500, 500});
        }
        QCOMPARE(clicks, 2);
    }
};

QTEST_MAIN(tst_PhotoLibrary)
#include "tst_PhotoLibrary.moc"
