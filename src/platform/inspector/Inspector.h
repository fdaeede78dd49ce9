#pragma once

#include <QString>

// Lets tests and developers inspect and control the running app through a local socket. Each request is a
// line with a JSON object, such as {"do":"tap","text":"OK"}, and gets one line as response. Only in
// development builds.
class Inspector {
public:
    static bool open(const QString &socketPath); // the file appears when it accepts connections
};
