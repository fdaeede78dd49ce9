#pragma once

#include "practice/Visit.h"
#include "practice/WebServer.h"

#include <functional>

// A recorded request.
struct SeenRequest {
    QString method;
    QString path; // without the leading "/"; for back ends with the route, "rsc/index.php?r=…"
    // Of the address, then of the form; files have their name as value.
    QList<std::pair<QString, QString>> fields = {};
    bool accepted = false; // the server stored something from it
    bool spoiled = false;  // a fault changed its response

    QString field(const QString &name) const;
};

// Receives all requests. Records and checks them, and runs one handler at a time.
class Reception {
public:
    using Answer = std::function<void(Visit &)>;

    explicit Reception(WebServer &server) : m_server(server) {}

    // Paths are regular expressions.
    void get(const std::string &path, Answer answer);
    void post(const std::string &path, Answer answer);
    void patch(const std::string &path, Answer answer);
    void refuseOthers(); // call it after all routes were added

    QList<SeenRequest> requests() const;
    QStringList notes() const;
    void forget();
    void takeHalfForms(bool takes);
    void beforeAnswers(std::function<void(const SeenRequest &)> hook);

    // Blocks all handlers while their data is changed.
    std::unique_lock<std::recursive_mutex> pause() const { return std::unique_lock(m_lock); }

private:
    httplib::Server::HandlerWithContentReader withForm(Answer answer);
    void receive(Visit visit, const Answer &answer);

    WebServer &m_server;
    mutable std::recursive_mutex m_lock;
    QList<SeenRequest> m_requests;
    QStringList m_notes;
    bool m_takesHalfForms = false;
    std::function<void(const SeenRequest &)> m_hook;
};
