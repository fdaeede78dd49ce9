#pragma once

#include "practice/Portal.h"

#include <map>

// The company's web application for a module of the app. It identifies users by a cookie.
class BackEnd {
public:
    // Its addresses begin with "/NAME/". `loginMethod` is the HTTP method of the login.
    BackEnd(Reception &reception, const Company &company, Tokens &tokens, const Portal &portal,
            const std::string &name, std::string loginMethod);
    virtual ~BackEnd() = default;

    // Adds routes for signed-in users.
    using Answer = std::function<void(Visit &, const Company::Member &)>;
    void post(const std::string &route, Answer answer) { m_answers[route] = std::move(answer); }
    void postWithToken(const std::string &route, Answer answer); // also needs a token of the portal

    // Adds a public route.
    void get(const std::string &route, Reception::Answer answer)
    {
        m_pages["GET " + route] = std::move(answer);
    }

    // Adds a page for browsers, which can also send forms to it. The portal tells who they are, and a cookie
    // then remembers it.
    void page(const std::string &route, Answer answer);

    // Converts a map for a response. PHP writes an empty map as a list.
    static boost::json::value map(const boost::json::object &entries);

protected:
    virtual boost::json::object login(Visit &visit, const Company::Member &member) const = 0;

    const Company &m_company;

private:
    void answer(Visit &visit) const;

    bool refuses(Visit &visit, const Company::Member &member) const;

    const Portal &m_portal;
    const std::string m_name;
    const Session m_session;
    const Session m_visit; // of browsers
    const std::string m_loginMethod;
    std::map<std::string, Answer> m_answers;          // by route
    std::map<std::string, Reception::Answer> m_pages; // by method and route
};
