#pragma once

#include "platform/data/DateTime.h"

#include <QByteArray>
#include <QString>

#include <variant>

// A value of a statement: null, a whole number, a fraction, a text or bytes. A date is its stored text.
class SqlValue {
public:
    SqlValue() = default;
    template<std::integral Number> SqlValue(Number number) : m_value(qint64(number)) {}
    template<std::floating_point Number> SqlValue(Number number) : m_value(double(number)) {}
    SqlValue(const QString &text); // a null QString becomes an SQL null
    SqlValue(const char *text) : SqlValue(QString::fromUtf8(text)) {}
    SqlValue(const QByteArray &bytes);
    SqlValue(const DateTime &date);

    bool isEmpty() const; // null, 0 or an empty text
    QString toString() const;
    template<class Visitor> void visit(Visitor &&visitor) const { std::visit(visitor, m_value); }

private:
    std::variant<std::monostate, qint64, double, QString, QByteArray> m_value;
};
