// The additional memory for a first synchronisation of 100,000 rows compared with 20,000, as a multiple of a
// downloaded page of 2 MiB.
#include "FirstSync.h"
#include "UsedMemory.h"

#include <thread>

namespace {

constexpr double pageOfRows = 2; // MB

int measure(int rows)
{
    FirstSync first(rows);
    double peak = 0;
    std::jthread watch([&peak](const std::stop_token &stop) { // a peak can be shorter than a frame
        while (!stop.stop_requested()) {
            peak = std::max(peak, usedMemory());
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    });
    first.run();
    watch.request_stop();
    watch.join();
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
    std::vector<double> fewRows, manyRows;
    for (int run = 0; run < 3; ++run) { // a peak depends on what is downloaded and stored at the same time
        fewRows.push_back(peak("20000"));
        manyRows.push_back(peak("100000"));
    }
    const double few = median(fewRows), many = median(manyRows);
    const double pages = (many - few) / pageOfRows;
    std::printf("memory: %.2f (at most 4.0; %.1f MB against %.1f MB)\n", pages, many, few);
    return pages <= 4 ? 0 : 1;
}
