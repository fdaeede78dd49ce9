#pragma once

#include "storage/schema/Codes.h"

// The translatable text of a stored code: "[[每週]]" for "2" or "每週", "[[9]]" for an unknown number.
// Nullopt if it is neither a number nor a known name.
template<class Code> std::optional<QString> codeText(const QString &stored)
{
    const std::optional<Code> code = codeFrom<Code>(stored);
    return code ? "[[" + codeName(*code) + "]]" : codeKey<Code>(stored);
}
