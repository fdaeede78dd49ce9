/*
 * Carries out requests that inspect and control the app. Requests::answer() finds the function for
 * the name in "do" and adds "ok" to its reply; a function that can't go on throws a Failure, whose
 * text becomes "why". Functions that wait for the app run a nested event loop in runFor(), often
 * by way of letFramePass(), so other events are handled in the middle of a request and objects may
 * disappear meanwhile. Pointer and text input goes through Hand, while camera, keyboard and push
 * requests act on the platform classes directly.
 */
#include "platform/inspector/Requests.h"

#include "platform/camera/PhotoLibrary.h"
#include "platform/camera/StandIn.h"
#include "platform/device/Device.h"
#include "platform/device/Keyboard.h"
#include "platform/device/PushService.h"
#include "platform/device/Screen.h"
#include "platform/graphics/PictureFile.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/HitTest.h"
#include "platform/inspector/Hand.h"
#include "platform/inspector/Seen.h"
#include "platform/time/Clock.h"
#include "platform/tree/Living.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/web/WebView.h"

#include <QElapsedTimer>
#include <QEventLoop>
#include <QGuiApplication>
#include <QJsonArray>
#include <QJsonDocument>
#include <QPainter>
#include <QQuickItemGrabResult>
#include <QQuickWindow>
#include <QTimer>

#include <atomic>
#include <map>

namespace {

constexpr double secondsPerStep = 0.016; // the interval at which screens report a moving finger

struct Failure {
    QString why;
};

// Atomic, because the render thread may count while the main thread reads.
std::atomic<int> drawnFrames = 0;

// Runs the event loop until the condition is met or the time is over.
bool runFor(double seconds, const std::function<bool()> &met = {})
{
    QElapsedTimer time;
    time.start();
    // The condition is checked before the time, so it gets one look even with 0 seconds. Without a
    // condition the whole time passes and the result is false, which callers that only want to
    // wait ignore.
    while (!met || !met()) {
        if (time.elapsed() >= seconds * 1000)
            return false;
        // Slices of 5 ms let conditions be checked that no event announces.
        QEventLoop loop;
        QTimer::singleShot(5, Qt::PreciseTimer, &loop, &QEventLoop::quit);
        // The timer ends the loop with 0. Once the app is quitting, exec() returns -1 at once, and
        // without the exception this would spin until the time is over.
        if (loop.exec() != 0)
            throw Failure{"The app is quitting."};
    }
    return true;
}

void letFramePass()
{
    const quint64 frame = Clock::frame();
    // The clock may be asleep, and then no frame would come. After 5 seconds the request goes on
    // without one.
    Clock::wake();
    runFor(5, [&] { return Clock::frame() > frame; });
}

// Missing coordinates count as 0.
QPointF pointOf(const QJsonValue &value) { return {value[0].toDouble(), value[1].toDouble()}; }

std::optional<Seen> find(const QJsonObject &asked)
{
    const QString path = asked["path"].toString(), text = asked["text"].toString();
    std::optional<Seen> found;
    for (const Seen &seen : Seen::all()) {
        // A path takes precedence over a text. If both are empty, nothing matches.
        if (!seen.shown || (path.isEmpty() ? text.isEmpty() || seen.text != text : seen.path != path))
            continue;
        // Keeps looking for a match that a touch reaches. If there is none, the last one shown
        // remains, so that tap() can tell "not reachable" from "not shown".
        found = seen;
        if (seen.reachable())
            break;
    }
    return found;
}

QJsonObject tree(const QJsonObject &)
{
    // Lets changes that are still pending reach the nodes first.
    letFramePass();
    QJsonArray nodes;
    for (const Seen &seen : Seen::all())
        nodes << seen.json();
    return {{"scene", Scenes::active()}, {"nodes", nodes}};
}

QJsonObject stats(const QJsonObject &)
{
    return {{"frames", double(Clock::frame())}, {"drawn", int(drawnFrames)}};
}

QJsonObject tap(const QJsonObject &asked)
{
    QPointF point = pointOf(asked["at"]);
    // A given point is tapped whatever is there. Otherwise the target must be shown and reachable,
    // and its centre is tapped.
    if (!asked.contains("at")) {
        letFramePass();
        const auto target = find(asked);
        if (!target)
            throw Failure{"It isn't shown."};
        if (!target->reachable())
            throw Failure{"A touch doesn't reach it."};
        point = target->rect.center();
    }
    // What fades or slides in ignores taps.
    const bool accepted = CanvasGroup::allowsInput(Hit::at(Stage::root()->mapToScene(point)).node);
    // Finger -1 taps with the mouse.
    Hand hand(asked["finger"].toInt(0));
    hand.press(point);
    runFor(asked["seconds"].toDouble());
    hand.release(point);
    if (asked.contains("again")) { // an impatient user taps once more after this time, perhaps beside it
        runFor(asked["again"].toDouble());
        // An offset from the first tap. Without "beside" it is zero, and the same place is tapped
        // again.
        point += pointOf(asked["beside"]);
        hand.press(point, false);
        hand.release(point);
    }
    letFramePass();
    return {{"accepted", accepted}};
}

// Puts a finger on the screen, which stays there until "lift".
QJsonObject rest(const QJsonObject &asked)
{
    // This Hand is gone at once, but touch() remembers the finger, so later touches include it
    // until it is lifted.
    Hand(asked["finger"].toInt()).press(pointOf(asked["at"]));
    return {};
}

QJsonObject lift(const QJsonObject &asked)
{
    Hand(asked["finger"].toInt()).release(pointOf(asked["at"]));
    return {};
}

struct Way {
    Hand hand;
    QPointF from;
    QPointF to;
};

// All fingers are down before the first one moves, and they advance together, as a pinch needs.
void follow(std::vector<Way> ways, double seconds)
{
    // The default of 0.3 seconds gives 18 steps (18.75 cut off). Very short times still get 3, so
    // that there is a movement and not just a jump.
    const int steps = std::max(3, int(seconds / secondsPerStep));
    for (Way &way : ways)
        way.hand.press(way.from);
    for (int step = 1; step <= steps; ++step) {
        runFor(secondsPerStep);
        // Computed from the start each time, so no error adds up and the last step lands on the
        // end.
        for (Way &way : ways)
            way.hand.move(way.from + (way.to - way.from) * step / steps);
    }
    for (Way &way : ways)
        way.hand.release(way.to);
    letFramePass();
}

QJsonObject drag(const QJsonObject &asked)
{
    follow({{Hand(asked["finger"].toInt(0)), pointOf(asked["from"]), pointOf(asked["to"])}},
           asked["seconds"].toDouble(0.3));
    return {};
}

QJsonObject pinch(const QJsonObject &asked)
{
    // Each is a pair of points, one for each finger.
    const QJsonValue from = asked["from"], to = asked["to"];
    follow({{Hand(0), pointOf(from[0]), pointOf(to[0])}, {Hand(1), pointOf(from[1]), pointOf(to[1])}},
           asked["seconds"].toDouble(0.3));
    return {};
}

QJsonObject wheel(const QJsonObject &asked)
{
    Hand::turnWheel(pointOf(asked["at"]), asked["notches"].toDouble());
    letFramePass();
    return {};
}

void answer(Access &access, const QJsonObject &asked)
{
    static const QMap<QString, Access::Answer> answers{
        {"granted", Access::Granted}, {"refused", Access::Refused}, {"ask", Access::None}};
    // Without "access" the decision stays as it is.
    if (!asked.contains("access"))
        return;
    const auto given = answers.constFind(asked["access"].toString());
    if (given == answers.cend())
        throw Failure{"Access is granted, refused or ask."};
    access.decide(*given);
}

QJsonObject camera(const QJsonObject &asked)
{
    if (asked.contains("devices")) {
        StandIn::activate();
        StandIn::devices.clear();
        for (const QJsonValue &name : asked["devices"].toArray())
            StandIn::devices << Camera::Device{name.toString(), name == "front"};
        // Raised after the list is complete, because listeners may read it at once.
        Camera::onDevicesChanged().raise();
    }
    if (asked.contains("code"))
        StandIn::hold(StandIn::label(asked["code"].toString()));
    if (asked.contains("file")) {
        const QImage picture = PictureFile::read(asked["file"].toString());
        if (picture.isNull())
            throw Failure{"This is no picture."};
        StandIn::hold(picture);
    }
    answer(Camera::access(), asked);
    const QString on = Camera::running();
    // A null string means that no camera is running, and becomes null in the reply.
    return {{"on", on.isNull() ? QJsonValue() : QJsonValue(on)}};
}

QJsonObject library(const QJsonObject &asked)
{
    answer(PhotoLibrary::access(), asked);
    // Access alone leaves the picked file as it is. A request with neither clears it.
    if (asked.contains("file") || !asked.contains("access"))
        StandIn::picked = asked["file"].toString();
    return {};
}

QJsonObject type(const QJsonObject &asked)
{
    // Whether there is a field is known only when typing, so Hand::type() reports it.
    if (!Hand::type(asked["text"].toString(), asked["compose"].toBool()))
        throw Failure{"No field has the focus."};
    letFramePass();
    return {};
}

QJsonObject keyboard(const QJsonObject &asked)
{
    Keyboard::setHeight(asked["height"].toInt());
    letFramePass();
    return {};
}

QJsonObject push(const QJsonObject &asked)
{
    PushService::onRegistered().raise(asked["provider"].toString(), asked["id"].toString());
    return {};
}

QJsonObject notify(const QJsonObject &asked)
{
    PushService::onReceived().raise(asked["text"].toString());
    return {};
}

QJsonObject waitFor(const QJsonObject &asked)
{
    const auto shown = [&] {
        // Being shown is enough here; a touch needn't reach it.
        return asked.contains("scene") ? Scenes::active() == asked["scene"].toString()
                                       : find(asked).has_value();
    };
    if (!runFor(asked["seconds"].toDouble(10), shown))
        throw Failure{"It didn't come."};
    return {};
}

QJsonObject web(const QJsonObject &asked)
{
    const auto views = Living::all<WebView>();
    const Ref<WebView> view = views.isEmpty() ? Ref<WebView>() : views.last(); // the uppermost
    // The view may be closed while its page loads. That ends the wait early, and the last check
    // then catches it.
    if (!view || !runFor(10, [&] { return !view || !view->loading(); }) || !view)
        throw Failure{"No page is shown."};
    // Shared with the callback, which may still come after this function has given up.
    const auto result = std::make_shared<std::optional<QByteArray>>();
    view->evaluate(asked["script"].toString(), [result](const QByteArray &json) { *result = json; });
    if (!runFor(2, [&] { return result->has_value(); }))
        throw Failure{"The page doesn't answer."}; // it may just have been closed
    // The result may be a bare value, but a JSON document holds an array or object. So 5 is parsed
    // as [5] and taken out again.
    return {{"value", QJsonDocument::fromJson('[' + **result + ']')[0]}};
}

// Marks what to tap, for the tutorial.
void drawRing(QImage &picture, const QJsonValue &rect)
{
    constexpr double width = 12, corner = 24;
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(QColor("#E71C24"), width));
    const QRectF ring(rect[0].toDouble(), rect[1].toDouble(), rect[2].toDouble(), rect[3].toDouble());
    // The ring lies 12 pixels outside the rectangle, but stays within the picture: for a left edge
    // at 0 it is drawn at 12 instead of -12, and its line covers 6 to 18.
    painter.drawRoundedRect(ring.adjusted(-width, -width, width, width) &
                                QRectF(picture.rect()).adjusted(width, width, -width, -width),
                            corner, corner);
}

QJsonObject shot(const QJsonObject &asked)
{
    letFramePass();
    const auto grab = Stage::root()->grabToImage(Screen::size());
    // Set from the event loop that runFor() runs, perhaps only after the wait is over, hence
    // shared.
    const auto ready = std::make_shared<bool>(false);
    // The render thread may still use the result after this function has returned, so the connection keeps it
    // alive.
    if (grab)
        QObject::connect(
            grab.data(), &QQuickItemGrabResult::ready, Stage::window(), [grab, ready] { *ready = true; },
            Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection));
    if (!grab || !runFor(10, [&] { return *ready; }))
        throw Failure{"The window isn't drawn."};
    QImage picture(Screen::size(), QImage::Format_RGB32);
    // Shows through where the stage is transparent, as in the window.
    picture.fill(Stage::window()->color());
    QPainter(&picture).drawImage(0, 0, grab->image());
    // Drawn before scaling, so its rectangle is in pixels of the full size.
    if (asked.contains("ring"))
        drawRing(picture, asked["ring"]);
    // A missing width or 0 keeps the size.
    if (const int width = asked["width"].toInt())
        picture = picture.scaledToWidth(width, Qt::SmoothTransformation);
    const QString file = asked["file"].toString();
    if (!picture.save(file, file.endsWith(".jpg") ? "JPG" : "PNG"))
        throw Failure{"The file can't be written."};
    return {};
}

QJsonObject pause(const QJsonObject &)
{
    Device::setPaused(true);
    return {};
}

QJsonObject resume(const QJsonObject &)
{
    Device::setPaused(false);
    return {};
}

QJsonObject lowMemory(const QJsonObject &)
{
    Device::onLowMemory().raise();
    return {};
}

QJsonObject rotate(const QJsonObject &)
{
    Screen::setLandscape(!Screen::landscape());
    letFramePass();
    return {};
}

QJsonObject quit(const QJsonObject &)
{
    // Deferred until the response is sent. Not quit(), which would ask the user first.
    QMetaObject::invokeMethod(qApp, [] { QCoreApplication::exit(); }, Qt::QueuedConnection);
    return {};
}

const std::map<QString, QJsonObject (*)(const QJsonObject &)> requests{
    {"tree", tree},           {"stats", stats},     {"tap", tap},       {"drag", drag},
    {"type", type},           {"wait", waitFor},    {"shot", shot},     {"keyboard", keyboard},
    {"pause", pause},         {"resume", resume},   {"rotate", rotate}, {"quit", quit},
    {"lowmemory", lowMemory}, {"web", web},         {"push", push},     {"notify", notify},
    {"camera", camera},       {"library", library}, {"pinch", pinch},   {"wheel", wheel},
    {"rest", rest},           {"lift", lift}};

} // namespace

QJsonObject Requests::answer(const QJsonObject &asked)
{
    try {
        const QString name = asked["do"].toString();
        // The names above come first, so an entry in the other map can't replace one of them.
        const auto &known = requests.contains(name) ? requests : more;
        const auto request = known.find(name);
        if (request == known.end())
            throw Failure{"There is no such request."};
        QJsonObject reply = request->second(asked);
        // Set last, so it overrides an "ok" from the function itself.
        reply["ok"] = true;
        return reply;
    } catch (const Failure &failure) {
        return {{"ok", false}, {"why", failure.why}};
    }
}

void Requests::countDrawnFrames()
{
    QQuickWindow *window = Stage::window();
    // A direct connection counts on the thread that swaps the frames, even while the main thread
    // is busy. Call this once, because each further call would count every frame once more.
    QObject::connect(
        window, &QQuickWindow::frameSwapped, window, [] { ++drawnFrames; }, Qt::DirectConnection);
}
