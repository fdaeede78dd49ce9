/*
 * Issues and checks tokens that carry their own data: JSON in Base64, a dot, zeros as filling, and
 * a seal over all of this. holder() needs no list of issued tokens, only those that were spent and
 * the time of expire() for each kind.
 */
#include "practice/Tokens.h"

#include <QMessageAuthenticationCode>
#include <QUuid>

#include <chrono>

namespace json = boost::json;

namespace {

constexpr auto base64 = QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals;
// SHA-256 gives 32 bytes, which are 43 characters in Base64 without padding.
constexpr qsizetype sealLength = 43;

QByteArray seal(const QByteArray &text)
{
    return QMessageAuthenticationCode::hash(text, "only for practice", QCryptographicHash::Sha256)
        .toBase64(base64);
}

std::int64_t now() // in microseconds
{
    using namespace std::chrono;
    return duration_cast<microseconds>(system_clock::now().time_since_epoch()).count();
}

} // namespace

std::string Tokens::issue(std::string_view kind, const Company::Member &member, int seconds)
{
    // The random id keeps two tokens for the same member apart. The 64-bit factor is needed: 43200
    // seconds are 43200000000 microseconds, too many for an int.
    const json::object says{{"kind", kind},
                            {"account", member.at("account")},
                            {"from", now()},
                            {"until", now() + seconds * std::int64_t(1000000)},
                            {"id", QUuid::createUuid().toByteArray(QUuid::Id128).toStdString()}};
    QByteArray text = QByteArray::fromStdString(json::serialize(says)).toBase64(base64) + '.';
    // Fills up to the wanted total length, but doesn't shorten a longer text.
    text = text.leftJustified(m_company.habits.tokenLength - sealLength, '0');
    return (text + seal(text)).toStdString();
}

const Company::Member *Tokens::holder(std::string_view kind, const std::string &token) const
{
    const QByteArray text =
        QByteArray::fromStdString(token).chopped(std::min(sealLength, qsizetype(token.size())));
    // The seal is compared before parsing, as parse() throws on malformed text.
    if (token != (text + seal(text)).toStdString() || m_spent.contains(token))
        return nullptr;
    const json::value says =
        json::parse(QByteArray::fromBase64(text.left(text.indexOf('.')), base64).toStdString());
    const auto expired = m_expired.find(kind);
    // "<=" also rejects a token issued in the same microsecond as expire().
    if (says.at("kind").as_string() != kind || says.at("until").as_int64() <= now() ||
        (expired != m_expired.end() && says.at("from").as_int64() <= expired->second))
        return nullptr;
    return m_company.member(says.at("account").as_string());
}

void Tokens::expire(const std::string &kind) { m_expired[kind] = now(); }
