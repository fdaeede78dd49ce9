#pragma once

// The id of the current community, for classes that can't depend on the sign-in, which sets it.
struct CurrentCommunity {
    static inline int (*id)() = [] { return 0; };
};
