#pragma once

#include "platform/net/HttpRequest.h"

#include <QIODevice>

#include <memory>
#include <vector>

// The encoded body of a request: URL-encoded, or multipart if there is a file or a long value. It can only be
// read once. This prevents Qt from repeating a request after the connection was closed without a response.
class FormBody : public QIODevice {
    Q_OBJECT

public:
    FormBody(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files);

    QByteArray contentType() const { return m_contentType; } // empty if there are no fields

    qint64 size() const override { return m_size; }
    bool reset() override { return false; }

protected:
    qint64 readData(char *data, qint64 size) override;
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    void writeEncoded(const QList<HttpRequest::Field> &fields);
    void writeParts(QList<HttpRequest::Field> fields, const QList<HttpRequest::File> &files);

    void add(std::unique_ptr<QIODevice> part);
    void add(const QByteArray &bytes);

    QByteArray m_contentType;
    std::vector<std::unique_ptr<QIODevice>> m_parts; // concatenated
    size_t m_next = 0;                               // index of the current part
    qint64 m_size = 0;
};
