#pragma once

#include <boost/json.hpp>

#include <QMap>
#include <QString>

// The company's web pages, packed into the program.
namespace Pages {

// Every %name% becomes its value, which is HTML.
QString fill(const QString &page, const QMap<QString, QString> &values);

QString plain(const boost::json::value &text);

// Plain text as HTML.
QString text(const boost::json::value &plain);

} // namespace Pages
