// The time between frames while 30 camera pictures of 1920 × 1080 per second are rotated, shown and scanned
// for codes, against a plain Quick item that shows the finished pictures.
#include "Compare.h"

#include "platform/camera/CameraView.h"
#include "platform/camera/CodeReader.h"
#include "platform/camera/StandIn.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <QTimer>

namespace {

constexpr QSize size(1080, 1920);

class BareItem : public QQuickItem {
public:
    explicit BareItem(QQuickItem *parent) : QQuickItem(parent)
    {
        // Without this flag Qt Quick doesn't call updatePaintNode.
        setFlag(ItemHasContents);
        setSize(::size);
    }
    QImage picture;

protected:
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override
    {
        auto *node = static_cast<QSGImageNode *>(old);
        if (!node) {
            node = window()->createImageNode();
            // The node deletes its old texture when it gets a new one. Without this, each new
            // picture would leave a texture behind.
            node->setOwnsTexture(true);
            node->setFiltering(QSGTexture::Linear);
        }
        node->setTexture(window()->createTextureFromImage(picture, QQuickWindow::TextureIsOpaque));
        node->setRect(boundingRect());
        return node;
    }
};

// A small item that changes in every frame.
class Spinner : public QQuickItem {
public:
    explicit Spinner(QQuickItem *parent) : QQuickItem(parent)
    {
        setFlag(ItemHasContents);
        setSize({40, 40});
    }

protected:
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override
    {
        auto *node = static_cast<QSGRectangleNode *>(old);
        if (!node)
            node = window()->createRectangleNode();
        node->setRect(boundingRect());
        node->setColor(QColor::fromHsv(++m_turn % 360, 200, 200));
        return node;
    }

private:
    int m_turn = 0;
};

constexpr int frames = 300;

// Returns the mean time of 300 frames. Each swapped frame makes the spinner ask for the next, so
// frames follow one another even when no new camera picture has arrived.
double timeOfFrame(QQuickWindow &window)
{
    Spinner spinner(window.contentItem());
    spinner.setZ(1);
    QEventLoop loop;
    int drawn = 0;
    // Using `loop` as the context runs the lambda in the loop's thread, even if the signal comes
    // from a render thread, and ends the connection when this function returns.
    QObject::connect(&window, &QQuickWindow::frameSwapped, &loop, [&] {
        if (++drawn == frames)
            loop.quit();
        spinner.update();
    });
    return timed([&] { loop.exec(); }, 1) / frames;
}

double timeBare(QQuickWindow &window)
{
    BareItem item(window.contentItem());
    const QImage pictures[] = {StandIn::label("1,27,E"), StandIn::label("2,27,E")};
    QTimer timer;
    timer.setTimerType(Qt::PreciseTimer);
    // The timer fires while timeOfFrame runs its event loop. Two different pictures alternate,
    // beginning with the second, since the first is already set before the first frame.
    timer.callOnTimeout([&, shown = 0]() mutable {
        item.picture = pictures[++shown % 2];
        item.update();
    });
    item.picture = pictures[0];
    // The whole-number division gives 33 ms, so about 30 pictures a second.
    timer.start(1000 / 30);
    return timeOfFrame(window);
}

double timeOurs(QQuickWindow &window, int &read)
{
    CameraView view(window.contentItem());
    view.setSize(size);
    CodeReader reader;
    QEventLoop untilReady;
    int pictures = 0;
    reader.camera.onPicture.add([&] {
        ++pictures;
        view.show(reader.camera.picture());
    });
    reader.camera.onReady.add([&] { untilReady.quit(); });
    untilReady.exec();
    reader.scan([&](const QStringList &) { ++read; });
    // Pictures that arrived while the camera was starting don't belong to the measured time.
    pictures = 0;
    const double time = timeOfFrame(window);
    // timeOfFrame returns the time of one frame, so it is multiplied by the number of frames
    // again. For example, 150 pictures in 300 frames of 1/60 s are 150 / 5 s = 30 a second.
    std::printf("pictures a second: %.0f\n", pictures / (time * frames));
    return time;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    StandIn::hold(StandIn::label("5,27,E"));
    QQuickWindow window;
    window.resize(size);
    window.show();
    // Measured alternately, using the shortest times, because other programs may disturb them.
    double bare = 1, ours = 1;
    int read = 0;
    for (int round = 0; round < 5; ++round) {
        bare = std::min(bare, timeBare(window));
        ours = std::min(ours, timeOurs(window, read));
    }
    std::printf("labels read: %d\n", read);
    // A preview that is fast enough still fails if no label was read, because then the scanning
    // wasn't part of the load.
    return report("preview", ours, bare, 1.3) | (read > 0 ? 0 : 1);
}
