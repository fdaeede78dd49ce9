#pragma once

#include "platform/net/HttpReply.h"

// Speaks to servers. All requests of a user share their cookies and a few connections a server; further ones
// wait in line. A request goes over the wire once: whoever wants another try sends another one.
class HttpClient {
public:
    static HttpReplyPtr send(HttpRequest request);
    static void clearCookies(); // for the next user; what was sent before keeps the old ones

private:
    friend class HttpReply;

    static void enqueue(const HttpReplyPtr &reply);
    static void release(const HttpReplyPtr &reply); // its connection is free again
    static void startNext(const QString &server);
};
