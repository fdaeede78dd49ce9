#include "platform/tree/Stage.h"

#include "platform/device/Device.h"
#include "platform/device/Keyboard.h"
#include "platform/device/PhoshKeyboard.h"
#include "platform/device/Screen.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QQuickWindow>
#include <QScreen>
#include <QTimer>

namespace {

constexpr int patience = 1000; // milliseconds until a window without a picture counts as hidden

bool onWayland() { return QGuiApplication::platformName().startsWith("wayland"); }

// The share of the desktop that the window may take. The rest is for its frame, and on Wayland also for
// panels, which aren't reported there.
double largestShare() { return onWayland() ? 0.9 : 0.95; }

bool (*handleEvent)(QEvent *) = [](QEvent *) { return false; };

struct Parts : public QObject {
    QQuickWindow window;
    Node *root = new Node;
    Subscription screenSize;
    QTimer looking;
    QTimer missingKeyboard; // looks whether it has returned
    bool isHidden = false;
    bool wasActive = false;
    bool fillsScreen = false;
    QSize room; // of the window while no keyboard is open, on a phone or tablet
    PhoshKeyboard phoshKeyboard;

    Parts()
    {
        root->setObjectName("Stage");
        root->setPivot({0, 0});
        root->setParent(window.contentItem());
        root->setParentItem(window.contentItem());
        window.setColor(Qt::black);
        window.setTitle(QGuiApplication::applicationDisplayName());
        window.installEventFilter(this);
        looking.setSingleShot(true);
        looking.callOnTimeout([this] { look(); });
        missingKeyboard.setInterval(100); // milliseconds
        missingKeyboard.setSingleShot(true);
        missingKeyboard.callOnTimeout([this] { takeKeyboard(); });
        screenSize = Screen::onChange().subscribe([this] { takeScreen(); });
        takeScreen();
        for (QScreen *screen : QGuiApplication::screens())
            watch(screen);
        connect(qGuiApp, &QGuiApplication::screenAdded, this, &Parts::watch);
        // Queued, because the window only moves to another screen after this signal.
        connect(qGuiApp, &QGuiApplication::screenRemoved, this, &Parts::stayOnDesktop, Qt::QueuedConnection);
        const QInputMethod *native = QGuiApplication::inputMethod();
        connect(native, &QInputMethod::keyboardRectangleChanged, this, &Parts::takeKeyboard);
        connect(native, &QInputMethod::visibleChanged, this, [this, native] {
            if (!native->keyboardRectangle().isEmpty()) // some keep it while they are hidden
                takeKeyboard();
        });
    }

    ~Parts() override { window.removeEventFilter(this); }

    // The canvas always has the device's size. On a desktop, the window is as large as possible.
    void takeScreen()
    {
        const QSizeF canvas = Screen::size();
        root->setSizeDelta({canvas.width(), canvas.height()});
        if (!fillsScreen) {
            QSizeF shown = canvas / window.devicePixelRatio();
            const QSizeF desktop = window.screen()->availableSize();
            if (shown.width() > desktop.width() || shown.height() > desktop.height())
                shown.scale(desktop * largestShare(), Qt::KeepAspectRatio);
            window.resize(shown.toSize());
        }
        fillsScreen ? fill() : centre();
    }

    void watch(QScreen *screen)
    {
        connect(screen, &QScreen::availableGeometryChanged, this, &Parts::stayOnDesktop);
    }

    // After a larger monitor was unplugged, the window may be too large for the desktop, or outside of it.
    void stayOnDesktop()
    {
        const QRect desktop = window.screen()->availableGeometry();
        const QSize framed = window.frameGeometry().size();
        if (fillsScreen || desktop.contains(window.frameGeometry()))
            return;
        if (framed.width() > desktop.width() || framed.height() > desktop.height())
            takeScreen();
        const QSize size = window.size().grownBy(window.frameMargins());
        const QPoint place = window.framePosition(),
                     last = desktop.bottomRight() - QPoint(size.width(), size.height());
        window.setFramePosition({std::max(desktop.left(), std::min(place.x(), last.x())),
                                 std::max(desktop.top(), std::min(place.y(), last.y()))});
    }

    // Scales and centres the canvas so that all of it is visible, whatever the size of the window.
    void centre()
    {
        const double scale = std::min(window.width() / root->width(), window.height() / root->height());
        root->setScale(scale);
        root->setPosition({std::floor((window.width() - root->width() * scale) / 2),
                           std::floor((window.height() - root->height() * scale) / 2)});
    }

    // Qt doesn't report that the app is in the background, only that the window needs no picture.
    void setHidden(bool hidden)
    {
        if (std::exchange(isHidden, hidden) != hidden)
            Device::setPaused(hidden);
    }

    // Wayland only tells that the window is hidden when it is drawn.
    void look() { window.isExposed() ? window.update() : setHidden(true); }

    bool takeKey(const QKeyEvent *event)
    {
        if (!event->isAutoRepeat())
            Keyboard::onKeyDown().raise(event->key());
        if (event->key() != Qt::Key_Back)
            return false;
        if (!event->isAutoRepeat())
            Stage::onBack().raise();
        return true;
    }

    // Shows each pixel of the canvas as one of the screen.
    void fill()
    {
        const bool turned = Screen::isTurned();
        const double ratio = window.devicePixelRatio();
        root->setScale(1 / ratio);
        root->setRotation(turned ? 90 : 0);
        root->setPosition({turned ? double(room.width()) : 0, 0});
        takeKeyboard();
    }

    // Phones make the window lower while their keyboard is open. The canvas keeps its height then, and the
    // keyboard covers its lower part. The phone's own bars, which appear later if the phone's desktop
    // restarts, are lower than any keyboard.
    void followScreen()
    {
        constexpr int lowestKeyboard = 100; // points
        if (window.width() != room.width() || window.height() > room.height() - lowestKeyboard)
            room = window.size();
        const double ratio = window.devicePixelRatio();
        Screen::fill((QSizeF(room) * ratio).toSize(), ratio);
        fill();
    }

    // The on-screen keyboard either makes the window lower, or covers the lower part of the canvas with a
    // window of its own.
    void takeKeyboard()
    {
        const QInputMethod *native = QGuiApplication::inputMethod();
        const QRectF keyboard = native->keyboardRectangle(); // on the desktop
        double covered = fillsScreen ? room.height() - window.height() : 0;
        if (native->isVisible() && !keyboard.isEmpty())
            covered = window.mapToGlobal(root->mapToScene({0, root->height()})).y() - keyboard.top();
        const int height = Screen::isTurned() ? 0 : qRound(std::max(covered, 0.0) / root->scale());
        // Between two fields, the keyboard of Plasma disappears for a moment. At any other time, the user has
        // closed it.
        const bool willReturn = Screen::isPlasmaMobile() && Keyboard::isChanging() && Keyboard::isNeeded() &&
                                !Keyboard::isClosing();
        if (height == 0 && willReturn)
            missingKeyboard.start();
        else
            Keyboard::setHeight(height);
    }

    bool eventFilter(QObject *, QEvent *event) override
    {
        switch (event->type()) {
        case QEvent::FocusIn:
            wasActive = true;
            break;
        case QEvent::FocusOut:
            looking.start(patience);
            break;
        case QEvent::Expose:
            if (window.isExposed())
                setHidden(false);
            else
                looking.start(patience);
            [[fallthrough]];
        case QEvent::UpdateRequest:
            Clock::beforePaint();
            break;
#if QT_VERSION >= QT_VERSION_CHECK(6, 6, 0)
        // Wayland tells a scale such as 1.75 after the window has been shown.
        case QEvent::DevicePixelRatioChange:
#endif
        case QEvent::Resize:
            fillsScreen ? followScreen() : centre();
            break;
        case QEvent::MouseButtonPress:
        case QEvent::TouchBegin:
            phoshKeyboard.onPress();
            if (!missingKeyboard.isActive()) // otherwise people who tap again and again would wait forever
                Keyboard::startChanging();
            break;
        case QEvent::KeyPress:
            if (takeKey(static_cast<QKeyEvent *>(event)))
                return true;
            break;
        case QEvent::Close:
            if (Stage::onClose().empty())
                break;
            event->ignore();
            Stage::onClose().raise();
            return true;
        default:
            break;
        }
        return handleEvent(event);
    }
};

Parts *parts = nullptr;

// All icons share one texture. By default it takes 32 MB, and clearing that delays the first frame.
void limitIconTexture()
{
    qputenv("QSG_ATLAS_WIDTH", "2048");
    qputenv("QSG_ATLAS_HEIGHT", "1024");
}

Parts &made()
{
    if (!parts) {
        limitIconTexture();
        parts = new Parts;
    }
    return *parts;
}

} // namespace

void Stage::open(Room room)
{
    Parts &stage = made();
    if (room == Desktop) {
        stage.root->setClip(true); // dark edges extend beyond the canvas, and the window may be wider
        return stage.window.show();
    }
    stage.fillsScreen = true;
    stage.window.setFlag(Qt::FramelessWindowHint); // otherwise Phosh shows a title bar
    stage.window.showMaximized();
}

void Stage::comeToFront()
{
    QQuickWindow &window = made().window;
    if (!window.isVisible())
        return;
    // On Wayland, an app can't raise its window, but new ones are in front. A window that is only just
    // opening must stay, because Phosh shows its overview when the last window disappears.
    if (onWayland() && made().wasActive && !window.isActive())
        window.setVisible(false);
    window.setWindowStates(window.windowStates() & ~Qt::WindowMinimized);
    window.setVisible(true);
    window.raise();
    window.requestActivate();
}

void Stage::close()
{
    QEvent lost(QEvent::TouchCancel); // release what is pressed
    handleEvent(&lost);
    for (Node *node : root()->children() + Node::withoutParent())
        node->destroyNow();
    Node::runDestroys();
    delete std::exchange(parts, nullptr);
    // Qt deletes the on-screen keyboard only after it has closed the connection to the X server.
    for (QWindow *keyboard : QGuiApplication::allWindows())
        keyboard->destroy();
}

Node *Stage::root() { return made().root; }

QQuickWindow *Stage::window() { return &made().window; }

void Stage::giveEventsTo(bool (*handler)(QEvent *)) { handleEvent = handler; }

Event<> &Stage::onClose()
{
    static Event<> event;
    return event;
}

Event<> &Stage::onBack()
{
    static Event<> event;
    return event;
}

void Stage::dropUnused()
{
    if (parts)
        parts->window.releaseResources();
}
