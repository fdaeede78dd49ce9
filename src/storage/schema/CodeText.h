#pragma once

#include "storage/schema/Codes.h"

// What a stored code says: "[[每週]]" of "2" and of "每週", "[[9]]" of "9". Nothing if it is neither.
template<class Code> std::optional<QString> codeText(const QString &stored)
{
    const std::optional<Code> code = codeFrom<Code>(stored);
    return code ? "[[" + codeName(*code) + "]]" : codeKey<Code>(stored);
}
