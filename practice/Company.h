#pragma once

#include "practice/Habits.h"

#include <boost/json.hpp>

#include <string>
#include <string_view>

// What all servers of the company know, from company.json: its people, communities and rights.
class Company {
public:
    using Member = boost::json::object; // of the staff

    Company();

    Habits habits;

    const boost::json::object &all() const { return m_all; }
    const boost::json::array &list(std::string_view name) const { return m_all.at(name).as_array(); }
    std::string client(std::string_view name) const; // the app, as registered at the portal

    const Member *member(std::string_view account) const;   // null when there is none
    boost::json::object person(const Member &member) const; // as colleagues see it

    // Community "0" is the company as a whole.
    static bool worksIn(const Member &member, std::string_view community);
    boost::json::array softwares(const Member &member, std::string_view community) const;
    bool uses(const Member &member, std::string_view community, std::string_view software) const;

private:
    boost::json::object m_all;
};
