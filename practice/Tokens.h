#pragma once

#include "practice/Company.h"

#include <map>
#include <set>

// Codes, tokens and sessions. They say themselves for whom and until when they are good, so that they outlive
// the server.
class Tokens {
public:
    explicit Tokens(const Company &company) : m_company(company) {}

    std::string issue(std::string_view kind, const Company::Member &member, int seconds);

    // For whom it is good; null when it is forged, expired or spent.
    const Company::Member *holder(std::string_view kind, const std::string &token) const;
    void spend(const std::string &token) { m_spent.insert(token); }
    void expire(const std::string &kind); // all that were issued

private:
    const Company &m_company;
    std::set<std::string> m_spent;
    std::map<std::string, std::int64_t, std::less<>> m_expired; // when, by kind
};
