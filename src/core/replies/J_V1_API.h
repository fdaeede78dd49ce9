#pragma once

#include "platform/data/Record.h"

#include <boost/json/value.hpp>

// The response to an uploaded row.
struct J_V1_API {
    RECORD(J_V1_API)
    FIELD(QString, status);
    FIELD(boost::json::value, message); // if it is a text: why the server refuses the row
    FIELD(boost::json::value, data);    // the row as the server stored it
};
