#include "platform/net/FormBody.h"

#include <QBuffer>
#include <QFile>
#include <QUuid>

namespace {

constexpr int longestEncodedValue = 256; // in characters, not in bytes

// Escapes a name for a quoted header parameter.
QByteArray quoted(QString name)
{
    return name.replace('\r', "%0D").replace('\n', "%0A").replace('"', "%22").toUtf8();
}

bool isLong(const HttpRequest::Field &field) { return field.value.size() > longestEncodedValue; }

// Some servers run their script on a form that broke off on its way. They would store a record without its
// last fields, and keep it like this when it is sent again. The back ends store nothing without the
// community, "comid", so it comes last.
int placeInParts(const HttpRequest::Field &field)
{
    return isLong(field) ? 0 : field.name != "comid" ? 1 : 2;
}

} // namespace

FormBody::FormBody(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files)
{
    if (!files.isEmpty() || std::ranges::any_of(fields, isLong))
        writeParts(fields, files);
    else if (!fields.isEmpty())
        writeEncoded(fields);
    open(ReadOnly | Unbuffered);
}

void FormBody::writeEncoded(const QList<HttpRequest::Field> &fields)
{
    m_contentType = "application/x-www-form-urlencoded";
    QByteArray bytes;
    for (const HttpRequest::Field &field : fields) {
        if (!bytes.isEmpty())
            bytes += '&';
        bytes += QUrl::toPercentEncoding(field.name) + '=' + QUrl::toPercentEncoding(field.value);
    }
    add(bytes);
}

void FormBody::writeParts(QList<HttpRequest::Field> fields, const QList<HttpRequest::File> &files)
{
    std::ranges::stable_sort(fields, {}, placeInParts);
    const QByteArray boundary = "Caretaker-" + QUuid::createUuid().toByteArray(QUuid::Id128);
    m_contentType = "multipart/form-data; boundary=" + boundary;
    const auto head = [&](const QString &name) -> QByteArray {
        return "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + quoted(name) + '"';
    };
    QByteArray bytes; // until the next photo or long value, which isn't copied
    for (const HttpRequest::File &file : files) {
        add(bytes + head(file.field) + "; filename=\"" + quoted(file.name) +
            "\"\r\nContent-Type: application/octet-stream\r\n\r\n");
        if (file.path.isEmpty())
            add(file.bytes);
        else
            add(std::make_unique<QFile>(file.path));
        bytes = "\r\n";
    }
    for (const HttpRequest::Field &field : std::as_const(fields)) {
        bytes += head(field.name) + "\r\n\r\n";
        if (isLong(field)) {
            add(std::exchange(bytes, "\r\n"));
            add(field.value.toUtf8());
        } else {
            bytes += field.value.toUtf8() + "\r\n";
        }
    }
    add(bytes + "--" + boundary + "--\r\n");
}

void FormBody::add(std::unique_ptr<QIODevice> part)
{
    const bool isThere = part->open(ReadOnly);
    m_size += isThere ? part->size() : 1; // one missing byte makes the request fail
    m_parts.push_back(std::move(part));
}

void FormBody::add(const QByteArray &bytes)
{
    auto part = std::make_unique<QBuffer>();
    part->setData(bytes);
    add(std::move(part));
}

qint64 FormBody::readData(char *data, qint64 size)
{
    while (m_next < m_parts.size() && m_parts[m_next]->atEnd())
        ++m_next;
    if (m_next < m_parts.size())
        return m_parts[m_next]->read(data, size);
    return pos() < m_size ? -1 : 0; // a file became shorter or was deleted
}
