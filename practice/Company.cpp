/*
 * Loads the company's data from a resource and decides from it who may do what. A right counts
 * only in communities that the member's own list contains, so worksIn() and holds() are checked
 * together. softwares() does this for each function of each module and also applies `withdrawn`;
 * uses() relies on its result. may() checks a single function directly from the member's data,
 * without `withdrawn`.
 */
#include "practice/Company.h"

#include <QFile>

namespace json = boost::json;

namespace {

std::string text(const json::value &value) { return json::value_to<std::string>(value); }

// A right is the name of a module, or of a module and a function with a space between.
bool holds(const Company::Member &member, const std::string &function)
{
    return std::ranges::any_of(member.at("rights").as_array(), [&](const json::value &right) {
        // The added spaces make only whole words match: "rsc" includes "rsc post.manage", but "rs"
        // and "rsc post" don't.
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

void Company::grow(int communities, int homes)
{
    json::array &all = m_all.at("communities").as_array();
    // A copy, because adding to `all` can move its elements. `known` refers into this copy and
    // stays valid too.
    const json::object first = all.at(0).as_object();
    const json::array &known = first.at("homes").as_array();
    const size_t before = all.size();
    for (size_t number = before + 1; number <= before + size_t(communities); ++number) {
        // Numbers continue after the existing communities: if there are 3, the first new one is
        // number 4 with the id "1004".
        const std::string id = std::to_string(1000 + number);
        json::object community = first;
        community["building_id"] = id;
        community["building_name"] = text(first.at("building_name")) + ' ' + std::to_string(number);
        // Replaces the homes that came with the copy of the first community.
        json::array &rooms = community["homes"].emplace_array();
        for (int i = 0; i < homes; ++i) {
            // Repeats the known homes in turn, so there must be at least one. With 4 of them, i =
            // 5 copies the second and adds " 6" to its room, which keeps the names apart.
            json::object home = known.at(size_t(i) % known.size()).as_object();
            home["room"] = text(home.at("room")) + ' ' + std::to_string(i + 1);
            rooms.push_back(home);
        }
        all.push_back(community);
        for (json::value &member : m_all.at("staff").as_array()) {
            // Working for the whole company doesn't include the single communities in worksIn(),
            // so these members need each new id in their lists.
            if (worksIn(member.as_object(), "0"))
                member.at("communities").as_array().push_back(json::value(id));
        }
    }
}

std::string Company::client(std::string_view name) const { return text(m_all.at("client").at(name)); }

// The pointers lead into m_all and are valid only while its lists of people stay in place.
std::vector<const Company::Member *> Company::members() const
{
    std::vector<const Member *> members;
    for (const char *people : {"staff", "vendor_staff"}) {
        for (const json::value &member : list(people))
            members.push_back(&member.as_object());
    }
    return members;
}

const Company::Member *Company::member(std::string_view account) const
{
    for (const Member *member : members()) {
        if (member->at("account").as_string() == account)
            return member;
    }
    return nullptr;
}

int Company::employerOf(const Member &member) const
{
    // Only members with a company_id of their own belong to a vendor; the others get the company's
    // number.
    const json::value *vendor = member.if_contains("company_id");
    return int((vendor ? *vendor : m_all.at("company_id")).as_int64());
}

json::value Company::nameOf(int company) const
{
    const json::value *vendor = m_all.at("vendors").as_object().if_contains(std::to_string(company));
    // Any number that isn't a vendor's gives the name of the company itself.
    return vendor ? *vendor : m_all.at("company_name");
}

json::object Company::person(const Member &member) const
{
    const int employer = employerOf(member);
    json::object person{{"company_id", employer}, {"company_name", nameOf(employer)}};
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
    // Withdrawals apply to one account in one community, so the same module can remain available
    // to that person elsewhere.
    const auto lost = withdrawn.find(std::pair(text(member.at("account")), std::string(community)));
    for (const json::value &software : list("softwares")) {
        if (lost != withdrawn.end() && std::ranges::count(lost->second, text(software.at("code"))) > 0)
            continue;
        json::array functions;
        bool any = false;
        for (const auto &[action, name] : software.at("functions").as_object()) {
            // Functions that aren't granted stay in the list with "0". With only the right "rsc
            // a", the functions a and b of "rsc" get "1" and "0".
            const bool granted = worksIn(member, community) &&
                                 holds(member, text(software.at("code")) + ' ' + std::string(action));
            any |= granted;
            // Real servers send this number as text.
            functions.push_back(
                {{"function_name", name}, {"action", action}, {"enable", granted ? "1" : "0"}});
        }
        // A module without a single granted function is left out, which is what lets uses() just
        // look for its code.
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

bool Company::may(const Member &member, int community, const std::string &function)
{
    return worksIn(member, std::to_string(community)) && holds(member, function);
}
