#pragma once

#include "WebServer.h"

// A small property-management company that answers on loopback for as long as the object lives.
class PracticeCompany : public WebServer {
public:
    explicit PracticeCompany(int port = 0);
};
