#include "core/texts/Words.h"

QString toString(Words word)
{
#define WORD(name) u"" #name,
    static constexpr QStringView names[] = {WORDS(WORD)};
#undef WORD
    // "register" is a keyword, so its member has a trailing underscore.
    return word == Words::register_ ? QStringLiteral("register") : names[int(word)].toString();
}
