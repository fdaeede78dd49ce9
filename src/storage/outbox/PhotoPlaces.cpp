#include "storage/outbox/PhotoPlaces.h"

#include <algorithm>

QList<PhotoPlaces::Target> PhotoPlaces::targets(QList<PhotoChange> changes) const
{
    std::ranges::stable_partition(changes, [this](const PhotoChange &change) { return keeps(change); });
    PhotoPlaces now = *this;
    QList<Target> targets;
    for (const PhotoChange &change : std::as_const(changes)) {
        const QString picture = change.removes ? QString() : change.own.value(0, change.key);
        const int place = now.find(change);
        targets.append({change, place, !picture.isEmpty() && now.at(place) == picture});
        if (place > 0)
            now.put(place, picture);
    }
    return targets;
}

int PhotoPlaces::find(const PhotoChange &change) const
{
    if (keeps(change))
        return change.place;
    for (const QString &picture : change.own) {
        if (const int place = m_pictures.key(picture))
            return place;
    }
    for (int i = 0; i < m_count && !change.removes; ++i) {
        const int place = (change.place - 1 + i) % m_count + 1;
        if (at(place).isEmpty())
            return place;
    }
    return 0;
}

bool PhotoPlaces::keeps(const PhotoChange &change) const
{
    const QString now = at(change.place);
    return change.seen == PhotoChange::unknown || change.seen == now || change.own.contains(now);
}
