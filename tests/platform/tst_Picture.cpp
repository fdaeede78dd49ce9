/*
 * Checks how sprites and photos are drawn, by reading pixels of a grabbed window, and how picture
 * files are decoded, by giving the reader JPEGs made in memory. The decoding tests cover rotation,
 * the limit on the longer side, the refusal of pictures that need too much memory, and the peak
 * use of memory while two threads read at once.
 */
#include "PackagedFiles.h"
#include "platform/data/WholeFile.h"
#include "platform/graphics/Picture.h"
#include "platform/graphics/PictureFile.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "platform/tree/Resources.h"

#include <QBuffer>
#include <QPainter>
#include <QQuickWindow>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QTest>

#include <future>

class tst_Picture : public QObject {
    Q_OBJECT

    static QByteArray png(const QImage &image)
    {
        // The buffer needs no call to open, because QImage::save opens a closed device for
        // writing.
        QBuffer buffer;
        image.save(&buffer, "PNG");
        return buffer.data();
    }

    // A JPEG of 150 bytes that claims to have the given size. Its content is missing, which libjpeg accepts.
    // With the sampling "22", each square of four pixels shares its colour.
    static QByteArray emptyJpeg(QSize size, bool isProgressive, const char *sampling)
    {
        const QString ones = QString("01").repeated(64), code = "01" + QString("00").repeated(16);
        // Each arg call fills the lowest numbers still free: first %1 and %2, then the height as
        // %3, the width as %4, and last %5 to %7. The height comes first, as JPEG requires. Both
        // sides take four hex digits, so 16000 becomes 3e80; a side above 65535 would need a fifth
        // and shift all that follows. fromHex skips the spaces.
        return QByteArray::fromHex(QString("ffd8 ffdb0043 00%1 %2 001108 %3%4 0301%5 00021100031100 "
                                           "ffc40026 00%6 10%6 ffda000c03010002000300%7 00 ffd9")
                                       .arg(ones, isProgressive ? "ffc2" : "ffc0")
                                       .arg(size.height(), 4, 16, QChar('0'))
                                       .arg(size.width(), 4, 16, QChar('0'))
                                       .arg(sampling, code, isProgressive ? "000000" : "003f00")
                                       .toLatin1());
    }

private slots:
    void showsFramesInTheirColours()
    {
        QImage pair(8, 4, QImage::Format_ARGB32);
        pair.fill(Qt::red);
        // Makes the right half white, row by row: i = 6 gives x = 6 and y = 1.
        for (int i = 0; i < 16; ++i)
            pair.setPixelColor(4 + i % 4, i / 4, Qt::white);
        const PackagedFiles files({
            {"pictures/Shelf/pair.png", png(pair)},
            {"pictures/Shelf/pair.json", R"({"red": [0, 0, 4, 4], "white": [4, 0, 4, 4]})"},
            {"pictures/Shelf/bar.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='8' "
                                       "fill='currentColor'><rect width='4' height='8'/></svg>"},
        });

        QQuickWindow window;
        window.resize(120, 40);
        window.setColor(Qt::black);
        Node *node = Node::create("Pictures");
        node->setParentItem(window.contentItem());
        const auto add = [&](double x, const Sprite &sprite, QColor color) {
            auto *picture = new Picture(node);
            picture->setPosition({x, 0});
            picture->setSize({40, 40});
            picture->setSprite(sprite);
            picture->setColor(color);
        };
        const auto frames = Resources::LoadAll<Sprite>("Shelf/pair");
        add(0, frames[0], Qt::white);
        // The colour multiplies the white frame, and its alpha of 51 / 255 = 0.2 blends it with
        // the black window: 0.2 * 255 gives the blue of 51 expected below.
        add(40, frames[1], QColor(0, 0, 255, 51));
        // A bar of 4 by 8 fits into 40 by 40 as 20 by 40. Centred, it covers x from 90 to 110, so
        // 100 lies on it and 85 beside it.
        add(80, Resources::Load<Sprite>("Shelf/bar"), QColor(0, 255, 0));
        window.show();
        QVERIFY(QTest::qWaitForWindowExposed(&window));

        // Pixels are read at the positions of the items, which assumes a device pixel ratio of 1.
        const QImage shown = window.grabWindow();
        QCOMPARE(shown.pixelColor(20, 20), QColor(255, 0, 0));
        QCOMPARE(shown.pixelColor(60, 20), QColor(0, 0, 51));
        QCOMPARE(shown.pixelColor(100, 2), QColor(0, 255, 0));
        QCOMPARE(shown.pixelColor(85, 20), QColor(0, 0, 0)); // beside the bar, which keeps its proportions

        Graphics::setColor(node, Qt::transparent);
        QCOMPARE(window.grabWindow().pixelColor(20, 20), QColor(0, 0, 0));

        Graphics::setColor(node, QColor(255, 255, 0));
        // The photo of 400 by 200 shrinks to 40 by 20 and covers y from 10 to 30, so the window
        // stays black at y = 5. The yellow set before must still tint the new photo.
        QImage photo(400, 200, QImage::Format_RGB32);
        photo.fill(Qt::white);
        Graphics::picture(node)->setPhoto(photo);
        const QImage withPhoto = window.grabWindow();
        QCOMPARE(withPhoto.pixelColor(20, 20), QColor(255, 255, 0));
        QCOMPARE(withPhoto.pixelColor(20, 5), QColor(0, 0, 0));
        // setParentItem doesn't make the window the owner of the node, so the node is deleted
        // here, while the window still exists.
        node->destroyNow();
    }

    // An upright photo that the camera has saved rotated by 90°. The decoded photo needs 140 MB.
    void readsPhotosOfPhones()
    {
        QImage lying(7000, 5000, QImage::Format_RGB32);
        lying.fill(Qt::white);
        // The temporary painter ends with this statement, so the drawing is complete before the
        // image is saved. The green left half becomes the top once the photo is turned clockwise,
        // and the white half the bottom.
        QPainter(&lying).fillRect(0, 0, 3500, 5000, Qt::green);
        QBuffer buffer;
        lying.save(&buffer, "JPG");
        const auto turned = QByteArray::fromHex("ffe10022457869660000" // Exif
                                                "4d4d002a00000008"     // TIFF header, big-endian
                                                "000101120003000000010006000000000000"); // orientation 6
        const QTemporaryDir folder;
        const QString path = folder.filePath("door.png"); // a JPEG in spite of its name
        // Position 2 is just behind the two bytes that start a JPEG, so the orientation precedes
        // the segments written by save.
        QVERIFY(WholeFile::write(path, QByteArray(buffer.data()).insert(2, turned)));

        const QImage photo = PictureFile::read(path);
        QCOMPARE(photo.height(), PictureFile::largestSide);
        QVERIFY(photo.width() < photo.height());
        QVERIFY(photo.pixelColor(10, 10).blue() < 50);
        QVERIFY(photo.pixelColor(10, photo.height() - 10).blue() > 200);
        // The limit applies to the longer side after turning: 5000 * 200 / 7000 = 142.86, cut to
        // 142.
        QCOMPARE(PictureFile::read(path, 200).size(), QSize(142, 200));
        QVERIFY(PictureFile::read(QByteArray("no picture")).isNull());
        QVERIFY(PictureFile::read(folder.filePath("none.jpg")).isNull());
    }

    // While libjpeg reads a progressive picture, it keeps all of it in memory, whatever size is asked for.
    void refusesPicturesThatNeedTooMuchMemory()
    {
        const auto isRead = [](const QByteArray &jpeg) { return !PictureFile::read(jpeg, 800).isNull(); };
        QVERIFY(!isRead(emptyJpeg({16000, 16000}, true, "11"))); // 1.5 GB
        // With this sampling, a pixel needs 1.5 values instead of 3. At two bytes each, 9933 *
        // 14043 pixels take about 418 MB.
        QVERIFY(isRead(emptyJpeg({9933, 14043}, true, "22")));   // a scanned A0 plan, 300 dpi
        // Has more pixels than the plan, but isn't progressive, so libjpeg can decode it a few
        // rows at a time.
        QVERIFY(isRead(emptyJpeg({16384, 12288}, false, "22"))); // a photo of 200 megapixels
    }

    void readsLargePicturesOneAfterAnother()
    {
        // 7000 * 7000 pixels with 3 values of two bytes are 294 million bytes, or 280 MB when
        // divided by 1024 twice.
        const auto read = [] { return PictureFile::read(emptyJpeg({7000, 7000}, true, "11"), 800); };
        QFile reset("/proc/self/clear_refs"), status("/proc/self/status");
        QVERIFY(reset.open(QFile::WriteOnly) && reset.write("5") > 0); // forgets the highest use of memory
        // QFile buffers what is written, so closing it makes sure that the reset happens before
        // the reading starts.
        reset.close();
        // Without std::launch::async, the call could be deferred until get, and the two reads
        // would never compete.
        std::future<QImage> other = std::async(std::launch::async, read);
        QVERIFY(!read().isNull() && !other.get().isNull());
        QVERIFY(status.open(QFile::ReadOnly));
        const QRegularExpression highest("VmHWM:\\s*(\\d+)");
        const int MB = highest.match(status.readAll()).captured(1).toInt() / 1024;
        // Two pictures in memory together would need 560 MB, so a peak below 500 shows that the
        // reads took turns. A peak above 280 shows that the measurement caught a whole picture.
        if (!qEnvironmentVariableIsSet("ASAN_OPTIONS")) // the sanitiser doesn't release memory immediately
            QVERIFY2(MB > 280 && MB < 500, qPrintable(QString::number(MB))); // each picture needs 280
    }
};

QTEST_MAIN(tst_Picture)
#include "tst_Picture.moc"
