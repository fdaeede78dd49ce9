/*
 * Plays the part of a running camera by delivering a still picture to a video sink on a timer.
 * hold() stores the picture in state that all running sources share and raises a counter. At each
 * tick a source compares that counter with the one it last showed, crops and converts the picture
 * only if they differ, and sends a fresh copy of the resulting frame. While no picture is held, a
 * plain wall takes its place.
 */
#include "platform/camera/StandIn.h"

#include "platform/camera/CodeWriter.h"

#include <QPainter>
#include <QtMultimedia/QVideoFrame>
#include <QtMultimedia/QVideoSink>

namespace {

constexpr QSize sensor(1920, 1080);
constexpr int framesPerSecond = 30;

QImage s_held;
int s_change = 0; // increases with each new picture

QImage wall()
{
    QImage wall(sensor.transposed(), QImage::Format_RGB32);
    QPainter painter(&wall);
    QLinearGradient light(0, 0, wall.width(), wall.height());
    light.setColorAt(0, "#c9cdc8");
    light.setColorAt(1, "#8f9692");
    painter.fillRect(wall.rect(), light);
    return wall;
}

// Crops the picture to the format of the camera.
QImage seen(const QImage &held)
{
    if (held.isNull())
        return wall();
    const QSize view = sensor.transposed();
    const QImage covering = held.scaled(view, Qt::KeepAspectRatioByExpanding, Qt::SmoothTransformation)
                                .convertToFormat(QImage::Format_RGB32);
    // Half of the excess goes on either side: a square picture is scaled to 1920 by 1920, so 420
    // columns are cut left and right and no rows.
    const QSize beyond = (covering.size() - view) / 2;
    return covering.copy(QRect({beyond.width(), beyond.height()}, view));
}

// A copy for each delivery, because Qt caches converted data in a frame.
QVideoFrame again(QVideoFrame &frame)
{
    QVideoFrame copy(frame.surfaceFormat());
    if (!frame.map(QVideoFrame::ReadOnly) || !copy.map(QVideoFrame::WriteOnly))
        return {};
    for (int plane = 0; plane < frame.planeCount(); ++plane)
        std::copy_n(frame.bits(plane), frame.mappedBytes(plane), copy.bits(plane));
    frame.unmap();
    copy.unmap();
    copy.setRotationAngle(frame.rotationAngle());
    copy.setMirrored(frame.mirrored());
    return copy;
}

class RunningStandIn : public CameraSource {
public:
    RunningStandIn(bool front, QVideoSink *sink) : m_front(front), m_sink(sink)
    {
        m_timer.setTimerType(Qt::PreciseTimer);
        m_timer.callOnTimeout([this] { send(); });
        m_timer.start(1000 / framesPerSecond);
    }

private:
    void send()
    {
        // m_shown starts at -1 and s_change at 0, so the first tick builds a frame even without a
        // call of hold().
        if (std::exchange(m_shown, s_change) != s_change)
            m_frame = StandIn::frame(seen(s_held), m_front);
        m_sink->setVideoFrame(again(m_frame));
    }

    bool m_front;
    QVideoSink *m_sink;
    QTimer m_timer;
    QVideoFrame m_frame;
    int m_shown = -1;
};

} // namespace

void StandIn::hold(const QImage &picture)
{
    s_held = picture;
    ++s_change;
    activate();
}

QImage StandIn::label(const QString &text)
{
    QImage label = wall();
    const QImage code = CodeWriter::draw(text);
    // Whole pixels only, so that the code's modules stay equally large: a code 29 wide gets 540 /
    // 29 = 18 pixels for each, 522 in all, and a white margin of 72. max() prevents a division by
    // zero for an empty image.
    const int module = label.width() / 2 / std::max(code.width(), 1);
    const QSize size = code.size() * module;
    const QRect place(QPoint(label.width() - size.width(), label.height() - size.height()) / 2, size);
    QPainter painter(&label);
    painter.fillRect(place.marginsAdded(QMargins(1, 1, 1, 1) * module * 4), Qt::white);
    painter.drawImage(place, code);
    return label;
}

std::unique_ptr<CameraSource> StandIn::start(int device, QVideoSink *sink, std::function<void()> failed)
{
    if (!busy)
        return std::make_unique<RunningStandIn>(devices.value(device).front, sink);
    // Runs before start() returns, so the callback can't count on the caller having the new source
    // yet.
    failed();
    return std::make_unique<CameraSource>();
}

// A frame in NV12 or a similar format: brightness for each pixel, then one colour for each four.
QVideoFrame StandIn::frame(const QImage &seen, bool front)
{
    const auto angle = front ? QVideoFrame::Rotation270 : QVideoFrame::Rotation90;
    // Turned against the angle that the frame announces, so that applying the angle shows it
    // upright.
    const QImage raw = seen.transformed(QTransform().rotate(-int(angle)));
    QVideoFrame frame(QVideoFrameFormat(raw.size(), QVideoFrameFormat::Format_NV12));
    if (!frame.map(QVideoFrame::WriteOnly))
        return {};
    for (int y = 0; y < raw.height(); ++y) {
        const auto *line = reinterpret_cast<const QRgb *>(raw.constScanLine(y));
        uchar *brightness = frame.bits(0) + y * frame.bytesPerLine(0);
        uchar *colours = frame.bits(1) + y / 2 * frame.bytesPerLine(1);
        for (int x = 0; x < raw.width(); ++x) {
            const int red = qRed(line[x]), green = qGreen(line[x]), blue = qBlue(line[x]);
            // 4224 is 16 * 256 + 128, an offset of 16 and a half for rounding: black gives 16 and
            // white 235.
            brightness[x] = uchar((66 * red + 129 * green + 25 * blue + 4224) >> 8);
            if ((x | y) & 1)
                continue;
            // Blue, then red difference, taken from the upper left pixel of each block of two by
            // two. 32896 is 128 * 256 + 128, so grey gives 128 in both and no sum is negative.
            colours[x] = uchar((-38 * red - 74 * green + 112 * blue + 32896) >> 8);
            colours[x + 1] = uchar((112 * red - 94 * green - 18 * blue + 32896) >> 8);
        }
    }
    frame.unmap();
    frame.setRotationAngle(angle);
    frame.setMirrored(front);
    return frame;
}
