#pragma once

#include <QByteArray>

#include <boost/json/value.hpp>

// One BSON document as JSON; raises a std::runtime_error if the bytes are none. Dates become texts of ISO
// 8601, object ids hexadecimal texts, binary data Base64.
boost::json::value readBson(const QByteArray &bytes);
