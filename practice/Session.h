#pragma once

#include "practice/Tokens.h"
#include "practice/Visit.h"

// Identifies members by a cookie.
class Session {
public:
    // `kind` is that of its tokens: see Tokens::expire().
    Session(Tokens &tokens, std::string cookie, std::string path, std::string kind = "session")
        : m_tokens(tokens), m_cookie(std::move(cookie)), m_path(std::move(path)), m_kind(std::move(kind))
    {}

    void open(Visit &visit, const Company::Member &member) const;
    const Company::Member *known(const Visit &visit) const; // null without a session

private:
    Tokens &m_tokens;
    const std::string m_cookie;
    const std::string m_path; // path attribute of the cookie
    const std::string m_kind;
};
