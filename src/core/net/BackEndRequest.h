#pragma once

#include "platform/net/HttpReply.h"

#include <optional>

// The base of requests to the back ends, with ordered headers, fields and files.
class BackEndRequest {
public:
    QList<HttpRequest::Field> PostForm;
    QList<HttpRequest::Field> ExtraHeader;
    // Field and path; the file is read when the request is sent.
    QList<std::pair<QString, QString>> BinaryData;
    QList<HttpRequest::File> BinaryData2;
    bool IsReadOnly = false; // changes nothing on the server: see HttpRequest

    void AddPostForm(const QString &name, const QString &value) { PostForm.append({name, value}); }
    void AddPostForm(const QString &name, qint64 value) { AddPostForm(name, QString::number(value)); }

    // Escapes invalid characters of an address, but not "?", "=", "&", "/" and the like.
    static QString EscapeUri(const QString &address);

protected:
    // Leaves out null fields and missing files. Nullopt if a file exists but can't be read.
    std::optional<HttpRequest> build(const QByteArray &method, const QString &url) const;
    static void logFailure(const QString &url, const HttpReply &reply);
};
