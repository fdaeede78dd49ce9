// The longest time between two frames, in sixtieths of a second, during the download of a building with
// 20,000 parts.
#include "FirstModel.h"
#include "LongestFrame.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const FirstModel first(20'000);
    return report("frames", longestFrame([&] { first.run(); }), 1.0 / 60, 6);
}
