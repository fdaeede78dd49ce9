// OK in the photo editor with 20 strokes of 1,000 points on 1920 x 1440, until the photo is a JPEG, against
// QPainter and QImage alone.
#include "Compare.h"
#include "capture/CaptureTypes.h"
#include "capture/editor/PhotoEditor.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/WelmarUtility.h"

#include <QBuffer>
#include <QGuiApplication>
#include <QPainter>

namespace {

constexpr int rounds = 7, strokes = 20, points = 1000;
constexpr QSize size(1920, 1440);

// The strokes are circles.
QPointF place(int stroke, int point)
{
    // 1,000 points at 0.02 rad make about 20 rad, a little over three turns, while the radius
    // grows from 150 to almost 200. The centres form two rows of ten: stroke 13 has its centre at
    // 200 + 80 * 3 = 440 and 1300 + 350 * 1 = 1650.
    const double angle = 0.02 * point;
    return QPointF(200 + 80 * (stroke % 10), 1300 + 350 * (stroke / 10)) +
           QPointF(std::cos(angle), std::sin(angle)) * (150 + 0.05 * point);
}

QImage photo()
{
    QImage photo(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(photo.scanLine(y));
        // The divisors keep each channel within 0 to 239: 1919 / 8, 1439 / 6 and 3358 / 14 all
        // give 239.
        for (int x = 0; x < size.width(); ++x)
            line[x] = qRgb(x / 8, y / 6, (x + y) / 14);
    }
    return photo;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    registerCaptureTypes();
    Clock::stepByHand(true);
    Stage::open();

    QByteArray ours;
    QList<PhotoEditor *> editors;
    // Each timed call below takes one editor from the list, so there have to be as many editors as
    // rounds. Loading and drawing stay outside the measured time.
    for (int round = 0; round < rounds; ++round) {
        Node *screen = Templates::load("_tessaroui/PhotoEditing");
        screen->setParentNode(Stage::root());
        editors << screen->componentBelow<PhotoEditor>();
        editors.last()->ShowPhoto(
            photo(), [] {}, [&](const QImage &drawn) { ours = Welmar::Utility::ToJPG(drawn); });
        Clock::step();
        DragHandler *finger = editors.last();
        for (int stroke = 0; stroke < strokes; ++stroke) {
            // The beginning supplies point 0 and the drags the other 999.
            finger->onBeginDrag({0, place(stroke, 0), {}});
            for (int point = 1; point < points; ++point)
                finger->onDrag({0, place(stroke, point), {}});
            finger->onEndDrag({});
        }
        screen->setActive(false); // prevents painting
    }
    const double whole = timed(
        [&] {
            // Without this, the JPEG of the previous round would end the waiting at once.
            ours.clear();
            const Node *screen = editors.takeFirst()->node()->parentNode();
            for (Button *button : screen->componentsBelow<Button>()) {
                if (button->node()->objectName() == "OK")
                    button->onClick.raise();
            }
            // The JPEG may come after the click has returned, so events and the clock are kept
            // going until the callback has filled it in.
            while (ours.isEmpty()) {
                QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
                Clock::step();
            }
        },
        rounds);

    // In the editor, the photo is as wide as the canvas.
    const double scale = size.width() / Stage::root()->width();
    const QImage taken = photo();
    const double plain = timed(
        [&] {
            // The copy shares its pixels until the painter begins, so taken stays unchanged and
            // copying the pixels belongs to the measured time.
            QImage drawn = taken;
            QPainter painter(&drawn);
            painter.setRenderHint(QPainter::Antialiasing);
            painter.setPen(QPen(Qt::red, 15 * scale, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
            for (int stroke = 0; stroke < strokes; ++stroke) {
                QPolygonF line;
                // Moves the points from the canvas to the photo. On a canvas 960 wide the scale
                // would be 2, and the first point (350, 1300) would become (350, 240) * 2 = (700,
                // 480).
                for (int point = 0; point < points; ++point)
                    line << (place(stroke, point) - QPointF(0, 1060)) * scale;
                painter.drawPolyline(line);
            }
            painter.end();
            QBuffer encoded;
            drawn.save(&encoded, "JPG", 75);
        },
        rounds);
    Stage::close();
    return report("annotate", whole, plain, 1.5);
}
