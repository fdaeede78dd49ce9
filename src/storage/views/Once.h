#pragma once

#include <optional>

// Returns `kept`, which is read at the first use.
template<class Value, class Read> Value &once(std::optional<Value> &kept, const Read &read)
{
    if (!kept)
        kept = read();
    return *kept;
}
