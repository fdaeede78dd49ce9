#include "Tokens.h"

#include <QList>
#include <QMessageAuthenticationCode>
#include <QUuid>

#include <chrono>

namespace {

constexpr qsizetype sealLength = 43;

QByteArray seal(const QByteArray &text)
{
    return QMessageAuthenticationCode::hash(text, "only for practice", QCryptographicHash::Sha256)
        .toBase64(QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals);
}

qint64 now() // in microseconds
{
    using namespace std::chrono;
    return duration_cast<microseconds>(system_clock::now().time_since_epoch()).count();
}

} // namespace

std::string Tokens::issue(const std::string &kind, std::string_view account, int seconds)
{
    const QByteArrayList says{
        QByteArray::fromStdString(kind), QByteArray(account.data(), qsizetype(account.size())),
        QByteArray::number(now()), QByteArray::number(now() + seconds * qint64(1000000)),
        QUuid::createUuid().toByteArray(QUuid::Id128)};
    QByteArray text = says.join(' ').toBase64(QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals);
    text += '.';
    text = text.leftJustified(length - sealLength, '0');
    return (text + seal(text)).toStdString();
}

std::string Tokens::account(const std::string &kind, const std::string &token) const
{
    const QByteArray whole = QByteArray::fromStdString(token);
    const QByteArray text = whole.left(whole.size() - sealLength);
    if (whole.size() <= sealLength || seal(text) != whole.right(sealLength) || m_spent.contains(token))
        return {};
    const QByteArrayList says =
        QByteArray::fromBase64(text.left(text.indexOf('.')), QByteArray::Base64UrlEncoding).split(' ');
    const auto expired = m_expired.find(kind);
    const bool good = says[0].toStdString() == kind && says[3].toLongLong() > now() &&
                      (expired == m_expired.end() || says[2].toLongLong() > expired->second);
    return good ? says[1].toStdString() : std::string();
}

void Tokens::expire(const std::string &kind) { m_expired[kind] = now(); }
