#pragma once

#include <boost/json.hpp>

#include <QMap>
#include <QString>

// Templates of the company's web pages, packed into the program.
namespace Pages {

// Replaces every %name% by its value, which must be HTML.
QString fill(const QString &page, const QMap<QString, QString> &values);

QString plain(const boost::json::value &text);

// Escapes plain text for HTML.
QString text(const boost::json::value &plain);

} // namespace Pages
