#pragma once

#include <QString>

#include <map>
#include <set>
#include <string>

// Codes, tokens and sessions. They say themselves for whom and until when they are good, so that they outlive
// the server.
class Tokens {
public:
    int length = 0; // in characters, to have them longer

    std::string issue(const std::string &kind, std::string_view account, int seconds);

    // For whom it is good; empty when it is forged, expired or spent.
    std::string account(const std::string &kind, const std::string &token) const;
    void spend(const std::string &token) { m_spent.insert(token); }
    void expire(const std::string &kind); // all that were issued

private:
    std::set<std::string> m_spent;
    std::map<std::string, qint64> m_expired; // by kind: when
};
