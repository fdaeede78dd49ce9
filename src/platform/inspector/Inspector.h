#pragma once

#include <QString>

// Lets tests and the curious look at the running app and use it, through a local socket that takes one JSON
// object a line, {"do":"tap","text":"OK"}, and answers each with one line. Development builds alone open it.
class Inspector {
public:
    static bool open(const QString &socketPath); // the file appears once it can be connected to
};
