#pragma once

#include "practice/Portal.h"

#include <map>

// A web application of the company for one module of the app. It knows who signed in there by a cookie.
class BackEnd {
public:
    // Below "/NAME/". The method is the one that its login takes.
    BackEnd(Reception &reception, const Company &company, Tokens &tokens, const Portal &portal,
            const std::string &name, std::string loginMethod);
    virtual ~BackEnd() = default;

    // What it answers, beside its login, to those who did sign in.
    using Answer = std::function<void(Visit &, const Company::Member &)>;
    void post(const std::string &route, Answer answer) { m_answers[route] = std::move(answer); }
    void postWithToken(const std::string &route, Answer answer); // the portal's, beside the session

    // What anybody may see.
    void get(const std::string &route, Reception::Answer answer)
    {
        m_pages["GET " + route] = std::move(answer);
    }

    // For people in a browser, also what they send from there.
    void page(const std::string &route, Answer answer);

    // Ids to names and the like. PHP writes an empty one as a list.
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
    const std::string m_loginMethod;
    std::map<std::string, Answer> m_answers;          // by route
    std::map<std::string, Reception::Answer> m_pages; // by method and route
};
