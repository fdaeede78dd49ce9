#pragma once

#include <boost/json/value.hpp>

#include <QByteArrayView>
#include <QString>

#include <optional>

// The most levels of objects and lists in each other. Reading and writing call themselves for each level, and
// the stack is limited.
constexpr int deepestJson = 128;

// Parses JSON. Returns nullopt if the text is invalid or too deep, and the reason in `error`.
std::optional<boost::json::value> parseJson(QByteArrayView text, QString *error = nullptr);

// Writes JSON without white space. Members keep their order.
QByteArray jsonText(const boost::json::value &value);

void appendJson(QByteArray &text, const boost::json::value &value);
void appendJson(QByteArray &text, const QString &value);
// Appends the shortest decimal number that reads back as the same value. Infinities become null.
void appendJson(QByteArray &text, double value);
void appendJson(QByteArray &text, float value);
// Replaces the comma after the last item by the closing bracket.
void closeJson(QByteArray &text, char bracket);
