#pragma once

#include <QStringList>

// The possible causes of a finding, as stored in records.
struct Causes {
    static inline const QStringList all{"鬆脫", "剝落", "磨耗", "割損", "漏洩",
                                        "破損", "髒污", "裂縫", "變形", "故障"};
};
