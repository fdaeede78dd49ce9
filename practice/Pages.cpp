/*
 * Fills packaged page templates and turns JSON strings into plain or HTML-escaped text.
 */
#include "practice/Pages.h"

#include <QFile>

QString Pages::fill(const QString &page, const QMap<QString, QString> &values)
{
    QFile file(":/practice/" + page);
    file.open(QIODevice::ReadOnly);
    QString html = QString::fromUtf8(file.readAll());
    // Keys are replaced in ascending order, so a placeholder inside an inserted value is replaced
    // too if its key comes later.
    for (auto value = values.begin(); value != values.end(); ++value)
        html.replace('%' + value.key() + '%', value.value());
    return html;
}

QString Pages::plain(const boost::json::value &text)
{
    return QString::fromStdString(boost::json::value_to<std::string>(text));
}

QString Pages::text(const boost::json::value &plain) { return Pages::plain(plain).toHtmlEscaped(); }
