#pragma once

#include "platform/time/Task.h"

#include <QString>

// Checks whether a machine can be reached: `co_await ping.end(2);`
class Ping {
public:
    explicit Ping(const QString &address);

    Wait end(double atMost) const;
    bool answered() const;

private:
    struct Run;
    std::shared_ptr<Run> m_run;
};
