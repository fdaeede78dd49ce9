#include "practice/Company.h"

#include <QFile>

namespace json = boost::json;

namespace {

std::string text(const json::value &value) { return json::value_to<std::string>(value); }

// A right names a software, or one of its functions after a space.
bool holds(const Company::Member &member, const std::string &function)
{
    return std::ranges::any_of(member.at("rights").as_array(), [&](const json::value &right) {
        return (function + ' ').starts_with(text(right) + ' ');
    });
}

} // namespace

Company::Company()
{
    QFile file(":/practice/company.json");
    file.open(QIODevice::ReadOnly);
    m_all = json::parse(file.readAll().toStdString()).as_object();
}

std::string Company::client(std::string_view name) const { return text(m_all.at("client").at(name)); }

const Company::Member *Company::member(std::string_view account) const
{
    for (const json::value &member : list("staff")) {
        if (member.at("account").as_string() == account)
            return &member.as_object();
    }
    return nullptr;
}

json::object Company::person(const Member &member) const
{
    json::object person{{"company_id", m_all.at("company_id")}, {"company_name", m_all.at("company_name")}};
    for (const char *name : {"account", "username", "sex", "job", "telephone", "phone", "email"})
        person[name] = member.at(name);
    return person;
}

bool Company::worksIn(const Member &member, std::string_view community)
{
    return std::ranges::count(member.at("communities").as_array(), json::value(community)) > 0;
}

json::array Company::softwares(const Member &member, std::string_view community) const
{
    json::array softwares;
    for (const json::value &software : list("softwares")) {
        json::array functions;
        bool any = false;
        for (const auto &[action, name] : software.at("functions").as_object()) {
            const bool granted = worksIn(member, community) &&
                                 holds(member, text(software.at("code")) + ' ' + std::string(action));
            any |= granted;
            // Real ones send some numbers as texts.
            functions.push_back(
                {{"function_name", name}, {"action", action}, {"enable", granted ? "1" : "0"}});
        }
        if (any) {
            softwares.push_back({{"name", software.at("name")},
                                 {"code", software.at("code")},
                                 {"type", software.at("type")},
                                 {"enable", 1},
                                 {"software_functions", functions}});
        }
    }
    return softwares;
}

bool Company::uses(const Member &member, std::string_view community, std::string_view software) const
{
    return std::ranges::any_of(softwares(member, community), [&](const json::value &each) {
        return each.at("code").as_string() == software;
    });
}
