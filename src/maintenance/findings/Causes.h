#pragma once

#include <QStringList>

// What can be wrong with a facility, as records keep it.
struct Causes {
    static inline const QStringList all{"鬆脫", "剝落", "磨耗", "割損", "漏洩",
                                        "破損", "髒污", "裂縫", "變形", "故障"};
};
