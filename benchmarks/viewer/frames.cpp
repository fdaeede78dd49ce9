// The longest time between two frames, in sixtieths of a second, during the download of a building with
// 20,000 parts.
#include "FirstModel.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const FirstModel first(20'000);
    double longest = 0;
    auto last = std::chrono::steady_clock::now();
    TaskHost::Instance()->_Frame.add([&] {
        const auto now = std::chrono::steady_clock::now();
        longest = std::max(longest, std::chrono::duration<double>(now - last).count());
        last = now;
    });
    last = std::chrono::steady_clock::now();
    first.run();
    return report("frames", longest, 1.0 / 60, 6);
}
