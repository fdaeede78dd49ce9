/*
 * Reads the body of a request into a list of form fields, either from multipart parts or from
 * URL-encoded pairs.
 */
#include "Form.h"

#include <QUrl>

static std::string decoded(QByteArray text)
{
    // Plus signs become blanks before the percent signs are decoded. Thus "a%2Bb+c" gives "a+b c",
    // and an encoded plus survives.
    return QByteArray::fromPercentEncoding(text.replace('+', ' ')).toStdString();
}

Form Form::read(const httplib::Request &request, const httplib::ContentReader &content)
{
    Form form;
    form.inParts = request.is_multipart_form_data();
    if (form.inParts) {
        content(
            [&](const httplib::MultipartFormData &part) {
                form.fields.push_back({part.name, {}, part.filename});
                return true;
            },
            [&](const char *data, size_t size) {
                // A part's content can arrive in several pieces, which all belong to the field
                // added last.
                form.fields.back().value.append(data, size);
                return true;
            });
        return form;
    }
    QByteArray body;
    content([&](const char *data, size_t size) {
        body.append(data, qsizetype(size));
        return true;
    });
    // Splitting an empty body would give one empty pair, and so a field without a name.
    for (const QByteArray &pair : body.isEmpty() ? QByteArrayList() : body.split('&')) {
        const qsizetype equals = pair.indexOf('=');
        form.fields.push_back({decoded(pair.left(equals)), decoded(pair.mid(equals + 1)), {}});
    }
    return form;
}
