#include "AssetBackEnd.h"

namespace json = boost::json;

json::object AssetBackEnd::login(Visit &, const Company::Member &member) const
{
    json::object staff, departments;
    for (const json::value &community : member.at("communities").as_array()) {
        if (!m_company.uses(member, community.as_int64(), "inventory"))
            continue;
        json::array names;
        for (const json::value &each : m_company.all().at("staff").as_array()) {
            if (Company::worksIn(each.as_object(), community.as_int64()))
                names.push_back({{"user_id", each.at("user_id")}, {"username", each.at("username")}});
        }
        const std::string id = std::to_string(community.as_int64());
        staff[id] = names;
        departments[id] = m_company.all().at("departments");
    }
    return {{"staff_names", map(staff)}, {"department_names", map(departments)}};
}
