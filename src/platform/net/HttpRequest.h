#pragma once

#include <QList>
#include <QString>
#include <QUrl>

// A request for HttpClient::send().
struct HttpRequest {
    struct Field {
        QString name;
        QString value;
    };
    struct File {
        QString field;
        QString name;
        QByteArray bytes;
        QString path = {}; // a file to upload instead of `bytes`; it is read while it is sent
    };

    QByteArray method = "GET";
    QUrl url;
    QList<Field> headers = {};
    // Sent in this order, unless there are files or long values: see FormBody::writeParts().
    QList<Field> fields = {};
    QList<File> files = {};
    // Where to save the response's body; empty for memory. The file appears when it is complete.
    QString path = {};

    // Timeouts without progress. They don't limit the total duration.
    double connectSeconds = 20;
    double silentSeconds = 60; // without a byte sent or received

    // The request changes nothing on the server. It is never queued, others aren't queued because of it, and
    // HttpClient::hurry() may repeat it.
    bool isReadOnly = false;

    bool isSafe() const { return isReadOnly || method == "GET"; } // it may reach the server twice
};
