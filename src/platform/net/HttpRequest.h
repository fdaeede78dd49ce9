#pragma once

#include <QList>
#include <QString>
#include <QUrl>

// What is sent to a server: see HttpClient::send().
struct HttpRequest {
    struct Field {
        QString name;
        QString value;
    };
    struct File {
        QString field;
        QString name;
        QByteArray bytes;
        QString path = {}; // in place of the bytes: read while it is sent
    };

    QByteArray method = "GET";
    QUrl url;
    QList<Field> headers = {};
    QList<Field> fields = {}; // sent in this order, before the files
    QList<File> files = {};
    QString path = {}; // a file for the answer's body, in place of memory; there only when it is complete

    // Both count standstill, however long the whole takes.
    double connectSeconds = 20;
    double silentSeconds = 60; // without a byte either way

    // A question changes nothing at the server. It doesn't wait in line, and whoever is in a hurry has it
    // asked once more: see HttpClient::hurry().
    bool isReadOnly = false;
};
