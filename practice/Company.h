#pragma once

#include "practice/Habits.h"

#include <boost/json.hpp>

#include <map>
#include <string>
#include <string_view>
#include <vector>

// The company's people, communities and rights from company.json, shared by all servers.
class Company {
public:
    using Member = boost::json::object; // an employee of the company or of a vendor

    Company();

    Habits habits;
    std::string address; // address of the company's web pages; ends with "/"
    // Modules that a person has lost, by account and community.
    std::map<std::pair<std::string, std::string>, std::vector<std::string>, std::less<>> withdrawn;

    // Adds communities with this number of homes for everybody who works for the whole company.
    void grow(int communities, int homes);

    const boost::json::object &all() const { return m_all; }
    const boost::json::array &list(std::string_view name) const { return m_all.at(name).as_array(); }
    std::string client(std::string_view name) const; // the app's client settings at the portal

    std::vector<const Member *> members() const;            // all who can sign in
    const Member *member(std::string_view account) const;   // null if there is none
    boost::json::object person(const Member &member) const; // the data that colleagues can see
    int employerOf(const Member &member) const;
    boost::json::value nameOf(int company) const; // the company's name or that of a vendor

    // Community "0" is the company as a whole.
    static bool worksIn(const Member &member, std::string_view community);
    boost::json::array softwares(const Member &member, std::string_view community) const;
    bool uses(const Member &member, std::string_view community, std::string_view software) const;
    static bool may(const Member &member, int community, const std::string &function); // "rsc post.manage"

private:
    boost::json::object m_all;
};
