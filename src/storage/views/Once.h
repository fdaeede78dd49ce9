#pragma once

#include <optional>

// What the views read at its first use only.
template<class Value, class Read> Value &once(std::optional<Value> &kept, const Read &read)
{
    if (!kept)
        kept = read();
    return *kept;
}
