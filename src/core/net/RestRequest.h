#pragma once

#include "core/net/BackEndRequest.h"

#include <QStringList>

// One request to a paged REST service, and what it asks for.
class RestRequest : public BackEndRequest {
public:
    struct RestResponse {
        bool Success = false;
        HttpReplyPtr response; // on failure the last one
        // From the reply's headers; 0 without them.
        int PerPage = 0;
        int Page = 0;
        int TotalCount = 0;
        int TotalPageCount = 0;
    };

    RestRequest();

    QString URL() const { return EscapeUri(remoteServer + requestPoint); }
    QList<HttpRequest::Field> GetForm; // of the address, in this order
    QStringList YiiExpandField;
    QStringList YiiField;
    QStringList SortField;
    QString remoteServer; // the component library
    QString requestPoint = "";
    int Retry = 3; // how often it is sent again
    int PerPage = 20;
    int Page = 1;
    int retryUsed = 0;
    QByteArray HTTPMethod = "GET";

    // Until it succeeds or no resend is left. The request must outlive it.
    TaskOf<RestResponse> send();

private:
    QString address() const; // with all parameters
};
