#pragma once

#include "core/net/BackEndRequest.h"

#include <QStringList>

// A request to a paged REST service, with its parameters.
class RestRequest : public BackEndRequest {
public:
    struct RestResponse {
        bool Success = false;
        HttpReplyPtr response; // the last response if it failed
        // From the response's headers; 0 if missing.
        int PerPage = 0;
        int Page = 0;
        int TotalCount = 0;
        int TotalPageCount = 0;
    };

    RestRequest();

    QString URL() const { return EscapeUri(remoteServer + requestPoint); }
    QList<HttpRequest::Field> GetForm; // parameters of the address in this order
    QStringList YiiExpandField;
    QStringList YiiField;
    QStringList SortField;
    QString remoteServer; // the component library
    QString requestPoint = "";
    int Retry = 3; // number of retries
    int PerPage = 20;
    int Page = 1;
    int retryUsed = 0;
    QByteArray HTTPMethod = "GET";

    // Retries a failed request up to `Retry` times: see Retries. The object must outlive the task.
    TaskOf<RestResponse> send();

private:
    QString address() const; // with all parameters
};
