#pragma once

#include "platform/net/HttpReply.h"

class QNetworkCookieJar;

// Speaks to servers. All requests of a user share their cookies and a few connections a server; further ones
// wait in line. A request goes over the wire once, unless it is a question: whoever wants another try sends
// another one.
class HttpClient {
public:
    static HttpReplyPtr send(HttpRequest request);
    static void clearCookies(); // for the next user; what was sent before keeps the old ones

    // Users wait for a task until the requests that it depends on have made no progress for so many seconds;
    // then it goes on in the background. Other requests can't prolong that. They only shorten it, to 3/8 of
    // it, where no server has answered anybody lately.
    static inline double patience = 8;
    static TaskOf<bool> attend(TaskHandle task); // false if it goes on by itself
    static bool isSilent();                      // whoever begins to wait now would do so in vain

    // For whoever needs the answer to what others asked: each question that stands is asked once more.
    static void hurry();

private:
    friend class HttpReply;

    static std::shared_ptr<QNetworkAccessManager> newSession(QNetworkCookieJar *cookies = nullptr);
    static void enqueue(const HttpReplyPtr &reply);
    static void release(const HttpReplyPtr &reply); // its connection is free again
    static void startNext(const QUrl &server);
    static void noteProgress(const HttpReply &reply); // something moved
    static bool asks(const TaskHandle &task);         // it depends on a request that isn't answered yet
};
