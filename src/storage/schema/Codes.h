// Enumerations whose members' names are stored, shown or translated:
//
//     CODES(enum_CycleType, 每日 = 1, 每週 = 2);            // defines an enum class inside a record class
//
//     codeName(DB_Asset::enum_CycleType::每週)              // "每週", null if the number names no member
//     codeFrom<DB_Asset::enum_CycleType>(text)              // from "每週" or "2", else nullopt
//     codeNames<DB_Asset::enum_CycleType>()                 // all names by number, in this order
//     codeKey<DB_Asset::enum_CycleType>(number)             // "2": "[[每週]]", "9": "[[9]]", else nullopt
#pragma once

#include "platform/data/OrderedMap.h"

#include <QString>

#include <optional>

#define CODES(Name, ...)                                                                                     \
    enum class Name { __VA_ARGS__ };                                                                         \
    friend const char *codeList(Name) { return #__VA_ARGS__; }                                               \
    static_assert(true)

IntMap<QString> readCodes(const char *list);

template<class Code> const IntMap<QString> &codeNames()
{
    static const IntMap<QString> names = readCodes(codeList(Code()));
    return names;
}

template<class Code> QString codeName(Code code) { return codeNames<Code>().value(int(code)); }

template<class Code> std::optional<Code> codeFrom(const QString &text)
{
    for (const auto &[number, name] : codeNames<Code>()) {
        if (text == name || text == QString::number(number))
            return Code(number);
    }
    return {};
}

template<class Code> std::optional<QString> codeKey(const QString &number)
{
    bool isNumber = false;
    const int code = number.toInt(&isNumber);
    if (!isNumber)
        return {};
    return "[[" + codeNames<Code>().value(code, QString::number(code)) + "]]";
}
