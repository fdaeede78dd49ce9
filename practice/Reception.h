#pragma once

#include "practice/Visit.h"
#include "practice/WebServer.h"

#include <functional>

// A request as the company remembers it.
struct SeenRequest {
    QString method;
    QString path; // without the slash in front; a back end's with its route, "rsc/index.php?r=…"
    QList<std::pair<QString, QString>> fields = {}; // of the address, then of the form; files by their name
    bool accepted = false;                          // something that it brought is kept now
    bool spoiled = false;                           // its answer was

    QString field(const QString &name) const;
};

// Every request passes here: it is written down, looked over, and answered while no other is.
class Reception {
public:
    using Answer = std::function<void(Visit &)>;

    explicit Reception(WebServer &server) : m_server(server) {}

    // Paths are patterns of the library.
    void get(const std::string &path, Answer answer);
    void post(const std::string &path, Answer answer);
    void patch(const std::string &path, Answer answer);
    void refuseOthers(); // after all others are known

    QList<SeenRequest> requests() const;
    QStringList notes() const;
    void forget();
    void beforeAnswers(std::function<void(const SeenRequest &)> hook);

    // For switches that change what the answers use.
    std::unique_lock<std::recursive_mutex> pause() const { return std::unique_lock(m_lock); }

private:
    httplib::Server::HandlerWithContentReader withForm(Answer answer);
    void receive(Visit visit, const Answer &answer);

    WebServer &m_server;
    mutable std::recursive_mutex m_lock;
    QList<SeenRequest> m_requests;
    QStringList m_notes;
    std::function<void(const SeenRequest &)> m_hook;
};
