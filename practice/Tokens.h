#pragma once

#include "practice/Company.h"

#include <map>
#include <set>

// Codes, tokens and sessions. They contain their owner and expiry time, so that they stay valid after a
// restart of the server.
class Tokens {
public:
    explicit Tokens(const Company &company) : m_company(company) {}

    std::string issue(std::string_view kind, const Company::Member &member, int seconds);

    // The owner of a token; null if it is invalid, expired or used.
    const Company::Member *holder(std::string_view kind, const std::string &token) const;
    void spend(const std::string &token) { m_spent.insert(token); }
    void expire(const std::string &kind); // invalidates all that were issued before

private:
    const Company &m_company;
    std::set<std::string> m_spent;
    std::map<std::string, std::int64_t, std::less<>> m_expired; // time of expire() by kind
};
