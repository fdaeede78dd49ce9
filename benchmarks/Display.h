#pragma once

#include <QByteArray>

#include <unistd.h>

// For benchmarks that draw like a device. Call it at the beginning of main(): without a display it restarts
// the program on a virtual one.
inline void needDisplay(char **argv)
{
    if (!qEnvironmentVariableIsSet("DISPLAY")) {
        std::vector<const char *> command{"xvfb-run", "-a", "-s", "-screen 0 2436x2436x24 -noreset"};
        for (; *argv; ++argv)
            command.push_back(*argv);
        command.push_back(nullptr);
        execvp(command[0], const_cast<char **>(command.data()));
    }
    qputenv("QT_QPA_PLATFORM", "xcb");
}
