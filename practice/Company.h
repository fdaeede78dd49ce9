#pragma once

#include "practice/Habits.h"

#include <boost/json.hpp>

#include <string>
#include <string_view>
#include <vector>

// What all servers of the company know, from company.json: its people, communities and rights.
class Company {
public:
    using Member = boost::json::object; // of the staff, or of a vendor's

    Company();

    Habits habits;
    std::string address; // of its web pages, with a slash at the end

    const boost::json::object &all() const { return m_all; }
    const boost::json::array &list(std::string_view name) const { return m_all.at(name).as_array(); }
    std::string client(std::string_view name) const; // the app, as registered at the portal

    std::vector<const Member *> members() const;            // everybody who signs in
    const Member *member(std::string_view account) const;   // null when there is none
    boost::json::object person(const Member &member) const; // as colleagues see it
    int employerOf(const Member &member) const;
    boost::json::value nameOf(int company) const; // its own, or a vendor's

    // Community "0" is the company as a whole.
    static bool worksIn(const Member &member, std::string_view community);
    boost::json::array softwares(const Member &member, std::string_view community) const;
    bool uses(const Member &member, std::string_view community, std::string_view software) const;
    static bool may(const Member &member, int community, const std::string &function); // "rsc post.manage"

private:
    boost::json::object m_all;
};
