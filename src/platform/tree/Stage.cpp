#include "tree/Stage.h"

#include "device/Screen.h"
#include "input/Pointer.h"
#include "time/Clock.h"
#include "tree/Node.h"
#include "tree/Scenes.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QScreen>

namespace {

class EventFilter : public QObject {
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() == QEvent::UpdateRequest || event->type() == QEvent::Expose)
            Clock::beforePaint();
        return Pointer::handle(event);
    }
};

struct Parts {
    QQuickWindow window;
    Node *root = nullptr;
    EventFilter filter;
};

Parts *parts = nullptr;

// The canvas always has the device's size; the window shows it as large as the desktop allows.
void fit()
{
    const QSizeF canvas = Screen::size();
    QSizeF shown = canvas / parts->window.devicePixelRatio();
    if (const QScreen *screen = parts->window.screen()) {
        const QSizeF room = screen->availableSize();
        if (shown.width() > room.width() || shown.height() > room.height())
            shown.scale(room, Qt::KeepAspectRatio);
    }
    parts->window.resize(shown.toSize());
    parts->root->setSizeDelta({canvas.width(), canvas.height()});
    parts->root->setScale(shown.width() / canvas.width());
}

Parts &made()
{
    if (!parts) {
        parts = new Parts;
        parts->root = new Node;
        parts->root->setObjectName("Stage");
        parts->root->setPivot({0, 0});
        parts->root->setParentItem(parts->window.contentItem());
        parts->window.setColor(Qt::black);
        parts->window.installEventFilter(&parts->filter);
        Screen::onChange().add(fit);
        fit();
    }
    return *parts;
}

} // namespace

void Stage::open() { made().window.show(); }

void Stage::close()
{
    for (Node *node : Scenes::roots())
        node->destroyNow();
    delete std::exchange(parts, nullptr);
}

Node *Stage::root() { return made().root; }

QQuickWindow *Stage::window() { return &made().window; }
