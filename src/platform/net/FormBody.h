#pragma once

#include "platform/net/HttpRequest.h"

#include <QIODevice>

#include <memory>
#include <vector>

// The form of a request as it goes over the wire: URL-encoded, or in parts when there is a file or a long
// value. It can be read once only, which keeps Qt from sending a request again whose connection closed
// unanswered.
class FormBody : public QIODevice {
    Q_OBJECT

public:
    FormBody(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files);

    QByteArray contentType() const { return m_contentType; } // empty without a form

    qint64 size() const override { return m_size; }
    bool reset() override { return false; }

protected:
    qint64 readData(char *data, qint64 size) override;
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    void writeEncoded(const QList<HttpRequest::Field> &fields);
    void writeParts(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files);

    void add(std::unique_ptr<QIODevice> part);
    void add(const QByteArray &bytes);

    QByteArray m_contentType;
    std::vector<std::unique_ptr<QIODevice>> m_parts; // one after the other
    size_t m_next = 0;                               // the one that is being read
    qint64 m_size = 0;
};
