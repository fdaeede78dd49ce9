#pragma once

#include "practice/Tokens.h"
#include "practice/Visit.h"

// Knows people again by a cookie.
class Session {
public:
    Session(Tokens &tokens, std::string cookie, std::string path)
        : m_tokens(tokens), m_cookie(std::move(cookie)), m_path(std::move(path))
    {}

    void open(Visit &visit, const Company::Member &member) const;
    const Company::Member *known(const Visit &visit) const; // null when there is no session

private:
    Tokens &m_tokens;
    const std::string m_cookie;
    const std::string m_path; // below which the cookie is sent
};
