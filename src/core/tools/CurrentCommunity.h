#pragma once

// The community that the app shows, for what stands below the sign-in, which chooses it.
struct CurrentCommunity {
    static inline int (*id)() = [] { return 0; };
};
