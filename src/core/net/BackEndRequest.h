#pragma once

#include "platform/net/HttpReply.h"

#include <optional>

// What requests to the back ends have in common: an address, and headers, fields and files in their order.
class BackEndRequest {
public:
    QList<HttpRequest::Field> PostForm;
    QList<HttpRequest::Field> ExtraHeader;
    QList<std::pair<QString, QString>> BinaryData; // field and path; read when the request is sent
    QList<HttpRequest::File> BinaryData2;
    bool IsQuestion = false; // changes nothing at the server: see HttpRequest

    void AddPostForm(const QString &name, const QString &value) { PostForm.append({name, value}); }
    void AddPostForm(const QString &name, qint64 value) { AddPostForm(name, QString::number(value)); }

    // What may not stand in an address is escaped; "?", "=", "&", "/" and the like stay.
    static QString EscapeUri(const QString &address);

protected:
    // Without what is null and files that don't exist. Nothing if a file is there but can't be read whole.
    std::optional<HttpRequest> build(const QByteArray &method, const QString &url) const;
    static void logFailure(const QString &url, const HttpReply &reply);
};
