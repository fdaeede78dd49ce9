/*
 * Adds up the unacknowledged bytes of the open sockets whose peer has the given port, whether it
 * is reached over IPv4 or IPv6. Returns 0 if none matches.
 */
#include "platform/net/SendQueue.h"

#include <QDir>

#include <linux/sockios.h>
#include <netinet/in.h>
#include <sys/ioctl.h>
#include <sys/socket.h>

static int portBehind(int connection)
{
    sockaddr_storage peer{};
    socklen_t size = sizeof peer;
    if (getpeername(connection, reinterpret_cast<sockaddr *>(&peer), &size) != 0)
        return -1;
    if (peer.ss_family == AF_INET)
        return ntohs(reinterpret_cast<const sockaddr_in &>(peer).sin_port);
    return peer.ss_family == AF_INET6 ? ntohs(reinterpret_cast<const sockaddr_in6 &>(peer).sin6_port) : -1;
}

// Qt doesn't expose its sockets, but they are among the open files of the process.
qint64 SendQueue::bytesTo(int port)
{
    qint64 all = 0;
    for (const QString &file :
         QDir("/proc/self/fd").entryList(QDir::NoDotAndDotDot | QDir::AllEntries | QDir::System)) {
        int bytes = 0;
        // portBehind() gives -1 for files that aren't connected internet sockets, so these match
        // no real port and ioctl() isn't called for them.
        if (portBehind(file.toInt()) == port && ioctl(file.toInt(), SIOCOUTQ, &bytes) == 0)
            all += bytes;
    }
    return all;
}
