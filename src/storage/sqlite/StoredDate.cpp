/*
 * Converts dates to text of a fixed width and back. Because each part is padded with zeros,
 * comparing two texts also compares their times.
 */
#include "storage/sqlite/StoredDate.h"

#include <cstring>

static constexpr std::string_view unset = "0001-01-01 00:00:00";

static void put(char *text, int number, int digits)
{
    for (; digits > 0; number /= 10)
        text[--digits] = char('0' + number % 10);
}

void StoredDate::write(const DateTime &date, char *text)
{
    // This also supplies the separators, which the calls below leave untouched. No terminating
    // zero is written.
    std::memcpy(text, unset.data(), length);
    if (!date.isSet())
        return;
    put(text, date.year(), 4);
    put(text + 5, date.month(), 2);
    put(text + 8, date.day(), 2);
    put(text + 11, date.hour(), 2);
    put(text + 14, date.minute(), 2);
    put(text + 17, date.second(), 2);
}

DateTime StoredDate::read(std::string_view text)
{
    if (text == unset)
        return {};
    return DateTime::parse(QString::fromLatin1(text.data(), qsizetype(text.size()))).value_or(DateTime());
}
