// A photo of 4000 x 3000 through VYResize to 1920 x 1440, against Qt's smooth scaling.
#include "Compare.h"
#include "planned/core/Textures.h"

#include <QGuiApplication>

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    QImage photo(4000, 3000, QImage::Format_ARGB32); // the format of photos from files
    for (int y = 0; y < photo.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(photo.scanLine(y));
        for (int x = 0; x < photo.width(); ++x)
            line[x] = qRgb(x * 255 / 4000, y * 255 / 3000, (x ^ y) & 0xff);
    }
    QImage scaled;
    const double plain =
        timed([&] { scaled = photo.scaled(1920, 1440, Qt::IgnoreAspectRatio, Qt::SmoothTransformation); });
    const double ours = timed([&] {
        scaled = photo;
        Tovrin::Utility::VYResize(scaled, 1920, 1440);
    });
    return report("photo", ours, plain, 0.5);
}
