// The additional memory for a first synchronisation of 100,000 rows compared with 20,000, as a multiple of a
// downloaded page of 2 MiB.
#include "FirstSync.h"
#include "UsedMemory.h"

namespace {

constexpr double pageOfRows = 2; // MB

int measure(int rows)
{
    FirstSync first(rows);
    double peak = 0;
    TaskHost::Instance()->_Frame.add([&] { peak = std::max(peak, usedMemory()); });
    first.run();
    std::printf("%.3f\n", peak);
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
    std::printf("memory: %.2f (at most 4.0; %.1f MB against %.1f MB)\n", pages, many, few);
    return pages <= 4 ? 0 : 1;
}
