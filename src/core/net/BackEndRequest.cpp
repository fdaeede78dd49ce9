/*
 * Turns the form fields, headers and files that a caller has gathered into one HttpRequest for a
 * given method and address. Entries with null parts are dropped on the way, but an unreadable file
 * ends the whole build, so the caller must check the optional before sending.
 */
#include "core/net/BackEndRequest.h"

#include "core/tools/Debug2.h"
#include "platform/data/WholeFile.h"

#include <QFileInfo>
#include <QRegularExpression>

static QList<HttpRequest::Field> withoutNulls(QList<HttpRequest::Field> fields)
{
    fields.removeIf(
        [](const HttpRequest::Field &field) { return field.name.isNull() || field.value.isNull(); });
    return fields;
}

QString BackEndRequest::EscapeUri(const QString &address)
{
    // Percent-encoding also encodes the "%" of escapes that are already there: "a%20b" becomes
    // "a%2520b", and the replacement turns it back into "a%20b". A "%" without two hex digits
    // after it stays escaped as "%25".
    static const QRegularExpression escapedTwice("%25(?=[0-9A-Fa-f]{2})");
    return QString::fromLatin1(QUrl::toPercentEncoding(address, "!#$&'()*+,/:;=?@[]"))
        .replace(escapedTwice, "%");
}

std::optional<HttpRequest> BackEndRequest::build(const QByteArray &method, const QString &url) const
{
    HttpRequest request{.method = method, .url = QUrl(url)};
    request.isReadOnly = IsReadOnly;
    request.headers = withoutNulls(ExtraHeader);
    request.fields = withoutNulls(PostForm);
    for (const auto &[field, path] : BinaryData) {
        if (field.isNull() || WholeFile::isMissing(path))
            continue;
        // Opened only to learn whether it can be read; the request gets the path, not the
        // contents.
        QFile file(path);
        if (!file.open(QFile::ReadOnly)) {
            Debug2::LogWarning(path + ": " + file.errorString());
            return {};
        }
        request.files.append({field, QFileInfo(path).fileName(), {}, path});
    }
    for (const HttpRequest::File &file : BinaryData2) {
        if (!file.field.isNull() && !file.name.isNull() && !file.bytes.isNull())
            request.files.append(file);
    }
    return request;
}

void BackEndRequest::logFailure(const QString &url, const HttpReply &reply)
{
    Debug2::LogWarning(url + " Request Finished with Error! " +
                       (reply.error().isEmpty() ? "No Exception, status " + QString::number(reply.status())
                                                : reply.error()));
}
