#pragma once

#include <QString>

#include <httplib.h>

// An HTTP client for a practice company at an address like "http://127.0.0.1:8080/". The timeout is long
// enough for a busy machine.
class Visitor : public httplib::Client {
public:
    explicit Visitor(const QString &address) : Client(address.chopped(1).toStdString())
    {
        set_read_timeout(120); // seconds
    }
};
