/*
 * Gives handlers access to the fields of a request and writes their responses. The expect methods
 * don't reject anything: they add to `notes`, and the handler goes on.
 */
#include "practice/Visit.h"

#include <QUrl>

namespace {

std::string valueOf(const std::vector<SentForm::Field> &fields, std::string_view name)
{
    // Searches from the end, so the last of several equal names wins. A missing field and an empty
    // one both give an empty string.
    const auto found = std::ranges::find(fields.rbegin(), fields.rend(), name, &SentForm::Field::name);
    return found == fields.rend() ? std::string() : found->value;
}

QString joined(const std::vector<std::string> &names)
{
    QStringList list;
    for (const std::string &name : names)
        list << QString::fromStdString(name);
    return list.isEmpty() ? "none" : list.join(' ');
}

std::vector<std::string> namesOf(const std::vector<SentForm::Field> &fields)
{
    std::vector<std::string> names;
    for (const SentForm::Field &field : fields)
        names.push_back(field.name);
    return names;
}

} // namespace

std::string Visit::asked(std::string_view name) const { return valueOf(query, name); }

std::string Visit::field(std::string_view name) const { return valueOf(form.fields, name); }

void Visit::expectQuery(const std::vector<std::string> &names)
{
    // Order and repetition count: "a b" differs from "b a", and "a a" from "a".
    if (const auto came = namesOf(query); came != names)
        notes << "the address has " + joined(came) + " in place of " + joined(names);
}

// Takes a copy of the names, since it may sort them. Sorting keeps duplicates, so a field that
// came twice is still noted, and the note then lists both sides in sorted order.
void Visit::expectForm(std::vector<std::string> names)
{
    auto came = namesOf(form.fields);
    if (form.inParts) { // has another order: see FormBody::writeParts()
        std::ranges::sort(came);
        std::ranges::sort(names);
    }
    if (came != names)
        notes << "the form has " + joined(came) + " in place of " + joined(names);
}

void Visit::answer(const boost::json::value &json, int status)
{
    answerText(boost::json::serialize(json), status);
}

void Visit::answerText(std::string json, int status)
{
    response.status = status;
    // The character set in the type keeps the library from compressing the body, which takes long.
    response.set_header("Content-Type", "application/json; charset=utf-8");
    // Sets the body directly, so the type set above stays as it is.
    response.body = std::move(json);
}

void Visit::page(const QString &html, int status)
{
    response.status = status;
    response.set_header("Cache-Control", "no-store");
    response.set_content(html.toStdString(), "text/html; charset=utf-8");
}

void Visit::file(const QString &name, const QByteArray &bytes, const std::string &type)
{
    response.set_header("Cache-Control", "no-store");
    // This form of the parameter takes UTF-8 in percent codes, so names needn't be ASCII: "帳.pdf"
    // becomes "%E5%B8%B3.pdf". Without a name, the header is left out.
    if (!name.isEmpty())
        response.set_header("Content-Disposition",
                            "inline; filename*=UTF-8''" + QUrl::toPercentEncoding(name).toStdString());
    response.set_content(bytes.toStdString(), type);
}

// Reception::receive() stores notes after the handler, so this one appears with the method and
// path of the request.
void Visit::answerUnknown()
{
    notes << "there is nothing";
    answer({{"status", 404}}, 404);
}
