#include "Session.h"

static constexpr int workingDay = 12 * 3600;

void Session::open(Visit &visit, const Company::Member &member) const
{
    const std::string value = m_tokens.issue("session", member.at("account").as_string(), workingDay);
    visit.response.set_header("Set-Cookie", m_cookie + '=' + value + "; path=" + m_path + "; HttpOnly");
}

const Company::Member *Session::known(const Visit &visit) const
{
    const QByteArray name = QByteArray::fromStdString(m_cookie + '=');
    for (const QByteArray &cookie :
         QByteArray::fromStdString(visit.request.get_header_value("Cookie")).split(';')) {
        if (cookie.trimmed().startsWith(name))
            return m_company.member(
                m_tokens.account("session", cookie.trimmed().mid(name.size()).toStdString()));
    }
    return nullptr;
}
