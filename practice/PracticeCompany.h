#pragma once

#include <QString>

#include <memory>
#include <thread>

namespace httplib {
class Server;
}

// A small property-management company that answers on loopback for as long as the object lives.
class PracticeCompany {
public:
    // Port 0 takes any free one. Throws std::runtime_error when the port is taken.
    explicit PracticeCompany(int port = 0);
    ~PracticeCompany();

    // Root of everything it serves, with a slash at the end.
    QString address() const;

private:
    std::unique_ptr<httplib::Server> server;
    int port;
    std::thread listener;
};
