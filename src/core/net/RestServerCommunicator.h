/*
 * Joins the chaining setters to the plain response of RestRequest, with one factory for each HTTP
 * method. They all use make(), which creates the object as a shared pointer because the setters
 * need one.
 */
#pragma once

#include "core/net/RestCommunicator.h"

// A request to a paged REST service:
//     RestServerCommunicator::Get()->setRequestPoint("components")->ifSuccess(show)->Request();
class RestServerCommunicator : public RestCommunicator<RestServerCommunicator, RestRequest::RestResponse> {
public:
    static Ptr Get() { return make("GET"); }
    static Ptr Post() { return make("POST"); }
    static Ptr Patch() { return make("PATCH"); }
    static Ptr Delete() { return make("DELETE"); }
    static Ptr Options() { return make("OPTIONS"); }

private:
    // Lets run() of the base call the private read().
    friend RestCommunicator;
    static Ptr make(const QByteArray &method)
    {
        return std::make_shared<RestServerCommunicator>()->setHTTPMethods(method);
    }
    Task read();
};
