#pragma once

#include <QHash>
#include <QString>

// The base of the keys of aggregated lists. Keys are equal if all three parts are.
template<class Group> struct GroupKey {
    QString Hash; // the parts, joined by "|"

protected:
    GroupKey(const QString &first, const QString &second, const QString &third)
        : Hash(first + u'|' + second + u'|' + third)
    {}

private:
    friend bool operator==(const Group &a, const Group &b) { return a.Hash == b.Hash; }
    friend size_t qHash(const Group &group, size_t seed = 0) { return qHash(group.Hash, seed); }
};
