/*
 * Finds the sockets among the open files of the process and asks the kernel about them.
 * connections() takes a new snapshot for each call, so nothing is remembered in between, and the
 * listed descriptors still belong to whoever opened them. The public functions filter this
 * snapshot by port, TCP state or address. isGone() and isReachable() test an address with a
 * separate datagram socket, which leaves the listed connections untouched.
 */
#include "platform/net/OwnConnections.h"

#include <QDir>

#include <linux/sockios.h>
#include <linux/tcp.h> // knows more than netinet/tcp.h
#include <netinet/in.h>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

struct Address {
    sockaddr_storage storage{};
    socklen_t size = sizeof storage;

    sockaddr *raw() { return reinterpret_cast<sockaddr *>(&storage); }
    // IPv4 and IPv6 addresses have their port in the same place.
    in_port_t &port() { return reinterpret_cast<sockaddr_in *>(&storage)->sin_port; }
};

struct Connection {
    int file;
    Address own, peer;
};

// Qt doesn't expose its sockets, but they are among the open files of the process.
QList<Connection> connections()
{
    QList<Connection> all;
    for (const QString &file :
         QDir("/proc/self/fd").entryList(QDir::NoDotAndDotDot | QDir::AllEntries | QDir::System)) {
        Connection each{file.toInt(), {}, {}};
        // getpeername() fails for files that aren't sockets and for sockets without a peer, such
        // as listening ones. The check of the family then drops local sockets.
        if (getpeername(each.file, each.peer.raw(), &each.peer.size) == 0 &&
            getsockname(each.file, each.own.raw(), &each.own.size) == 0 &&
            (each.peer.storage.ss_family == AF_INET || each.peer.storage.ss_family == AF_INET6))
            all << each;
    }
    return all;
}

// The error of a datagram socket with this address. Neither bind() nor connect() send anything for it.
int errorOf(int (*assign)(int, const sockaddr *, socklen_t), Address address)
{
    const int socket = ::socket(address.storage.ss_family, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    // errno is saved before close(), which may overwrite it.
    const int error = assign(socket, address.raw(), address.size) == 0 ? 0 : errno;
    close(socket);
    return error;
}

bool isGone(Address own)
{
    // With port 0 the system picks a free port, so the one in use can't make bind() fail. `own` is
    // a copy, and the caller's address keeps its port.
    own.port() = 0; // any
    return errorOf(bind, own) == EADDRNOTAVAIL;
}

std::optional<tcp_info> stateOf(const Connection &connection)
{
    tcp_info state{};
    socklen_t size = sizeof state;
    const bool isKnown = getsockopt(connection.file, IPPROTO_TCP, TCP_INFO, &state, &size) == 0;
    return isKnown ? std::optional(state) : std::nullopt;
}

bool isReachable(const Address &peer) { return errorOf(connect, peer) == 0; }

} // namespace

void OwnConnections::sendAtOnce()
{
    constexpr int on = 1;
    for (const Connection &each : connections())
        setsockopt(each.file, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
}

qint64 OwnConnections::unsentTo(int port)
{
    qint64 all = 0;
    for (Connection &each : connections()) {
        int bytes = 0;
        if (ntohs(each.peer.port()) == port && ioctl(each.file, SIOCOUTQ, &bytes) == 0)
            all += bytes;
    }
    return all;
}

qint64 OwnConnections::deliveredTo(int port)
{
    constexpr quint64 small = 64 * 1024;
    qint64 all = 0;
    for (Connection &each : connections()) {
        const auto state = stateOf(each);
        // A connection with 65536 acknowledged bytes is left out, one with 65537 counts in full.
        if (state && state->tcpi_bytes_acked > small && ntohs(each.peer.port()) == port)
            all += qint64(state->tcpi_bytes_acked);
    }
    return all;
}

bool OwnConnections::areSending()
{
    constexpr unsigned recently = 3000; // ms
    return std::ranges::any_of(connections(), [](const Connection &each) {
        int bytes = 0;
        const auto state = stateOf(each);
        // Unacknowledged bytes alone aren't enough: a dead connection keeps them too, but its last
        // acknowledgement gets older than 3 seconds.
        return state && ioctl(each.file, SIOCOUTQ, &bytes) == 0 && bytes > 0 &&
               state->tcpi_last_ack_recv < recently;
    });
}

bool OwnConnections::areLost() { return std::ranges::any_of(connections(), isGone, &Connection::own); }

void OwnConnections::closeLost()
{
    for (const Connection &each : connections()) {
        if (isGone(each.own) && isReachable(each.peer))
            shutdown(each.file, SHUT_RDWR);
    }
}
