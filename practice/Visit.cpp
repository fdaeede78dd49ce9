#include "practice/Visit.h"

#include <QUrl>

namespace {

std::string valueOf(const std::vector<SentForm::Field> &fields, std::string_view name)
{
    const auto found = std::ranges::find(fields, name, &SentForm::Field::name);
    return found == fields.end() ? std::string() : found->value;
}

QString names(const std::vector<std::string> &names)
{
    QStringList list;
    for (const std::string &name : names)
        list << QString::fromStdString(name);
    return list.isEmpty() ? "none" : list.join(' ');
}

QString difference(const std::vector<SentForm::Field> &fields, const std::vector<std::string> &expected)
{
    std::vector<std::string> came;
    for (const SentForm::Field &field : fields)
        came.push_back(field.name);
    return came == expected ? QString() : names(came) + " in place of " + names(expected);
}

} // namespace

std::string Visit::asked(std::string_view name) const { return valueOf(query, name); }

std::string Visit::field(std::string_view name) const { return valueOf(form.fields, name); }

void Visit::expectQuery(const std::vector<std::string> &names)
{
    if (const QString wrong = difference(query, names); !wrong.isNull())
        notes << "the address has " + wrong;
}

void Visit::expectForm(const std::vector<std::string> &names)
{
    if (const QString wrong = difference(form.fields, names); !wrong.isNull())
        notes << "the form has " + wrong;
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
    if (!name.isEmpty())
        response.set_header("Content-Disposition",
                            "inline; filename*=UTF-8''" + QUrl::toPercentEncoding(name).toStdString());
    response.set_content(bytes.toStdString(), type);
}

void Visit::answerUnknown()
{
    notes << "there is nothing";
    answer({{"status", 404}}, 404);
}
