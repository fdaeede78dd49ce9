#pragma once

#include <QString>

// The title of a facility, an asset or a consumable in lists.
struct DisplayName2 {
    bool hasQr = false;
    bool isRetired = false;
    QString text; // with colour tags

    static QString tagged(const QString &number, const QString &group, const QString &name)
    {
        return QString("<color=#666666>%1</color><color=#29a0d7>%2</color> %3").arg(number, group, name);
    }
};
