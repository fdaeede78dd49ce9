#pragma once

#include <optional>

// Returns `kept`. If it is empty, it is filled by `read` first.
template<class Value, class Read> Value &once(std::optional<Value> &kept, const Read &read)
{
    if (!kept)
        kept = read();
    return *kept;
}
