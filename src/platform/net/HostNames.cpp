#include "platform/net/HostNames.h"

#include "platform/net/BootTime.h"
#include "platform/net/Proxy.h"

#include <QCoreApplication>
#include <QHostInfo>
#include <QPointer>
#include <QTimer>

#include <mutex>
#include <thread>

namespace {

constexpr double never = -std::numeric_limits<double>::infinity();
constexpr double shortPause = 3; // seconds; after a longer one, the device may be in another network

struct Name {
    double known = never; // when Qt received an address
    double asked = never; // when the latest lookup began
    int pending = 0;      // lookups
    QList<std::pair<QPointer<QObject>, HostNames::Then>> waiting;

    bool isRemembered() const
    {
        constexpr double most = 50; // seconds; Qt forgets an address after 60
        return secondsSinceBoot() < known + most;
    }
    void answer(const QString &error)
    {
        for (const auto &[context, then] : std::exchange(waiting, {})) {
            if (context)
                then(error);
        }
    }
};

QHash<QString, Name> s_names; // of servers
double s_progress = never;

std::mutex s_lock;
QObject *s_receiver = nullptr; // of results; null while the app ends

void receive(const QString &host, const QString &error)
{
    Name &name = s_names[host];
    --name.pending;
    if (error.isEmpty())
        name.known = secondsSinceBoot();
    else if (name.pending > 0) // the earlier lookup may have asked the name server of another network
        return;
    name.answer(name.isRemembered() ? QString() : error);
}

// Behind a proxy, only the name of the proxy is needed. Nobody waits for these threads when the app ends.
void lookUp(const QString &host, const QString &needed)
{
    if (!s_receiver) {
        s_receiver = new QObject;
        qAddPostRoutine([] {
            const std::lock_guard lock(s_lock);
            delete std::exchange(s_receiver, nullptr);
        });
    }
    std::thread([=] {
        const QHostInfo info = QHostInfo::fromName(needed); // Qt then remembers it
        const QString error = info.error() == QHostInfo::NoError ? QString() : info.errorString();
        const std::lock_guard lock(s_lock);
        if (s_receiver)
            QMetaObject::invokeMethod(s_receiver, [=] { receive(host, error); });
    }).detach();
}

} // namespace

void HostNames::find(const QUrl &server, QObject *context, Then then)
{
    const QString host = server.host();
    if (QHostAddress().setAddress(host))
        return then({});
    Name &name = s_names[host];
    const double now = secondsSinceBoot();
    if (name.isRemembered() && now < std::max(name.known, s_progress) + shortPause)
        return then({});
    const QString proxy = proxyOf(server).hostName(), needed = proxy.isEmpty() ? host : proxy;
    if (QHostAddress().setAddress(needed))
        return then({});
    name.waiting.append({context, std::move(then)});
    if (name.pending == 0 || now > name.asked + shortPause) {
        name.asked = now;
        ++name.pending;
        lookUp(host, needed);
    }
    if (!name.isRemembered())
        return;
    // On a bad line, the answer of the name server may be lost, while the server itself can be reached.
    constexpr int patience = 2000; // ms
    QTimer::singleShot(patience, context, [host] { s_names[host].answer({}); });
}

void HostNames::noteProgress() { s_progress = secondsSinceBoot(); }
