#include "platform/inspector/Requests.h"

#include "platform/device/Device.h"
#include "platform/device/Keyboard.h"
#include "platform/device/PushService.h"
#include "platform/device/Screen.h"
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

constexpr double secondsPerStep = 0.016; // as often as a screen reports a moving finger

struct Failure {
    QString why;
};

std::atomic<int> drawnFrames = 0;

// The app goes on meanwhile. Only a pending request waits this way: the inspector itself costs no frame.
bool runFor(double seconds, const std::function<bool()> &met = {})
{
    QElapsedTimer time;
    time.start();
    while (!met || !met()) {
        if (time.elapsed() >= seconds * 1000)
            return false;
        QEventLoop loop;
        QTimer::singleShot(5, Qt::PreciseTimer, &loop, &QEventLoop::quit);
        if (loop.exec() != 0)
            throw Failure{"The app is quitting."};
    }
    return true;
}

void letFramePass()
{
    const quint64 frame = Clock::frame();
    Clock::wake();
    runFor(5, [&] { return Clock::frame() > frame; });
}

QPointF pointOf(const QJsonValue &value) { return {value[0].toDouble(), value[1].toDouble()}; }

std::optional<Seen> find(const QJsonObject &asked)
{
    const QString path = asked["path"].toString(), text = asked["text"].toString();
    std::optional<Seen> found;
    for (const Seen &seen : Seen::all()) {
        if (!seen.shown || (path.isEmpty() ? text.isEmpty() || seen.text != text : seen.path != path))
            continue;
        found = seen;
        if (seen.reachable())
            break;
    }
    return found;
}

QJsonObject tree(const QJsonObject &)
{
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
    if (!asked.contains("at")) {
        letFramePass();
        const auto target = find(asked);
        if (!target)
            throw Failure{"It isn't shown."};
        point = target->rect.center();
    }
    Hand hand(asked["finger"].toInt(0));
    hand.press(point);
    runFor(asked["seconds"].toDouble());
    hand.release(point);
    letFramePass();
    return {};
}

QJsonObject drag(const QJsonObject &asked)
{
    const QPointF from = pointOf(asked["from"]), to = pointOf(asked["to"]);
    const int steps = std::max(3, int(asked["seconds"].toDouble(0.3) / secondsPerStep));
    Hand hand(asked["finger"].toInt(0));
    hand.press(from);
    for (int step = 1; step <= steps; ++step) {
        runFor(secondsPerStep);
        hand.move(from + (to - from) * step / steps);
    }
    hand.release(to);
    letFramePass();
    return {};
}

QJsonObject type(const QJsonObject &asked)
{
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
        return asked.contains("scene") ? Scenes::active() == asked["scene"].toString()
                                       : find(asked).has_value();
    };
    if (!runFor(asked["seconds"].toDouble(10), shown))
        throw Failure{"It didn't come."};
    return {};
}

QJsonObject web(const QJsonObject &asked)
{
    const auto view = Living::all<WebView>().value(0);
    if (!view || !runFor(10, [&] { return !view || !view->loading(); }) || !view)
        throw Failure{"No page is shown."};
    const auto result = std::make_shared<std::optional<QByteArray>>();
    view->evaluate(asked["script"].toString(), [result](const QByteArray &json) { *result = json; });
    if (!runFor(2, [&] { return result->has_value(); }))
        throw Failure{"The page doesn't answer."}; // it may just have gone
    return {{"value", QJsonDocument::fromJson('[' + **result + ']')[0]}};
}

QJsonObject shot(const QJsonObject &asked)
{
    letFramePass();
    const auto grab = Stage::root()->grabToImage(Screen::size());
    bool ready = false;
    const QObject scope;
    if (grab)
        QObject::connect(grab.data(), &QQuickItemGrabResult::ready, &scope, [&] { ready = true; });
    if (!grab || !runFor(10, [&] { return ready; }))
        throw Failure{"The window isn't drawn."};
    QImage picture(Screen::size(), QImage::Format_RGB32);
    picture.fill(Stage::window()->color());
    QPainter(&picture).drawImage(0, 0, grab->image());
    if (!picture.save(asked["file"].toString(), "PNG"))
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
    QMetaObject::invokeMethod(qApp, &QCoreApplication::quit, Qt::QueuedConnection); // once this is answered
    return {};
}

const std::map<QString, QJsonObject (*)(const QJsonObject &)> requests{
    {"tree", tree},           {"stats", stats},   {"tap", tap},       {"drag", drag},
    {"type", type},           {"wait", waitFor},  {"shot", shot},     {"keyboard", keyboard},
    {"pause", pause},         {"resume", resume}, {"rotate", rotate}, {"quit", quit},
    {"lowmemory", lowMemory}, {"web", web},       {"push", push},     {"notify", notify}};

} // namespace

QJsonObject Requests::answer(const QJsonObject &asked)
{
    try {
        const auto request = requests.find(asked["do"].toString());
        if (request == requests.end())
            throw Failure{"There is no such request."};
        QJsonObject reply = request->second(asked);
        reply["ok"] = true;
        return reply;
    } catch (const Failure &failure) {
        return {{"ok", false}, {"why", failure.why}};
    }
}

void Requests::countDrawnFrames()
{
    QQuickWindow *window = Stage::window();
    QObject::connect(
        window, &QQuickWindow::frameSwapped, window, [] { ++drawnFrames; }, Qt::DirectConnection);
}
