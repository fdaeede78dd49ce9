#pragma once

#include <QString>

#include <httplib.h>

// Speaks to the company at an address like "http://127.0.0.1:8080/", however busy the machine is.
class Visitor : public httplib::Client {
public:
    explicit Visitor(const QString &address) : Client(address.chopped(1).toStdString())
    {
        set_read_timeout(120); // seconds
    }
};
