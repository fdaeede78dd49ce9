// A first download and a save by https, on a line with a round trip of 100 ms. Compared with the number of
// round trips that they need at least. The device is a process with a network of its own, and each packet
// takes its time, also those of handshakes.
#include "Compare.h"
#include "storage/Synchronise.h"

#include "core/settings/Deployment.h"
#include "core/settings/SettingFile.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Stage.h"
#include "practice/PracticeCompany.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/sync/LoadingSignals.h"

#include <QGuiApplication>
#include <QProcess>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>
#include <QTcpSocket>
#include <QTemporaryDir>

#include <deque>
#include <fstream>
#include <iostream>
#include <thread>

#include <fcntl.h>
#include <linux/if_tun.h>
#include <net/if.h>
#include <poll.h>
#include <sched.h>
#include <sys/ioctl.h>
#include <unistd.h>

namespace {

using SteadyClock = std::chrono::steady_clock;

// Each packet is held for half of this, 50 ms, in either direction.
constexpr std::chrono::milliseconds roundTrip(100);
const QByteArray companyAddress = "10.78.0.2", deviceAddress = "10.78.0.1";

void run(const QByteArray &command)
{
    if (std::system(command.constData()) != 0)
        qFatal("%s", command.constData());
}

// Leaves the network of the machine, which requires no rights. False if the system doesn't allow it.
bool leaveNetwork()
{
    // Has to be read before unshare(): in a new user namespace without a map, getuid() returns a
    // substitute.
    const uid_t user = getuid();
    if (access("/dev/net/tun", R_OK | W_OK) != 0 || unshare(CLONE_NEWUSER | CLONE_NEWNET) != 0)
        return false;
    // Makes the user root within the namespace only, which the ip commands need. The temporary
    // stream is closed at the end of this statement, so the map is in force before ip starts.
    std::ofstream("/proc/self/uid_map") << "0 " << user << " 1";
    return std::system("ip link set lo up") == 0; // some systems allow a network, but no changes in it
}

// Returns an end of the line, in the network of this process.
int openLine(const QByteArray &own, const QByteArray &peer)
{
    // Non-blocking, because carryPackets() reads until nothing is left. The descriptor also stays
    // open in programs started later, and so the device process can use the company's end.
    const int file = open("/dev/net/tun", O_RDWR | O_NONBLOCK);
    ifreq request{};
    // Both ends can have the same name, since each is in the network of its own process.
    std::strcpy(request.ifr_name, "line");
    // With IFF_NO_PI a read gives the bare IP packet, without four bytes of additional information
    // in front. They can be written to the other end unchanged.
    request.ifr_flags = IFF_TUN | IFF_NO_PI;
    // Also fails if the device file couldn't be opened, as the descriptor is then -1.
    if (ioctl(file, TUNSETIFF, &request) != 0)
        qFatal("The line can't be opened.");
    run("ip address add " + own + " peer " + peer + " dev line");
    run("ip link set line up txqueuelen 5000");
    return file;
}

// Runs in a thread of the device process until that ends. Takes packets from both ends, keeps them
// in one queue with the time when they are due, and writes them to the opposite end.
void carryPackets(int here, int there)
{
    struct Packet {
        SteadyClock::time_point due;
        int target;
        std::vector<char> bytes;
    };
    std::deque<Packet> packets;
    // A read returns one packet and would cut off what exceeds the buffer. The usual limit of such
    // a line is 1500 bytes.
    std::vector<char> bytes(2000);
    while (true) {
        std::array<pollfd, 2> ends{{{here, POLLIN, 0}, {there, POLLIN, 0}}};
        // Sleeps without a limit while nothing is under way. Otherwise it wakes up after 1 ms at
        // the latest, to deliver what has become due.
        poll(ends.data(), ends.size(), packets.empty() ? -1 : 1);
        for (const auto &[from, to] : {std::pair(here, there), std::pair(there, here)}) {
            for (ssize_t size; (size = read(from, bytes.data(), bytes.size())) > 0;)
                packets.push_back(
                    {SteadyClock::now() + roundTrip / 2, to, {bytes.begin(), bytes.begin() + size}});
        }
        // All packets wait equally long, so the queue is sorted by due time, and looking at its
        // front is enough.
        for (; !packets.empty() && packets.front().due <= SteadyClock::now(); packets.pop_front()) {
            const auto &[due, to, content] = packets.front();
            if (write(to, content.data(), content.size()) < 0)
                std::perror("A packet was lost");
        }
    }
}

// Accepts connections with TLS for the practice company.
class Front : QSslServer {
public:
    // Ends TLS at port 443 and passes the plain bytes to the company's local port. The address
    // must already belong to this network, so openLine() comes first.
    Front(const QString &folder, quint16 port)
    {
        QFile key(folder + "/key");
        // The device connects to an IP address, so the certificate must name it as an IP in
        // subjectAltName. The file is also what the device loads as its only authority.
        run("openssl req -x509 -newkey rsa:2048 -nodes -batch -subj /CN=line -addext subjectAltName=IP:" +
            companyAddress + " -keyout " + key.fileName().toUtf8() + " -out " + folder.toUtf8() +
            "/certificate 2>/dev/null");
        if (!key.open(QFile::ReadOnly) || !listen(QHostAddress(QString(companyAddress)), 443))
            qFatal("Nobody can connect to the practice company.");
        QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
        tls.setLocalCertificate(QSslCertificate::fromPath(folder + "/certificate").value(0));
        tls.setPrivateKey(QSslKey(&key, QSsl::Rsa));
        setSslConfiguration(tls);
        connect(this, &QTcpServer::pendingConnectionAvailable, this, [this, port] {
            QTcpSocket *outside = nextPendingConnection();
            // As a child of the outer socket, this one is deleted together with it.
            auto *inside = new QTcpSocket(outside);
            forward(outside, inside);
            forward(inside, outside);
            connect(outside, &QTcpSocket::disconnected, outside, &QObject::deleteLater);
            // Called before control returns to the event loop, so no data is forwarded to a socket
            // that hasn't begun to connect. What comes while it is connecting is buffered.
            inside->connectToHost("127.0.0.1", port);
        });
    }

private:
    static void forward(QTcpSocket *from, QTcpSocket *to)
    {
        connect(from, &QTcpSocket::readyRead, to, [=] { to->write(from->readAll()); });
        // disconnectFromHost() first sends what is still waiting to be written, so the end of an
        // answer isn't lost.
        connect(from, &QTcpSocket::disconnected, to, &QTcpSocket::disconnectFromHost);
    }
};

// Synchronises while a user waits.
void synchroniseNow()
{
    QEventLoop loop;
    const auto database = DB_TableBase_rsc::I();
    LoadingSignals::during(database->SyncNext({}), {}, [&] { loop.quit(); }, database);
    loop.exec();
}

// Tells the other process how long something has taken, and waits until it has noted that.
void tell(const char *what, const std::function<void()> &call)
{
    // std::endl also flushes. Otherwise the line could stay in the buffer while both processes
    // wait for each other.
    std::cout << what << ' ' << timed(call, 1) << std::endl;
    // Takes the single line break that main() sends after it has evaluated and forgotten the
    // requests. The next call's requests are thus counted separately.
    std::cin.ignore();
}

int useDevice(const QString &folder, const QByteArray &code, int there)
{
    // openLine() runs here before the thread starts, so the address is ready for the sign-in.
    // `there` is the number of the descriptor inherited from the company's process.
    std::thread(carryPackets, openLine(deviceAddress, companyAddress), there).detach();
    QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
    // Must precede the first connection, since the certificate is self-signed and no authority of
    // the system knows it.
    tls.setCaCertificates(QSslCertificate::fromPath(folder + "/certificate"));
    QSslConfiguration::setDefaultConfiguration(tls);
    Debug2::DebugEnabled = false;
    registerPlatformTypes();
    SettingFile::LocalDataPath = folder;
    Deployment::Load(folder + "/deployment.json");
    tell("sign-in", [&] {
        QEventLoop loop;
        OAuthController::CheckLogin(code, {}, [&](bool) { loop.quit(); });
        loop.exec();
    });
    OAuthController::homeType = OAuthController::RSC;
    tell("download", synchroniseNow);
    for (int i = 0; i < 3; ++i) {
        const auto round = DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Log>()[0];
        // Each round makes the answers one space longer, so that every save has a changed record.
        round->answers += ' ';
        db_inter::Save(*round);
        tell("save", synchroniseNow);
    }
    DB_TableBase_rsc::Close_DB_N();
    Stage::close();
    return 0;
}

// In seconds. The first connection takes two round trips. Further pages of a table can be requested beside
// the first one.
double least(const QList<SeenRequest> &requests)
{
    // Example: pages 0, 1 and 2 of one table and page 0 of another count as two requests, which
    // makes 2 + 2 round trips or 0.4 s. A request without a page counts like page 0, and one with
    // a limit of 0 doesn't count.
    const auto takesTime = [](const SeenRequest &each) {
        return each.field("limit") != "0" && each.field("page").toInt() == 0;
    };
    return std::chrono::duration<double>(roundTrip).count() *
           double(2 + std::ranges::count_if(requests, takesTime));
}

} // namespace

int main(int argc, char **argv)
{
    const bool isDevice = argc > 1;
    // Comes before QGuiApplication, because a process with several threads can't enter a new user
    // namespace. The device inherits the rights in the company's namespace and needs only another
    // network.
    if (isDevice ? unshare(CLONE_NEWNET) != 0 : !leaveNetwork()) {
        std::puts("distant: This system doesn't allow a network of its own.");
        return skipped;
    }
    const QGuiApplication app(argc, argv);
    if (isDevice)
        return useDevice(argv[1], argv[2], std::atoi(argv[3]));

    const QTemporaryDir folder;
    PracticeCompany company;
    const int line = openLine(companyAddress, deviceAddress);
    const Front front(folder.path(), quint16(QUrl(company.address()).port()));
    WholeFile::write(
        folder.filePath("deployment.json"),
        company.deployment().replace(company.address().toUtf8(), "https://" + companyAddress + '/'));

    QMap<QByteArray, std::vector<double>> times;
    QMap<QByteArray, double> leasts;
    QProcess device;
    device.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    QObject::connect(&device, &QProcess::readyRead, &app, [&] {
        // One line per signal is enough, as the device sends the next one only after the answer
        // below.
        const QByteArrayList words = device.readLine().trimmed().split(' ');
        times[words[0]].push_back(words[1].toDouble());
        // Overwritten each time, so the last of the three saves determines the minimum, while
        // their times are all collected.
        leasts[words[0]] = least(company.requests());
        company.forget();
        device.write("\n");
    });
    QObject::connect(&device, &QProcess::finished, &app, &QCoreApplication::exit);
    device.start(app.applicationFilePath(),
                 {folder.path(), company.codeFor("lin.shufen"), QString::number(line)});
    if (const int code = app.exec())
        return code;
    return report("distant: download", median(times["download"]), leasts["download"], 3) |
           report("distant: save", median(times["save"]), leasts["save"], 2);
}
