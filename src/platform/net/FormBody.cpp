#include "platform/net/FormBody.h"

#include <QUuid>

#include <cstring>

namespace {

constexpr int longestEncodedValue = 256; // in characters, not in bytes

// A name inside the quotes of a part's header.
QByteArray quoted(QString name)
{
    return name.replace('\r', "%0D").replace('\n', "%0A").replace('"', "%22").toUtf8();
}

} // namespace

FormBody::FormBody(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files)
{
    const bool longValue = std::ranges::any_of(
        fields, [](const HttpRequest::Field &field) { return field.value.size() > longestEncodedValue; });
    if (!files.isEmpty() || longValue)
        writeParts(fields, files);
    else if (!fields.isEmpty())
        writeEncoded(fields);
    open(ReadOnly | Unbuffered);
}

void FormBody::writeEncoded(const QList<HttpRequest::Field> &fields)
{
    m_contentType = "application/x-www-form-urlencoded";
    for (const HttpRequest::Field &field : fields) {
        if (!m_bytes.isEmpty())
            m_bytes += '&';
        m_bytes += QUrl::toPercentEncoding(field.name) + '=' + QUrl::toPercentEncoding(field.value);
    }
}

void FormBody::writeParts(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files)
{
    const QByteArray boundary = "Caretaker-" + QUuid::createUuid().toByteArray(QUuid::Id128);
    m_contentType = "multipart/form-data; boundary=" + boundary;
    qsizetype size = 0;
    for (const HttpRequest::File &file : files)
        size += file.bytes.size();
    m_bytes.reserve(size + 64 * 1024);
    for (const HttpRequest::Field &field : fields) {
        m_bytes += "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + quoted(field.name) +
                   "\"\r\n\r\n" + field.value.toUtf8() + "\r\n";
    }
    for (const HttpRequest::File &file : files) {
        m_bytes += "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + quoted(file.field) +
                   "\"; filename=\"" + quoted(file.name) +
                   "\"\r\nContent-Type: application/octet-stream\r\n\r\n";
        m_bytes += file.bytes;
        m_bytes += "\r\n";
    }
    m_bytes += "--" + boundary + "--\r\n";
}

qint64 FormBody::readData(char *data, qint64 size)
{
    const qint64 read = std::min(size, m_bytes.size() - pos());
    std::memcpy(data, m_bytes.constData() + pos(), size_t(read));
    return read;
}
