#pragma once

#include <QProcess>

#include <csignal>
#include <sys/prctl.h>

// A display in memory, with OpenGL, which Qt's "offscreen" platform lacks.
class VirtualDisplay {
public:
    explicit VirtualDisplay(const QString &screen = "375x812x24")
    {
        m_server.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); }); // if the test crashes
        // "-r" turns off auto-repeat, because a busy machine may release simulated keys late. Without
        // "-noreset", the server restarts when its last client leaves, and the next one may hang.
        m_server.start("Xvfb",
                       {"-displayfd", "1", "-screen", "0", screen, "-nolisten", "tcp", "-r", "-noreset"});
        m_server.waitForReadyRead();
        name = ':' + m_server.readLine().trimmed();
    }
    ~VirtualDisplay()
    {
        m_server.terminate();
        m_server.waitForFinished();
    }

    QByteArray name; // for the environment variable DISPLAY

private:
    QProcess m_server;
};
