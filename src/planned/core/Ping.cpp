#include "planned/core/Ping.h"

#include "platform/time/Clock.h"

#include <QProcess>

// Uses the system's ping program, because apps may not send ICMP packets.
struct Ping::Run {
    QProcess process;
    bool ended = false;
    bool answered = false;

    void end(bool answer)
    {
        answered = answer;
        ended = true;
        Clock::wake(); // resume the task that waits for it
    }

    ~Run()
    {
        process.disconnect();
        process.kill();
        process.waitForFinished();
    }
};

Ping::Ping(const QString &address) : m_run(std::make_shared<Run>())
{
    QProcess &process = m_run->process;
    QObject::connect(&process, &QProcess::finished, &process,
                     [run = m_run.get()](int code) { run->end(code == 0); });
    QObject::connect(&process, &QProcess::errorOccurred, &process, [run = m_run.get()] { run->end(false); });
    process.setStandardOutputFile(QProcess::nullDevice());
    process.setStandardErrorFile(QProcess::nullDevice());
    process.start("ping", {"-n", "-c", "1", "-W", "2", address});
}

Wait Ping::end(double atMost) const { return ended({m_run, &m_run->ended}, atMost); }

bool Ping::answered() const { return m_run->answered; }
