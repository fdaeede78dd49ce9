#include "PracticeCompany.h"

PracticeCompany::PracticeCompany(int port)
    : WebServer(port), m_reception(*this), m_portal(m_reception, m_company, m_tokens),
      m_assets(m_reception, m_company, m_tokens, m_portal),
      m_repairs(m_reception, m_company, m_tokens, m_portal)
{
    m_reception.refuseOthers();
    open();
}

QByteArray PracticeCompany::deployment() const
{
    const boost::json::object file{{"portal", address().toStdString()},
                                   {"client_id", m_company.client("id")},
                                   {"client_secret", m_company.client("secret")},
                                   {"redirect_uri", m_company.client("redirect_uri")}};
    return QByteArray::fromStdString(boost::json::serialize(file));
}

QStringList PracticeCompany::paths() const
{
    QStringList paths;
    for (const SeenRequest &request : requests())
        paths << request.method + ' ' + request.path;
    return paths;
}

QString PracticeCompany::codeFor(const QString &account)
{
    const auto pause = m_reception.pause();
    return QString::fromStdString(m_portal.codeFor(account.toStdString()));
}

void PracticeCompany::expireTokens()
{
    const auto pause = m_reception.pause();
    m_tokens.expire("access");
    m_tokens.expire("person");
}

void PracticeCompany::expireSessions()
{
    const auto pause = m_reception.pause();
    m_tokens.expire("session");
}

void PracticeCompany::setTokenSeconds(int seconds)
{
    const auto pause = m_reception.pause();
    m_portal.tokenSeconds = seconds;
}

void PracticeCompany::setTokenLength(int characters)
{
    const auto pause = m_reception.pause();
    m_tokens.length = characters;
}

void PracticeCompany::keepRefreshToken(bool keep)
{
    const auto pause = m_reception.pause();
    m_portal.keepsRefreshToken = keep;
}

void PracticeCompany::takeAllFor(const QString &account)
{
    const auto pause = m_reception.pause();
    m_repairs.takesAllFor = account.toStdString();
}
