// 300 frames of 1920 × 1080 with a label, from the camera's sink to the result of the scan, against ZXing
// alone with the brightness of their pixels.
#include "Compare.h"

#include "platform/camera/CodeReader.h"
#include "platform/camera/StandIn.h"
#include "platform/device/Device.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QtMultimedia/QVideoFrame>
#include <QtMultimedia/QVideoSink>
#define ZX_USE_UTF8
#include <ZXing/ReadBarcode.h>

namespace {

// 300 is a multiple of 15, so each round shows every label 20 times and ends after the last one.
// The next round therefore starts at label 0 again, as the count of read labels expects.
constexpr int count = 300;
constexpr int labels = 15;

QVideoFrame frameWith(int label)
{
    return StandIn::frame(StandIn::label(QString("%1,27,E").arg(label)), false);
}

// Copies the first plane line by line, because bytesPerLine() may be larger than the width. The
// result has no padding, so pixel (x, y) is at y * width + x, which is how the ImageView in main()
// reads it without a stride.
std::vector<uchar> brightness(QVideoFrame frame)
{
    frame.map(QVideoFrame::ReadOnly);
    std::vector<uchar> pixels;
    for (int y = 0; y < frame.height(); ++y) {
        const uchar *line = frame.bits(0) + y * frame.bytesPerLine(0);
        pixels.insert(pixels.end(), line, line + frame.width());
    }
    frame.unmap();
    return pixels;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Device::setPaused(true); // turns the camera off, as the benchmark provides the frames
    std::vector<QVideoFrame> frames;
    std::vector<std::vector<uchar>> pixels;
    for (int label = 0; label < labels; ++label) {
        frames.push_back(frameWith(label));
        pixels.push_back(brightness(frames.back()));
    }
    const int width = frames[0].width(), height = frames[0].height();

    CodeReader reader;
    QEventLoop untilRead;
    int read = 0;
    // The expected label follows from the number of correct results so far. After a wrong text,
    // `read` stays the same, so the following labels don't count either until the missed one comes
    // round again.
    reader.scan([&](const QStringList &texts) {
        read += texts.value(0) == QString("%1,27,E").arg(read % labels);
        untilRead.quit();
    });
    const auto ours = [&] {
        for (int i = 0; i < count; ++i) {
            // One frame at a time: exec() returns when the callback above quits the loop, and the
            // next frame is set after that.
            reader.camera.sink()->setVideoFrame(frames[size_t(i % labels)]);
            untilRead.exec();
        }
    };
    const auto alone = [&] {
        const auto kind = ZXing::DecodeHints().setFormats(ZXing::BarcodeFormat::QRCode);
        for (int i = 0; i < count; ++i) {
            const ZXing::ImageView view(pixels[size_t(i % labels)].data(), width, height,
                                        ZXing::ImageFormat::Lum);
            if (!ZXing::ReadBarcode(view, kind).isValid())
                std::abort();
        }
    };
    // Measured alternately, using the shortest times, because other programs may disturb them.
    constexpr int rounds = 3;
    double quickest = 1e9, plain = 1e9;
    for (int round = 0; round < rounds; ++round) {
        quickest = std::min(quickest, timed(ours, 1));
        plain = std::min(plain, timed(alone, 1));
    }
    std::printf("labels read: %d of %d\n", read, rounds * count);
    // `|` evaluates both sides, so either a failing ratio or a missing label makes the exit code
    // nonzero.
    return report("scan", quickest / count, plain / count, 1.5) | (read == rounds * count ? 0 : 1);
}
