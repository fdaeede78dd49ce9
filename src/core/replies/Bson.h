#pragma once

#include <QByteArray>

#include <boost/json/value.hpp>

// Converts a BSON document to JSON. Dates are converted to ISO 8601, object ids to hexadecimal text, binary
// data to Base64. Throws a std::runtime_error if the document is invalid or deeper than `deepestJson`.
boost::json::value readBson(const QByteArray &bytes);
