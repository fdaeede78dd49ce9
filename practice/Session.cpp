/*
 * Ties a member to a browser: open() puts a token into a cookie, and known() gets the member back
 * from it through Tokens.
 */
#include "practice/Session.h"

static constexpr int workingDay = 12 * 3600;

void Session::open(Visit &visit, const Company::Member &member) const
{
    visit.response.set_header("Set-Cookie", m_cookie + '=' + m_tokens.issue(m_kind, member, workingDay) +
                                                "; path=" + m_path + "; HttpOnly");
}

const Company::Member *Session::known(const Visit &visit) const
{
    const QByteArray name = QByteArray::fromStdString(m_cookie + '=');
    const QByteArray cookies = QByteArray::fromStdString(visit.request.get_header_value("Cookie"));
    for (const QByteArray &cookie : cookies.split(';')) {
        // The name includes "=", so a longer cookie name doesn't match. The first match decides,
        // even if its token is invalid.
        if (cookie.trimmed().startsWith(name))
            return m_tokens.holder(m_kind, cookie.trimmed().mid(name.size()).toStdString());
    }
    return nullptr;
}
