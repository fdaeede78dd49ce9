#pragma once

#include "platform/net/HttpRequest.h"

#include <QIODevice>

// The form of a request as it goes over the wire: URL-encoded, or in parts when there is a file or a long
// value. It can be read once only, which keeps Qt from sending a request again whose connection closed
// unanswered.
class FormBody : public QIODevice {
    Q_OBJECT

public:
    FormBody(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files);

    QByteArray contentType() const { return m_contentType; } // empty without a form

    qint64 size() const override { return m_bytes.size(); }
    bool reset() override { return false; }

protected:
    qint64 readData(char *data, qint64 size) override;
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    void writeEncoded(const QList<HttpRequest::Field> &fields);
    void writeParts(const QList<HttpRequest::Field> &fields, const QList<HttpRequest::File> &files);

    QByteArray m_contentType;
    QByteArray m_bytes;
};
