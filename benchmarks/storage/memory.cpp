// How much more memory a first synchronisation of 100,000 rows takes than one of 20,000, in pages of 2 MiB.
#include "FirstSync.h"

namespace {

constexpr double pageOfRows = 2048; // kB

// Without files that are only mapped: the system takes those back whenever it likes.
long usedNow()
{
    QFile status("/proc/self/status");
    if (!status.open(QFile::ReadOnly))
        return 0;
    return QString::fromLatin1(status.readAll()).section("RssAnon:", 1).section("kB", 0, 0).toLong();
}

int measure(int rows)
{
    FirstSync first(rows);
    long peak = 0;
    TaskHost::Instance()->_Frame.add([&] { peak = std::max(peak, usedNow()); });
    first.run();
    std::printf("%ld\n", peak);
    return 0;
}

double peak(const QString &rows)
{
    QProcess process;
    process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    process.start(QCoreApplication::applicationFilePath(), {rows});
    process.waitForFinished(-1);
    return process.readAll().toDouble();
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    if (argc > 1)
        return measure(std::atoi(argv[1]));
    const double few = peak("20000"), many = peak("100000");
    const double pages = (many - few) / pageOfRows;
    std::printf("memory: %.2f (at most 4.0; %.0f kB against %.0f kB)\n", pages, many, few);
    return pages <= 4 ? 0 : 1;
}
