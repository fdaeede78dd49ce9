#pragma once

#include <boost/json/value.hpp>

#include <QByteArrayView>
#include <QString>

#include <optional>

// Parses JSON text; nothing if it is none, and then the reason in `error`.
std::optional<boost::json::value> parseJson(QByteArrayView text, QString *error = nullptr);

// The value as text without blanks, its members in their order.
QByteArray jsonText(const boost::json::value &value);

void appendJson(QByteArray &text, const boost::json::value &value);
void appendJson(QByteArray &text, const QString &value);
// The shortest plain decimal that reads back equal. JSON has no infinities: they become null.
void appendJson(QByteArray &text, double value);
void appendJson(QByteArray &text, float value);
// Ends a list or an object, each part of which was followed by a comma.
void closeJson(QByteArray &text, char bracket);
