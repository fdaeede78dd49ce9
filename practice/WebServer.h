#pragma once

#include "practice/SentForm.h"

#include <QString>

#include <map>
#include <mutex>
#include <thread>
#include <vector>

// What a server does wrong, for tests in the same process.
struct Fault {
    std::string path = {};                        // strikes requests whose address contains it
    std::map<std::string, std::string> form = {}; // and whose form has these values: {"page", "2"}
    int spares = 0;                               // lets so many pass first
    int times = -1;                               // strikes so many; -1 is all
    bool early = false;                           // before the request takes effect, not after
    double delay = 0;                             // seconds before it answers
    int status = 0;                               // in place of the right one, without a body
    bool page = false;                            // a page to sign in, in place of the data
    std::string text = {};                        // JSON in place of the data
    bool silent = false;                          // never answers, until the other side gives up
    bool drop = false;                            // closes the connection unanswered
    int cutAfter = -1;                            // closes it after so many bytes of the body
    int bytesPerSecond = 0;                       // of the body
};

// Answers on loopback from open() to close() or its end. Add the routes before; what they use must live
// longer.
class WebServer : public httplib::Server {
public:
    // Port 0 takes any free one. Throws std::runtime_error when the port is taken.
    explicit WebServer(int port = 0);
    ~WebServer() override;

    void open();
    void close();
    QString address() const; // with a slash at the end

    void misbehave(Fault fault); // comes after earlier ones
    void behave();
    int mostAtOnce(); // requests that it was answering, since the last call

    // For those who read the form before they answer. False if the request must not take effect.
    bool admit(const httplib::Request &request, const std::vector<SentForm::Field> &form);
    bool isStruck(const httplib::Request &request); // once it was admitted or not

private:
    Fault next(const httplib::Request &request, const std::vector<SentForm::Field> &form);
    void spoil(const httplib::Request &request, httplib::Response &response);
    void keepSilent(int remotePort);

    int m_port;
    std::thread m_listener;
    std::mutex m_lock;
    std::vector<Fault> m_faults;
    std::map<const httplib::Request *, Fault> m_struck; // what admit() found
    int m_forgiven = 0;                                 // how often all faults ended
    int m_busy = 0;
    int m_mostBusy = 0;
};
