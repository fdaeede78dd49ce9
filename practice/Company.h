#pragma once

#include <boost/json.hpp>

#include <string>
#include <string_view>

// What all servers of the company know, from company.json: its people, communities and rights.
class Company {
public:
    using Member = boost::json::object; // of the staff

    Company();

    const boost::json::object &all() const { return m_all; }
    std::string client(std::string_view name) const; // the app, as registered at the portal
    const boost::json::array &communities() const { return m_all.at("communities").as_array(); }

    const Member *member(std::string_view account) const; // null when there is none

    boost::json::object person(const Member &member) const; // as colleagues see it

    // Community 0 is the company as a whole.
    static bool worksIn(const Member &member, std::int64_t community);
    boost::json::array softwares(const Member &member, std::int64_t community) const;
    bool uses(const Member &member, std::int64_t community, std::string_view software) const;

private:
    boost::json::object m_all;
};
