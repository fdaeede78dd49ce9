#pragma once

#include "platform/net/HttpReply.h"

// Speaks to servers. All requests of a user share their cookies and a few connections a server; further ones
// wait in line. A request goes over the wire once: whoever wants another try sends another one.
class HttpClient {
public:
    static HttpReplyPtr send(HttpRequest request);
    static void clearCookies(); // for the next user; what was sent before keeps the old ones

    // Waits for a task that speaks to a server. False if that kept silent for so many seconds: then the task
    // goes on by itself.
    static TaskOf<bool> attend(TaskHandle task, QUrl server, double patience);

private:
    friend class HttpReply;

    static double silence(const QUrl &server); // for how long requests have waited without a byte either way
    static void enqueue(const HttpReplyPtr &reply);
    static void release(const HttpReplyPtr &reply); // its connection is free again
    static void startNext(const QString &server);
    static void heard(const HttpReply &reply);
    static void giveUp(const HttpReply &small); // ends all others, if there is no server
};
