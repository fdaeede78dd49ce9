/*
 * Turns C++ values into the few kinds that a statement can bind, and back into text for
 * comparisons and messages. A null text or byte array leaves the variant empty, which keeps it
 * distinct from an empty one.
 */
#include "storage/sqlite/SqlValue.h"

#include "storage/sqlite/StoredDate.h"

SqlValue::SqlValue(const QString &text)
{
    if (!text.isNull())
        m_value = text;
}

SqlValue::SqlValue(const QByteArray &bytes)
{
    if (!bytes.isNull())
        m_value = bytes;
}

SqlValue::SqlValue(const DateTime &date)
{
    char text[StoredDate::length];
    StoredDate::write(date, text);
    // The buffer has no terminating zero, so the length must be passed.
    m_value = QString::fromLatin1(text, StoredDate::length);
}

bool SqlValue::isEmpty() const
{
    // A whole number is tested directly, because its text "0" wouldn't be empty.
    const auto *number = std::get_if<qint64>(&m_value);
    return number ? *number == 0 : toString().isEmpty();
}

QString SqlValue::toString() const
{
    struct Writer {
        QString operator()(std::monostate) const { return {}; }
        QString operator()(const QString &text) const { return text; }
        QString operator()(const QByteArray &bytes) const { return QString::fromLatin1(bytes.toBase64()); }
        QString operator()(qint64 number) const { return QString::number(number); }
        QString operator()(double number) const
        {
            return QString::number(number, 'g', QLocale::FloatingPointShortest);
        }
    };
    return std::visit(Writer(), m_value);
}
