#pragma once

// A program with the sanitisers is slower by this factor.
#if __has_feature(address_sanitizer)
inline constexpr int slowness = 3;
#else
inline constexpr int slowness = 1;
#endif
