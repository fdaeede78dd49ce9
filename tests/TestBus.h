#pragma once

#include <QProcess>
#include <QtDBus/QDBusConnection>

#include <csignal>
#include <sys/prctl.h>

// A D-Bus of its own, which is both the session bus and the system bus of this process and of programs that
// it starts. Create it before anything uses D-Bus.
class TestBus {
public:
    TestBus()
    {
        m_daemon.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); }); // if the test crashes
        m_daemon.start("dbus-daemon", {"--session", "--nofork", "--nopidfile", "--print-address"});
        m_daemon.waitForReadyRead();
        const QByteArray address = m_daemon.readLine().trimmed();
        qputenv("DBUS_SESSION_BUS_ADDRESS", address);
        qputenv("DBUS_SYSTEM_BUS_ADDRESS", address);
        m_services = QDBusConnection::connectToBus(QString::fromLatin1(address), "services");
    }
    ~TestBus()
    {
        m_services = QDBusConnection("none");
        QDBusConnection::disconnectFromBus("services");
        m_daemon.terminate();
        m_daemon.waitForFinished();
    }

    // Simulates a service: others can call the slots of the object and receive its signals. Its class names
    // the interface with Q_CLASSINFO("D-Bus Interface", "…").
    bool provide(const QString &service, const QString &path, QObject *object)
    {
        return m_services.registerObject(path, object, QDBusConnection::ExportAllContents) &&
               m_services.registerService(service);
    }

private:
    QProcess m_daemon;
    QDBusConnection m_services{"none"};
};
