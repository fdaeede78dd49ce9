#pragma once

#include "core/texts/Translator.h"

// The translation of a text of the app: "確認"_text
inline QString operator""_text(const char *key, size_t length)
{
    return Translator::Translate("[[" + QString::fromUtf8(key, qsizetype(length)) + "]]");
}
