/*
 * Builds the login reply of this back end from the company's JSON data. login() first settles for
 * which member the reply is made, then collects the communities this member uses, with their
 * residents from roomsOf(), and the people who work in the requested community.
 */
#include "practice/RepairBackEnd.h"

namespace json = boost::json;

// All residents and designated persons that reports can name, by room.
static json::object roomsOf(const json::value &community)
{
    // The result is nested by room and then by person, as in rooms["A1"]["12"]. A second home with
    // the same room would replace the first.
    json::object rooms;
    for (const json::value &home : community.at("homes").as_array()) {
        json::object people;
        for (const json::value &person : home.at("people").as_array()) {
            // Keys of JSON objects are strings, so the number is converted. as_int64() throws if
            // the id isn't stored as a signed integer.
            people[std::to_string(person.at("id").as_int64())] = {{"hid", home.at("hid")},
                                                                  {"iname", person.at("iname")},
                                                                  {"isex", person.at("isex")},
                                                                  {"iemail", person.at("iemail")},
                                                                  {"type", person.at("type")},
                                                                  {"iintid", person.at("id")},
                                                                  {"id", person.at("id")},
                                                                  {"renter", person.at("renter")},
                                                                  {"contact_user", person.at("iname")},
                                                                  {"contact_phone", person.at("phone")}};
        }
        rooms[home.at("room").as_string()] = people;
    }
    return rooms;
}

json::object RepairBackEnd::login(Visit &visit, const Company::Member &asking) const
{
    // A login without any form fields is accepted silently; otherwise "comid" must be the only
    // one.
    if (!visit.form.fields.empty())
        visit.expectForm({"comid"});
    // If the habit names a known member, the communities, colleagues and account in the reply are
    // those of that member, not of the one who asks.
    const Company::Member *another = m_company.member(m_company.habits.takesAllFor);
    const Company::Member &member = another ? *another : asking;

    json::object communities, residents;
    for (const json::value &community : m_company.list("communities")) {
        const json::string &id = community.at("building_id").as_string();
        if (m_company.uses(member, id, "rsc")) {
            // Both objects get the same keys, so each community in "COMs" has its residents in
            // "CRM".
            communities[id] = community.at("building_name");
            residents[id] = roomsOf(community);
        }
    }
    json::array people, colleagues;
    for (const Company::Member *each : m_company.members()) {
        // Without "comid" in the form, worksIn() gets an empty string.
        if (!Company::worksIn(*each, visit.field("comid")))
            continue;
        people.push_back(m_company.person(*each));
        // Colleagues are the part of these people who share the member's employer, so "posters" is
        // a subset of "usernames".
        if (m_company.employerOf(*each) == m_company.employerOf(member))
            colleagues.push_back(people.back());
    }
    // This is a copy, so adding the host changes the reply but not the company's data.
    json::object params = m_company.all().at("params").as_object();
    params["sign_host"] = m_company.address + "sign/index.php";
    return {{"account", member.at("account")},
            {"usernames", people},
            {"posters", colleagues},
            {"COMs", map(communities)},
            {"routeMap", json::array()},
            {"permissions", m_company.all().at("permissions")},
            {"Params", params},
            {"Companies", m_company.all().at("vendors")},
            {"CRM", map(residents)}};
}
