/*
 * Turns a request body into an ordered list of fields, whether it comes in parts or as encoded
 * pairs. decode() also serves the query of an address.
 */
#include "practice/SentForm.h"

#include <QUrl>

static std::string decoded(QByteArray text)
{
    // Replaces "+" before the percent codes, so an encoded plus survives: "a+b%2Bc" becomes "a
    // b+c".
    return QByteArray::fromPercentEncoding(text.replace('+', ' ')).toStdString();
}

SentForm SentForm::read(const httplib::Request &request, const httplib::ContentReader &content)
{
    SentForm form;
    form.inParts = request.is_multipart_form_data();
    if (form.inParts) {
        form.isWhole = content(
            [&](const httplib::MultipartFormData &part) {
                form.fields.push_back({part.name, {}, part.filename});
                return true;
            },
            [&](const char *data, size_t size) {
                // The library reports a part's header before its data, so back() is the part that
                // this data belongs to.
                form.fields.back().value.append(data, size);
                return true;
            });
        if (!form.isWhole && !form.fields.empty() && !form.fields.back().file.empty())
            form.fields.pop_back();
        return form;
    }
    std::string body;
    form.isWhole = content([&](const char *data, size_t size) {
        body.append(data, size);
        return true;
    });
    form.fields = decode(body);
    return form;
}

std::vector<SentForm::Field> SentForm::decode(const std::string &pairs)
{
    std::vector<Field> fields;
    for (const QByteArray &pair : QByteArray::fromStdString(pairs).split('&')) {
        // The added "=" guarantees a match: "flag" gives 4 and an empty value. Only the first one
        // splits, so "a=b=c" has the value "b=c".
        const qsizetype equals = (pair + '=').indexOf('=');
        if (!pair.isEmpty())
            fields.push_back({decoded(pair.left(equals)), decoded(pair.mid(equals + 1)), {}});
    }
    return fields;
}
