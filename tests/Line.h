#pragma once

#include <QRegularExpression>
#include <QTcpServer>
#include <QTcpSocket>
#include <QThread>
#include <QTimer>

#include <atomic>

#include <sys/socket.h>

// A proxy between the app and the servers. It can delay data, limit the bandwidth, cut connections, or
// simulate servers that accept requests but no longer respond.
class Line {
public:
    std::atomic<bool> stands = false;             // connections stay open, but no data is forwarded
    std::atomic<bool> isCut = false;              // connections are closed immediately
    std::atomic<int> delay = 0;                   // ms from opening a connection until its data is forwarded
    std::atomic<int> bytesPerSecond = 10'000'000; // of all connections together, in each direction
    std::atomic<int> nextUpload = 0; // the delay of the next record or photo in ms; 0 once it was applied
    // What happens to the next form with photos or long texts.
    enum Form { Arrives, BreaksOff, Stalls };
    std::atomic<Form> nextForm = Arrives; // once it has broken off, isCut is true
    std::atomic<int> missing = 0;         // the last bytes of it that don't arrive; 0 for half of it

    // It forwards data every `tick` ms, which is also how long each response takes at least.
    explicit Line(const QString &address, int tick = 20) : m_address(address), m_tick(tick)
    {
        m_worker.moveToThread(&m_thread);
        m_thread.start();
        call([this] { open(); });
    }
    ~Line()
    {
        call([this] { m_server.reset(); });
        m_thread.quit();
        m_thread.wait();
    }

    // Returns the app's deployment file with the address of this proxy in place of the servers' address.
    QByteArray through(const QByteArray &deployment) const
    {
        return QByteArray(deployment).replace(m_address.toUtf8(), address());
    }

private:
    static constexpr int buffer = 16 * 1024;
    static constexpr int longestAddress = 200;

    struct Connection {
        QTcpSocket *app, *company;
        QElapsedTimer since;
        int delay = 0;
        Form form = Arrives;
        int rest = std::numeric_limits<int>::max(); // how much of the request will be forwarded
        bool hasEnded = false;
    };

    QByteArray address() const { return "http://127.0.0.1:" + QByteArray::number(m_port) + '/'; }

    void call(const std::function<void()> &what)
    {
        QMetaObject::invokeMethod(&m_worker, what, Qt::BlockingQueuedConnection);
    }

    void open()
    {
        m_server = std::make_unique<QTcpServer>();
        m_server->listen(QHostAddress::LocalHost);
        setsockopt(int(m_server->socketDescriptor()), SOL_SOCKET, SO_RCVBUF, &buffer, sizeof buffer);
        m_port = m_server->serverPort();
        QObject::connect(m_server.get(), &QTcpServer::newConnection, m_server.get(), [this] { accept(); });
        auto *timer = new QTimer(m_server.get());
        timer->callOnTimeout([this] { pass(); });
        timer->start(m_tick);
    }

    void accept()
    {
        Connection made{m_server->nextPendingConnection(), new QTcpSocket(m_server.get()), {}};
        made.app->setReadBufferSize(buffer);
        made.company->setReadBufferSize(buffer);
        made.company->connectToHost(QHostAddress::LocalHost, quint16(QUrl(m_address).port()));
        made.since.start();
        m_connections << made;
    }

    void pass()
    {
        if (isCut) {
            for (const Connection &each : std::exchange(m_connections, {})) {
                for (QTcpSocket *end : {each.app, each.company}) {
                    end->abort();
                    end->deleteLater();
                }
            }
        }
        if (stands)
            return;
        int up = bytesPerSecond / 1000 * m_tick, down = up;
        for (Connection &each : m_connections) {
            if (nextUpload > 0 && each.app->peek(longestAddress).contains("api-upload"))
                each.delay = nextUpload.exchange(0);
            if (nextForm != Arrives && each.form == Arrives)
                findForm(each);
            if (each.since.elapsed() >= std::max(each.delay, delay.load()))
                each.hasEnded = pass(each, up, down);
        }
        m_connections.removeIf([](const Connection &each) { return each.hasEnded; });
    }

    bool pass(Connection &connection, int &up, int &down)
    {
        const int most = std::min(up, connection.rest);
        int left = most;
        const bool isSent = pass(connection.app, connection.company, left);
        const bool isAnswered = pass(connection.company, connection.app, down);
        up -= most - left;
        connection.rest -= most - left;
        if (connection.form != BreaksOff || connection.rest > 0)
            return isSent || isAnswered;
        connection.company->disconnectFromHost(); // after it has sent what was forwarded
        connection.app->abort();
        isCut = true;
        return true;
    }

    void findForm(Connection &connection)
    {
        constexpr int longestHead = 4096;
        static const QRegularExpression length("\r\ncontent-length: (\\d+)",
                                               QRegularExpression::CaseInsensitiveOption);
        const QByteArray head = connection.app->peek(longestHead);
        const qsizetype end = head.indexOf("\r\n\r\n");
        if (end < 0 || !head.first(end).contains("multipart/form-data"))
            return;
        connection.form = nextForm.exchange(Arrives);
        const int size = length.match(head.first(end)).captured(1).toInt();
        connection.rest = int(end) + size - (missing > 0 ? missing.load() : size / 2);
    }

    // Returns true after the connection was closed and all its data was forwarded.
    static bool pass(QTcpSocket *from, QTcpSocket *to, int &budget)
    {
        const QByteArray bytes = from->read(budget);
        budget -= int(bytes.size());
        to->write(bytes);
        if (from->state() != QTcpSocket::UnconnectedState || from->bytesAvailable() > 0)
            return false;
        from->deleteLater();
        to->disconnectFromHost();
        QObject::connect(to, &QTcpSocket::disconnected, to, &QObject::deleteLater);
        return true;
    }

    const QString m_address;
    const int m_tick;
    QThread m_thread;
    QObject m_worker; // lets call() run functions in m_thread
    std::unique_ptr<QTcpServer> m_server;
    QList<Connection> m_connections;
    quint16 m_port = 0;
};
