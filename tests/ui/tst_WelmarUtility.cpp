/*
 * Checks helpers that save files, generate names, recognise mail addresses, scale pictures and
 * empty nodes. The file tests work in temporary folders, which are deleted together with their
 * QTemporaryDir objects. Scaling is checked first by its sizes, with pictures of one colour, and
 * then by the exact pixels of each filter mode. The clock is stepped by hand because one of the
 * two ways to empty a node takes effect only at the next step.
 */
#include "ui/helpers/WelmarUtility.h"

#include "platform/time/Clock.h"
#include "platform/tree/Node.h"

#include <QTemporaryDir>
#include <QTest>

using namespace Welmar::Utility;

class tst_WelmarUtility : public QObject {
    Q_OBJECT

private slots:
    void initTestCase() { Clock::stepByHand(true); }

    void savesIntoFoldersThatAreMissing()
    {
        const QTemporaryDir folder;
        const QString path = folder.filePath("a/b/photo.jpg");
        // One message is expected for each created folder. They are announced before the call, and
        // the test fails if one doesn't come.
        QTest::ignoreMessage(QtInfoMsg, qPrintable("Parent: " + folder.filePath("a")));
        QTest::ignoreMessage(QtInfoMsg, qPrintable("Parent: " + folder.filePath("a/b")));
        // Puts a file at the path, so that saving the picture has to replace it.
        SaveToFile("old", path);
        QImage image(30, 20, QImage::Format_RGB32);
        image.fill(Qt::blue);
        SaveToFileJPG(image, path);
        QCOMPARE(QImage(path, "JPG").size(), QSize(30, 20));

        // Both failures must leave the saved photo as it is: an empty picture can't be written,
        // and a file can't serve as a folder.
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, SaveToFileJPG({}, path));
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, SaveToFile("x", path + "/below/a/file"));
        QCOMPARE(QImage(path, "JPG").size(), QSize(30, 20));
        // Hidden files are listed too, so a leftover temporary file would be noticed.
        QCOMPARE(QDir(folder.filePath("a/b")).entryList(QDir::Files | QDir::Hidden), {"photo.jpg"});
    }

    void generatedNamesAreUnique()
    {
        const QTemporaryDir folder;
        const QString photos = folder.filePath("photos");
        const QString name = GenerateGUID(photos);
        QVERIFY(QDir(photos).exists());
        QVERIFY(QRegularExpression("^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$").match(name).hasMatch());
        QVERIFY(GenerateGUID(photos) != name);
    }

    void knowsMailAddresses()
    {
        for (const auto good : {"a@b.co", " first.last@mail.example ", "\"a b\"@b.co", "陳@例子.公司"})
            QVERIFY2(IsEmail(good), good);
        for (const auto bad : {"", "a", "a@b", "a@b.c", "a b@c.de", ".a@b.co", "a@b.co, c@d.ef"})
            QVERIFY2(!IsEmail(bad), bad);
    }

    void resizes_data()
    {
        QTest::addColumn<QSize>("source");
        QTest::addColumn<int>("MaxSize");
        QTest::addColumn<QSize>("target");
        QTest::newRow("wide") << QSize(400, 300) << 200 << QSize(200, 150);
        QTest::newRow("high") << QSize(300, 400) << 200 << QSize(150, 200);
        QTest::newRow("enlarged") << QSize(100, 100) << 200 << QSize(200, 200);
        // 2 * 200 / 2000 is only 0.2, but the short side is kept at 1.
        QTest::newRow("very long") << QSize(2000, 2) << 200 << QSize(200, 1);
        // 250 * 4 / 400 is 2.5, which becomes 2, not 3.
        QTest::newRow("half to even") << QSize(400, 250) << 4 << QSize(4, 2);
        QTest::newRow("as it is") << QSize(400, 300) << 0 << QSize(400, 300);
    }

    void resizes()
    {
        QFETCH(QSize, source);
        QFETCH(int, MaxSize);
        QFETCH(QSize, target);
        QImage image(source, QImage::Format_RGB32);
        image.fill(QColor(10, 200, 30));
        for (const auto mode :
             {ImageFilterMode::Nearest, ImageFilterMode::Biliner, ImageFilterMode::Average}) {
            const QImage resized = ResizeTexture(image, mode, MaxSize);
            QCOMPARE(resized.size(), target);
            QCOMPARE(resized.pixelColor(target.width() - 1, target.height() - 1), QColor(10, 200, 30));
        }
    }

    void resizingAppliesTheFilterMode()
    {
        QImage row(4, 1, QImage::Format_RGBA8888);
        for (int x = 0; x < 4; ++x)
            row.setPixelColor(x, 0, QColor(x * 40, 0, 0));
        const auto reds = [&](ImageFilterMode mode, int size) {
            const QImage resized = ResizeTexture(row, mode, size);
            QList<int> reds;
            for (int x = 0; x < size; ++x)
                reds << resized.pixelColor(x, 0).red();
            return reds;
        };
        // Pixel x reads from x * 4 / 8: 0.5 rounds to 0, 1.5 and 2.5 round to 2, and 3.5 is held
        // at the last pixel, 3.
        QCOMPARE(reds(ImageFilterMode::Nearest, 8), (QList{0, 0, 40, 80, 80, 80, 120, 120}));
        // Position 0.5 mixes 0 and 40 to 20, while 3.5 has no right neighbour and keeps 120.
        QCOMPARE(reds(ImageFilterMode::Biliner, 8), (QList{0, 20, 40, 60, 80, 100, 120, 120}));
        // The second value is the mean of 40 and 80; the mean of the last two pixels would be 100.
        QCOMPARE(reds(ImageFilterMode::Average, 2), (QList{0, 60}));
    }

    void emptiesNodes()
    {
        Node *node = Node::create("Full");
        const auto fill = [&] {
            for (int i = 0; i < 3; ++i)
                Node::create("Child")->setParentNode(node);
        };
        fill();
        DestroyImmediateAllChild(node);
        QVERIFY(node->children().isEmpty());
        fill();
        DestroyAllChild(node);
        // Callers still see the children until the clock's next step.
        QCOMPARE(node->children().size(), 3);
        Clock::step();
        QVERIFY(node->children().isEmpty());
    }
};

QTEST_MAIN(tst_WelmarUtility)
#include "tst_WelmarUtility.moc"
