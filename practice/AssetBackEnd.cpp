/*
 * Answers the login with two maps that have the member's communities as keys: the staff who work
 * there, and the departments, which are the same for each community. Communities where the member
 * can't use the inventory are left out.
 */
#include "practice/AssetBackEnd.h"

namespace json = boost::json;

json::object AssetBackEnd::login(Visit &, const Company::Member &member) const
{
    json::object staff, departments;
    for (const json::value &community : member.at("communities").as_array()) {
        const json::string &id = community.as_string();
        if (!m_company.uses(member, id, "inventory"))
            continue;
        json::array names;
        for (const json::value &each : m_company.list("staff")) {
            if (Company::worksIn(each.as_object(), id))
                names.push_back({{"user_id", each.at("user_id")}, {"username", each.at("username")}});
        }
        staff[id] = names;
        departments[id] = m_company.all().at("departments");
    }
    return {{"staff_names", map(staff)}, {"department_names", map(departments)}};
}
