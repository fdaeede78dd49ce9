/*
 * Checks the scaling, loading and storing of pictures. Scaled noise is compared with a per-pixel
 * calculation in doubles, which counts rows from the bottom while QImage counts them from the top,
 * so lookups have to flip the row. Photos go through real files in a temporary folder, and the
 * thumbnail test writes below Qt's test locations.
 */
#include "planned/core/TextureScale.h"
#include "planned/core/Textures.h"

#include <QBuffer>
#include <QColorSpace>
#include <QRandomGenerator>
#include <QStandardPaths>
#include <QTemporaryDir>
#include <QTest>

using namespace Tovrin::Utility;

namespace {

// The fixed seed gives the same picture on each run, so a failure can be repeated.
QImage noise(QSize size, QImage::Format format)
{
    QImage image(size, format);
    QRandomGenerator random(7);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x)
            image.setPixelColor(x, y, QColor::fromRgba(random.generate()));
    }
    return image;
}

// The expected value of a colour channel in the scaled picture, before rounding. Row 0 is at the bottom.
double expected(const QImage &source, QSize size, int x, int y, int shift, bool bilinear)
{
    // Clamps to the last column and row, because the bilinear case reads column + 1 and row + 1
    // even in a source that is one pixel wide or high.
    const auto value = [&](int column, int row) {
        const int line = source.height() - 1 - std::min(row, source.height() - 1);
        return double(source.pixel(std::min(column, source.width() - 1), line) >> shift & 0xff);
    };
    // Bilinear steps run across the gaps between pixels, one fewer than the pixels. From 5 to 13
    // columns, x = 12 gives u = 12 * 4 / 13 = 3.69, a blend of columns 3 and 4. Without bilinear,
    // u = 12 * 5 / 13 = 4.6 picks column 4.
    const int last = bilinear ? 1 : 0;
    const double u = double(x) * (source.width() - last) / size.width();
    const double v = double(y) * (source.height() - last) / size.height();
    const int column = int(u + 1e-9), row = int(v + 1e-9);
    if (!bilinear)
        return value(column, row);
    const double right = u - column, up = v - row;
    return std::lerp(std::lerp(value(column, row), value(column + 1, row), right),
                     std::lerp(value(column, row + 1), value(column + 1, row + 1), right), up);
}

// Inserts an Exif segment right behind the two bytes that start a JPEG file. The length 36 is
// passed because the literal contains zero bytes, where a plain conversion would stop. Each '?' is
// replaced, so the literal may have only the one for the orientation.
QByteArray jpeg(const QImage &image, char orientation)
{
    QBuffer buffer;
    image.save(&buffer, "JPG", 100);
    QByteArray exif("\xff\xe1\x00\x22"
                    "Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0?\0\0\0\0\0\0",
                    36);
    exif.replace('?', orientation);
    return buffer.buffer().insert(2, exif);
}

} // namespace

class tst_Pictures : public QObject {
    Q_OBJECT

private slots:
    void scales_data()
    {
        QTest::addColumn<QSize>("from");
        QTest::addColumn<QSize>("to");
        QTest::newRow("smaller") << QSize(100, 100) << QSize(50, 50);
        QTest::newRow("odd") << QSize(301, 203) << QSize(77, 59);
        QTest::newRow("larger") << QSize(5, 4) << QSize(13, 31);
        QTest::newRow("one row") << QSize(40, 30) << QSize(17, 1);
        QTest::newRow("one pixel wide") << QSize(1, 9) << QSize(3, 4);
        QTest::newRow("one pixel high") << QSize(9, 1) << QSize(4, 3);
        QTest::newRow("one pixel") << QSize(1, 1) << QSize(2, 2);
    }

    void scales()
    {
        QFETCH(QSize, from);
        QFETCH(QSize, to);
        for (const auto format : {QImage::Format_ARGB32, QImage::Format_RGB32, QImage::Format_RGB888}) {
            for (const bool bilinear : {false, true}) {
                const QImage source = noise(from, format);
                QImage texture = source;
                TextureScale::ThreadedScale(texture, to.width(), to.height(), bilinear);
                QCOMPARE(texture.size(), to);
                double worst = 0;
                for (int y = 0; y < to.height(); ++y) {
                    for (int x = 0; x < to.width(); ++x) {
                        for (int shift = 0; shift < 32; shift += 8) {
                            const QRgb pixel = texture.pixel(x, to.height() - 1 - y);
                            worst = std::max(worst, std::abs(expected(source, to, x, y, shift, bilinear) -
                                                             double(pixel >> shift & 0xff)));
                        }
                    }
                }
                // Rounding to the nearest value errs by at most 0.5, and the rest allows for
                // floating-point error. Cutting fractions off would err by nearly 1.
                QVERIFY2(worst < 0.501, qPrintable(QString::number(worst)));
            }
        }
    }

    void meansOfFourAreRounded()
    {
        // Pixel (1, 0) of the result lies at 1 * (2 - 1) / 2 = 0.5 in both directions, so it is
        // the mean of all four. Red is 4 / 4 = 1, green 2 / 4 = 0.5 becomes 1, and blue 255 / 4 =
        // 63.75 becomes 64, or 0x40.
        QImage texture(2, 2, QImage::Format_ARGB32);
        texture.setPixel(0, 1, 0xff000000);
        texture.setPixel(1, 1, 0xff040000);
        texture.setPixel(0, 0, 0xff000200);
        texture.setPixel(1, 0, 0xff0000ff);
        QStringList told;
        TextureScale::Bilinear(texture, 2, 2, [&](bool done) { told << (done ? "done" : "begins"); });
        QCOMPARE(texture.pixel(0, 1), 0xff000000);
        QCOMPARE(texture.pixel(1, 0), 0xff010140);
        QCOMPARE(told, QStringList({"begins", "done"}));
    }

    void narrowPicturesKeepAPixel()
    {
        QCOMPARE(CalculateNewTextureSize(4000, 3000, 256), QSize(256, 192));
        QCOMPARE(CalculateNewTextureSize(3000, 4000, 256), QSize(192, 256));
        // 256 * 3 / 4000 is below 1, but a side of 0 would leave no picture.
        QCOMPARE(CalculateNewTextureSize(4000, 3, 256), QSize(256, 1));
        QImage texture = noise({3, 4000}, QImage::Format_ARGB32);
        VYResize(texture, 1920 * 3 / 4000, 1920);
        QCOMPARE(texture.size(), QSize(1, 1920));
    }

    void photosAreUprightAndTrue()
    {
        // The upright photo is red above blue, but the camera has saved it rotated by 90°.
        QImage lying(400, 300, QImage::Format_RGB32);
        lying.fill(Qt::red);
        for (int x = 200; x < 400; ++x) {
            for (int y = 0; y < 300; ++y)
                lying.setPixel(x, y, 0xff0000ff);
        }
        const QTemporaryDir folder;
        const QString path = folder.filePath("photo.JPG");
        QFile file(path);
        QVERIFY(file.open(QFile::WriteOnly) && file.write(jpeg(lying, 6)) > 0);
        file.close();

        // Orientation 6 asks for a quarter turn clockwise: the red left half becomes the top, and
        // 400 x 300 becomes 300 x 400.
        QImage photo = ReadTexture2DFromFile(path);
        QCOMPARE(photo.size(), QSize(300, 400));
        // This only labels the pixels and doesn't convert them, so red and blue keep their numbers
        // while the label has to survive the resize.
        photo.setColorSpace(QColorSpace::DisplayP3);
        VYResize(photo, 144, 192);
        // JPEG loses some precision, so each channel may be off by up to 2.
        const auto isLike = [&](int y, QColor color) {
            const QColor seen = photo.pixelColor(72, y);
            return std::abs(seen.red() - color.red()) < 3 && std::abs(seen.green() - color.green()) < 3 &&
                   std::abs(seen.blue() - color.blue()) < 3;
        };
        QVERIFY(isLike(10, Qt::red));
        QVERIFY(isLike(180, Qt::blue));
        QCOMPARE(photo.colorSpace(), QColorSpace(QColorSpace::DisplayP3));

        QVERIFY(ReadTexture2DFromFile(folder.filePath("missing.png")).isNull());
        // The content is still a JPEG, but under a name ending in bmp it must be refused.
        QVERIFY(file.copy(folder.filePath("photo.bmp")));
        QVERIFY(ReadTexture2DFromFile(folder.filePath("photo.bmp")).isNull());
        QCOMPARE(ReadTexture2DFromByteArray("no picture").size(), QSize(2, 2));
    }

    void storesAThumbnailBeside()
    {
        QStandardPaths::setTestModeEnabled(true);
        QImage texture = noise({40, 20}, QImage::Format_ARGB32);
        // ToVYTexture2D shrinks texture itself to the thumbnail, so the full picture has to be
        // kept before the call.
        const QImage whole = texture;
        const VYTexture2D stored = ToVYTexture2D(texture, "a.b.png", 10);
        QCOMPARE(texture.size(), QSize(10, 5));
        QCOMPARE(stored.GetTexture2D(), whole);
        QCOMPARE(stored.GetThumb(), texture);
        QVERIFY(stored.ThumbPath.endsWith("/a.b_thumb.png"));
        QVERIFY(QFile::remove(stored.ThumbPath) && QFile::remove(stored.TexturePath));
    }
};

QTEST_MAIN(tst_Pictures)
#include "tst_Pictures.moc"
