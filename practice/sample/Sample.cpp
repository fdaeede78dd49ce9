/*
 * Supplies repeatable names, times and file names: picks come from one generator with a fixed seed
 * and digests from a counter, so an additional roll changes all later picks.
 */
#include "practice/sample/Sample.h"

#include <QCryptographicHash>

Sample::Sample(const Company &company, ServerTables &tables, PhotoStore &photos)
    : company(company), tables(tables), photos(photos), now(tables.now())
{}

QString Sample::name()
{
    // Two statements fix the order of the two rolls, which a single expression would leave open.
    const QString surname = pick(words.surnames);
    return surname + pick(words.given);
}

QString Sample::text(const boost::json::value &value)
{
    return value.is_int64() ? QString::number(value.as_int64())
                            : QString::fromStdString(boost::json::value_to<std::string>(value));
}

DateTime Sample::ago(int days)
{
    // From 08:00:00 to 16:59:59. Just after midnight, the limit below is the start of today, not a
    // time yesterday.
    const double seconds = 8 * 3600 + dice(9 * 3600);
    return std::min(today.addDays(-days).addSeconds(seconds), std::max(today, now.addSeconds(-60)));
}

QString Sample::photo(const QString &folder, const QString &subject)
{
    const QString name = digest() + (subject == "Document" ? ".pdf" : ".jpg");
    draw(folder + name, subject);
    return name;
}

void Sample::draw(const QString &path, const QString &subject) { photos.draw(path, subject); }

QString Sample::digest()
{
    return QCryptographicHash::hash(QByteArray::number(++m_digests), QCryptographicHash::Md5).toHex();
}

QString Sample::guid()
{
    QString digits = digest();
    // Each position counts the hyphens already inserted, which gives groups of 8, 4, 4, 4 and 12
    // digits.
    for (const int hyphen : {8, 13, 18, 23})
        digits.insert(hyphen, '-');
    return digits;
}
