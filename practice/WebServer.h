#pragma once

#include "practice/SentForm.h"

#include <QString>

#include <map>
#include <mutex>
#include <thread>
#include <vector>

// A fault that a test adds to the server. All members below "times" describe its effect.
struct Fault {
    std::string path = {};                        // affects requests whose address contains it
    std::map<std::string, std::string> form = {}; // and whose form has these values, such as {"page", "2"}
    int spares = 0;                               // number of matching requests that pass first
    int times = -1;                               // number of requests to affect; -1 for all
    bool early = false;                           // fails before the request takes effect, not after
    double late = 0;                              // seconds before the request arrives; a fault of its own
    double delay = 0;                             // seconds before the response
    int status = 0;                               // responds with this status, and a body only if given
    std::string reason = {};                      // and with this text in the header OAuth-Error
    bool page = false;                            // responds with a sign-in page instead of the data
    std::string text = {};                        // responds with this JSON instead of the data
    bool silent = false;                          // never responds
    bool drop = false;                            // closes the connection without a response
    int cutAfter = -1;                            // closes the connection after this many bytes of the body
    int bytesPerSecond = 0;                       // limits the speed of the body
};

// An HTTP server on loopback, which runs from open() to close() or its destruction. Add the routes first.
// Objects that they use must outlive the server.
class WebServer : public httplib::Server {
public:
    // Port 0 selects a free one. Throws a std::runtime_error if the port is in use.
    explicit WebServer(int port = 0);
    ~WebServer() override;

    void open();
    void close();
    QString address() const; // ends with "/"

    void misbehave(Fault fault); // adds a fault; earlier ones are checked first
    void behave();
    int mostAtOnce(); // largest number of simultaneous requests since the last call

    // Called by handlers that read a form. False if a fault prevents the request from taking effect.
    bool admit(const httplib::Request &request, const std::vector<SentForm::Field> &form);
    bool isStruck(const httplib::Request &request); // whether a fault applies; call it after admit()

private:
    enum Stage { Arriving, Received };
    Fault next(const httplib::Request &request, const std::vector<SentForm::Field> &form,
               Stage stage = Received);
    void spoil(const httplib::Request &request, httplib::Response &response);
    void keepSilent(int remotePort);

    int m_port;
    std::thread m_listener;
    std::mutex m_lock;
    std::vector<Fault> m_faults;
    std::map<const httplib::Request *, Fault> m_struck; // the faults that admit() selected
    int m_forgiven = 0;                                 // how often behave() was called
    int m_busy = 0;
    int m_mostBusy = 0;
};
